namespace Core.RemoteConfig.Impl;

using Container;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.Base;
using Core.Api.StorageService;
using Core.Api.Utilities.Providers;
using Core.Utilities.Json;
using Core.Utilities.ObjectFormatter;
using Newtonsoft.Json;

/// <summary>Answers every key: from the device's copy while that is current, from the backend, from a file in its
/// storage, or with what is built in. What is broken or silent gives way to the next.</summary>
public sealed partial class RemoteConfigService : IRemoteConfigService
{
    /// <summary>Letters of a configuration that the log gets.</summary>
    private const int LongestShown = 200;

    private readonly Dictionary<string, ConfigData> _defaultConfigs = [];
    private readonly Dictionary<string, object> _whole = []; // the value of each key that was last found whole
    private Dictionary<string, ConfigData> _localConfigs = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfig Options { get; set; }

    [Inject]
    public IRemoteConfigAdapter Adapter { get; set; }

    [Inject]
    public IConfigConverter Converter { get; set; }

    [Inject]
    public IConfigsLocalStorageService LocalStorage { get; set; }

    [Inject]
    public ICloudStorageService CloudStorage { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public Commands.BackendDeadline Deadline { get; set; }

    // ---- what the device has

    [PostConstruct]
    public void Initialize()
    {
        if (!Options.IgnoreVersioning)
            _localConfigs = LocalStorage.LoadAllConfigs();
        foreach (var (key, text) in Game.Current.Resources.GetAll<string>(RemoteConfigOptions.DEFAULT_CONFIGS_FOLDER))
            SetDefault(key, WithPlainLines(text));
        if (_defaultConfigs.Count == 0)
            LogService.LogWarning("Initialize defaults configs failed");
        else
            SetDefaultVersions(Game.Current.Resources.Get<string>(RemoteConfigOptions.VERSIONS_CONFIG_NAME));
    }

    private static string WithPlainLines(string text) => text.Replace("\r", "");

    private void SetDefaultVersions(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            LogService.LogWarning($"Initialize versions of configs failed. {(text == null ? "Asset" : "Value")} is null");
            return;
        }
        try
        {
            text = WithPlainLines(text);
            var list = Converter.TryCastToConfigData(text, out var record) ? $"{record!.Config}" : text;
            foreach (var version in JsonConvert.DeserializeObject<List<ConfigVersionsData>>(list) ?? [])
                if (_defaultConfigs.TryGetValue(version.ConfigName ?? "", out var config))
                    (config.Version, config.StorageConfigVersion) = (version.Version, version.StorageConfigVersion);
        }
        catch (JsonException e)
        {
            LogService.LogWarning($"DeserializeObject fail for: {RemoteConfigOptions.VERSIONS_CONFIG_NAME}. Message: {e.Message}");
        }
    }

    public void SetDefault(string key, object value)
    {
        if (string.IsNullOrEmpty(key))
            LogService.LogWarning("Cant set default, key is empty");
        else if (value == null)
            LogService.LogWarning("Cant set default, value is null");
        else
        {
            if (_defaultConfigs.ContainsKey(key))
                LogService.LogWarning("Override " + key);
            _defaultConfigs[key] = ToRecord(ObjectFormatter.Cast<string>(value)!) ?? new() { Config = value };
        }
    }

    private ConfigData? ToRecord(string? text) => text != null && Converter.TryCastToConfigData(text, out var record) ? record : null;

    // ---- looking a key up

    /// <summary>What a source offers for a key.</summary>
    private readonly record struct Offer(object? Value, RemoteConfigGetStatus Status, ConfigData? Record = null, string? StoredAt = null);

    /// <summary>The sources in their order. A stored file ends the search: whoever can wait for it gets that.</summary>
    private IEnumerable<Offer> Offers(string key)
    {
        if (_localConfigs.GetValueOrDefault(key) is { UseLocal: true } local)
            yield return new(local.Config, RemoteConfigGetStatus.Cached, local);
        var text = Remote(key);
        var record = ToRecord(text);
        if (!string.IsNullOrEmpty(text))
        {
            Converter.TryConvertToStorageUri(text, out var uri);
            var status = record == null ? RemoteConfigGetStatus.Undefined : RemoteConfigGetStatus.Loaded;
            yield return new(record?.Config ?? text, status, record, string.IsNullOrEmpty(uri) ? null : uri);
        }
        foreach (var offer in OwnOffers(key))
            yield return offer;
    }

