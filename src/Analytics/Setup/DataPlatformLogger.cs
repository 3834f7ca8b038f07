/*
 * Writes the pipeline's log calls to the engine's log, with the method and prefix chosen by level;
 * the exception's text goes along from Warning upwards.
 */
namespace Framework.DataPlatform.Setup;

using Level = Packages.Logger.LogLevel;

/// <summary>The pipeline's lines in the program's log.</summary>
public sealed class DataPlatformLogger : ILogger
{
    public void Log(Level level, string message, Exception? exception, object?[]? values, string? stackTrace)
    {
        // Without values the message is not formatted, so one that contains braces, such as JSON,
        // is written as it is instead of throwing.
        if (values is { Length: > 0 })
            message = string.Format(message, values);
        string withCause = exception == null ? message : $"{message} {exception}";
        switch (level)
        {
            case Level.Trace:
                Engine.Log.Info($"[TRACE] {message}");
                break;
            case Level.Debug or Level.Information:
                Engine.Log.Info(message);
                break;
            case Level.Warning:
                Engine.Log.Warning(withCause);
                break;
            case Level.Error:
                Engine.Log.Error(withCause);
                break;
            case Level.Critical:
                Engine.Log.Error($"[FATAL] {withCause}");
                break;
            // None passes through without a line; a number that no case covers throws.
            case not Level.None:
                throw new ArgumentOutOfRangeException(nameof(level));
        }
    }
}
