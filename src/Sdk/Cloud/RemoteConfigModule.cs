/*
 * Holds the defaults until the suite is ready, then hands them over and starts the fetch.
 * FetchCallback tells the listeners, and ActivateRemoteConfigSDK makes the fetched values count.
 * RemoteConfigModule keeps the state and the listeners, while CloudRemoteConfigSDK talks to the
 * suite and remembers the type of each default, which decides how GetConfigValue reads the suite's
 * text.
 */
namespace TessalySDK;

using System.Globalization;
using System.Text;
using Platform.Reports;

public interface ICloudRemoteConfigCallbacks
{
    void FetchComplete();
}

public delegate void DelegateBeforeActivation();

/// <summary>The cloud suite's configurations: one fetch when the suite is ready, whose values count once they are activated.</summary>
public sealed class RemoteConfigModule : ModuleTemplate, CloudModule
{
    private readonly List<ICloudRemoteConfigCallbacks> _callbacks = [];

    /// <summary>Given before the suite was ready.</summary>
    private readonly Parameters _defaultSettings = [];
    private CloudRemoteConfigSDK? _sdk;
    private bool _sdkReady,
        _hasFetchBeenDone;

    public override string Identifier => "RemoteConfigModule";
    private CloudRemoteConfigSDK Sdk => _sdk ??= new(Core.CloudSuite);

    protected override void OnStart() => Core.CloudHandler.AddModuleToCloudList(this);

    public void CloudModuleInitialize()
    {
        _sdkReady = true;
        TessalyLog.Info("[RemoteConfig] SDK is initialized");
        // The defaults go in before the fetch starts, so the types are known when a listener reads
        // its first value in FetchComplete.
        Sdk.SetDefaultsValue(_defaultSettings);
        Sdk.InitializeRemoteConfig(FetchCallback);
    }

    public void SetDefaultsConfig(Parameters defaults)
    {
        if (_sdkReady)
        {
            Sdk.SetDefaultsValue(defaults);
            return;
        }
        // A later default for the same key replaces the earlier one; all of them wait here for
        // CloudModuleInitialize.
        foreach (var (key, value) in defaults)
            _defaultSettings[key] = value;
        TessalyLog.Warning("[RemoteConfig] SetDefaultsConfig -> Remote Config not initialized yet");
    }

    public void ActivateRemoteConfigSDK(DelegateBeforeActivation? before) => Sdk.ActivateConfig(before);

    public T? GetConfigValue<T>(string key) => Sdk.GetConfigValue<T>(key);

    /// <summary>Told at once when the fetch has ended already.</summary>
    public void SetRemoteConfigCallback(ICloudRemoteConfigCallbacks listener)
    {
        _callbacks.Add(listener);
        if (!_hasFetchBeenDone)
            return;
        TessalyLog.Debug($"[RemoteConfig] Fetch late callback for : {listener.GetType().Name}");
        listener.FetchComplete();
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from RemoteConfigModule");
        _callbacks.Clear();
    }

    private void FetchCallback()
    {
        TessalyLog.Debug("[RemoteConfig] Fetch callback");
        _hasFetchBeenDone = true;
        // The loop runs over a copy because a listener may add another or unsubscribe from within
        // FetchComplete, and changing the list during its own ForEach would throw. The flag is
        // already set by then, so a listener added meanwhile is told by SetRemoteConfigCallback.
        _callbacks.ToList().ForEach(listener => listener.FetchComplete());
    }
}

/// <summary>Reads each value as the type of its default says.</summary>
public sealed class CloudRemoteConfigSDK(CloudSuite suite)
{
    private readonly Dictionary<string, Type> _dictType = [];

    public void InitializeRemoteConfig(Action fetched) => suite.FetchConfig(fetched);

    public void SetDefaultsValue(Parameters defaults)
    {
        // A null has no type to record, so its key is passed over and does not reach the suite.
        foreach (var (key, value) in defaults.Where(pair => pair.Value != null))
        {
            suite.SetConfigDefault(key, value);
            // The type comes from the value itself: a default of 5L records long, so the text "7"
            // is later read as 7L. GetConfigValue<long> then returns 7, and GetConfigValue<string>
            // returns null.
            _dictType[key] = value.GetType();
            TessalyLog.Debug($"[RemoteConfig] Key : {key}, type = {value.GetType().FullName}");
        }
    }

    public void ActivateConfig(DelegateBeforeActivation? before)
    {
        // Runs while the fetched values are not yet activated, the last moment to act on the old
        // ones.
        before?.Invoke();
        suite.ActivateConfig();
    }

    /// <summary>Nothing for a key without a default, and for another type than it is read as.</summary>
    public T? GetConfigValue<T>(string key) =>
        _dictType.TryGetValue(key, out var type) && Read(suite.GetConfigText(key), type) is T value ? value : default;

    /// <summary>
    /// Text that does not parse becomes 0 or false, not the default that was set: "1.5" gives 1.5
    /// for a double but 0 for a long. The invariant culture keeps the decimal point independent of
    /// the player's language. A type outside these cases gets the text as it is.
    /// </summary>
    private static object Read(string text, Type type) =>
        type == typeof(long) ? (long.TryParse(text, CultureInfo.InvariantCulture, out long whole) ? whole : 0L)
        : type == typeof(double) ? (double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0d)
        : type == typeof(bool) ? bool.TryParse(text, out bool flag) && flag
        : type.IsAssignableTo(typeof(IEnumerable<byte>)) ? Encoding.UTF8.GetBytes(text)
        : text;
}

public static class RemoteConfigModuleAccess
{
    public static RemoteConfigModule REMOTE_CONFIG => TessalySDKCore.Instance!.Module<RemoteConfigModule>();
}