    /// <summary>What the device has in any case: an older copy is better than what was built in.</summary>
    private IEnumerable<Offer> OwnOffers(string key)
    {
        if (_localConfigs.GetValueOrDefault(key) is { } older)
            yield return new(older.Config, RemoteConfigGetStatus.Cached, older);
        yield return new(_defaultConfigs.GetValueOrDefault(key)?.Config, RemoteConfigGetStatus.Default);
    }

    private string? Remote(string key)
    {
        try
        {
            return Adapter.GetValue<string>(key);
        }
        catch (Exception e)
        {
            LogService.LogWarning($"The backend fails to answer for {key}: {e.Message}");
            return null;
        }
    }

    public bool TryGetConfig<T>(string key, out T? result, out RemoteConfigGetStatus status, Action<ConfigResult<T>>? storageResult = null)
    {
        (result, status) = (default, RemoteConfigGetStatus.Undefined);
        Offer stored = default;
        foreach (var offer in Offers(key))
        {
            if (offer.StoredAt != null && storageResult != null)
            {
                stored = offer;
                break;
            }
            if (offer.StoredAt != null || offer.Value is string path && StoredFile.IsName(path))
            {
                LogService.LogWarning($"Remote config [{key}] content ends with .json, return default value");
                status = RemoteConfigGetStatus.Default;
                continue;
            }
            if (!TryConvert(key, offer.Value, out result))
                continue;
            status = offer.Status;
            Tell(key, offer);
            return true;
        }
        if (status == RemoteConfigGetStatus.Default)
            return true; // there is a file, but nobody waits for it, and nothing is built in
        if (storageResult == null)
            LogService.LogError($"Retrieving config value of {key} is failed");
        else if (stored.StoredAt != null)
            Download(key, stored, storageResult);
        else
        {
            LogService.LogWarning($"There is no config {key} anywhere.");
            storageResult(new(key, default, RemoteConfigGetStatus.Default));
        }
        return false;
    }

    private void Tell(string key, Offer offer)
    {
        if (offer.Status == RemoteConfigGetStatus.Default)
            LogService.LogDebug("Used default value for: " + key);
        else if (offer.Record is { } record)
            Show((offer.Status == RemoteConfigGetStatus.Cached ? "Used local cached value for: " : "Loaded Config: ") + key, record);
    }

    private void Show(string message, ConfigData record)
    {
        string text = record.Config as string ?? $"{record.Config}";
        LogService.LogDebug(
            $"{message}.\nVersion = {record.Version}\nStorage Config Version = {record.StorageConfigVersion}\n"
                + $"Config = {text.AsSpan(0, Math.Min(text.Length, LongestShown))}\n"
                + $"Environment = {(record is { UseLocal: true, Environment: null or "" } ? "used local config" : record.Environment)}"
        );
    }

    private bool TryConvert<T>(string key, object? value, out T? result)
    {
        result = default;
        if (value is null or "" || !IsWhole(key, value))
            return false;
        result = ObjectFormatter.Cast<T>(value);
        return result != null;
    }

    /// <summary>Where the built-in value is JSON, every other one must be, too: an error page is no balance.</summary>
    private bool IsWhole(string key, object value)
    {
        if (value is not string text || !IsJson(_defaultConfigs.GetValueOrDefault(key)?.Config as string))
            return true;
        if (ReferenceEquals(_whole.GetValueOrDefault(key), value))
            return true;
        try
        {
            using var reader = new JsonTextReader(new StringReader(text));
            if (!reader.ReadsToItsEnd() || !IsJson(text))
                throw new JsonReaderException("It is no whole object or list.");
            _whole[key] = value;
            return true;
        }
        catch (JsonException e)
        {
            LogService.LogWarning($"A value of {key} is broken and left out: {e.Message}");
            return false;
        }
    }

    private static bool IsJson(string? text) => text.AsSpan().TrimStart() is ['{' or '[', ..];
}
