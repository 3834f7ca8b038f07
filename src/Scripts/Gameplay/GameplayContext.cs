namespace Quillmoor.Scripts;

using Container;

/// <summary>The root of all that stays while scenes change.</summary>
public sealed class GameplayRoot : ContextView
{
    protected override void OnWake() => _ = new GameplayContext(this);
}

/// <summary>What the game shares. Its tables stand beside this file: a new feature adds a line for each component, model,
/// signal and command of its own.</summary>
public sealed partial class GameplayContext(GameplayRoot root) : Context(root)
{
    protected override void MapBindings()
    {
        View!.Object.KeepAcrossScenes();
        BindComponents();
        BindModels();
        BindSignals();
        BindCommands();
        BindStart();
    }

    public override void Launch()
    {
        base.Launch();
        InjectionBinder.GetInstance<IWindowDoor>();
        InjectionBinder.GetInstance<GameContextStartSignal>().Dispatch();
    }

    /// <summary>One that stands below the root, also on an inactive object.</summary>
    private void Component<T>()
        where T : Component
    {
        if (View!.Object.GetBelow<T>(inactive: true) is { } found)
            InjectionBinder.Bind<T>().ToValue(found).CrossContext();
        else
            Log.Error($"{View.Object.Name} has no {typeof(T).Name} below it.");
    }

    /// <summary>One for all, made when somebody first asks for it.</summary>
    private Binding Shared<T>()
        where T : class => InjectionBinder.Bind<T>().ToSingleton().CrossContext();

    /// <summary>Starts the commands that follow.</summary>
    private CommandBinding On<T>()
        where T : class, ISignal => CommandBinder.Bind<T>();
}
