namespace Quillmoor.Scripts;

/// <summary>The sections of the shop, called as the catalogue calls them.</summary>
public enum SectionType
{
    None,
    Gems,
    Builders,
    Suitcase,
    Offers,
    Tokens,
    Cash,
    TLO,
    Materials,
    Managers,
}

/// <summary>How a product is paid.</summary>
/// <param name="PurchaseId">What the platform's store calls a product for real money.</param>
public sealed record Payment(PurchaseType? PurchaseType, CurrencyType? CurrencyType = null, int? Amount = null, string PurchaseId = "");

/// <summary>Something that the shop sells. Its id and pictures are authored; the rest comes with the catalogue.</summary>
public abstract class APurchase
{
    public string ID = "";
    public Sprite? Sprite;

    /// <summary>Covers the tile's ground.</summary>
    public Sprite? BgSprite;

    /// <summary>Larger, for previews and thanks.</summary>
    public Sprite? ConfimedSprite;

    /// <summary>Photographed in place of the pictures.</summary>
    public Model? Model;

    /// <summary>Its place in its section, from 1.</summary>
    public int Sibling { get; internal set; }
    public SectionType SectionType { get; internal set; }
    public List<RewardRemoteData> Rewards { get; internal set; } = [];
    public RemoteStoreConfigData CustomData { get; internal set; } = new();
    public Payment? Payment { get; internal set; }

    public virtual bool IsFree => false;
    public bool IsLimited => CustomData.Limit is { Type: eStorePurchaseLimitType.Limited };
    public string Title => LocalizationModel.GetLocale(CustomData.NameKey ?? "");
    public string Description => LocalizationModel.GetLocale(CustomData.DescriptionKey ?? "");

    /// <summary>The same for nothing, for one purchase: the catalogue keeps its price.</summary>
    public APurchase AsGift()
    {
        var gift = (APurchase)MemberwiseClone();
        gift.Payment = Payment is { PurchaseType: PurchaseType.Exchange } price ? price with { Amount = 0 } : Payment;
        return gift;
    }

    protected void TakeFrom(APurchase product)
    {
        (Sprite, BgSprite, ConfimedSprite, Model) = (product.Sprite, product.BgSprite, product.ConfimedSprite, product.Model);
        (Sibling, SectionType, Rewards, CustomData, Payment) = (
            product.Sibling,
            product.SectionType,
            product.Rewards,
            product.CustomData,
            product.Payment
        );
    }
}

/// <summary>A product of the catalogue.</summary>
public class APurchaseIAP : APurchase;

public sealed class MaterialsPackPurchase : APurchaseIAP;

public sealed class PurchaseBattlepass : APurchaseIAP;

public sealed class OfferPackPurchase : APurchaseIAP;

public sealed class RemoveAdsPurchase : APurchaseIAP;

/// <summary>A builder on today's terms: for gems, for a video or as a gift.</summary>
public sealed class BuilderPurchase : APurchase
{
    public BuilderPurchase(APurchase product, BuilderRentInfo builder, bool isFree)
    {
        TakeFrom(product);
        (ID, BuilderInfo, CanHaveFreeBuilder) = (builder.Name, builder, isFree);
        if (isFree)
            Payment = new(PurchaseType.Exchange, CurrencyType.Hard, 0);
        else if (builder.RVCost > 0)
            Payment = new(PurchaseType.Rewarded);
    }

    public BuilderRentInfo BuilderInfo { get; }
    public bool CanHaveFreeBuilder { get; }
    public override bool IsFree => CanHaveFreeBuilder;
}

/// <summary>A suitcase as it can be had now.</summary>
public sealed class SuitcasePurchase : APurchase
{
    public SuitcasePurchase(APurchase product, LootBoxShopInfo chest)
    {
        TakeFrom(product);
        (ID, ChestInfo) = ($"{chest.Chest.ChestID}", chest);
    }

    public LootBoxShopInfo ChestInfo { get; }
    public bool IsLimitReached => ChestInfo.IsLimitReached;
}
