/*
 * Gathers the data about player, device, attribution, installation and session that goes with
 * events, and tells whether enough is known to send. The constructor fills the installation's
 * missing values and asks for the country if none is stored or the stored one is old; the answer
 * comes back through TakeCountry. Populate writes all sources to an event, and UpdateEssential
 * later fills its gaps through MetadataChecker. The sources announce no changes here, so
 * CheckComplete must be called for Complete and IncompleteProperties to follow them.
 */
namespace Framework.DataPlatform.Installation;

using Framework.DataPlatform.GeoLocation;

public interface IMetadataModel
{
    /// <summary>All is known that the hub needs; nothing is sent before.</summary>
    IReactiveValue<bool> Complete { get; }
    /// <summary>
    /// Names of the essential values still missing, listed even when incomplete metadata is
    /// allowed.
    /// </summary>
    IReactiveValue<IReadOnlyCollection<string>> IncompleteProperties { get; }

    void SetAllowIncompleteMetadata(bool allow);

    void AddOrReplaceProvider(IMetadata provider);

    void Populate(EventDto record);

    /// <summary>Fills in what was not known yet when the event happened.</summary>
    void UpdateEssential(EventDto record);

    void CheckComplete();
}

/// <summary>Holds the sources of what every event says about player, device and installation.</summary>
public sealed class MetadataModel : IMetadataModel, IDisposable
{
    private static readonly TimeSpan CountryCodeRefreshPeriod = TimeSpan.FromDays(2);

    private readonly ReactiveValue<bool> _complete = new(false);
    private readonly ReactiveValue<IReadOnlyCollection<string>> _incomplete = new([]);
    private readonly IClientMetadata _client;
    private readonly IDeviceMetadata _device;
    private readonly IAttributionMetadata _attribution;
    private readonly IConnectivityMetaData _connectivity;
    private readonly IInstallationMetadata _installation;
    private readonly MetadataChecker _checker;
    /// <summary>
    /// Null when the stored country was recent enough and no lookup was started.
    /// </summary>
    private readonly IDisposable? _lookup;
    private ISessionMetadata? _session;
    private IProgressMetadataService? _progress;
    private IAbTestMetadataService? _abTest;
    private ITechnicalHealthProvider? _health;
    private bool _allowIncomplete;

    public MetadataModel(
        IDataPlatformConnectivityProvider connectivityProvider,
        IClientMetadata client,
        IDeviceMetadata device,
        IAttributionMetadata attribution,
        IConnectivityMetaData connectivity,
        IGeoClient geoClient,
        IInstallationMetadata? installation = null,
        ISessionMetadata? session = null
    )
    {
        (_client, _device, _attribution, _connectivity, _session) = (client, device, attribution, connectivity, session);
        _installation = installation ?? new InstallationDataStore();
        // Must exist before the lookup below, because a geo client may answer during Subscribe,
        // and TakeCountry then calls CheckComplete, which uses it.
        _checker = new(client, device, attribution, _installation);

        var now = connectivityProvider.MainThreadScheduler.Now.UtcDateTime;
        // Written just while empty, so after an update it still holds the version first seen. If
        // the build number is not known yet, it stays empty and is tried again at the next
        // construction.
        if (string.IsNullOrEmpty(_installation.VersionAtInstall))
            _installation.VersionAtInstall = client.AppBuildNumber;
        // Later runs find the stored time and leave it alone.
        _installation.InstallTime ??= now;
        if (!KnowsCountry(now))
            _lookup = geoClient.GetGeoData().Subscribe(TakeCountry);
        CheckComplete();
    }

    public IReactiveValue<bool> Complete => _complete;
    public IReactiveValue<IReadOnlyCollection<string>> IncompleteProperties => _incomplete;

    /// <summary>
    /// True when the stored country can be used without a lookup. It also repairs the store: a
    /// missing current country is copied from the first one, and a missing update time is set to
    /// now.
    /// </summary>
    private bool KnowsCountry(DateTime now)
    {
        if (string.IsNullOrEmpty(_installation.CountryCode))
            return false;
        if (string.IsNullOrEmpty(_installation.CurrentCountryCode))
            _installation.CurrentCountryCode = _installation.CountryCode;
        // A lookup made on Monday at 09:00 holds until Wednesday at 09:00, and at that very moment
        // counts as old. With the time just set to now, the country counts as fresh for the full
        // period.
        return now < (_installation.LastCountryCodeUpdateTime ??= now) + CountryCodeRefreshPeriod;
    }

    private void TakeCountry(GeoResult result)
    {
        // The first country is kept for good; the current one and its time are replaced by each
        // answer.
        if (string.IsNullOrEmpty(_installation.CountryCode))
            _installation.CountryCode = result.CountryCode;
        _installation.CurrentCountryCode = result.CountryCode;
        _installation.LastCountryCodeUpdateTime = result.Time;
        CheckComplete();
    }

