/*
 * Runs routines for code that is no component, by hosting them on one component in the first
 * context's view. Initialize adds that component after injection and Deconstruct destroys it.
 * Starting and stopping ask Alive for it first; when that gives null they change nothing and log.
 */
namespace Core.Utilities.Impl;

using Container;
using Core.Api.LogService;
using Core.Api.Utilities.Providers;

/// <summary>The component that the routines belong to. It stands on the root of the first context.</summary>
public sealed class CoroutineProviderBehaviour : Component;

public sealed class CoroutineProvider : ICoroutineProvider
{
    private CoroutineProviderBehaviour? _provider;

    [Inject]
    public ILogService LogService { get; set; }

    [PostConstruct]
    private void Initialize()
    {
        // The first context and its view must exist by now, as this is not tried again later.
        _provider = Context.First?.View?.Object.Add<CoroutineProviderBehaviour>();
        if (_provider == null)
            LogService.LogError("First context is null, can't initialize Coroutine Provider Behaviour");
    }

    [Deconstruct]
    private void Deconstruct() => _provider.Alive()?.Destroy();

    public Routine? StartCoroutine(IEnumerator<Wait>? routine)
    {
        if (routine != null && _provider.Alive() is { } provider)
            return provider.Run(routine);
        // A null routine is reported first, even if the provider is missing as well.
        LogService.LogError(routine == null ? "Input coroutine is null" : "Provider is null");
        return null;
    }

    public void StopCoroutine(Routine? routine)
    {
        if (HasProvider())
            routine?.Stop();
    }

    public void StopAllCoroutines()
    {
        // The component is shared, so this also stops routines that other callers started here.
        if (HasProvider())
            _provider!.StopRoutines();
    }

    private bool HasProvider()
    {
        if (_provider.Alive() != null)
            return true;
        LogService.LogWarning("Provider is null");
        return false;
    }
}
