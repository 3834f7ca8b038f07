/*
 * Decides which backend classes stand behind the game's service contracts. MapInjections first
 * hands the authored sum of modules to CorvaneModulesProvider, then binds one contract after
 * another through Map, which asks the provider whether the module is on. A contract whose module
 * is off gets no binding from here. The provider's static state stays readable afterwards for
 * other code that asks about a module.
 */
namespace Core.CorvaneProvider;

using Core.Api.AddressablesService;
using Core.Api.AuthenticationService;
using Core.Api.DailyRewardService;
using Core.Api.DebugConsole;
using Core.Api.ForcedUpdate.Adapter;
using Core.Api.PiggyBank.Remote;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;
using Core.Api.StorageService.Adapter;
using Core.Api.TimeService;
using Core.Api.WelcomeBackService;
using Core.Boot;
using Core.CorvaneProvider.Authentication;

/// <summary>
/// Each module is one bit, and the installer stores their sum as a number, so changing a value here
/// changes what a saved sum means. 72, for example, is RemoteConfig (8) and Time (64).
/// </summary>
[Flags]
public enum CorvaneModules
{
    /// <summary>
    /// HasFlag is true for zero, so None is part of every sum and marks what is bound regardless of
    /// modules.
    /// </summary>
    None = 0,
    Addressables = 2,
    CloudStorage = 4,
    RemoteConfig = 8,
    Localization = 16,
    RemoteSaves = 32,
    Time = 64,
    WelcomeBack = 128,
    DailyReward = 256,
    PiggyBank = 512,
    IngameDebugConsole = 1024,
}

/// <summary>Which parts of the backend's client are installed.</summary>
public static class CorvaneModulesProvider
{
    /// <summary>
    /// Null until SetFlags has run, which is different from a set with no modules on.
    /// </summary>
    private static CorvaneModules[]? _availableModules;

    public static void SetFlags(CorvaneModules modules) => _availableModules = [.. GetFlags(modules)];

    /// <summary>
    /// Asked too early, it warns and answers false, even for None.
    /// </summary>
    public static bool IsModuleEnabled(CorvaneModules module)
    {
        if (_availableModules == null)
            Log.Warning("Modules collection is null");
        return _availableModules?.Contains(module) ?? false;
    }

    /// <summary>
    /// For 72 this yields None, RemoteConfig and Time.
    /// </summary>
    public static IEnumerable<T> GetFlags<T>(T value)
        where T : struct, Enum => Enum.GetValues<T>().Where(flag => value.HasFlag(flag));
}

/// <summary>The client of the live-operations backend. It has no steps of its own: the packages that use it bring it up.</summary>
public sealed class CorvaneInstaller : Installer
{
    /// <summary>Above that of all other packages, so that their order does not count.</summary>
    private const int Priority = 5;

    /// <summary>The sum of the <see cref="CorvaneModules"/> that are on.</summary>
    [Authored]
    private int _modules;

    protected override void MapInjections()
    {
        // Has to come first: before it IsModuleEnabled answers false and Map would bind nothing.
        CorvaneModulesProvider.SetFlags((CorvaneModules)_modules);
        Map<ICorvaneLocalStorageService, CorvaneLocalStorageService>();
        Map<IRemoteSnapshotService, CorvaneRemoteSnapshotService>();
        Map<IForcedUpdateAdapter, CorvaneForcedUpdateAdapter>();
        Map<IRemoteEnvironmentService, CorvaneRemoteEnvironmentService>();
        Map<IRemoteAddressablesFormatter, CorvaneRemoteAddressablesFormatter>(CorvaneModules.Addressables);
        Map<IAuthenticationAdapter, CorvaneAuthenticationAdapter>();
        InjectionBinder.Bind<CorvaneAuthenticationDataHandler>().ToSingleton().CrossContext();
        Map<ICloudStorageAdapter, CorvaneCloudStorageAdapter>(CorvaneModules.CloudStorage);
        // Map returns null when the module is off, hence the question mark; otherwise the same
        // binding serves the second contract too.
        Map<IRemoteConfigAdapter, CorvaneRemoteConfigAdapter>(CorvaneModules.RemoteConfig)?.And<IRemoteConfigFetcher>();
        Map<IConfigConverter, CorvaneConfigConverter>(CorvaneModules.RemoteConfig);
        Map<IRemoteIAPService, CorvaneRemoteIAPService>(CorvaneModules.RemoteConfig)?.And<IRemoteIAPFetcher>();
        Map<IABService, CorvaneABService>(CorvaneModules.RemoteConfig)?.And<IABServiceFetcher>();
        // The order of these two counts. The null service is bound in any case, and the real one
        // rebinds the contract when Localization is on.
        Map<ICorvaneLocalizationService, NullCorvaneLocalizationService>();
        Map<ICorvaneLocalizationService, CorvaneLocalizationService>(CorvaneModules.Localization);
        Map<ISaveService, CorvaneRemoteSaveService>(CorvaneModules.RemoteSaves);
        Map<ITimeAdapter, CorvaneTimeAdapter>(CorvaneModules.Time);
        Map<IWelcomeBackAdapter, CorvaneWelcomeBackAdapter>(CorvaneModules.WelcomeBack);
        Map<IDailyRewardAdapter, CorvaneDailyRewardAdapter>(CorvaneModules.DailyReward);
        Map<IPiggyBankAdapter, CorvanePiggyBankAdapter>(CorvaneModules.PiggyBank);
        Map<IDebugConsoleAdapter, CorvaneIngameDebugConsoleAdapter>(CorvaneModules.IngameDebugConsole);
    }

    /// <summary>
    /// Left without a module, the parameter is None and the contract is bound.
    /// </summary>
    private Binding? Map<TContract, TClass>(CorvaneModules module = CorvaneModules.None)
        where TContract : class
        where TClass : class, TContract =>
        CorvaneModulesProvider.IsModuleEnabled(module)
            ? InjectionBinder.Rebind<TContract>(Priority).To<TClass>().ToSingleton().CrossContext()
            : null;
}
