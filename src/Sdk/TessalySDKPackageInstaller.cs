/*
 * Registers the SDK's parts, the device store and the classes that serve the framework's contracts
 * in the container. Share binds objects that exist already, Map binds a contract to a class as a
 * singleton, and both make the binding visible across contexts. BootSequenceCommands then names
 * the boot steps, some of which are closed over contracts bound here.
 */
namespace Core.TessalySDKProvider;

using Core.Api.Advertising.Adapter;
using Core.Api.Analytics.Adapter;
using Core.Api.StorageService.Adapter;
using Core.Api.TessalySDK.Acquisition;
using Core.Api.TessalySDK.Ads;
using Core.Api.TessalySDK.Analyse;
using Core.Api.TessalySDK.Cloud;
using Core.Api.TessalySDK.IAP;
using Core.Api.TessalySDK.Rate;
using Core.Api.TessalySDK.UserConsent;
using Core.Boot;
using Core.Purchases;
using Core.TessalySDKProvider.UserConsent;
using Platform.Store;
using TessalySDK;

/// <summary>Puts the publisher's SDK behind the framework's contracts.</summary>
public sealed class TessalySDKPackageInstaller : Installer
{
    [Authored]
    private AdvertisingParameters _advertisingParameters = new();

    [Authored]
    private TessalySDKCore _core;

    [Authored]
    private DeviceStore _store;

    public AdvertisingParameters AdvertisingParameters => _advertisingParameters;

    /// <summary>
    /// The contracts inside InjectCommand are bound in MapInjections, so removing a binding there
    /// means removing its entry here.
    /// </summary>
    public override Type[] BootSequenceCommands =>
        [
            typeof(InjectCommand<IUtilitiesCallback>),
            typeof(InitializeUserConsentCommand),
            typeof(InitializeMessagingCommand),
            typeof(InjectCommand<IIAPService>),
            typeof(InjectCommand<IShopCatalog>),
            typeof(InjectCommand<ISubscriptionService>),
            typeof(InjectCommand<IAcquisition>),
        ];

    protected override void MapInjections()
    {
        // The type argument is inferred from the expression, so the core and its parts are bound
        // under their declared types. The parts are read right here, so _core must be set before
        // mapping.
        Share(_core);
        Share(_core.AdNetwork);
        Share(_core.CloudSuite);
        Share(_core.Attribution);
        Share(_core.LawService);
        Share(_core.ConsentPlatform);
        // The interface is spelled out, as inference would bind the store under DeviceStore
        // instead.
        Share<IStore>(_store);

        Map<IAcquisition, AcquisitionService>();
        Share<IAdvertisingParameters>(_advertisingParameters);
        Map<IAdvertisingAdapter, AdvertisingAdapter>();
        Map<IAnalyticsAdapter, AnalyticsAdapter>();
        // Contract and class are the same, so this one is injected by its class.
        Map<AnalyseAdapter, AnalyseAdapter>();
        Map<IAnalyseService, AnalyseService>();
        Map<IUtilitiesCallback, CloudUtilitiesService>();
        Map<IUserProperties, UserPropertiesService>();
        Map<ICloudStorageAdapter, CloudSdkStorageAdapter>();
        Map<IIAPService, IAPService>();
        Map<IPurchaseProcessor, GooglePlayProcessor>();
        Map<IShopCatalog, ShopCatalog>();
        Map<ISubscriptionService, SubscriptionService>();
        Map<IRateService, RateService>();
        Map<IUserConsent, UserConsentService>();
    }

    private void Share<T>(T value)
        where T : class => InjectionBinder.Rebind<T>().ToValue(value).CrossContext();

    /// <summary>
    /// The constraint makes the compiler refuse a class that does not fulfil its contract.
    /// </summary>
    private void Map<TContract, TClass>()
        where TContract : class
        where TClass : class, TContract => InjectionBinder.Rebind<TContract>().To<TClass>().ToSingleton().CrossContext();
}
