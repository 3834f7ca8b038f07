/*
 * Saves and loads records on the backend when the request's options ask for remote, and passes
 * other requests to the local storage it inherits from. Remote saves meet in SaveAsynchronously,
 * which sends at once or keeps the newest record per key in a queue; losing the focus sends what
 * is queued. Loading prefers the preloaded text and asks the backend only in the asynchronous
 * methods. The known remote version of a key links both paths: it numbers the next save and
 * decides whether a record is created or replaced.
 */
namespace Core.CorvaneProvider;

using Core.Api.SaveService;
using Core.SaveService;

public sealed class CorvaneRemoteSaveData
{
    /// <summary>The record, as plain JSON.</summary>
    [JsonProperty("data")]
    public string Data = "";

    [JsonProperty("version")]
    public int SaveVersion;

    /// <summary>
    /// Filled in only when a key is first sent; later saves go out with "0".
    /// </summary>
    [JsonProperty("gameVersion")]
    public string GameVersion = "0";
}

/// <summary>Keeps the records that ask for it on the backend, and all others on the device. A key is sent at most every five
/// minutes, unless its caller insists; what waits goes when the player leaves.</summary>
public class CorvaneRemoteSaveService : LocalStorageSaveService
{
    private const string Prefix = "[Corvane Remote Save] ";
    private const double SendDelayTime = 300;

    /// <summary>
    /// Holds the newest unsent record per key. An object is kept by reference and turned into JSON
    /// only on sending, so changes made to it in the meantime are sent too.
    /// </summary>
    private readonly Dictionary<string, (object? Data, int Version)> _sendQueueData = [];
    /// <summary>
    /// The Time.RealNow from which a key may be sent again. A key without an entry counts as 0 and
    /// goes at once.
    /// </summary>
    private readonly Dictionary<string, double> _delayedUntil = [];

    private static bool IsRemoteOptionsRequest(SaveOptionsRequest? options) => options?.SaveType == SaveType.Remote;

    /// <summary>
    /// Escaped so that a key cannot break up the query: "a&amp;b" becomes "a%26b".
    /// </summary>
    private static string UrlOf(string key) => "/profile/save?saveName=" + Uri.EscapeDataString(key);

    /// <summary>
    /// Null if no remote version is known here. The type is checked first, so that the version of a
    /// local save under the same key is not taken for a remote one.
    /// </summary>
    private int? RemoteVersion(string key) =>
        IsSaveVersionExist(key, SaveType.Remote) && TryGetSaveVersion(key, out var known) ? known.Version : null;

    /// <summary>
    /// A remote save is started but not awaited, so a return from here does not mean that the
    /// backend has the record.
    /// </summary>
    public override void Save<T>(T data, string key, SaveOptionsRequest? options = null)
    {
        if (IsRemoteOptionsRequest(options))
            SaveAsynchronously(data, key, options);
        else
            base.Save(data, key, options);
    }

