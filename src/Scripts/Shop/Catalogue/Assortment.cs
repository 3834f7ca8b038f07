namespace Quillmoor.Scripts;

/// <summary>Which products of the catalogue this player is offered, and which of them can be bought now. Tiles, badges and the
/// till all ask here.</summary>
public sealed class Assortment
{
    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public IIAPService IAPService { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    /// <summary>In the catalogue's order, on today's terms. Builders and suitcases stay among them while they cannot be had.</summary>
    public List<APurchase> Offered(SectionType section) =>
        [.. (StoreModel.Config.GetSectionsByType(section)?.Products ?? []).Select(Current).OfType<APurchase>().Where(IsOffered)];

    public bool Sells(SectionType section) => Offered(section).Count > 0;

    /// <summary>The product on today's terms; none for a builder or suitcase that the tables do not know.</summary>
    public APurchase? Current(APurchase product) =>
        product switch
        {
            APurchaseIAP { SectionType: SectionType.Builders } => AsBuilder(product),
            APurchaseIAP { SectionType: SectionType.Suitcase } => ChestOf(product) is { } chest
                ? new SuitcasePurchase(product, chest)
                : NotFound("UIShopSuitcaseSection", product),
            _ => product,
        };

    public bool IsOffered(APurchase product) =>
        IsOpen(product.SectionType)
        && HasPrice(product)
        && !StoreModel.IsSoldOut(product)
        && (product.SectionType != SectionType.TLO || TloModel.IsTriggeret(product.ID))
        && (product.ID != ShopConfig.NoAdsID || !AdvertisingModel.NoAdsPurchased)
        && (product is not PurchaseBattlepass || BattlePassModel.CanPurchasePremium);

    /// <summary>Its price aside. The models are asked, not the product: it may have been made before the last tap.</summary>
    public bool CanBuy(APurchase product) =>
        IsOffered(product)
        && product switch
        {
            BuilderPurchase builder => HiredFrom(builder) == null,
            SuitcasePurchase => LootBoxModel.IsLessonGift(product)
                || ChestOf(product) is { IsLimitReached: false } chest && chest.CanUnlockTime <= TimeManager.CurrentTimeStamp,
            _ => true,
        };

    /// <summary>The builder of this offer, while he works or rests.</summary>
    public Builder? HiredFrom(BuilderPurchase offer) =>
        BuildersModel.AllBuilders.FirstOrDefault(builder => builder.UniqID == offer.BuilderInfo.Name);

    /// <summary>Capitals and blanks do not count.</summary>
    public static bool IsCalled(BuilderRentInfo builder, string? name) =>
        builder.Name.Replace(" ", "").Equals(name?.Replace(" ", ""), StringComparison.OrdinalIgnoreCase);

    private bool IsOpen(SectionType section) =>
        section switch
        {
            SectionType.Tokens => PlayerMoneyModel.TokensAvailable && TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens),
            SectionType.Materials => CargoModel.IsCargoUnlocked(),
            _ => true,
        };

    private bool HasPrice(APurchase product) =>
        product.Payment?.PurchaseType switch
        {
            PurchaseType.IAP => IAPService.GetProduct(product.Payment.PurchaseId) is { IsAvailable: true },
            PurchaseType.Exchange or PurchaseType.Rewarded => true,
            _ => false,
        };

    private APurchase? AsBuilder(APurchase product)
    {
        if (
            BuildersModel.BuildersConfig.BuildersInfo.FirstOrDefault(row => IsCalled(row, product.Rewards.FirstOrDefault()?.ID))
            is not { } builder
        )
            return NotFound("UIShopBuildersSection", product);
        bool isFree = BuildersModel.CanHireFreeBuilder(builder);
        return new BuilderPurchase(product, isFree ? BuildersModel.GetFreeBuilderFor(builder) : builder, isFree);
    }

    private LootBoxShopInfo? ChestOf(APurchase product) =>
        LootBoxModel.GetShopChests().Find(shown => shown.Chest.Name.Equals(product.CustomData.Id, StringComparison.OrdinalIgnoreCase));

    private static APurchase? NotFound(string section, APurchase product)
    {
        Log.Warning($"{section}: {product.ID} is not found");
        return null;
    }
}
