namespace Quillmoor.Scripts;

using global::Container;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>The root of all that stays while scenes change.</summary>
public sealed class GameplayRoot : ContextView
{
    protected override void OnWake() => _ = new GameplayContext(this);
}

/// <summary>What the game shares: a new feature adds its lines here.</summary>
public sealed class GameplayContext(GameplayRoot root) : Context(root)
{
    protected override void MapBindings()
    {
        View!.Object.KeepAcrossScenes();
        BindComponents();
        BindModels();
        BindSignals();
        BindCommands();
    }

    public override void Launch() => InjectionBinder.GetInstance<IWindowDoor>();

    /// <summary>Components that stand below the root.</summary>
    private void BindComponents()
    {
        Component<IdleCameraController>();
    }

    private void BindModels()
    {
        Shared<WindowsModel>();
        Shared<WindowDoor>().And<IWindowDoor>();
    }

    private void BindSignals()
    {
        Shared<OnSceneLoadStartSignal>();
        Shared<OnSceneLoadFinishSignal>();
        Shared<CheckOpenStartWindowsSignal>();
        Shared<OptimizeCameraLayersSignal>();
        Shared<ShowInputBlocker>();
        Shared<HideAdditionalHUD>();
        Shared<SetPopupsToLargerSortingOrder>();
    }

    private void BindCommands()
    {
        CommandBinder.Bind<OptimizeCameraLayersSignal>().InSequence().Pooled().To<OptimizeCameraLayersCommand>();
    }

    private void Component<T>()
        where T : Component
    {
        if (View!.Object.GetBelow<T>(inactive: true) is { } found)
            InjectionBinder.Bind<T>().ToValue(found).CrossContext();
        else
            Log.Error($"{View.Object.Name} has no {typeof(T).Name} below it.");
    }

    private Binding Shared<T>()
        where T : class => InjectionBinder.Bind<T>().ToSingleton().CrossContext();
}