    public void SetAllowIncompleteMetadata(bool allow)
    {
        // Changes Complete but not the list of missing names.
        _allowIncomplete = allow;
        CheckComplete();
    }

    public void AddOrReplaceProvider(IMetadata provider)
    {
        // The first match wins, so an object that implements two of these interfaces serves just
        // the earlier one. A provider of another kind is ignored.
        if (provider is IProgressMetadataService progress)
            _progress = progress;
        else if (provider is IAbTestMetadataService abTest)
            _abTest = abTest;
        else if (provider is ITechnicalHealthProvider health)
            _health = health;
        else if (provider is ISessionMetadata session)
            _session = session;
        CheckComplete();
    }

    /// <summary>
    /// Optional sources that were not added give null. The values are a snapshot: a source that
    /// changes afterwards does not alter the event.
    /// </summary>
    public void Populate(EventDto record)
    {
        record.UpdateFromClient(_client);
        record.UpdateFromDevice(_device);
        record.UpdateFromAttribution(_attribution);
        record.UpdateFromInstallation(_installation);
        record.UpdateProgress(_progress?.GetProgressMetadata());
        record.UpdateAbTesting(_abTest?.CurrentAbTestMetadata);
        record.UpdateFromTechnicalHealth(_health?.GetMetaData());
        record.HasNetworkConnectivity = _connectivity.IsAvailable.Value;
        record.CurrentSessionStartClientTimeUtc = _session?.CurrentSessionStartClientTimeUtc;
    }

    public void UpdateEssential(EventDto record) => _checker.Fill(record);

    public void CheckComplete()
    {
        // Missing makes a new array each time, so the contents are compared; otherwise an
        // unchanged list would be assigned again on every check. The list is set before Complete,
        // so whoever reacts to Complete finds it up to date.
        var missing = _checker.Missing();
        if (!missing.SequenceEqual(_incomplete.Value))
            _incomplete.Value = missing;
        _complete.Value = _allowIncomplete || missing.Length == 0;
    }

    /// <summary>
    /// Drops a lookup still under way, so that its answer no longer writes to the installation
    /// store.
    /// </summary>
    public void Dispose() => _lookup?.Dispose();
}

/// <summary>The nine things without which the hub takes no event: where each comes from, and where it goes.</summary>
internal sealed class MetadataChecker(
    IClientMetadata client,
    IDeviceMetadata device,
    IAttributionMetadata attribution,
    IInstallationMetadata installation
)
{
    /// <summary>
    /// Returns a reference to the event's field, so one delegate serves for both reading and
    /// writing it. This works with fields of EventDto, not with properties.
    /// </summary>
    private delegate ref string? Field(EventDto record);

    /// <summary>
    /// A row makes a value essential: it then holds back Complete and is filled in late. The name
    /// is what IncompleteProperties shows and can differ from the event's field, as AppBuildNumber
    /// does from AppVersionCurrent. The sources are functions, so each check reads the present
    /// value.
    /// </summary>
    private readonly (string Name, Func<string?> Source, Field Field)[] _checks =
    [
        ("ClientPlayerId", () => client.ClientPlayerId, e => ref e.ClientPlayerId),
        ("AppBuildNumber", () => client.AppBuildNumber, e => ref e.AppVersionCurrent),
        ("DeviceId", () => device.DeviceId, e => ref e.DeviceId),
        ("BundleIdentifier", () => device.BundleIdentifier, e => ref e.BundleIdentifier),
        ("OperatingSystem", () => device.OperatingSystem, e => ref e.OperatingSystem),
        ("AttributionId", () => attribution.Id, e => ref e.AttributionId),
        ("CountryCode", () => installation.CountryCode, e => ref e.CountryCode),
        ("CurrentCountryCode", () => installation.CurrentCountryCode, e => ref e.CurrentCountryCode),
        ("VersionAtInstall", () => installation.VersionAtInstall, e => ref e.AppVersionAtInstall),
    ];

    public string[] Missing() => [.. _checks.Where(check => string.IsNullOrEmpty(check.Source())).Select(check => check.Name)];

    /// <summary>
    /// Values already in the event stay, and its source is then not asked. An event recorded before
    /// the country lookup has no CountryCode and gets, say, "DE" here; one that already says "FR"
    /// keeps it.
    /// </summary>
    public void Fill(EventDto record)
    {
        foreach (var (_, source, field) in _checks)
            if (string.IsNullOrEmpty(field(record)) && source() is { Length: > 0 } value)
                field(record) = value;
    }
}
