namespace Engine;

/// <summary>A behaviour of a scene object. Override the moments you need; each runs as the frame order says:
/// fields filled, injection, wake, enable, start, frames, disable, destroy.</summary>
public abstract class Component : ILiving
{
    internal readonly ComponentKind Kind;
    internal SceneObject? Owner;
    internal int Woken; // place in the order of waking; 0 while asleep
    internal bool IsStarted;
    internal bool IsDoomed;
    internal List<Routine>? Routines;
    private bool _enabled = true;
    private bool _isStarting;
    private List<Action>? _untilDisabled;
    private List<Action>? _untilGone;

    protected Component() => Kind = ComponentKind.Of(GetType());

    /// <summary>Unique in this run of the program.</summary>
    public int Id { get; } = Living.NextId();

    public SceneObject Object =>
        Owner
        ?? throw new InvalidOperationException($"{GetType().Name} is not on an object yet. Use it from OnWake on, not in the constructor.");

    public Transform Transform => Object.Transform;

    public string Name => Owner?.Name ?? "";

    public bool IsAlive { get; internal set; } = true;

    /// <summary>It has had its first moment.</summary>
    public bool IsAwake => Woken != 0;

    /// <summary>Switched on, on an active object, and told so by OnEnable.</summary>
    public bool IsOn { get; internal set; }

    /// <summary>The component's own switch. Off, it gets no frames; its routines go on.</summary>
    [Authored]
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Owner is not { IsActiveInScene: true })
                return;
            if (value)
                Game.Current.Life.TurnOn(this);
            else
                Game.Current.Life.TurnOff(this);
        }
    }

    /// <summary>When its content file is read, after its fields are filled: gathers into authored fields what it can find
    /// in the tree, so that every copy has it at once.</summary>
    protected virtual void Collect() { }

    /// <summary>Once, when the object is first active. Fields are filled and injected; siblings may still be asleep.
    /// A component that fails here is switched off.</summary>
    protected virtual void OnWake() { }

    /// <summary>At each activation, inside the activating call.</summary>
    protected virtual void OnEnable() { }

    /// <summary>Once, before the first frame hook.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFrame() { }

    /// <summary>After all frame hooks, tweens, routines and animations of the frame.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>When all else has come to rest, before the layout is worked out: for hands that reach for something
    /// and for what follows others. Comes again when an end-of-frame wait has changed anything.</summary>
    protected virtual void OnSettle() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>The window gained or lost the player's attention.</summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>The program was suspended (true) or came back (false). No frame runs in between.</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnQuit() { }

    internal void CallCollect() => Collect();

    internal void CallWake() => OnWake();

    internal void CallEnable() => OnEnable();

    internal void CallStart()
    {
        _isStarting = true;
        try
        {
            OnStart();
        }
        finally
        {
            _isStarting = false;
        }
    }

    internal void CallFrame() => OnFrame();

    internal void CallLateFrame() => OnLateFrame();

    /// <summary>After the routines: what plays clips moves on.</summary>
    private protected virtual void OnAnimate() { }

    internal void CallAnimate() => OnAnimate();

    internal void CallSettle() => OnSettle();

    internal void CallDisable() => OnDisable();

    internal void CallDestroy() => OnDestroy();

    internal void CallFocus(bool focused) => OnFocus(focused);

    internal void CallPause(bool paused) => OnPause(paused);

    internal void CallQuit() => OnQuit();

    /// <summary>Runs a routine that lives as long as this component's object is active. Its first step runs now.
    /// None when the object is inactive or gone.</summary>
    public Routine? Run(IEnumerator<Wait> steps) => Game.Current.Routines.Start(steps, this);

    /// <summary>Listens, and stops by itself: see <see cref="AtEnd"/>.</summary>
    public void Hear<TCall>(Listeners<TCall> source, TCall listener)
        where TCall : Delegate
    {
        source.Add(listener);
        AtEnd(() => source.Remove(listener));
    }

    /// <summary>Ends something together with what it was begun in. Begun in OnEnable, or later while the component is on,
    /// it ends after OnDisable; begun before that, in OnStart or while the component is off, when the component is gone.</summary>
    public void AtEnd(Action end) => (IsOn && !_isStarting ? _untilDisabled ??= [] : _untilGone ??= []).Add(end);

    internal void EndWithDisable() => End(ref _untilDisabled);

    internal void EndWithLife() => End(ref _untilGone);

    private void End(ref List<Action>? begun)
    {
        var ends = begun;
        begun = null;
        for (int i = 0; i < ends?.Count; i++)
        {
            try
            {
                ends[i]();
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
        }
    }

    public void StopRoutines() => Game.Current.Routines.StopAll(this);

    public T? Get<T>()
        where T : class => Owner?.Get<T>();

    /// <summary>At the end of this frame; until then it works on.</summary>
    public void Destroy() => Game.Current.Life.Doom(this);

    public void DestroyNow() => Game.Current.Life.Bury(this);

    public override string ToString() => $"{Name} ({GetType().Name})";
}
