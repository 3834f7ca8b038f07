/*
 * Builds the options with which shop windows are staged for a product chosen by its ID, one class
 * for each kind of options.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A product of the catalogue, by its id.</summary>
public abstract class ProductSample : StagedSample
{
    public string Product = "";

    /// <summary>
    /// Product must name something that the catalogue holds and Assortment returns, because null is
    /// not handled here.
    /// </summary>
    protected APurchase Purchase => Get<Assortment>().Current(Get<StoreModel>().Config.Find(Product)!)!;
}

public sealed class PreviewSample : ProductSample
{
    public override WindowOptions Stage() => new PreviewPopUpOptions { Purchase = Purchase, OnBuy = () => Get<ShopManager>().Buy(Product) };
}

public sealed class ThanksSample : ProductSample
{
    public override WindowOptions Stage() => new ShopPurchaseConfirmedOptions { Purchase = Purchase };
}

public sealed class TimedOfferSample : ProductSample
{
    public override WindowOptions Stage()
    {
        // Begins the offer first, so that the popup has a save with a running time to show and to
        // mark.
        Get<TloModel>().Begin(Product);
        return new TloPopupOptions { data = Purchase };
    }
}