    public override void Save<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null)
    {
        if (IsRemoteOptionsRequest(options))
            SaveAsynchronously(data, key, saveVersion, options);
        else
            base.Save(data, key, saveVersion, options);
    }

    public override Task SaveAsynchronously<T>(T data, string key, SaveOptionsRequest? options = null)
    {
        if (!IsRemoteOptionsRequest(options))
            return base.SaveAsynchronously(data, key, options);
        // An unknown version stays null through the addition and becomes 0; a known 4 becomes 5.
        int version = RemoteVersion(key) + 1 ?? 0;
        // Recorded before sending, so saves that only wait in the queue are numbered on as well.
        // Version 0 is left out on purpose: recording it would make SendRemoteSave take the key
        // for an existing one and choose PUT instead of POST.
        if (version > 0)
            UpdateSaveVersion(key, version, SaveType.Remote);
        return SaveAsynchronously(data, key, version, options);
    }

    public override Task SaveAsynchronously<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null)
    {
        if (!IsRemoteOptionsRequest(options))
            return base.SaveAsynchronously(data, key, saveVersion, options);
        if (options!.IsForceRemoteSave || Time.RealNow >= _delayedUntil.GetValueOrDefault(key))
            return SendRemoteSave(key, data, saveVersion);
        // Replaces an older waiting record. No timer empties the queue: the entry goes when the
        // focus is lost, or gives way to a newer save of its key. The completed task therefore
        // means "accepted", not "sent".
        _sendQueueData[key] = (data, saveVersion);
        return Task.CompletedTask;
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        base.OnApplicationFocus(hasFocus);
        if (hasFocus)
            return;
        // Walks over a copy, because SendRemoteSave takes entries out of the queue while this loop
        // runs. The five-minute delay is not asked here.
        foreach (var (key, (data, version)) in _sendQueueData.ToArray())
            _ = SendRemoteSave(key, data, version);
    }

    private async Task SendRemoteSave(string key, object? data, int version)
    {
        if (string.IsNullOrEmpty(key))
        {
            LogService.LogError(Prefix + "Key or data is empty");
            return;
        }
        _sendQueueData.Remove(key); // it is older, and would come later
        var body = new CorvaneRemoteSaveData { Data = JsonConvert.SerializeObject(data), SaveVersion = version };
        // Must be settled before the version is updated below, as it chooses between creating the
        // record and replacing it.
        bool isFirst = RemoteVersion(key) == null;
        if (isFirst)
            body.GameVersion = $"{CurrentBuild.Version}";
        var response = await new CorvaneWebRequestBuilder()
            .SetUrl(UrlOf(key))
            .SetMethod(isFirst ? WebMethodType.POST : WebMethodType.PUT)
            .SetJson(body)
            .SendAsync();
        // A failed send starts no new delay and leaves the known version and the preloaded text as
        // they were.
        if (!response.IsSuccess)
            return;
        // A newer save may have been numbered while this one was under way: if 5 was sent and 6 is
        // already recorded, 6 must stay, or the next save would be given 6 again.
        UpdateSaveVersion(key, Math.Max(version, RemoteVersion(key) ?? 0), SaveType.Remote);
        // Keeps the loading methods in step, since they prefer the preloaded text to the
        // backend's.
        SavePreloader.UpdatePreloadedSave(key, body.Data);
        _delayedUntil[key] = Time.RealNow + SendDelayTime;
    }

    /// <summary>Of a remote record, only what was preloaded can be had at once.</summary>
    public override bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null)
        where T : default
    {
        save = default;
        return IsRemoteOptionsRequest(options)
            ? Preloaded(key) is { } record && TryParseJson(record.Data, out save, options!.IsExplicit)
            : base.TryToLoad(key, out save, options);
    }

    public override bool TryToLoad<T>(string key, out T? save, out LocalSaveVersionData versionCompared, SaveOptionsRequest? options = null)
        where T : default
    {
        versionCompared = default;
        // A preloaded record is loaded without a comparison, so versionCompared keeps its default.
        return IsRemoteOptionsRequest(options) && Preloaded(key) != null
            ? TryToLoad(key, out save, options)
            : base.TryToLoad(key, out save, out versionCompared, options);
    }

    public override async Task<(bool Found, T? Save)> TryToLoadSaveAsynchronously<T>(string key, SaveOptionsRequest? options = null)
        where T : default
    {
        if (!IsRemoteOptionsRequest(options))
            return await base.TryToLoadSaveAsynchronously<T>(key, options);
        var (found, save, _) = await TryToLoadSaveAndVersionAsynchronously<T>(key, options);
        return (found, save);
    }

    public override async Task<(bool Found, T? Save, LocalSaveVersionData VersionCompared)> TryToLoadSaveAndVersionAsynchronously<T>(
        string key,
        SaveOptionsRequest? options = null
    )
        where T : default
    {
        if (!IsRemoteOptionsRequest(options))
            return await base.TryToLoadSaveAndVersionAsynchronously<T>(key, options);
        // The backend is asked only if nothing was preloaded; a key that neither has counts as not
        // found.
        if ((Preloaded(key) ?? await TryGetSaveRequest(key)) is not { } record)
            return default;
        // An empty record was found but holds nothing to parse, so the result is true with a
        // default save.
        if (record.Data == "")
            return (true, default, default);
        if (!TryParseJson<T>(record.Data, out var save, isExplicit: false))
            return default;
        // Has to come before the update below: RemoteVersion must still give the version known
        // until now, or the record would be compared with itself. A game version that does not
        // parse, such as the bare "0", gives a default comparison.
        var compared = Version.TryParse(record.GameVersion, out var writer)
            ? new LocalSaveVersionData(new(writer, record.SaveVersion), CurrentBuild, RemoteVersion(key) ?? record.SaveVersion)
            : default;
        // Lets the next save count on from here: after loading version 7 it is sent as 8, with
        // PUT.
        UpdateSaveVersion(key, record.SaveVersion, SaveType.Remote);
        return (true, save, compared);
    }

    /// <summary>
    /// Preloaded text comes without its version, so the known one is filled in, or 0. Empty text
    /// counts as not preloaded.
    /// </summary>
    private CorvaneRemoteSaveData? Preloaded(string key) =>
        SavePreloader.GetPreloadedSave(key) is { Length: > 0 } text ? new() { Data = text, SaveVersion = RemoteVersion(key) ?? 0 } : null;

    private async Task<CorvaneRemoteSaveData?> TryGetSaveRequest(string key)
    {
        if (string.IsNullOrEmpty(key))
        {
            LogService.LogError(Prefix + "Key is empty");
            return null;
        }
        var response = await CorvaneWebRequestBuilder.Get($"{UrlOf(key)}&gameVersion={CurrentBuild.Version}");
        return CorvaneJson.TryRead<CorvaneRemoteSaveData>(response.BodyString, e => LogService.LogWarning(Prefix + e.Message));
    }
}
