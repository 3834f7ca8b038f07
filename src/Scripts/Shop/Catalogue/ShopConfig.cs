/*
 * Holds the authored products and the sections that PrepareShopBundlesCommand builds with their
 * help. AllCashedPurchase gives the authored products to that command, SetAllSection takes the
 * result, and the lookups then search only the sections. Until SetAllSection has run they find
 * nothing, even for a product that is authored.
 */
namespace Quillmoor.Scripts.Config;

/// <param name="Sibling">Its place in the shop, from 1.</param>
public sealed record SectionData(List<APurchaseIAP> Products, SectionType Type, int Sibling);

/// <summary>All that the shop sells. The authored lists only bring pictures; the sections are set at each start.</summary>
public sealed class ShopConfig : Asset, IConfig
{
    public const string NoAdsID = "NO ADS";

    /// <summary>The sections stand.</summary>
    public readonly GameEvent OnInitCompleted = new();

    [Authored]
    public List<APurchaseIAP> TLO = [],
        GemPacks = [],
        TokensPacks = [],
        CashPacks = [],
        SuitcasePacks = [],
        BuildersPacks = [];

    /// <summary>The managers.</summary>
    [Authored]
    public List<OfferPackPurchase> Offers = [];

    [Authored]
    public List<MaterialsPackPurchase> MaterialsPack = [];

    [Authored]
    public RemoveAdsPurchase? RemoveAds;

    [Authored]
    public PurchaseBattlepass? BattlePassPremium;

    [Authored]
    public Dictionary<eStoreResourceType, Sprite> RewardResourceIcon = [];

    [Authored]
    public Dictionary<eLootBoxTypes, Sprite> SuitcaseIcons = [];

    private List<SectionData> _allSectionsList = [];

    /// <summary>The catalogue does not come as a table.</summary>
    public void SetRemoteConfig(IDataParseConfig data) { }

    public List<APurchaseIAP> AllCashedPurchase()
    {
        // OfType drops the two single products while they are not authored. Distinct compares
        // references, so two objects with the same id both stay, and a search by id meets the one
        // listed first.
        APurchaseIAP?[] all =
        [
            .. GemPacks,
            RemoveAds,
            BattlePassPremium,
            .. TokensPacks,
            .. CashPacks,
            .. Offers,
            .. TLO,
            .. SuitcasePacks,
            .. BuildersPacks,
            .. MaterialsPack,
        ];
        return [.. all.OfType<APurchaseIAP>().Distinct()];
    }

    public void SetAllSection(List<SectionData> sections)
    {
        // The list is kept, not copied, and is set before the event, so that listeners already
        // read the new sections.
        _allSectionsList = sections;
        OnInitCompleted.Raise();
    }

    public List<APurchaseIAP> GetAllPurchase() => [.. _allSectionsList.SelectMany(section => section.Products)];

    /// <summary>
    /// Null if the catalogue has no such section; if a type comes twice, the first one wins.
    /// </summary>
    public SectionData? GetSectionsByType(SectionType type) => _allSectionsList.Find(section => section.Type == type);

    public List<APurchaseIAP> GetTloPurchases() => GetAllPurchase().FindAll(product => product.SectionType == SectionType.TLO);

    public APurchaseIAP? GetAdsPurchase() => Find(NoAdsID);

    public APurchaseIAP? Find(string id) => GetAllPurchase().Find(product => product.ID == id);
}
