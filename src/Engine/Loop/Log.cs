using System.Text.RegularExpressions;

namespace Engine;

public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
    Exception,
}

public readonly record struct LogLine(LogLevel Level, string Text, Exception? Exception)
{
    /// <summary>For plain places: without tags, and with the trace of its exception.</summary>
    public override string ToString() => Log.Plain(Exception == null ? Text : $"{Text}\n{Exception.StackTrace}");
}

/// <summary>The program's log. Lines may hold colour tags; plain places show them without.</summary>
public static partial class Log
{
    /// <summary>Lines below this level are dropped.</summary>
    public static LogLevel Filter { get; set; } = LogLevel.Debug;

    /// <summary>Told of every line that passes the filter, on the thread that wrote it.</summary>
    public static event Action<LogLine>? Written;

    public static void Debug(string text) => Write(new(LogLevel.Debug, text, null));

    public static void Info(string text) => Write(new(LogLevel.Info, text, null));

    public static void Warning(string text) => Write(new(LogLevel.Warning, text, null));

    public static void Error(string text) => Write(new(LogLevel.Error, text, null));

    /// <param name="where">Whose code failed: a component says its object's name.</param>
    public static void Exception(Exception e, object? where = null)
    {
        var place =
            where is Component { Owner: { } owner } part ? $"{owner.Path} ({part.GetType().Name}): "
            : where != null ? $"{where}: "
            : "";
        Write(new(LogLevel.Exception, place + e.Message, e));
    }

    private static void Write(LogLine line)
    {
        if (line.Level >= Filter)
            Written?.Invoke(line);
    }

    /// <summary>The line without its tags.</summary>
    public static string Plain(string text) => text.Contains('<') ? Tag().Replace(text, "") : text;

    [GeneratedRegex("</?(color|b|i|size)(=[^>]*)?>")]
    private static partial Regex Tag();
}
