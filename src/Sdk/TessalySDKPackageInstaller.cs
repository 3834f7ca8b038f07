namespace Core.TessalyProvider;

using Core.Api.TessalySDK.IAP;
using Core.Boot;
using Core.Purchases;
using Platform.Store;

/// <summary>Puts the publisher's SDK behind the framework's contracts.</summary>
public sealed class TessalySDKPackageInstaller : Installer
{
    [Authored]
    private DeviceStore _store;

    public override Type[] BootSequenceCommands => [typeof(InjectCommand<IIAPService>), typeof(InjectCommand<IShopCatalog>)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<IStore>().ToValue(_store).CrossContext();
        Map<IIAPService, IAPService>();
        InjectionBinder.Bind<IPurchaseProcessor>().To<GooglePlayProcessor>().ToSingleton().CrossContext();
        Map<IShopCatalog, ShopCatalog>();
    }

    private void Map<TContract, TClass>()
        where TContract : class
        where TClass : class, TContract => InjectionBinder.Rebind<TContract>().To<TClass>().ToSingleton().CrossContext();
}
