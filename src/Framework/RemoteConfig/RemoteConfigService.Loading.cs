/*
 * Runs the slow half of the service. Fetch queues a caller, FetchComplete activates the waiting
 * types, Activated compares the device's copies with the backend's versions, and Answer tells the
 * callers. TryGetConfig hands a stored file to Download, which answers with the file, or with
 * FallBack when that fails or stays silent, and lets Keep save what came. Gather counts the
 * answers for many keys. These steps share the queue and _localConfigs, so the order of changes
 * matters.
 */
namespace Core.RemoteConfig.Impl;

using System.Text;
using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.Base;

partial class RemoteConfigService
{
    private readonly List<Caller> _callers = [];

    private sealed class Caller(ConfigType type, Action<bool> tell)
    {
        public readonly ConfigType Type = type;
        public readonly Action<bool> Tell = tell;
        public bool IsUnderWay;
    }

    /// <summary>The backend's values have been asked for and taken over.</summary>
    public bool Fetched { get; private set; }

    // ---- fetching: each caller is told once, whatever others ask for meanwhile

    public void Fetch(Action<bool>? callback, ConfigType configType)
    {
        LogService.LogDebug("Fetch start");
        // Queued before the adapter is asked, since an adapter may call back within that very
        // call.
        _callers.Add(new(configType, callback ?? (_ => { })));
        Try(configType, () => Adapter.SetRemoteConfigCallback(Game.Current.Background.Here<ConfigType>(FetchComplete), configType));
    }

    private void FetchComplete(ConfigType configType)
    {
        LogService.LogDebug("Fetch Complete");
        // ToArray matters: the filter is lazy, and the next line marks the very callers it looks
        // for. With A and B waiting and only B reported, this gives A and B.
        var types = _callers.Where(c => !c.IsUnderWay).Select(c => c.Type).Append(configType).Distinct().ToArray();
        _callers.ForEach(c => c.IsUnderWay = true);
        foreach (var type in types) // an adapter may remember only the last one who asked
            Try(type, () => Activate(type));
    }

    private void Activate(ConfigType type)
    {
        Adapter.SetDefaults(_defaultConfigs.Keys.ToDictionary(key => key, _ => (object)""));
        // On true the answer is left to Activated; on an exception Try gives it.
        if (!Adapter.ActivateRemoteConfig(() => { }, Game.Current.Background.Here(Activated), type))
            Answer(type, false);

        void Activated()
        {
            // Resolve comes first, because a caller may look up a key as soon as it is told.
            Resolve();
            Fetched = true;
            Answer(type, true);
        }
    }

