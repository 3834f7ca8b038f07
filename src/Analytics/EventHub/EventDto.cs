namespace Framework.DataPlatform.EventHub;

using Newtonsoft.Json.Linq;

/// <summary>One event with all that was known when it happened. The hub knows the names of these fields, and their order.</summary>
public sealed class EventDto()
{
    public string? EventId;
    public int EventVersion;
    public string? EventName;
    public string? AppVersionCurrent;
    public string? BundleIdentifier;
    public string? CurrentCountryCode;
    public string? CountryCode;
    public string? DeviceLanguage;
    public string? GameLanguage;
    public string? DeviceModel;
    public string? DeviceResolution;
    public string? DeviceId;
    public string? ClientPlayerId;
    public string? PellwickId;
    public string? SavegameId;
    public string? GooglePlayId;
    public string? AppleGameCenterId;
    public string? FacebookId;
    public string? OperatingSystem;
    public string? OperatingSystemVersion;
    public long RamSizeMegabytes;
    public string? AppId;
    public DateTime CurrentClientTimeUtc;
    public string? CurrentClientTimeZone;
    public bool? OrganicAttribution;
    public int? SequenceNumber;
    public string? AppVersionAtInstall;
    public string? AppVersionAtFirstInstall;
    public DateTime? InstallationClientTimeUtc;
    public DateTime? InstallationClientTimeFirstUtc;
    public string? BuildHash;
    public bool OnWifi;
    public object? Payload;
    public string? AttributionId;
    public string? MobileAdvertiserId;
    public object? Progress;
    public object? ABTestMetadata;
    public object? TechnicalHealth;
    public DateTime SentEventTimeUtc;
    public bool HasNetworkConnectivity;
    public DateTime? CurrentSessionStartClientTimeUtc;

    /// <summary>Dates inside a payload stay the texts that they were.</summary>
    private static readonly JsonSerializerSettings Reading = new() { DateParseHandling = DateParseHandling.None };

    public EventDto(string eventName, object? payload)
        : this() => (EventId, EventVersion, EventName, Payload) = ($"{Ids.New()}", 3, eventName, payload);

    public void UpdateFromClient(IClientMetadata client)
    {
        AppId = client.AppId;
        SavegameId = client.SavegameId;
        BuildHash = client.BuildHash;
        ClientPlayerId = client.ClientPlayerId;
        PellwickId = client.PellwickId;
        GooglePlayId = client.GooglePlayId;
        AppleGameCenterId = client.AppleGameCenterId;
        FacebookId = client.FacebookId;
        MobileAdvertiserId = client.MobileAdvertiserId;
        AppVersionCurrent = client.AppBuildNumber;
    }

    public void UpdateFromDevice(IDeviceMetadata device)
    {
        DeviceId = device.DeviceId;
        DeviceLanguage = device.DeviceLanguage;
        GameLanguage = device.GameLanguage;
        BundleIdentifier = device.BundleIdentifier;
        OperatingSystem = device.OperatingSystem;
        OperatingSystemVersion = device.OperatingSystemVersion;
        DeviceModel = device.DeviceModel;
        OnWifi = device.OnWifi;
        DeviceResolution = device.Resolution;
        RamSizeMegabytes = device.RamSizeMb;
        CurrentClientTimeUtc = device.CurrentTimeUtc;
        CurrentClientTimeZone = device.CurrentTimeZone;
    }

    public void UpdateFromAttribution(IAttributionMetadata attribution) =>
        (OrganicAttribution, AttributionId) = (attribution.Organic, attribution.Id);

    /// <summary>Uses up one of the installation's running numbers.</summary>
    public void UpdateFromInstallation(IInstallationMetadata installation)
    {
        SequenceNumber = installation.CurrentSequenceNumber++;
        AppVersionAtInstall = installation.VersionAtInstall;
        CountryCode = installation.CountryCode;
        CurrentCountryCode = installation.CurrentCountryCode;
        InstallationClientTimeUtc = installation.InstallTime?.ToUniversalTime();
        if (InstallationClientTimeUtc == null)
            return;
        AppVersionAtFirstInstall = installation.VersionAtFirstInstall;
        InstallationClientTimeFirstUtc = installation.FirstInstallTime;
    }

    public void UpdateProgress(object? progress) => Progress = progress;

    public void UpdateAbTesting(object? metadata) => ABTestMetadata = metadata;

    public void UpdateFromTechnicalHealth(object? health) => TechnicalHealth = health;

    /// <summary>A copy that another thread may read: all that its owners could still change has become text.</summary>
    internal EventDto Frozen()
    {
        var copy = (EventDto)MemberwiseClone();
        (copy.Payload, copy.Progress, copy.ABTestMetadata) = (Text(Payload), Text(Progress), Text(ABTestMetadata));
        copy.TechnicalHealth = Text(TechnicalHealth);
        return copy;

        static JRaw? Text(object? part) => part == null ? null : new(JsonConvert.SerializeObject(part));
    }

    public string ToJson() => JsonConvert.SerializeObject(this);

    /// <summary>The events of a file's lines; a damaged line costs only itself.</summary>
    internal static IEnumerable<EventDto> FromLines(IEnumerable<string> lines, ILogger logger) =>
        lines.Select(line => FromLine(line, logger)).OfType<EventDto>();

    private static EventDto? FromLine(string line, ILogger logger)
    {
        try
        {
            return JsonConvert.DeserializeObject<EventDto>(line, Reading);
        }
        catch (JsonException e)
        {
            logger.Error("Error encountered when deserializing event from cache, possible data corruption", e);
            return null;
        }
    }

    public override string ToString() => JsonConvert.SerializeObject(this, Formatting.Indented);
}
