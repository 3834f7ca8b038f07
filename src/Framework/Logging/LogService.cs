/*
 * Filters log lines by type, puts the calling class in front and hands them to the game's Log. All
 * the Log methods meet in ShowLog, which checks the filter, finds the sender on the call stack and
 * passes the line to the handler. Initialize must run first, as it creates the handler and reads
 * the allowed types; the container calls it for LogService, and LogServiceStatic calls it for
 * itself.
 */
namespace Core.Logging;

using System.Diagnostics;
using System.Globalization;
using Container;
using Core.Api.LogService;
using Core.Api.Utilities;

/// <summary>Which lines the log service lets through.</summary>
public sealed class LogServiceObject : Asset
{
    /// <summary>
    /// These defaults also apply when no settings asset is found, as Initialize then creates a
    /// fresh object.
    /// </summary>
    [Authored]
    public LogType[] logTypes = [LogType.DEBUG, LogType.ERROR, LogType.WARNING, LogType.EXCEPTION];
}

/// <summary>Puts the name of the class that writes before each line.</summary>
public class LogService : ILogService
{
    /// <summary>
    /// Null until Initialize has run; lines written before that are dropped without an error.
    /// </summary>
    private ILogHandler? _logHandler;
    private LogType[] _allowedLogTypes = [];

    public bool LogEnabled { get; set; } = true;

    [Inject(Optional = true)]
    public ILoggingIos? LoggingIos { get; set; }

    [PostConstruct]
    public void Initialize()
    {
        _logHandler = new ConsoleLogHandler();
        // With no asset the default entry has a null Thing, and the fallback steps in.
        var settings = Game.Current.Resources.GetAll<LogServiceObject>("Options").FirstOrDefault().Thing ?? new LogServiceObject();
        _allowedLogTypes = settings.logTypes;
    }

    public void LogInfo(object? message) => ShowLog(LogType.DEBUG, Text(message));

    public void LogInfo(string? message) => ShowLog(LogType.DEBUG, message);

    public void LogDebug(object? message) => ShowLog(LogType.DEBUG, Text(message));

    public void LogDebug(string? message) => ShowLog(LogType.DEBUG, message);

    public void LogWarning(object? message) => ShowLog(LogType.WARNING, Text(message));

    public void LogWarning(string? message) => ShowLog(LogType.WARNING, message);

    public void LogError(object? message) => ShowLog(LogType.ERROR, Text(message));

    public void LogError(string? message) => ShowLog(LogType.ERROR, message);

    public void LogException(Exception exception) => ShowLog(LogType.EXCEPTION, exception.Message);

    /// <summary>
    /// Exceptions pass even when the settings do not list them; only LogEnabled set to false stops
    /// them.
    /// </summary>
    public bool IsLogTypeAllowed(LogType logType) => LogEnabled && (logType == LogType.EXCEPTION || _allowedLogTypes.Contains(logType));

    /// <summary>
    /// Numbers are written the same on every device: 1.5 stays "1.5" where the local culture would
    /// write "1,5".
    /// </summary>
    private static string Text(object? message) =>
        message switch
        {
            null => "Null",
            IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
            _ => message.ToString() ?? "",
        };

    private void ShowLog(LogType logType, string? message)
    {
        if (_logHandler == null || !IsLogTypeAllowed(logType))
            return;
        if (logType == LogType.DEBUG && Log.Filter > LogLevel.Debug) // finding the sender takes long
            return;
        var sender = Sender();
        _logHandler.LogFormat(sender == "" ? message ?? "" : $"[{sender}] {message}", logType);
    }

    /// <summary>The class that called; of closures and routines the one that they stand in.</summary>
    private static string Sender()
    {
        // Skips the frames of Sender and ShowLog. The Log method above them is passed over by the
        // type test below, which holds for any class that implements ILogService.
        foreach (var frame in new StackTrace(2, false).GetFrames())
        {
            var type = frame.GetMethod()?.DeclaringType;
            // Climbs to the outermost type: a call from a class Cart nested in Shop is reported as
            // Shop.
            while (type?.DeclaringType is { } outer)
                type = outer;
            if (type != null && !typeof(ILogService).IsAssignableFrom(type))
                return type.Name;
        }
        return "";
    }
}

public sealed class ConsoleLogHandler : ILogHandler
{
    public void LogFormat(string message, LogType logType)
    {
        switch (logType)
        {
            // Exceptions are written as errors, since only their message gets this far.
            case LogType.ERROR or LogType.EXCEPTION:
                Log.Error(message);
                break;
            case LogType.WARNING:
                Log.Warning(message);
                break;
            case LogType.DEBUG:
                Log.Debug(message);
                break;
        }
    }
}

/// <summary>The log service for code that the container does not fill.</summary>
public sealed class LogServiceStatic : LogService
{
    private static LogServiceStatic? _instance;

    /// <summary>
    /// Created on first use, so Game.Current must exist by then.
    /// </summary>
    public static ILogService Instance => _instance ??= Create();

    private static LogServiceStatic Create()
    {
        var service = new LogServiceStatic();
        // No container fills this instance, so the step that it would run after construction is
        // called by hand.
        service.Initialize();
        // Drops the instance along with its game, so that the next use reads the settings of the
        // game that is then current.
        Game.Current.Forgetting += () => _instance = null;
        return service;
    }
}
