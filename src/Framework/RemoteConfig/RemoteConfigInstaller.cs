namespace Core.RemoteConfig;

using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.IAP;
using core.api.Runtime.RemoteConfig.InjectionConfigService;
using Core.Boot;
using Core.RemoteConfig.Commands;
using Core.RemoteConfig.Impl;
using Quillmoor.Scripts.RemoteConfigs;

/// <summary>Live content. A backend's package takes the place of the local stand-ins.</summary>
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
        InjectionBinder.Rebind<BackendDeadline>().ToSingleton().CrossContext();
        Map<IRemoteConfigService, RemoteConfigService>();
        InjectionBinder.Rebind<IRemoteConfig>().ToValue(_remoteConfig).CrossContext();
        Map<IConfigsLocalStorageService, ConfigsLocalStorageService>();
        Map<IRemoteConfigInjectionService, RemoteConfigInjectionService>();
        Map<IConfigConverter, RemoteConfigConverter>();
        Map<IRemoteConfigAdapter, LocalRemoteConfigAdapter>();
        Map<IRemoteEnvironmentService, LocalRemoteEnvironmentService>();
        Map<IRemoteIAPFetcher, LocalRemoteIAPFetcher>();
    }

    private void Map<TContract, TClass>()
        where TContract : class
        where TClass : class, TContract => InjectionBinder.Rebind<TContract>().To<TClass>().ToSingleton().CrossContext();
}
