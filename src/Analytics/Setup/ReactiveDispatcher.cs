/*
 * Turns the engine's callbacks for frames, pauses and quitting into streams that other code can
 * subscribe to. Each callback pushes into a private subject, and its subscribers run inside that
 * callback unless they choose a scheduler. Within a frame the fixed steps are sent before the
 * update.
 */
namespace Framework.DataPlatform.Setup;

using System.Reactive.Subjects;

/// <summary>The moments of its own life, as streams.</summary>
public sealed class ReactiveDispatcher : Component, IDispatcher
{
    private const float FixedStep = 0.02f; // seconds of game time
    private readonly Subject<bool> _pause = new();
    private readonly Subject<Unit> _quit = new(),
        _update = new(),
        _lateUpdate = new(),
        _fixedUpdate = new();
    private float _sinceFixedStep;

    /// <summary>For tools that pretend a pause.</summary>
    public Subject<bool> CheatApplicationPause { get; } = new();
    /// <summary>
    /// A pretended pause reaches this stream alone, since the two background streams below listen
    /// to _pause.
    /// </summary>
    public IObservable<bool> OnApplicationPause => _pause.Merge(CheatApplicationPause);
    public IObservable<Unit> OnEnterBackground => _pause.Where(paused => paused).Select(_ => Unit.Default);
    public IObservable<Unit> OnLeaveBackground => _pause.Where(paused => !paused).Select(_ => Unit.Default);
    public IObservable<Unit> OnApplicationQuit => _quit;
    public IObservable<Unit> EveryUpdate => _update;
    public IObservable<Unit> EveryLateUpdate => _lateUpdate;
    public IObservable<Unit> EveryFixedUpdate => _fixedUpdate;

    public void StartCoroutine(IEnumerator<Wait> routine) => Run(routine);

    protected override void OnFrame()
    {
        // Time short of a whole step is carried over: a frame of 0.05 s sends two fixed steps and
        // leaves about 0.01 for the next.
        for (_sinceFixedStep += Time.Frame; _sinceFixedStep >= FixedStep; _sinceFixedStep -= FixedStep)
            _fixedUpdate.OnNext(default);
        _update.OnNext(default);
    }

    protected override void OnLateFrame() => _lateUpdate.OnNext(default);

    protected override void OnPause(bool paused) => _pause.OnNext(paused);

    protected override void OnQuit() => _quit.OnNext(default);
}
