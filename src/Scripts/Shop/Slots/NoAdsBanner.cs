/*
 * Shows the price of the purchase that removes ads and passes a click on to ShopManager. Whether
 * there is an offer is worked out anew at each look at Offer, and the banner hides itself when
 * there is none.
 */
namespace Quillmoor.Scripts;

/// <summary>Offers rewards without videos in a window that has videos, until they are bought.</summary>
public sealed class NoAdsBanner : Component
{
    [Authored]
    private PriceTag _price;

    [Authored]
    private Button _button;

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    private APurchase? Offer =>
        Assortment.StoreModel.Config.GetAdsPurchase() is { } product && Assortment.IsOffered(product) ? product : null;
    private Type Window => Object.GetAbove<BaseWindow>()?.GetType() ?? typeof(BaseWindow);

    protected override void OnEnable()
    {
        if (Offer is not { } offer)
        {
            Object.IsActive = false;
            return;
        }
        _price.Show(offer);
        Hear(_button.Clicked, () => OnClicked(offer));
        // Asks Offer again and does not rely on the captured product, which may no longer be
        // offered after the change.
        Hear(AdvertisingModel.OnNoAdsStatusChanged, () => Object.IsActive = Offer != null);
        AnalyticsModel.NoAdsBannerOpen(Window);
    }

    private void OnClicked(APurchase offer)
    {
        AnalyticsModel.NoAdsBannerClick(Window);
        ShopManager.TryPurchase(offer);
    }
}
