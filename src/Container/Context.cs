namespace Container;

[Flags]
public enum ContextFlags
{
    /// <summary>Binds and launches while it is made.</summary>
    Automatic = 0,

    /// <summary>Does nothing until somebody calls <see cref="Context.Start"/>.</summary>
    ManualMapping = 1,

    /// <summary>Binds while it is made; somebody calls <see cref="Context.Launch"/> later.</summary>
    ManualLaunch = 2,
}

/// <summary>The root object of a context: everything below it is filled from there, and the context ends with it.</summary>
public abstract class ContextView : Component
{
    public Context? Context { get; internal set; }
}

/// <summary>A part of the game that binds its services, signals, commands and mediators, then launches. Contexts see
/// what others share. The first one of a run carries the rest and ends them with itself.</summary>
public class Context
{
    private readonly ContextFlags _flags;
    private readonly List<Context> _later = [];
    private bool _isClosed;

    public Context(ContextView? view = null, ContextFlags flags = ContextFlags.Automatic)
    {
        (View, _flags) = (view, flags);
        if (First == null)
            Begin();
        else
            First._later.Add(this);
        if (view != null)
            view.Context = this;
        Injector = First == this ? new() : First!.Injector;
        InjectionBinder = new(Injector);
        MediationBinder = new(InjectionBinder);
        CommandBinder = new(InjectionBinder);
        if ((flags & ContextFlags.ManualMapping) == 0)
            Start();
    }

    /// <summary>The first context of this run of the game; none before it and after its end.</summary>
    public static Context? First { get; private set; }

    public bool IsFirst => First == this;

    public ContextView? View { get; }

    public InjectionBinder InjectionBinder { get; }
    public MediationBinder MediationBinder { get; }
    public CommandBinder CommandBinder { get; }

    internal Injector Injector { get; }

    private void Begin()
    {
        First = this;
        var game = Game.Current;
        game.Inject = Views.Take;
        game.Released = Views.Release;
        game.Forgetting += Close;
    }

    /// <summary>Works out how these classes are filled, and those that they ask for, before the first is made. For other threads.</summary>
    public static void Study(IEnumerable<Type> classes)
    {
        foreach (var type in classes)
            Plan.Study(type);
    }

    /// <summary>Binds, and launches unless that is left to somebody else.</summary>
    public void Start()
    {
        MapBindings();
        if (IsFirst)
            TakeEarlyRisers();
        if ((_flags & ContextFlags.ManualLaunch) == 0)
            Launch();
    }

    protected virtual void MapBindings() { }

    public virtual void Launch() { }

    /// <summary>Components that woke before there was a context.</summary>
    private static void TakeEarlyRisers()
    {
        var scenes = Game.Current.Scenes;
        foreach (var part in scenes.Kept.FindAll<Component>(true).Concat(scenes.Active.FindAll<Component>(true)).ToArray())
            if (part.IsAwake)
                Views.Take(part);
    }

    /// <summary>Lets go of everything that it made. Its root calls this when it is destroyed.</summary>
    public void Close()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        for (int i = _later.Count - 1; i >= 0; i--)
            _later[i].Close();
        CommandBinder.Close();
        InjectionBinder.Close();
        if (!IsFirst)
        {
            First?._later.Remove(this);
            return;
        }
        First = null;
        Game.Current.Forgetting -= Close;
    }
}
