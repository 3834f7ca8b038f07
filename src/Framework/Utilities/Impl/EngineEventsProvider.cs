/*
 * Passes the engine's focus, pause and quit callbacks on as events for code that is no component.
 * The behaviour receives the callbacks and raises its own events; the provider subscribes to those
 * in Initialize and raises events of the same names. Deconstruct undoes the subscriptions before
 * it destroys the component.
 */
namespace Core.Utilities.Impl;

using Container;
using Core.Api.Utilities.Providers;

/// <summary>Hears of the program's moments. It stands on the root of the first context.</summary>
public sealed class EngineEventBehavior : Component
{
    public event Action<bool>? OnApplicationFocusEvent;
    public event Action<bool>? OnApplicationPauseEvent;
    public event Action? OnApplicationQuitEvent;

    protected override void OnFocus(bool focused) => OnApplicationFocusEvent?.Invoke(focused);

    protected override void OnPause(bool paused) => OnApplicationPauseEvent?.Invoke(paused);

    protected override void OnQuit() => OnApplicationQuitEvent?.Invoke();
}

public sealed class EngineEventsProvider : IEngineEventsProvider
{
    private EngineEventBehavior? _provider;

    /// <summary>
    /// Handlers attach to the provider and not to the component, so they can be added before
    /// Initialize has run.
    /// </summary>
    public event Action<bool>? OnApplicationFocusEvent;
    public event Action<bool>? OnApplicationPauseEvent;
    public event Action? OnApplicationQuitEvent;

    [PostConstruct]
    private void Initialize()
    {
        _provider = Context.First?.View?.Object.Add<EngineEventBehavior>();
        if (_provider == null)
        {
            Log.Error($"[{nameof(EngineEventsProvider)}] First context is null, can't initialize the events component");
            // The provider still accepts handlers after this, but nothing raises its events.
            return;
        }
        // Named methods are used because Deconstruct must remove the very same handlers; a new
        // lambda there would not match.
        _provider.OnApplicationFocusEvent += RaiseFocus;
        _provider.OnApplicationPauseEvent += RaisePause;
        _provider.OnApplicationQuitEvent += RaiseQuit;
    }

    [Deconstruct]
    private void Deconstruct()
    {
        // Null means that Initialize found no first context, so there is nothing to undo.
        if (_provider == null)
            return;
        _provider.OnApplicationFocusEvent -= RaiseFocus;
        _provider.OnApplicationPauseEvent -= RaisePause;
        _provider.OnApplicationQuitEvent -= RaiseQuit;
        _provider.Destroy();
    }

    /// <summary>
    /// The event is read at each call, so handlers added after Initialize are reached too.
    /// </summary>
    private void RaiseFocus(bool hasFocus) => OnApplicationFocusEvent?.Invoke(hasFocus);

    private void RaisePause(bool isPaused) => OnApplicationPauseEvent?.Invoke(isPaused);

    private void RaiseQuit() => OnApplicationQuitEvent?.Invoke();
}
