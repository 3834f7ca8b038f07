/*
 * Contracts for the sources from which MetadataModel fills events. Client, device, attribution and
 * installation are handed over once at construction, while session, progress, A/B test and health
 * sources can be added or replaced later, told apart by interface. Null stands for a value not
 * known, and for the essential ones MetadataChecker treats null and empty alike.
 */
namespace Framework.DataPlatform.Metadata;

/// <summary>A source of what events say beside their payload.</summary>
public interface IMetadata;

public interface IClientMetadata : IMetadata
{
    string? ClientPlayerId { get; }
    string? PellwickId { get; }
    string? SavegameId { get; }
    string? GooglePlayId { get; }
    string? AppleGameCenterId { get; }
    string? FacebookId { get; }
    string? AppId { get; }
    string? AppBuildNumber { get; }
    string? BuildHash { get; }
    string? MobileAdvertiserId { get; }
}

public interface IDeviceMetadata : IMetadata
{
    string DeviceId { get; }
    string DeviceLanguage { get; }
    string GameLanguage { get; }
    string BundleIdentifier { get; }
    string OperatingSystem { get; }
    string OperatingSystemVersion { get; }
    string DeviceModel { get; }
    string Resolution { get; }
    long RamSizeMb { get; }
    DateTime CurrentTimeUtc { get; }
    string CurrentTimeZone { get; }
    bool OnWifi { get; }
}

/// <summary>
/// Id is essential and holds up completeness while it is missing; Organic is not checked.
/// </summary>
public interface IAttributionMetadata : IMetadata
{
    bool? Organic { get; }
    string? Id { get; }
}

/// <summary>
/// The one source here that is also written to: the model stores the install time, version and
/// countries through these setters.
/// </summary>
public interface IInstallationMetadata : IMetadata
{
    int? CurrentSequenceNumber { get; set; }
    string? CountryCode { get; set; }
    string? CurrentCountryCode { get; set; }
    string? VersionAtInstall { get; set; }
    /// <summary>
    /// Decides, together with the stored country, whether a new lookup is due.
    /// </summary>
    DateTime? LastCountryCodeUpdateTime { get; set; }
    DateTime? InstallTime { get; set; }
    DateTime? FirstInstallTime { get; }
    string? VersionAtFirstInstall { get; }
}

public interface ISessionMetadata : IMetadata
{
    DateTime? CurrentSessionStartClientTimeUtc { get; }
}

/// <summary>
/// Asked again for each event populated, so the answer should be cheap to make.
/// </summary>
public interface IProgressMetadataService : IMetadata
{
    object? GetProgressMetadata();
}

public interface IAbTestMetadataService : IMetadata
{
    object? CurrentAbTestMetadata { get; }
}

public interface ITechnicalHealthProvider : IMetadata
{
    object? GetMetaData();
}
