/*
 * Describes configurations and where they come from: the backend's records, pointers to hosted
 * files, the built-in list and the paths to ask at. Records turns the built-in list into the same
 * CorvaneRemoteConfigData that the backend's entries use, marked as Local, so that both can be
 * handled alike. RemoteConfigUriHandler chooses the backend's path by the kind of configuration.
 */
namespace Core.CorvaneProvider;

public enum RemoteConfigSourceType
{
    Regular,

    /// <summary>Only the player's experiment has it.</summary>
    FromABTest,
    Regular_Disabled_FromABTest,
    Regular_Time_FromABTest,

    /// <summary>Built in.</summary>
    Local,
}

/// <summary>One configuration as the backend lists it.</summary>
public sealed class CorvaneRemoteConfigData : BaseCorvaneConfig
{
    /// <summary>The configuration itself, or a <see cref="PathConfigData"/>.</summary>
    public object? Content;

    /// <summary>
    /// Left out of the JSON, so whoever makes a record has to set it, as Records does from the
    /// entry.
    /// </summary>
    [JsonIgnore]
    public ConfigType ConfigType;

    [JsonIgnore]
    public RemoteConfigSourceType RCSourceType;

    /// <summary>
    /// Counts only under Regular_Time_FromABTest. If it is null then, EffectiveTime is null too and
    /// doesn't fall back on TimeData.
    /// </summary>
    [JsonIgnore]
    public TimeData? TimeDatafromABTest;

    /// <summary>The time that counts for this player.</summary>
    [JsonIgnore]
    public TimeData? EffectiveTime => RCSourceType == RemoteConfigSourceType.Regular_Time_FromABTest ? TimeDatafromABTest : TimeData;

    public override bool IsConfigAvailable() => base.IsConfigAvailable() && Content != null;
}

/// <summary>Points to a hosted file.</summary>
public sealed class PathConfigData
{
    public string? Path;
    public string? Version;

    /// <summary>
    /// Stricter than PathWithVersion, which needs only the path.
    /// </summary>
    public bool IsValid() => !string.IsNullOrEmpty(Path) && !string.IsNullOrEmpty(Version);

    public string PathWithVersion() => PathWithVersion(Path, Version);

    /// <summary>
    /// Version 0 is asked for as 1, and other versions pass unchanged. Without a path the result is
    /// empty, which CorvaneConfigConverter takes to mean that there is no address.
    /// </summary>
    public static string PathWithVersion(string? path, string? version) =>
        string.IsNullOrEmpty(path) ? "" : CorvanePathFormatter.CombinePathWithVersion(path, version == "0" ? "1" : version);
}

public sealed class ConfigFetchOptions
{
    public ConfigType Type = ConfigType.GameBalance;
}

/// <summary>Which of the built-in configurations are stores, popups and so on.</summary>
public sealed class CorvaneLocalConfigObject : Asset
{
    [Authored]
    public List<CorvaneLocalConfigData> LocalConfigs = [];

    /// <summary>
    /// The list is looked up at the call, but the records are made anew at each enumeration; keep
    /// them in a list if changes to them must last. A missing asset gives no records.
    /// </summary>
    internal static IEnumerable<CorvaneRemoteConfigData> Records() =>
        from entry in Game.Current.Resources.Get<CorvaneLocalConfigObject>("CorvaneLocalConfig")?.LocalConfigs ?? []
        from name in entry.Configs
        select new CorvaneRemoteConfigData
        {
            // The name serves as the id and as the resource's name in the folder, so renaming one
            // means renaming the other.
            Id = name,
            Content = Game.Current.Resources.Get<string>($"{RemoteConfigOptions.DEFAULT_CONFIGS_FOLDER}/{name}"),
            ConfigType = entry.ConfigType,
            RCSourceType = RemoteConfigSourceType.Local,
        };
}

public sealed class CorvaneLocalConfigData
{
    [Authored]
    public ConfigType ConfigType;

    /// <summary>Keys among the built-in configurations.</summary>
    [Authored]
    public List<string> Configs = [];
}

public static class RemoteConfigUriHandler
{
    public const string GetLocalEnvironments = "/config/v2/settings/environments";

    /// <summary>
    /// A kind without a line of its own, None included, asks for the game balances.
    /// </summary>
    public static string GetAllUrl(ConfigType type) =>
        "/config/v2/"
        + type switch
        {
            ConfigType.TLE => "time-limited-events",
            ConfigType.TLO => "time-limited-offers",
            ConfigType.Popup => "popups",
            ConfigType.DailyReward => "daily-rewards",
            ConfigType.PiggyBank => "piggy-banks",
            ConfigType.Store => "stores",
            ConfigType.Localization => "translations",
            ConfigType.Patch => "patches",
            ConfigType.Addressables => "built-in/asset-catalogues",
            _ => "game-balances",
        };
}
