/*
 * Binds each listed contract to its null class as a singleton shared across contexts, so that it
 * can be injected even if no package supplies a service. AppContext calls Map from MapInstallers,
 * which runs before the packages are installed, so their rebindings come later and win.
 */
namespace Core.Boot;

using Container;
using Core.Api.AddressablesService;
using Core.Api.CameraManager;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using core.api.Runtime.RemoteConfig.InjectionConfigService;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;
using Core.Api.SupportService;
using Core.Api.TimeService;
using Core.Api.Utilities.Providers;
using Core.Api.VibrationService;

/// <summary>The null object behind each contract.</summary>
internal static class NullObjects
{
    internal static void Map(InjectionBinder binder)
    {
        Bind<ICameraManager, NullCameraManager>();
        Bind<ILogHandler, NullLogHandler>();
        Bind<ILogService, NullLogService>();
        Bind<IRemoteConfigInjectionService, NullRemoteConfigInjectionService>();
        Bind<Api.SDKBundle.IAcquisition, Api.SDKBundle.NullAcquisition>();
        Bind<ISupportService, NullSupportService>();
        Bind<ITimeService, NullTimeService>();
        Bind<ITimeAdapter, NullTimeAdapter>();
        Bind<ICoroutineProvider, NullCoroutineProvider>();
        Bind<IEngineEventsProvider, NullEventsProvider>();
        Bind<IVibrationService, NullVibrationService>();
        Bind<IRemoteConfig, NullRemoteConfig>();
        Bind<IRemoteConfigService, NullRemoteConfigService>();
        Bind<ISaveService, NullSaveService>();
        // CheatPackageInstaller rebinds this one only when cheats are enabled; otherwise it leaves
        // the null object in place.
        Bind<ISnapshotService, NullSnapshotService>();

        // The constraints admit only a class that implements the contract and has a public
        // parameterless constructor.
        void Bind<TContract, TNull>()
            where TContract : class
            where TNull : class, TContract, new() => binder.Bind<TContract>().To<TNull>().ToSingleton().CrossContext();
    }
}
