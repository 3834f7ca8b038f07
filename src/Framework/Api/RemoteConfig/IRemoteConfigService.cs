/*
 * Defines how a program asks for live configuration values by key, what it needs from a backend to
 * do so, and a null object that answers when there is no real service. Work on
 * IRemoteConfigService comes in up to three shapes: a callback, a task with cancellation and
 * timeout, and a task tied to a completion source that the caller supplies. IRemoteConfigAdapter
 * supplies raw values and activation, and IConfigConverter reads JSON that points to cloud storage
 * or describes config data. NullRemoteConfigService passes itself to Warn on each method call and
 * reports failure or an empty result, so callers can follow their normal failure path.
 */
namespace Core.Api.RemoteConfig;

using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig.Base;
using static Core.Api.Injection.NullObject;

/// <summary>Where a value came from.</summary>
public enum RemoteConfigGetStatus
{
    /// <summary>
    /// Must stay first: it is the zero value, so a default status, such as the one
    /// NullRemoteConfigService returns, reads as Undefined.
    /// </summary>
    Undefined,
    Default,
    Cached,
    Storage,
    Loaded,
}

/// <param name="Result">None when nothing was found.</param>
public readonly record struct ConfigResult<T>(string Key, T? Result, RemoteConfigGetStatus Status);

public static class RemoteConfigOptions
{
    public const string DEFAULT_CONFIGS_FOLDER = "DefaultConfig";
    public const string VERSIONS_CONFIG_NAME = "ConfigVersions";
}

/// <summary>Live content by key: as JSON from the backend, from the device or built in.</summary>
public interface IRemoteConfigService
{
    bool Fetched { get; }
    /// <summary>
    /// A bare null as first argument fits both this overload and the one with a completion source,
    /// so the compiler rejects it as ambiguous; cast the null or name the argument.
    /// </summary>
    void Fetch(Action<bool>? callback, ConfigType configType);
    Task<bool> Fetch(ConfigType configType, CancellationToken cancellation, uint timeout);
    /// <summary>
    /// The task itself may be null, so check it before awaiting. The same holds for the other
    /// overloads that take a completion source.
    /// </summary>
    Task<bool>? Fetch(TaskCompletionSource<bool>? completion, ConfigType configType);
    void SetDefault(string key, object value);

    /// <param name="storageResult">Told later when the value must first be downloaded.</param>
    bool TryGetConfig<T>(string key, out T? result, out RemoteConfigGetStatus status, Action<ConfigResult<T>>? storageResult = null);
    Task<ConfigResult<T>> TryGetConfig<T>(string key, CancellationToken cancellation, uint timeout);
    Task<ConfigResult<T>>? TryGetConfig<T>(string key, TaskCompletionSource<ConfigResult<T>>? completion);
    /// <summary>
    /// The callback stands first because a params array must come last. A call without keys passes
    /// an empty array, not null.
    /// </summary>
    void PreloadConfigs(Action<bool>? callback, params string[] keys);
    Task<bool> PreloadConfigs(CancellationToken cancellation, uint timeout, params string[] keys);
    Task<bool>? PreloadConfigs(TaskCompletionSource<bool>? completion, params string[] keys);
    /// <summary>
    /// Both the list and the callback may be null, so a receiver must tell "no list" from an empty
    /// one.
    /// </summary>
    void GetConfigsByType<T>(ConfigType contentType, Action<List<ConfigResult<T>>?>? callback);
    Task<List<ConfigResult<T>>?> GetConfigsByType<T>(ConfigType contentType, CancellationToken cancellation, uint timeout);
    Task<List<ConfigResult<T>>?>? GetConfigsByType<T>(ConfigType contentType, TaskCompletionSource<List<ConfigResult<T>>?>? completion);
}

/// <summary>The backend's side of the service.</summary>
public interface IRemoteConfigAdapter
{
    void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType);
    /// <summary>
    /// Takes two callbacks, one for each side of the activation, so that the caller can act on the
    /// old values and then on the new.
    /// </summary>
    bool ActivateRemoteConfig(Action callbackBeforeActivation, Action callbackAfterActivation, ConfigType configType);
    void SetDefaults(Dictionary<string, object> defaults);
    T? GetValue<T>(string key);
    string[]? GetConfigNames(ConfigType configType, bool ignoreABTest);
}

/// <summary>
/// Both methods report failure through their return value and may leave the result null, so check
/// the bool before using it.
/// </summary>
public interface IConfigConverter
{
    /// <summary>Where in the cloud storage the configuration lies that the JSON points to.</summary>
    bool TryConvertToStorageUri(string json, out string? result);
    bool TryCastToConfigData(string json, out ConfigData? result);
}

public sealed class NullRemoteConfigService : IRemoteConfigService
{
    public bool Fetched => false;

    /// <summary>
    /// Calls back with false before it returns, so code that waits for the answer goes on at once
    /// instead of hanging.
    /// </summary>
    public void Fetch(Action<bool>? callback, ConfigType configType)
    {
        Warn(this);
        callback?.Invoke(false);
    }

    public Task<bool> Fetch(ConfigType configType, CancellationToken cancellation, uint timeout) => WarnLater<bool>(this, false);

    /// <summary>
    /// With no completion source the expression gives null, which is why the return type is a
    /// nullable task. The source stays under the caller's control.
    /// </summary>
    public Task<bool>? Fetch(TaskCompletionSource<bool>? completion, ConfigType configType) => Warn(this, completion?.Task);

    public void SetDefault(string key, object value) => Warn(this);

    public bool TryGetConfig<T>(string key, out T? result, out RemoteConfigGetStatus status, Action<ConfigResult<T>>? storageResult = null)
    {
        Warn(this);
        // Default gives null for a reference type but a zero value for a struct: with T as int the
        // result is 0. The returned false, not the result, tells that nothing was found.
        result = default;
        status = default;
        // Runs within the call, before the false is returned. A caller that also handles the false
        // return must expect both signals.
        storageResult?.Invoke(new("", default, default));
        return false;
    }

    /// <summary>
    /// Keeps the requested key in the result, so a caller that awaits several keys can still tell
    /// the answers apart.
    /// </summary>
    public Task<ConfigResult<T>> TryGetConfig<T>(string key, CancellationToken cancellation, uint timeout) =>
        WarnLater(this, new ConfigResult<T>(key, default, default));

    public Task<ConfigResult<T>>? TryGetConfig<T>(string key, TaskCompletionSource<ConfigResult<T>>? completion) =>
        Warn(this, completion?.Task);

    public void PreloadConfigs(Action<bool>? callback, params string[] keys)
    {
        Warn(this);
        callback?.Invoke(false);
    }

    public Task<bool> PreloadConfigs(CancellationToken cancellation, uint timeout, params string[] keys) => WarnLater<bool>(this, false);

    public Task<bool>? PreloadConfigs(TaskCompletionSource<bool>? completion, params string[] keys) => Warn(this, completion?.Task);

    public void GetConfigsByType<T>(ConfigType contentType, Action<List<ConfigResult<T>>?>? callback)
    {
        Warn(this);
        // Passes null rather than an empty list, as the nullable parameter of the callback allows.
        callback?.Invoke(default);
    }

    public Task<List<ConfigResult<T>>?> GetConfigsByType<T>(ConfigType contentType, CancellationToken cancellation, uint timeout) =>
        WarnLater<List<ConfigResult<T>>?>(this, default);

    public Task<List<ConfigResult<T>>?>? GetConfigsByType<T>(
        ConfigType contentType,
        TaskCompletionSource<List<ConfigResult<T>>?>? completion
    ) => Warn(this, completion?.Task);
}
