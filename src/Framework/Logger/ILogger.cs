/*
 * Defines the log levels, the sink that receives entries, and the shorthand calls that code uses
 * to write to it. Each shorthand fixes the level and passes through Write, which makes the single
 * call to ILogger.Log. The message and its values travel separately, so putting them together is
 * left to the sink.
 */
namespace Packages.Logger;

using System.Diagnostics;

/// <summary>
/// Declared from least to most severe, with None above them all, so that levels can be compared by
/// order. A new level must go in at its rank.
/// </summary>
public enum LogLevel
{
    Trace,
    Debug,
    Information,
    Warning,
    Error,
    Critical,
    None,
}

/// <summary>What the event pipeline writes to.</summary>
public interface ILogger
{
    /// <summary>
    /// The exception is null when the caller gave none. Calls that come through LoggerExtensions
    /// always pass null as the stack trace.
    /// </summary>
    void Log(LogLevel level, string message, Exception? exception, object?[]? values, string? stackTrace);
}

/// <summary>Calls below an error exist in debug builds only.</summary>
public static class LoggerExtensions
{
    /// <summary>
    /// The symbol is tested where the calling code is compiled. Without it the whole call is
    /// dropped, its arguments included, so an argument must not do work that the program relies on.
    /// </summary>
    private const string EnableLogging = "DEBUG";

    [Conditional(EnableLogging)]
    public static void Trace(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Trace, message, null, values);

    /// <summary>
    /// Chosen when the argument after the message is typed as an exception. One that is typed as
    /// plain object goes to the other overload and ends up among the values.
    /// </summary>
    [Conditional(EnableLogging)]
    public static void Trace(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Trace, message, exception, values);

    [Conditional(EnableLogging)]
    public static void Debug(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Debug, message, null, values);

    [Conditional(EnableLogging)]
    public static void Debug(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Debug, message, exception, values);

    [Conditional(EnableLogging)]
    public static void Info(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Information, message, null, values);

    [Conditional(EnableLogging)]
    public static void Info(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Information, message, exception, values);

    [Conditional(EnableLogging)]
    public static void Warning(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Warning, message, null, values);

    [Conditional(EnableLogging)]
    public static void Warning(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Warning, message, exception, values);

    /// <summary>
    /// Carries no condition, so errors and critical entries are also written in release builds, and
    /// their arguments are evaluated there.
    /// </summary>
    public static void Error(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Error, message, null, values);

    public static void Error(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Error, message, exception, values);

    public static void Critical(this ILogger logger, string message, params object?[] values) =>
        logger.Write(LogLevel.Critical, message, null, values);

    public static void Critical(this ILogger logger, string message, Exception exception, params object?[] values) =>
        logger.Write(LogLevel.Critical, message, exception, values);

    /// <summary>
    /// A call without values arrives here with an empty array, not null.
    /// </summary>
    private static void Write(this ILogger logger, LogLevel level, string message, Exception? exception, object?[] values) =>
        logger.Log(level, message, exception, values, null);
}
