namespace Quillmoor.Scripts.Services;

/// <summary>The game starts afresh, inside the running program.</summary>
public sealed class RestartApplicationSignal : Signal;

/// <summary>It is about to: whoever holds something beyond its own life lets it go.</summary>
public sealed class PreRestartApplicationSignal : Signal;

public sealed class RestartApplicationInstaller : Installer
{
    protected override void MapInjections()
    {
        InjectionBinder.Bind<RestartApplicationSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<PreRestartApplicationSignal>().ToSingleton().CrossContext();
        InjectionBinder.Bind<ApplicationPauseChangedSignal>().ToSingleton().CrossContext();
    }

    protected override void MapCommands() => CommandBinder.Bind<RestartApplicationSignal>().Once().To<RestartApplicationCommand>();
}
