/*
 * Describes a configuration and its versions as Json.NET reads and writes them. VersionData
 * carries the two version strings and the rule for caching, which both the stored configuration
 * and the version list inherit.
 */
namespace Core.Api.RemoteConfig.Base;

using Newtonsoft.Json;

public class VersionData
{
    [JsonProperty("version")]
    public string? Version;

    /// <summary>Of the copy in cloud storage.</summary>
    [JsonProperty("storageConfigVersion")]
    public string? StorageConfigVersion;

    /// <summary>Drafts change under the same version.</summary>
    [JsonIgnore]
    public bool CanBeCached =>
        !string.IsNullOrEmpty(StorageConfigVersion) && !StorageConfigVersion.StartsWith("draft", StringComparison.Ordinal);
}

/// <summary>A configuration as the device keeps it.</summary>
public sealed class ConfigData : VersionData
{
    [JsonProperty("config")]
    public object? Config;

    /// <summary>
    /// Not written to JSON, like UseLocal: after loading, both have their initial values again
    /// until set.
    /// </summary>
    [JsonIgnore]
    public string? Environment = "";

    [JsonIgnore]
    public bool UseLocal = true;

    public ConfigData() { }

    /// <summary>
    /// The copy is shallow: both objects share one Config, so a change inside it shows in both.
    /// </summary>
    public ConfigData(ConfigData other) =>
        (Version, StorageConfigVersion, Config, Environment, UseLocal) = (
            other.Version,
            other.StorageConfigVersion,
            other.Config,
            other.Environment,
            other.UseLocal
        );

    /// <summary>
    /// A missing Version equals nothing, not even another missing one, which also covers a null
    /// other. Environment and UseLocal do not count.
    /// </summary>
    public bool IsVersionEquals(ConfigData? other) =>
        Version != null && Version == other?.Version && StorageConfigVersion == other.StorageConfigVersion;
}

/// <summary>A line in the list of all versions.</summary>
public sealed class ConfigVersionsData : VersionData
{
    [JsonProperty("name")]
    public string? ConfigName;

    [JsonProperty("category")]
    public string? ConfigType;
}
