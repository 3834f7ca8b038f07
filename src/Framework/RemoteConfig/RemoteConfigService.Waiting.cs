/*
 * Turns the callback methods into tasks in two ways. Into completes the caller's own
 * TaskCompletionSource, or a new one, and has no time limit. Within makes its own, starts the work
 * and, if that is not done at once, lets a coroutine watch for the time limit or a cancellation.
 * Neither stops the work itself: an answer that comes too late no longer changes the task.
 */
namespace Core.RemoteConfig.Impl;

using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig;

/// <summary>The same as tasks: with a time limit in milliseconds, or for whoever brings the task along.</summary>
partial class RemoteConfigService
{
    public Task<bool> Fetch(ConfigType configType, CancellationToken cancellation, uint timeout) =>
        Within<bool>(tell => Fetch(tell, configType), false, cancellation, timeout);

    public Task<bool> Fetch(TaskCompletionSource<bool>? completion, ConfigType configType) =>
        Into(completion, tell => Fetch(tell, configType));

    public Task<ConfigResult<T>> TryGetConfig<T>(string key, CancellationToken cancellation, uint timeout) =>
        Within<ConfigResult<T>>(tell => Ask(key, tell), new(key, default, RemoteConfigGetStatus.Undefined), cancellation, timeout);

    public Task<ConfigResult<T>> TryGetConfig<T>(string key, TaskCompletionSource<ConfigResult<T>>? completion) =>
        Into(completion, tell => Ask(key, tell));

    public Task<bool> PreloadConfigs(CancellationToken cancellation, uint timeout, params string[] keys) =>
        Within<bool>(tell => PreloadConfigs(tell, keys), false, cancellation, timeout);

    public Task<bool> PreloadConfigs(TaskCompletionSource<bool>? completion, params string[] keys) =>
        Into(completion, tell => PreloadConfigs(tell, keys));

    public Task<List<ConfigResult<T>>?> GetConfigsByType<T>(ConfigType contentType, CancellationToken cancellation, uint timeout) =>
        Within<List<ConfigResult<T>>?>(tell => GetConfigsByType(contentType, tell), null, cancellation, timeout);

    public Task<List<ConfigResult<T>>?> GetConfigsByType<T>(
        ConfigType contentType,
        TaskCompletionSource<List<ConfigResult<T>>?>? completion
    ) => Into(completion, tell => GetConfigsByType(contentType, tell));

    private void Ask<T>(string key, Action<ConfigResult<T>> tell)
    {
        // TryGetConfig passes tell on when it returns false, so the answer must be given here only
        // on true.
        if (TryGetConfig(key, out T? result, out var status, tell))
            tell(new(key, result, status));
    }

    private static Task<T> Into<T>(TaskCompletionSource<T>? completion, Action<Action<T>> start)
    {
        completion ??= new();
        // The owner may have ended the completion already, and SetResult would then throw.
        start(result => completion.TrySetResult(result));
        return completion.Task;
    }

    private Task<T> Within<T>(Action<Action<T>> start, T failure, CancellationToken cancellation, uint timeout)
    {
        var completion = new TaskCompletionSource<T>();
        // Taken before the start, so that time spent in it counts. A timeout of 1500 gives 1.5
        // seconds.
        double end = Time.RealNow + timeout / 1000.0;
        start(result => completion.TrySetResult(result));
        if (!completion.Task.IsCompleted)
            CoroutineProvider.StartCoroutine(Watch());
        return completion.Task;

        IEnumerator<Wait> Watch()
        {
            // Cancellation ends the task with the failure value; the task is not marked as
            // cancelled.
            yield return Wait.Until(() => completion.Task.IsCompleted || cancellation.IsCancellationRequested || Time.RealNow >= end);
            completion.TrySetResult(failure);
        }
    }
}