    private void Try(ConfigType type, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            LogService.LogWarning($"The backend fails to fetch: {e.Message}");
            Answer(type, false);
        }
    }

    private void Answer(ConfigType type, bool isFetched)
    {
        var told = _callers.FindAll(c => c.Type == type);
        // Taken off the list before they are told: a caller that fetches again from its callback
        // joins as a new one.
        _callers.RemoveAll(told.Contains);
        foreach (var caller in told)
        {
            try
            {
                caller.Tell(isFetched);
            }
            catch (Exception e)
            {
                LogService.LogException(e);
            }
        }
    }

    /// <summary>Copies on the device count as long as the backend names the same versions.</summary>
    private void Resolve()
    {
        // A built-in value with a version counts as a copy where the device has none; TryAdd
        // leaves an existing copy in place.
        foreach (var (key, config) in _defaultConfigs)
            if (!string.IsNullOrEmpty(config.Version))
                _localConfigs.TryAdd(key, config);
        // A copy of version 3 goes first while the backend says 3; once it says 4, the copy only
        // serves as a fallback. With no backend value UseLocal stays as it was.
        foreach (var (key, local) in _localConfigs)
            if (Remote(key) is { Length: > 0 } remote)
                local.UseLocal = local.IsVersionEquals(ToRecord(remote)); // what comes inline has no version, and wins
    }

    /// <summary>
    /// A record without a version never counts as different, so Keep passes it over.
    /// </summary>
    private bool IsLocalConfigDifferent(string key, ConfigData? config) =>
        config is { Config: not null, Version: not null }
        && (!_localConfigs.TryGetValue(key, out var local) || !local.IsVersionEquals(config));

    // ---- files in the cloud

    private void Download<T>(string key, Offer stored, Action<ConfigResult<T>> tell)
    {
        LogService.LogInfo($"Try to load config <color=yellow>{key}</color> from the Storage");
        // The file, a failure and the time limit compete, and the first to answer wins.
        bool isAnswered = false;
        try
        {
            CloudStorage.GetBytesAsync(stored.StoredAt!, Game.Current.Background.Here<byte[]?>(Take));
        }
        catch (Exception e)
        {
            LogService.LogWarning($"The storage fails to load {key}: {e.Message}");
            Answer(FallBack<T>(key));
        }
        if (!isAnswered)
            CoroutineProvider.StartCoroutine(GiveUp());

        void Take(byte[]? bytes)
        {
            // A leading byte order mark is no white space, so IsJson would miss the brace behind
            // it.
            var text = Encoding.UTF8.GetString(bytes ?? []).Trim('\uFEFF', '\u200B');
            if (text == "")
                LogService.LogWarning($"GetStorage return null bytes with key: {key}. The local config will be loaded");
            if (!TryConvert<T>(key, text, out var result))
            {
                Answer(FallBack<T>(key));
                return;
            }
            Keep(key, stored.Record, text);
            Show($"Loaded Cloud Storage Config: <color=yellow>{key}</color>", new(stored.Record ?? new()) { Config = text });
            Answer(new(key, result, RemoteConfigGetStatus.Storage));
        }

        // What comes later still serves whoever asks next.
        IEnumerator<Wait> GiveUp()
        {
            yield return Wait.RealSeconds(Options.DelayTime);
            if (isAnswered)
                yield break;
            LogService.LogWarning($"The storage is silent about {key}. The local config will be loaded");
            Answer(FallBack<T>(key));
        }

        void Answer(ConfigResult<T> result)
        {
            if (isAnswered)
                return;
            isAnswered = true;
            tell(result);
        }
    }

    private void Keep(string key, ConfigData? record, string text)
    {
        if (!IsLocalConfigDifferent(key, record))
            return;
        // The text replaces the file name, so that the saved copy can be used without the storage.
        record!.Config = text;
        // After a missed deadline the copy is still saved, but does not replace the one in memory.
        if (!Deadline.IsMissed)
            _localConfigs[key] = record;
        LocalStorage.SaveConfigAsync(key, record);
    }

    /// <summary>
    /// Leaves the backend out, so a pointer to a file cannot lead back to Download. Without a
    /// usable value the result is empty and its status Default.
    /// </summary>
    private ConfigResult<T> FallBack<T>(string key)
    {
        foreach (var offer in OwnOffers(key))
            if (TryConvert<T>(key, offer.Value, out var result))
                return new(key, result, offer.Status);
        return new(key, default, RemoteConfigGetStatus.Default);
    }

    // ---- many keys

    public void PreloadConfigs(Action<bool>? callback, params string[] keys)
    {
        // True says that the keys got their answers, not that each has a value.
        if (keys is { Length: > 0 })
            Gather<string>(keys, _ => callback?.Invoke(true));
        else
        {
            LogService.LogWarning("Preload configs is failed. Missing config keys");
            callback?.Invoke(false);
        }
    }

    public void GetConfigsByType<T>(ConfigType contentType, Action<List<ConfigResult<T>>?>? callback)
    {
        if (contentType is ConfigType.GameBalance or ConfigType.TLE or ConfigType.TLO)
            LogService.LogWarning($"Config type {contentType} is not supported");
        else if (NamesOf(contentType) is { } names)
        {
            Gather<T>(names, list => callback?.Invoke(list));
            return;
        }
        callback?.Invoke(null);
    }

    private string[]? NamesOf(ConfigType contentType)
    {
        try
        {
            return Adapter.GetConfigNames(contentType, false);
        }
        catch (Exception e)
        {
            LogService.LogWarning($"The backend fails to name its {contentType}: {e.Message}");
            return null;
        }
    }

    /// <summary>The list is in the order in which the answers came.</summary>
    private void Gather<T>(string[] keys, Action<List<ConfigResult<T>>> done)
    {
        // Empty keys go before the count is taken, as done waits for one answer for each key.
        var known = keys.Where(key => !string.IsNullOrEmpty(key)).ToArray();
        var results = new List<ConfigResult<T>>(known.Length);
        if (known.Length == 0)
            done(results);
        // True means the result is here and Take was not called; on false, TryGetConfig sees to it
        // that Take is called. Of three keys with one in the storage, two can count at once and
        // the third ends the wait.
        foreach (var key in known)
            if (TryGetConfig<T>(key, out var result, out var status, Take))
                Take(new(key, result, status));

        void Take(ConfigResult<T> result)
        {
            results.Add(result);
            if (results.Count == known.Length)
                done(results);
        }
    }
}
