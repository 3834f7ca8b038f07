namespace Core.TutorialSystem;

using Core.Api.TutorialSystem;
using Core.Boot;

/// <summary>The tutorials' service and markers. The game supplies the overlay, and says when they begin.</summary>
public sealed class TutorialSystemInstaller : Installer
{
    private readonly TutorialService _service = new();

    protected override void MapInjections()
    {
        InjectionBinder.Bind<TutorialCompleteSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<PreWindowOpenSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<TutorialService>().ToValue(_service).CrossContext();
        InjectionBinder.Rebind<ITutorialService>().ToValue(_service).CrossContext();
        InjectionBinder.Bind<TutorialMarkersModel>().ToSingleton().CrossContext();
    }

    protected override void OnQuit()
    {
        if (_service.IsRunning)
            _service.OnTutorialAbortEvent.Raise(_service.CurrentTutorialId);
    }
}
