namespace Engine;

/// <summary>What an <see cref="Animator"/> can do and when it goes from one thing to another: layers of states.
/// A trigger with the name of a state leads there from anywhere, and one with "_out" behind it leads on from there.</summary>
public sealed class AnimatorController : Asset
{
    [Authored]
    private AnimatorState[] _states = [];

    /// <summary>Ways that can be taken from any state of the first layer.</summary>
    [Authored]
    private AnimatorWay[] _anywhere = [];

    [Authored]
    private AnimatorLayer[] _layers = [];

    private Dictionary<string, AnimationClip> _instead = [];

    /// <summary>Seconds from one state to the next, where the next one says nothing else.</summary>
    [Authored]
    public float Blend { get; private set; } = 0.15f;

    /// <summary>The first, of states written directly, and those laid over it.</summary>
    public IReadOnlyList<AnimatorLayer> Layers { get; private set; } = [];

    /// <summary>The one whose clips were exchanged; itself when none were.</summary>
    public AnimatorController Base { get; private set; }

    public AnimatorController() => Base = this;

    /// <summary>All clips that it plays.</summary>
    public IEnumerable<AnimationClip> Clips => Layers.SelectMany(l => l.States).SelectMany(s => s.Clips).Select(Find).Distinct();

    protected override void OnEnable()
    {
        Layers = _states.Length > 0 ? [new(_states, _anywhere), .. _layers] : _layers;
        foreach (var layer in Layers)
            layer.Check();
    }

    /// <summary>The same, but playing another clip in place of one.</summary>
    /// <param name="clip">Its name, without folders.</param>
    public AnimatorController With(string clip, AnimationClip instead) =>
        new()
        {
            Path = Path,
            Base = Base,
            Blend = Blend,
            Layers = Layers,
            _instead = new(_instead) { [clip] = instead },
        };

    internal AnimationClip Find(AnimationClip clip) => _instead.Count == 0 ? clip : _instead.GetValueOrDefault(clip.Name, clip);
}

/// <summary>States of which one is on at a time, the first to begin with. Of several layers, each lays what its clips
/// change over those before.</summary>
public sealed class AnimatorLayer
{
    private Dictionary<int, AnimatorState> _byHash = [];

    public AnimatorLayer() { }

    internal AnimatorLayer(AnimatorState[] states, AnimatorWay[] anywhere) => (States, Anywhere) = (states, anywhere);

    [Authored]
    internal AnimatorState[] States { get; private set; } = [];

    [Authored]
    internal AnimatorWay[] Anywhere { get; private set; } = [];

    internal AnimatorState? Find(int hash) => _byHash.GetValueOrDefault(hash);

    internal void Check()
    {
        if (States.Length == 0)
            throw new FormatException("A layer needs at least one state.");
        foreach (var twins in States.GroupBy(s => s.Name).Where(g => g.Count() > 1))
            throw new FormatException($"Several states are called {twins.Key}.");
        _byHash = States.ToDictionary(s => s.Hash);
        foreach (var way in States.SelectMany(s => s.Ways).Concat(Anywhere))
            if (Find(way.Hash) == null)
                throw new FormatException($"There is no state {way.To}{Spelling.Hint(way.To, States.Select(s => s.Name))}");
    }
}

/// <summary>One thing that an animated object can do.</summary>
public sealed class AnimatorState
{
    private int? _hash;

    [Authored]
    public string Name { get; private set; } = "";

    /// <summary>None: it stands as it is. Several are mixed, see <see cref="By"/>.</summary>
    [Authored("clip")]
    internal AnimationClip[] Clips { get; private set; } = [];

    /// <summary>The number that mixes several clips: 0 is the first, 1 the second, 0.5 half of each.</summary>
    [Authored]
    internal string? By { get; private set; }

    [Authored]
    internal float Speed { get; private set; } = 1;

    /// <summary>The number that says how many metres a second the person covers: the steps of the last clip keep up with it.</summary>
    [Authored]
    internal string? Pace { get; private set; }

    /// <summary>Seconds to go over into this state.</summary>
    [Authored]
    internal float? Blend { get; private set; }

    /// <summary>Where it leads, the first that is open: "Sit if IsSit, Run if IsRunning, Stand". Without a condition it
    /// opens at the clip's end.</summary>
    [Authored]
    internal AnimatorWay[] Ways { get; private set; } = [];

    internal int Hash => _hash ??= Animator.Hash(Name);

    internal int ByHash => field != 0 ? field : field = Animator.Hash(By ?? "");

    internal int PaceHash => field != 0 ? field : field = Animator.Hash(Pace ?? "");
    internal int OutHash => field != 0 ? field : field = Animator.Hash(Name + "_out");
}
