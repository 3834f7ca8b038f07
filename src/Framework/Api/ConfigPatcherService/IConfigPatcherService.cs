/*
 * Declares how patches are fetched, looked up, added, removed and applied to configurations, and a
 * null implementation that has none. Many operations come in two forms, one that reports to a
 * callback and one that returns a Task and takes a cancellation token and a timeout; some also
 * answer at once through a bool and an out value. The null version answers in the same form it was
 * asked: it calls Warn or WarnLater, then reports failure with false, null or default values.
 * Callers therefore need no special case for it, but must check the flag before they use a result.
 */
namespace Core.Api.ConfigPatcherService;

using Core.Api.ConfigPatcherService.Data;
using Core.Api.RemoteConfig;
using static Core.Api.Injection.NullObject;

/// <summary>Lays changes over remote configurations.</summary>
public interface IConfigPatcherService
{
    bool IsAnyPatchAdded { get; }
    void FetchPatches(Action<bool>? callback);
    Task<bool> FetchPatches(CancellationToken cancellation, uint timeout);
    bool TryGetPatch(
        string patchKey,
        out ConfigPatchData? result,
        out RemoteConfigGetStatus status,
        Action<ConfigResult<ConfigPatchData>>? storageResult = null
    );
    Task<ConfigResult<ConfigPatchData>> TryGetPatch(string patchKey, CancellationToken cancellation, uint timeout);
    void GetAllPatches(Action<List<ConfigResult<ConfigPatchData>>?>? callback);
    Task<List<ConfigResult<ConfigPatchData>>?> GetAllPatches(CancellationToken cancellation, uint timeout);
    bool TryGetPatchFromServiceCache(string patchKey, out ConfigPatchData? result);
    bool IsPatchAdded(ConfigPatchData patch);
    bool IsPatchAdded(string patchKey);
    /// <summary>
    /// Without an override, null, the caller names no other priority than the one the patch
    /// carries.
    /// </summary>
    bool TryAddPatch(ConfigPatchData patch, int? overridePriority = null);
    void TryAddPatch(string patchKey, int priority, Action<(string Key, bool Added)>? status);
    Task<(string Key, bool Added)> TryAddPatch(string patchKey, int priority, CancellationToken cancellation, uint timeout);
    bool TryAddPatches(out Dictionary<string, bool>? added, params ConfigPatchData[] patches);
    void TryAddPatches(Action<Dictionary<string, bool>?>? callback, params (string Key, int Priority)[] patches);
    Task<Dictionary<string, bool>?> TryAddPatches(
        CancellationToken cancellation,
        uint timeout,
        params (string Key, int Priority)[] patches
    );
    bool TryRemovePatch(ConfigPatchData patch);
    bool TryRemovePatch(string patchKey);
    bool TryRemovePatches(out Dictionary<string, bool>? removed, params ConfigPatchData[] patches);
    /// <summary>
    /// Differs from the overload above only in the type of the params array, so a call that passes
    /// no patch and no key is ambiguous and does not compile.
    /// </summary>
    bool TryRemovePatches(out Dictionary<string, bool>? removed, params string[] patchKeys);
    void RemoveAllPatches();
    bool TryApplyPatch<T>(string configKey, string json, out T? config);
    bool TryApplyPatch<T>(string configKey, T configSource, out T? configResult);
    void TryApplyPatch<T>(string configKey, Action<(bool Patched, T? Config)>? callback);
    Task<(bool Patched, T? Config)> TryApplyPatch<T>(string configKey, CancellationToken cancellation, uint timeout);
}

public sealed class NullConfigPatcherService : IConfigPatcherService
{
    public bool IsAnyPatchAdded => false;

    /// <summary>
    /// Calls back with false before returning, so a caller that waits for the fetch is not left
    /// hanging.
    /// </summary>
    public void FetchPatches(Action<bool>? callback)
    {
        Warn(this);
        callback?.Invoke(false);
    }

    /// <summary>
    /// The token and the timeout are not used: nothing is fetched that could be cancelled or run
    /// late.
    /// </summary>
    public Task<bool> FetchPatches(CancellationToken cancellation, uint timeout) => WarnLater<bool>(this, false);

    /// <summary>
    /// Answers by every way the caller may listen: the return value, both out values and the
    /// optional callback. The callback's result carries the requested key, so it can be matched to
    /// its request, but no patch.
    /// </summary>
    public bool TryGetPatch(
        string patchKey,
        out ConfigPatchData? result,
        out RemoteConfigGetStatus status,
        Action<ConfigResult<ConfigPatchData>>? storageResult = null
    )
    {
        Warn(this);
        result = null;
        // The enum's zero value; the returned false, not this status, tells that there is no
        // patch.
        status = default;
        storageResult?.Invoke(new(patchKey, null, default));
        return false;
    }

