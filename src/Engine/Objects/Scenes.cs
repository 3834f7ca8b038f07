namespace Engine;

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad(string name) : IWaiting
{
    public string Name { get; } = name;

    public Scene? Scene { get; internal set; }

    /// <summary>Its objects have started, or it could not be read (then <see cref="Scene"/> stays none).</summary>
    public bool IsDone { get; private set; }

    public bool KeepsWaiting => !IsDone;

    /// <summary>Called once; at once when it is done already.</summary>
    public void WhenDone(Action call)
    {
        if (IsDone)
            call();
        else
            _done += call;
    }

    private Action? _done;

    internal void Finish()
    {
        IsDone = true;
        try
        {
            _done?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"After loading the scene {Name}");
        }
        _done = null;
    }
}

/// <summary>Reads a scene file: slow work in the background, then the top objects, still nowhere, on the main thread.</summary>
public delegate Task<Func<IReadOnlyList<SceneObject>>> SceneReader(string name);

/// <summary>The loaded scenes. Loading goes on while frames run; the change itself lies between two frames.</summary>
public sealed class Scenes
{
    private readonly Game _game;
    private readonly Queue<(SceneLoad Load, Func<IReadOnlyList<SceneObject>>? Build)> _ready = new();
    private readonly List<SceneLoad> _changed = [];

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
    public event Action<Scene>? Changed;

    public bool IsLoading { get; private set; }

    public SceneLoad Load(int index) =>
        index >= 0 && index < Order.Count
            ? Load(Order[index])
            : throw new ArgumentOutOfRangeException(nameof(index), $"There is no scene {index}; the last is {Order.Count - 1}.");

    public SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        IsLoading = true;
        _ = Read(load);
        return load;
    }

    private async Task Read(SceneLoad load)
    {
        Func<IReadOnlyList<SceneObject>>? build = null;
        try
        {
            if (Reader == null)
                throw new InvalidOperationException("Nobody reads scenes: set Scenes.Reader.");
            build = await _game.Background.Follow(Reader(load.Name));
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Scene {load.Name}");
        }
        _ready.Enqueue((load, build));
    }

    /// <summary>Between two frames: the old scene goes, the next one wakes.</summary>
    internal void Change()
    {
        while (_ready.TryDequeue(out var next))
        {
            if (next.Build != null)
                Change(next.Load, next.Build);
            _changed.Add(next.Load);
        }
    }

    private void Change(SceneLoad load, Func<IReadOnlyList<SceneObject>> build)
    {
        IReadOnlyList<SceneObject> roots;
        try
        {
            roots = build();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Scene {load.Name}");
            return;
        }
        Leave(Active);
        load.Scene = Active = new Scene(load.Name, Order.ToList().IndexOf(load.Name));
        foreach (var root in roots)
            Active.Place(root);
        _game.Life.Activate(roots.ToArray());
    }

    private void Leave(Scene scene)
    {
        foreach (var root in scene.Roots.ToArray())
            _game.Life.Bury(root);
    }

    /// <summary>Tells those who waited; the new objects have started by now.</summary>
    internal void Announce()
    {
        if (_changed.Count == 0)
            return;
        IsLoading = false;
        foreach (var load in _changed.ToArray())
        {
            _changed.Remove(load);
            if (load.Scene != null)
                Tell(load.Scene);
            load.Finish();
        }
    }

    private void Tell(Scene scene)
    {
        try
        {
            Changed?.Invoke(scene);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"After loading the scene {scene}");
        }
    }

    internal void Keep(SceneObject thing)
    {
        if (thing.Transform.Parent != null)
            thing.Transform.SetParent(null);
        Kept.Place(thing);
    }

    /// <summary>Everything goes, kept objects included.</summary>
    internal void Clear()
    {
        _ready.Clear();
        _changed.Clear();
        Leave(Active);
        Leave(Kept);
    }
}
