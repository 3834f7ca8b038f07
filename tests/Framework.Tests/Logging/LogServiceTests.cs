/*
 * Checks what LogService writes by listening to the static Log.Written event. Each test starts a
 * service in its own context, writes through it and compares the collected lines, level included.
 * xUnit creates a new instance for each test, so the list starts empty, and Dispose takes the
 * listener off again.
 */
namespace Core.Tests.Logging;

using Container;
using Core.Api.LogService;
using Core.Logging;
using Engine.Tests;

public sealed class LogServiceTests : IDisposable
{
    private readonly List<string> _lines = [];

    public LogServiceTests() => Log.Written += Listen;

    public void Dispose() => Log.Written -= Listen;

    private void Listen(LogLine line) => _lines.Add($"{line.Level}: {line.Text}");

    private static ILogService Start()
    {
        var binder = new Context().InjectionBinder;
        binder.Bind<ILogService>().To<LogService>().ToSingleton();
        return binder.GetInstance<ILogService>();
    }

    [Fact]
    public void Each_line_names_the_class_that_wrote_it()
    {
        using var test = new TestGame();
        var log = Start();
        log.LogDebug((object)1.5);
        // The lambda captures log and so runs in a nested generated class, yet the line has to
        // carry the name of the outer one.
        Action closure = () => log.LogWarning("from a closure");
        closure();
        test.Game.Routines.Start(Steps(log));
        LogServiceStatic.Instance.LogException(new InvalidOperationException("no luck"));
        Assert.Equal(
            [
                "Debug: [LogServiceTests] 1.5",
                "Warning: [LogServiceTests] from a closure",
                "Error: [LogServiceTests] from a routine",
                "Error: [LogServiceTests] no luck",
            ],
            _lines
        );
    }

    /// <summary>
    /// An iterator body runs in a generated class as well, which makes this the second case where
    /// the caller's name must be traced back.
    /// </summary>
    private static IEnumerator<Wait> Steps(ILogService log)
    {
        log.LogError("from a routine");
        yield break;
    }

    [Fact]
    public void Settings_choose_the_levels_but_exceptions_always_pass()
    {
        // The settings have to be there before Start. With ERROR alone, the debug and warning
        // lines are dropped.
        using var content = new TestContent(("settings/Options/Log.xml", """<LogServiceObject logTypes="ERROR"/>"""));
        var log = Start();
        log.LogDebug("no");
        log.LogWarning("no");
        log.LogError("yes");
        log.LogException(new InvalidOperationException("yes"));
        // This switch stands above the levels and stops even exceptions, so two of the five calls
        // leave a line.
        log.LogEnabled = false;
        log.LogException(new InvalidOperationException("no"));
        Assert.Equal(["Error: [LogServiceTests] yes", "Error: [LogServiceTests] yes"], _lines);
    }
}
