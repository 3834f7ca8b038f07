namespace Engine;

/// <summary>An animator went from one state to another. States are known by the hash of their names.</summary>
/// <param name="Next">Where it is going; 0 when it has just come to <paramref name="State"/>.</param>
public readonly record struct StateChange(int Layer, int State, int Next);

/// <summary>What a layer of an animator shows.</summary>
/// <param name="Rounds">How often the state was played: 0.5 is half through the first time.</param>
/// <param name="Seconds">Length of one round.</param>
public readonly record struct StateView(int State, double Rounds, float Seconds, AnimationClip? Clip);

/// <summary>What is told when the animation of the frame is done: a change of state, or an event of a clip.</summary>
internal readonly record struct AnimatorNews(StateChange Change, bool IsLeaving, ClipEvent? Event = null);

/// <summary>Plays the clips of a controller on its object, as code sets triggers, switches and numbers. Deactivating
/// the object forgets them: the next time it begins afresh.</summary>
public sealed class Animator : Component
{
    private readonly AnimatorValues _values = new();
    private readonly List<AnimatorNews> _news = [];
    private LayerCourse[] _layers = [];
    private Rig? _rig;

    [Authored]
    public AnimatorController? Controller
    {
        get;
        set
        {
            bool isSame = value != null && value.Base == field?.Base;
            field = value;
            if (isSame)
                foreach (var layer in _layers)
                    layer.Controller = value!;
            else if (IsOn)
                Begin();
            else
                _layers = [];
        }
    }

    /// <summary>1: as the clips were made.</summary>
    [Authored]
    public float Speed = 1;

    /// <summary>Goes on while the game stands still.</summary>
    [Authored]
    public bool Unscaled;

    /// <summary>It has begun to go over into a state.</summary>
    public readonly GameEvent<StateChange> StateEntered = new();

    /// <summary>It has begun to leave a state, perhaps for the same one.</summary>
    public readonly GameEvent<StateChange> StateLeaving = new();

    /// <summary>The number of a name, the same in every run. Everything takes either.</summary>
    public static int Hash(string name)
    {
        uint hash = 2166136261;
        foreach (char c in name)
            hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    // ---- what the ways of the controller ask for

    /// <summary>Stays set until it opens a way, or is reset.</summary>
    public void SetTrigger(int name) => _values.Trigger(name);

    public void SetTrigger(string name) => SetTrigger(Hash(name));

    public void ResetTrigger(int name) => _values.Use(name);

    public void ResetTrigger(string name) => ResetTrigger(Hash(name));

    public void Set(int name, float value) => _values[name] = value;

    public void Set(string name, float value) => Set(Hash(name), value);

    public void Set(int name, bool value) => Set(name, value ? 1 : 0);

    public void Set(string name, bool value) => Set(Hash(name), value);

    public float Get(int name) => _values[name];

    public float Get(string name) => Get(Hash(name));

    public bool Is(string name) => Get(name) != 0;

    // ---- states

    /// <summary>Goes to a state at once; does nothing while the object is inactive.</summary>
    /// <param name="layer">Below 0: the first that has it.</param>
    /// <param name="rounds">Where to begin: 0 at its start, 1 at its end.</param>
    public void Play(int state, int layer = -1, float rounds = 0)
    {
        if (Controller == null || !Object.IsActiveInScene)
            return;
        if (_layers.Length == 0)
            Begin(); // asked by a neighbour that was switched on before it
        for (int i = Math.Max(0, layer); i < (layer < 0 ? _layers.Length : Math.Min(layer + 1, _layers.Length)); i++)
            if (_layers[i].Play(state, rounds, _news))
                return;
        Log.Warning($"{this}: {Controller} has no such state.");
    }

    public void Play(string state, int layer = -1, float rounds = 0) => Play(Hash(state), layer, rounds);

    /// <summary>To the last moment of what the layer plays now.</summary>
    public void JumpToEnd(int layer = 0)
    {
        if (layer < _layers.Length)
            Play(_layers[layer].Now.State.Hash, layer, 1);
    }

    /// <summary>Every layer takes the way that is open to it, and stands at the end of where that leads.</summary>
    public void FastForward()
    {
        Advance(0);
        for (int i = 0; i < _layers.Length; i++)
            Play((_layers[i].Next ?? _layers[i].Now).State.Hash, i, 1);
        Advance(0);
    }

    public StateView GetState(int layer = 0) => layer < _layers.Length ? View(_layers[layer].Now) : default;

    private StateView View(StateCourse state)
    {
        var clip = state.MainClip(Controller!, _values);
        return new(state.State.Hash, state.Rounds(Controller!, _values), clip?.Length ?? 0, clip);
    }

    // ---- its course

    protected override void OnEnable()
    {
        if (_layers.Length == 0)
            Begin();
    }

    protected override void OnDisable()
    {
        if (Object.IsActiveInScene)
            return;
        _layers = [];
        _values.Clear();
    }

    private void Begin()
    {
        _layers = [];
        if (Controller == null)
            return;
        _rig ??= new(this);
        _layers = Controller.Layers.Select((layer, i) => new LayerCourse(layer, i, Controller, _values)).ToArray();
        foreach (var layer in _layers)
            layer.Begin(_news);
        Advance(0);
    }

    private protected override void OnAnimate() => Advance((Unscaled ? Time.UnscaledFrame : Time.Frame) * Speed);

    /// <summary>Moves on by some seconds at once, besides what each frame does.</summary>
    public void Advance(float seconds)
    {
        if (Controller == null || _rig == null)
            return;
        foreach (var layer in _layers)
        {
            layer.Advance(seconds, _news);
            layer.Mix(_rig);
        }
        _rig.Write();
        Tell();
    }

    private void Tell()
    {
        if (_news.Count == 0)
            return;
        var news = _news.ToArray(); // whoever is told may play something else
        _news.Clear();
        foreach (var (change, isLeaving, happening) in news)
            if (happening != null)
                ClipCall.Make(Object, happening);
            else
                (isLeaving ? StateLeaving : StateEntered).Raise(change);
    }
}
