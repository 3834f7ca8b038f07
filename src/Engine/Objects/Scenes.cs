namespace Engine;

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad(string name) : IWaiting
{
    private readonly GameEvent _done = new();

    public string Name { get; } = name;

    public Scene? Scene { get; internal set; }

    /// <summary>Its objects have started, or it could not be read (then <see cref="Scene"/> stays none).</summary>
    public bool IsDone { get; private set; }

    public bool KeepsWaiting => !IsDone;

    internal Task<Func<IReadOnlyList<SceneObject>>>? Reading;

    /// <summary>Called once; at once when it is done already.</summary>
    public void WhenDone(Action call)
    {
        if (IsDone)
            call();
        else
            _done.AddOnce(call);
    }

    internal void Finish()
    {
        IsDone = true;
        _done.Raise();
    }
}

/// <summary>Reads a scene file: slow work in the background, then the top objects, still nowhere, on the main thread.</summary>
public delegate Task<Func<IReadOnlyList<SceneObject>>> SceneReader(string name);

/// <summary>The loaded scenes. Loading goes on while frames run; the change itself lies between two frames.
/// Of several loads, each has a frame of its own, in the order they were asked for.</summary>
public sealed class Scenes
{
    /// <summary>How often a scene that is left may make new objects while its old ones go.</summary>
    private const int MostRounds = 100;

    private readonly Game _game;
    private readonly Queue<SceneLoad> _loads = new();
    private readonly Dictionary<string, Task<Func<IReadOnlyList<SceneObject>>>> _prepared = [];
    private SceneLoad? _changed;

    internal Scenes(Game game)
    {
        _game = game;
        Active = new Scene("Empty", -1);
        Kept = new Scene("Kept", -1);
    }

    public Scene Active { get; private set; }

    /// <summary>Where objects live that survive changes of scene.</summary>
    public Scene Kept { get; }

    /// <summary>All scenes by their numbers.</summary>
    public IReadOnlyList<string> Order { get; set; } = [];

    public SceneReader? Reader { get; set; }

    /// <summary>After the new scene's objects have started, before anyone who waits for the load goes on.</summary>
    public GameEvent<Scene> Changed { get; } = new();

    public bool IsLoading => _loads.Count > 0 || _changed != null;

    public SceneLoad Load(int index) =>
        index >= 0 && index < Order.Count
            ? Load(Order[index])
            : throw new ArgumentOutOfRangeException(nameof(index), $"There is no scene {index}; the last is {Order.Count - 1}.");

    public SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        _loads.Enqueue(load);
        Try(load, () => _game.Do(() => load.Reading = _prepared.Remove(name, out var begun) ? begun : Read(name)));
        return load;
    }

    /// <summary>Begins to read a scene that will soon be loaded.</summary>
    public void Prepare(string name)
    {
        if (!_prepared.ContainsKey(name))
            _game.Do(() => _prepared[name] = Read(name));
    }

    private Task<Func<IReadOnlyList<SceneObject>>> Read(string name) =>
        Reader?.Invoke(name) ?? throw new InvalidOperationException("Nobody reads scenes: set Scenes.Reader.");

    /// <summary>Between two frames: the old scene goes, the next one wakes. When it cannot be read, the old one stays.</summary>
    internal void Change()
    {
        if (_loads.TryPeek(out var next) && next.Reading is not { IsCompleted: false })
            ChangeTo(_changed = _loads.Dequeue());
    }

    private void ChangeTo(SceneLoad load)
    {
        if (load.Reading is { } read)
            Try(load, () => Replace(load, read.GetAwaiter().GetResult()()));
    }

    private static void Try(SceneLoad load, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Scene {load.Name}");
        }
    }

    private void Replace(SceneLoad load, IReadOnlyList<SceneObject> roots)
    {
        Leave(Active);
        load.Scene = Active = new Scene(load.Name, Order.ToList().IndexOf(load.Name));
        foreach (var root in roots)
            Active.Place(root);
        _game.Life.Activate(roots.ToArray());
    }

    private void Leave(Scene scene)
    {
        for (int round = 0; scene.Roots.Count > 0 && round < MostRounds; round++)
            foreach (var root in scene.Roots.ToArray())
                _game.Life.Bury(root);
        if (scene.Roots.Count > 0)
            Log.Error($"The scene {scene} cannot end: \"{scene.Roots[0]}\" is made anew whenever it is destroyed.");
    }

    /// <summary>Tells those who waited; the new objects have started by now.</summary>
    internal void Announce()
    {
        if (_changed is not { } load)
            return;
        _changed = null;
        if (load.Scene != null)
            Changed.Raise(load.Scene);
        load.Finish();
    }

    internal void Keep(SceneObject thing)
    {
        if (thing.Transform.Parent != null)
            thing.Transform.SetParent(null);
        Kept.Adopt(thing);
    }

    /// <summary>For a restart: what is still being read does not come any more.</summary>
    internal void Forget()
    {
        _loads.Clear();
        _prepared.Clear();
    }

    /// <summary>Everything goes, kept objects included.</summary>
    internal void Clear()
    {
        Forget();
        Leave(Active);
        Leave(Kept);
    }
}
