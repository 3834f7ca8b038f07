/*
 * Binds the sound classes in the container and names the commands that start them at boot. The
 * services are singletons because they work on one shared model, which holds the volumes and both
 * pools.
 */
namespace Core.SoundService;

using Core.Api.SoundService;
using Core.Boot;

public sealed class SoundPackageInstaller : Installer
{
    [Authored]
    public SoundManagerObject SoundManagerObject { get; set; }

    /// <summary>
    /// Initialization stands first, as it fills the pools that the tick's pauses and pitch changes
    /// act on.
    /// </summary>
    public override Type[] BootSequenceCommands { get; } =
    [typeof(InjectCommand<ISoundServiceInitialization>), typeof(SoundStartTickCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<SoundManagerObject>().ToValue(SoundManagerObject).CrossContext();
        Service<ISoundPackageSaver, SoundPackageSaver>();
        Service<ISoundServiceModel, SoundServiceModel>();
        Service<ISoundOperationsService, SoundOperationsService>();
        Service<ISoundServiceInitialization, SoundServiceInitialization>();
    }

    protected override void MapMediators()
    {
        InjectionBinder.Bind<SoundTickManager>().ToSingleton().CrossContext();
        InjectionBinder.Bind<SoundManagerMediator>().ToSingleton().CrossContext();
    }

    private void Service<TContract, TService>()
        where TContract : class
        where TService : class, TContract => InjectionBinder.Rebind<TContract>().To<TService>().ToSingleton().CrossContext();
}
