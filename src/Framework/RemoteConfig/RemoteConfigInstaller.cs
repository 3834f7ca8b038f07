/*
 * Binds the services of the remote configuration across contexts and names the commands for the
 * boot sequence. Map binds a contract to a class as one shared instance, while the settings are
 * bound as the authored object itself. RemoteConfigService gets its settings, its converter and
 * its store of copies from these bindings.
 */
namespace Core.RemoteConfig;

using Core.Api.RemoteConfig;
using core.api.Runtime.RemoteConfig.InjectionConfigService;
using Core.Boot;
using Core.RemoteConfig.Commands;
using Core.RemoteConfig.Impl;
using Quillmoor.Scripts.RemoteConfigs;

/// <summary>Live content. The backend's package brings adapter, environments and catalogue.</summary>
public sealed class RemoteConfigInstaller : Installer
{
    [Authored]
    private Impl.RemoteConfig _remoteConfig = new();

    public override Type[] BootSequenceCommands { get; } =
    [
        typeof(FetchEnvironmentsCommand),
        typeof(InjectCommand<IRemoteConfigService>),
        typeof(InitRemoteConfigCommand),
        typeof(FetchIAPConfigsCommand),
        typeof(LoadCloudStorageConfigs),
    ];

    protected override void MapInjections()
    {
        // RemoteConfigService reads IsMissed on this object, so whoever else uses it must get the
        // same instance.
        InjectionBinder.Rebind<BackendDeadline>().ToSingleton().CrossContext();
        Map<IRemoteConfigService, RemoteConfigService>();
        // Bound as a value, so that readers see the authored fields and not the defaults of a new
        // object.
        InjectionBinder.Rebind<IRemoteConfig>().ToValue(_remoteConfig).CrossContext();
        Map<IConfigsLocalStorageService, ConfigsLocalStorageService>();
        Map<IRemoteConfigInjectionService, RemoteConfigInjectionService>();
        Map<IConfigConverter, RemoteConfigConverter>();
    }

    private void Map<TContract, TClass>()
        where TContract : class
        where TClass : class, TContract => InjectionBinder.Rebind<TContract>().To<TClass>().ToSingleton().CrossContext();
}
