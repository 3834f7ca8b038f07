/*
 * Filters log lines by the SDK's own level, puts a prefix before them and passes them to the
 * engine's log. The short methods all end in Log, which does the filtering. The version classes at
 * the end read the core's version from a JSON resource and name the mediation.
 */
namespace TessalySDK;

using Newtonsoft.Json;

/// <summary>
/// The order is the filter: Log drops a line whose level is greater than the one set. With INFOS,
/// ERROR and WARNING pass and DEBUG does not.
/// </summary>
public enum TessalyLogLevel
{
    OFF,
    ERROR,
    WARNING,
    INFOS,
    DEBUG,
}

/// <summary>The SDK's lines in the program's log, with a level of their own.</summary>
public static class TessalyLog
{
    public static TessalyLogLevel Level { get; set; } = TessalyLogLevel.INFOS;
    public static bool IsDebugMode => Level > TessalyLogLevel.INFOS;

    public static void Log(string text, TessalyLogLevel level)
    {
        if (level > Level)
            return;
        text = TessalyLogFormat.FormatTextForLogLevel(text, level);
        if (level == TessalyLogLevel.ERROR)
            Engine.Log.Error(text);
        else if (level == TessalyLogLevel.WARNING)
            Engine.Log.Warning(text);
        else
            Engine.Log.Info(text);
    }

    internal static void Debug(string text) => Log(text, TessalyLogLevel.DEBUG);

    internal static void Info(string text) => Log(text, TessalyLogLevel.INFOS);

    internal static void Warning(string text) => Log(text, TessalyLogLevel.WARNING);

    internal static void Error(string text) => Log(text, TessalyLogLevel.ERROR);

    /// <summary>A debug line that ends in an event, put together only where it is written.</summary>
    internal static void Debug<T>(string text, string eventName, Dictionary<string, T>? parameters)
    {
        // Checked here although Log checks again, because joining the parameters would otherwise
        // cost time for a line that is dropped.
        if (IsDebugMode)
            Debug(
                $"{text} {eventName}, parameters = {(parameters is { Count: > 0 } ? string.Concat(parameters.Select(p => $"{p.Key} : {p.Value} | ")) : "none")}"
            );
    }
}

public static class TessalyLogFormat
{
    public static string FormatTextForLogLevel(string text, TessalyLogLevel level) => $"[TessalyLog - {level}] {text}";
}

public sealed record CoreJSON(string? Name, string? Version, List<string>? Files);

public static class VersionManager
{
    private const string CoreFileName = "Core";

    public static string GetBundleVersion() => GetCorePackageVersion();

    /// <summary>
    /// A missing resource becomes an empty text, which deserializes to null and gives an empty
    /// version. Malformed JSON still throws.
    /// </summary>
    public static string GetCorePackageVersion() =>
        JsonConvert.DeserializeObject<CoreJSON>(Game.Current.Resources.Get<string>(CoreFileName) ?? "")?.Version ?? "";
}

public static class VersionMediationManager
{
    public static string GetBundleMediationName() => "Mediator";
}
