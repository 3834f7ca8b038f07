namespace Core.CheatSystem;

using Container;
using Core.Api.CheatSystem;
using Core.Api.SaveService.SnapshotManager;
using Core.Boot;
using Core.SaveService.SnapshotManager;

public interface ICheatSettings
{
    bool EnableCheats { get; }
    SceneObject? PerformanceOverlayObject { get; }
    SceneObject? DebugConsoleObject { get; }
    CheatViewActivationSettings CheatViewActivationSettings { get; }
}

/// <summary>What the first scene says about the menu.</summary>
public sealed class CheatSettings : ICheatSettings
{
    [Authored]
    private bool _enableCheats = true;

    /// <summary>Only in a program that was started for it.</summary>
    public bool EnableCheats => _enableCheats && Game.Current.Options.HasCheats;

    [Authored]
    public SceneObject? PerformanceOverlayObject { get; set; }

    [Authored]
    public SceneObject? DebugConsoleObject { get; set; }

    [Authored]
    public CheatViewActivationSettings CheatViewActivationSettings { get; set; } = null!;
}

/// <summary>The testers' menu and their snapshots. For players the null objects stay, and nobody looks for pages. It comes last, as pages may need any package.</summary>
public sealed class CheatPackageInstaller : Installer
{
    [Authored]
    private CheatSettings _cheatSettings = new();

    public override Type[] BootSequenceCommands => _cheatSettings.EnableCheats ? [typeof(InitializeCheatsCommand)] : [];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<ICheatSettings>().ToValue(_cheatSettings).CrossContext();
        if (!_cheatSettings.EnableCheats)
            return;
        var service = new ExtendedCheatService().SetInjectionBinder(InjectionBinder);
        InjectionBinder.Rebind<ICheatService>().ToValue(service).CrossContext();
        InjectionBinder.Rebind<IMainCheatView>().ToValue(BuildScreen(service)).CrossContext();
        InjectionBinder.Rebind<ISnapshotService>().To<SnapshotLocalService>().ToSingleton().CrossContext();
        MediationBinder.Bind<SnapshotView, SnapshotMediator>();
    }

    private CheatScreenView BuildScreen(ICheatService service)
    {
        var root = Transform.Root.Object.GetBelow<CheatsRoot>()?.Transform ?? Transform;
        _cheatSettings.PerformanceOverlayObject?.Copy(root);
        _cheatSettings.DebugConsoleObject?.Copy(root);
        var builder = new CheatViewBuilder();
        var screen = builder.BuildView<CheatScreenView>(root);
        var activator = new EditorCheatViewActivator(_cheatSettings.CheatViewActivationSettings);
        screen.Initialize(
            service.QuickAccessRegister,
            activator,
            builder,
            Game.Current.Options.OpensCheats && service.ShowOnStart,
            service.CollapseGroupsOnStart
        );
        Cheats.CheatPanel = screen;
        return screen;
    }

    protected override void OnDestroy() => Cheats.CheatPanel = null;
}

/// <summary>Offers the pages of the packages, and those that belong to nobody.</summary>
public sealed class InitializeCheatsCommand : Command
{
    [Inject]
    public ICheatService CheatService { get; set; }

    [Inject]
    public IMainCheatView CheatView { get; set; }

    public override void Execute()
    {
        CheatView.DisplayCheats(CheatService.RegisterCheats(CheatPages.FrameworkContext));
        CheatView.DisplayCheats(CheatService.RegisterCheats(null));
    }
}

/// <summary>Takes back the pages that belong to nobody.</summary>
public sealed class ReleaseContextCheatsCommand : Command
{
    [Inject]
    public ICheatService Service { get; set; }

    [Inject]
    public IMainCheatView CheatView { get; set; }

    public override void Execute() => CheatView.HideCheats(Service.UnregisterCheats(null));
}

/// <summary>The menu is built below this object.</summary>
public sealed class CheatsRoot : Component;

/// <summary>A debugging object that is off until its setting says otherwise.</summary>
public abstract class BaseUtilityView : Component
{
    protected abstract string PreferenceKeyName { get; }

    protected override void OnStart()
    {
        var settings = Game.Current.Settings;
        if (!settings.Has(PreferenceKeyName))
            settings.Set(PreferenceKeyName, 0);
        Object.IsActive = settings.GetInt(PreferenceKeyName) != 0;
    }
}

public sealed class PerformanceOverlayUtilityView : BaseUtilityView
{
    protected override string PreferenceKeyName => "@cheats_performance_overlay";
}

/// <summary>Marks what only helps while a scene is being made: it goes when it wakes.</summary>
public sealed class DebugCheatView : Component
{
    protected override void OnWake() => Object.Destroy();
}
