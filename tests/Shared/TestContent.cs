/*
 * Writes the given texts as files into a temporary folder and starts a TestGame with that folder
 * as its content. The files have to be there before the game starts. Faults that the resources
 * tell of are collected for the test to check.
 */
using System.Reflection;

namespace Engine.Tests;

/// <summary>A game whose whole content stands in the test.</summary>
public sealed class TestContent : IDisposable
{
    private static readonly Assembly Tests = typeof(TestContent).Assembly;

    /// <summary>
    /// An assembly is listed as referenced only if the test project's code uses it, so the rooms
    /// differ between projects.
    /// </summary>
    private static IEnumerable<Assembly> RoomsUnderTest =>
        Tests.GetReferencedAssemblies().Where(a => a.Name is "Container" or "Framework" or "Scripts").Select(Assembly.Load);

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-content-").FullName;
    private readonly TestGame _test;

    public TestContent(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files)
        {
            var path = Path.Combine(_folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        _test = new TestGame(o => o with { ContentFolder = _folder, Rooms = [Tests, .. RoomsUnderTest] });
        Resources.Tell = Faults.Add;
    }

    public List<Fault> Faults { get; } = [];
    public Game Game => _test.Game;
    public Resources Resources => Game.Resources;

    public void Frames(int count = 1) => _test.Frames(count);

    public void Dispose()
    {
        // The game ends before the folder that it reads from is deleted.
        _test.Dispose();
        Directory.Delete(_folder, true);
    }
}
