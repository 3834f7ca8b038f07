/*
 * Binds the settings, the popup service and the save service, and fetches the popups during boot.
 * The boot command calls Initialize and stays retained until the fetch has ended, unless
 * InitializeOnStart is off.
 */
namespace Core.WelcomeBackService;

using Container;
using Core.Api.WelcomeBackService;
using Core.Boot;
using Core.RemoteConfig.Commands;

public interface IWelcomeBackSettings
{
    bool InitializeOnStart { get; }
}

public sealed class WelcomeBackSettings : IWelcomeBackSettings
{
    [Authored]
    public bool InitializeOnStart { get; set; } = true;
}

/// <summary>Popups for players who come back. Their rewards need the store's catalogue, so it stands after the tables.</summary>
public sealed class WelcomeBackInstaller : Installer
{
    [Authored]
    private WelcomeBackSettings _settings = new();

    public override Type[] BootSequenceCommands { get; } = [typeof(InitializeWelcomeBackCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<IWelcomeBackSettings>().ToValue(_settings).CrossContext();
        // Both interfaces lead to the same singleton, so what the boot command fetches is what
        // users of IWelcomeBackService see.
        InjectionBinder.Rebind<IWelcomeBackService>().To<WelcomeBackService>().ToSingleton().CrossContext().And<IWelcomeBackInitializer>();
        InjectionBinder.Rebind<IWelcomeBackSaveService>().To<WelcomeBackSaveService>().ToSingleton().CrossContext();
    }
}

public sealed class InitializeWelcomeBackCommand : PatientCommand
{
    [Inject]
    public IWelcomeBackSettings WelcomeBackSettings { get; set; }

    [Inject]
    public IWelcomeBackInitializer Initializer { get; set; }

    public override void Execute()
    {
        // A fetch that is already complete needs no waiting. IsCompleted also becomes true for a
        // failed or cancelled task, so such a fetch does not hold the command forever.
        if (WelcomeBackSettings.InitializeOnStart && Initializer.Initialize() is { IsCompleted: false } fetching)
            RetainUntil(() => fetching.IsCompleted);
    }
}
