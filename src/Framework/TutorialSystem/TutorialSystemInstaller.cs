/*
 * Binds the tutorial service, its configuration, signals and marker model across contexts, and
 * names a boot command that starts the tutorials. One TutorialService, made together with the
 * installer, stands behind both the class and the interface binding. On quit the installer raises
 * that service's abort event if a tutorial is still running.
 */
namespace Core.TutorialSystem;

using Container;
using Core.Api.TutorialSystem;
using Core.Boot;
using Core.TutorialSystem.Configs;

public sealed class TutorialsInitializeCommand : Command
{
    [Inject]
    public ITutorialService Service { get; set; }

    [Inject]
    public ITutorialConfig Config { get; set; }

    public override void Execute()
    {
        // In Manual mode the boot sequence starts nothing, and InitializeTutorials has to be
        // called from elsewhere.
        if (Config.TutorialsInitializeMode != TutorialsInitializeMode.Manual)
            Service.InitializeTutorials();
    }
}

/// <summary>The tutorials' service and markers. The game supplies the overlay, and says when they begin.</summary>
public sealed class TutorialSystemInstaller : Installer
{
    [Authored]
    private TutorialConfig _tutorialConfig = new();

    private readonly TutorialService _service = new();

    public override Type[] BootSequenceCommands => [typeof(TutorialsInitializeCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<TutorialCompleteSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<PreWindowOpenSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<ITutorialConfig>().ToValue(_tutorialConfig).CrossContext();
        InjectionBinder.Bind<TutorialService>().ToValue(_service).CrossContext();
        // The same instance as above, so the running state that OnQuit reads is the one that users
        // of the interface change.
        InjectionBinder.Rebind<ITutorialService>().ToValue(_service).CrossContext();
        InjectionBinder.Bind<TutorialMarkersModel>().ToSingleton().CrossContext();
    }

    protected override void OnQuit()
    {
        if (_service.IsRunning)
            _service.OnTutorialAbortEvent.Raise(_service.CurrentTutorialId);
    }
}