    public Task<ConfigResult<ConfigPatchData>> TryGetPatch(string patchKey, CancellationToken cancellation, uint timeout) =>
        WarnLater(this, new ConfigResult<ConfigPatchData>(patchKey, null, default));

    /// <summary>
    /// Hands over null rather than an empty list, as the callback's type allows; the receiver must
    /// check before it loops.
    /// </summary>
    public void GetAllPatches(Action<List<ConfigResult<ConfigPatchData>>?>? callback)
    {
        Warn(this);
        callback?.Invoke(default);
    }

    /// <summary>
    /// The type argument is written out because a bare default gives the compiler nothing to infer
    /// it from.
    /// </summary>
    public Task<List<ConfigResult<ConfigPatchData>>?> GetAllPatches(CancellationToken cancellation, uint timeout) =>
        WarnLater<List<ConfigResult<ConfigPatchData>>?>(this, default);

    public bool TryGetPatchFromServiceCache(string patchKey, out ConfigPatchData? result)
    {
        result = default;
        return Warn(this, false);
    }

    public bool IsPatchAdded(ConfigPatchData patch) => Warn(this, false);

    public bool IsPatchAdded(string patchKey) => Warn(this, false);

    public bool TryAddPatch(ConfigPatchData patch, int? overridePriority = null) => Warn(this, false);

    public void TryAddPatch(string patchKey, int priority, Action<(string Key, bool Added)>? status)
    {
        Warn(this);
        status?.Invoke(("", false));
    }

    /// <summary>
    /// Repeats the requested key beside the false, so that several awaited answers can be told
    /// apart.
    /// </summary>
    public Task<(string Key, bool Added)> TryAddPatch(string patchKey, int priority, CancellationToken cancellation, uint timeout) =>
        WarnLater(this, (patchKey, false));

    /// <summary>
    /// The dictionary is null, not filled with a false for each patch: look at the return value
    /// before reading it.
    /// </summary>
    public bool TryAddPatches(out Dictionary<string, bool>? added, params ConfigPatchData[] patches)
    {
        added = default;
        return Warn(this, false);
    }

    /// <summary>
    /// One null for the whole batch, whatever the number of patches; there is no answer per key.
    /// </summary>
    public void TryAddPatches(Action<Dictionary<string, bool>?>? callback, params (string Key, int Priority)[] patches)
    {
        Warn(this);
        callback?.Invoke(default);
    }

    public Task<Dictionary<string, bool>?> TryAddPatches(
        CancellationToken cancellation,
        uint timeout,
        params (string Key, int Priority)[] patches
    ) => WarnLater<Dictionary<string, bool>?>(this, default);

    public bool TryRemovePatch(ConfigPatchData patch) => Warn(this, false);

    public bool TryRemovePatch(string patchKey) => Warn(this, false);

    public bool TryRemovePatches(out Dictionary<string, bool>? removed, params ConfigPatchData[] patches)
    {
        removed = default;
        return Warn(this, false);
    }

    public bool TryRemovePatches(out Dictionary<string, bool>? removed, params string[] patchKeys)
    {
        removed = default;
        return Warn(this, false);
    }

    public void RemoveAllPatches() => Warn(this);

    /// <summary>
    /// When the second argument is a string, this overload wins over the one that takes a T, even
    /// if T is string too, because its parameter is the more specific. Text is thus always taken as
    /// JSON.
    /// </summary>
    public bool TryApplyPatch<T>(string configKey, string json, out T? config)
    {
        config = default;
        return Warn(this, false);
    }

    /// <summary>
    /// The source is not handed back: the result is null for a class and, for example, 0 for an
    /// int. On false the caller goes on with its own configSource.
    /// </summary>
    public bool TryApplyPatch<T>(string configKey, T configSource, out T? configResult)
    {
        configResult = default;
        return Warn(this, false);
    }

    /// <summary>
    /// The default tuple means Patched is false and Config is the default of T, so the receiver
    /// checks Patched first.
    /// </summary>
    public void TryApplyPatch<T>(string configKey, Action<(bool Patched, T? Config)>? callback)
    {
        Warn(this);
        callback?.Invoke(default);
    }

    /// <summary>
    /// Gives the same default tuple as the callback form, but through a Task; the token and the
    /// timeout play no part.
    /// </summary>
    public Task<(bool Patched, T? Config)> TryApplyPatch<T>(string configKey, CancellationToken cancellation, uint timeout) =>
        WarnLater<(bool Patched, T? Config)>(this, default);
}
