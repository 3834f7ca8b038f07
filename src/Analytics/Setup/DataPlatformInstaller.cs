/*
 * Binds what the event pipeline and its metadata need, and does the first work at boot. Each
 * binding goes through Shared, which rebinds the type and opens it to other contexts.
 * DataPlatformInitCommand, named for the boot sequence, then requests the advertising id and
 * stores the attribution's organic status in the game's settings, where AttributionMetadata reads
 * it.
 */
namespace Framework.DataPlatform.Setup;

using Container;
using Core.Boot;
using Framework.DataPlatform.Installation;
using Packages.MobileAdId.Runtime;
using Packages.Utility.Promises;
using TessalySDK;

/// <summary>Everything is made when first asked for; only the session begins here.</summary>
public sealed class DataPlatformInstaller : Installer
{
    [Authored]
    private DataPlatformSettings _dataPlatformSettings;

    [Authored]
    private TessalySDKCore _sdk;

    public override Type[] BootSequenceCommands => [typeof(DataPlatformInitCommand)];

    protected override void MapInjections()
    {
        // The subscription hangs on PromiseFramework and not on this installer, so its Dispose is
        // handed to AtEnd.
        AtEnd(PromiseFramework.OnUnhandledException.Subscribe(report => Log.Exception(report.Exception)).Dispose);
        // A default that answers -1 and null. ProgressMetadataCommand later passes on whichever
        // provider is bound when it is injected.
        Shared<IProgressMetadataProvider>().To<NullProgressMetadataProvider>().ToSingleton();
        Shared<ILogger>().To<DataPlatformLogger>().ToSingleton();
        Shared<IDataPlatformSettings>().ToValue(_dataPlatformSettings);
        Shared<IAppStoreConfig>().ToValue(_dataPlatformSettings.AppStoreConfig);
        Shared<IMobileAdIdService>().ToValue(new MobileAdIdService(_sdk.GetAdvertisingManager().Device));
        Shared<IAdIdService>().To<AdIdService>().ToSingleton();
        Shared<IClientMetadata>().To<ClientMetadata>().ToSingleton();
        Shared<IDeviceMetadata>().To<DeviceMetadata>().ToSingleton();
        Shared<IInstallationMetadata>().To<InstallationDataStore>().ToSingleton();
        Shared<IAttributionMetadata>().To<AttributionMetadata>().ToSingleton();
        // Created during mapping, not on first use: otherwise the session would seem to start with
        // the first event.
        Shared<ISessionMetadata>().ToValue(new SessionMetadata(Time.UtcNow));
        Shared<IProgressMetadataService>().To<ProgressMetadataService>().ToSingleton();
        Shared<ITechnicalHealthProvider>().To<TechnicalHealthMetadata>().ToSingleton();
        Shared<IDataPlatformSdk>().To<EventPipeline>().ToSingleton();
    }

    private Binding Shared<T>()
        where T : class => InjectionBinder.Rebind<T>().CrossContext();
}

/// <summary>Asks for the advertising id, and notes whether the player came by himself as soon as the attribution knows.</summary>
public sealed class DataPlatformInitCommand : Command
{
    private const string OrganicStatusKey = "af_status";

    [Inject]
    public IAdIdService AdIdService { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    /// <summary>Made here, it hears every decision of the player.</summary>
    [Inject]
    public IDataPlatformSdk DataPlatformSdk { get; set; }

    public override void Execute()
    {
        // The callback below captures this local alone. With the property it would hold on to the
        // whole command.
        var sdk = Sdk;
        AdIdService.Initialize();
        // Tried now and again once the SDK is initialized, as the data may be there already or
        // come only then. A try that finds no status writes nothing, so the value stored by an
        // earlier run stays.
        UpdateAttributionOrganic(sdk);
        sdk.OnInitialized.Add(() => UpdateAttributionOrganic(sdk));
    }

    private static void UpdateAttributionOrganic(TessalySDKCore sdk)
    {
        if (sdk.TryGetAttributionData(out var data) && data.TryGetValue(OrganicStatusKey, out var status))
            Game.Current.Settings.Set(TessalySDKCore.AttributionOrganic, $"{status}");
    }
}
