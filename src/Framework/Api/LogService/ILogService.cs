namespace Core.Api.LogService;

/// <summary>The log of packages and game: each line begins with the class that wrote it.</summary>
public interface ILogService
{
    bool LogEnabled { get; set; }
    void LogInfo(object? message);
    void LogInfo(string? message);
    void LogDebug(object? message);
    void LogDebug(string? message);
    void LogWarning(object? message);
    void LogWarning(string? message);
    void LogError(object? message);
    void LogError(string? message);
    void LogException(Exception exception);
}

public interface ILogHandler
{
    void LogFormat(string message, LogType logType);
}

/// <summary>How grave a line is. A set of them is an array, not a sum.</summary>
public enum LogType
{
    ERROR = 1,
    WARNING = 2,
    DEBUG = 4,
    EXCEPTION = 8,
    All = -1,
}

/// <summary>Until the log service is installed, lines go straight to the program's log.</summary>
public sealed class NullLogService : ILogService
{
    public bool LogEnabled { get; set; }

    public void LogInfo(object? message) => Log.Info($"{message}");

    public void LogInfo(string? message) => Log.Info($"{message}");

    public void LogDebug(object? message) => Log.Info($"{message}");

    public void LogDebug(string? message) => Log.Info($"{message}");

    public void LogWarning(object? message) => Log.Warning($"{message}");

    public void LogWarning(string? message) => Log.Warning($"{message}");

    public void LogError(object? message) => Log.Error($"{message}");

    public void LogError(string? message) => Log.Error($"{message}");

    public void LogException(Exception exception) => Log.Error(exception.Message);
}

public sealed class NullLogHandler : ILogHandler
{
    public void LogFormat(string message, LogType logType)
    {
        Log.Info(message);
        Injection.NullObject.Warn(this);
    }
}
