/*
 * Turns the backend's store categories into the sections of ShopConfig. Execute reads the store by
 * its configured name or falls back to the built-in one, then Add checks each entry and joins it
 * to its authored product, if there is one. PaymentOf and RewardsOf answer null for what they
 * cannot make out, which leaves out that product alone. The finished list is handed over in one
 * go, and only then are the managers initialised.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.RemoteConfig.IAP;
using global::Core.Api.RemoteConfig.IAP.Data;
using Newtonsoft.Json;
using StoreProductType = Platform.Store.ProductType;

/// <summary>Makes the shop's sections of the backend's store list. What is not sound is left out, and the start goes on.</summary>
public sealed class PrepareShopBundlesCommand : Command
{
    public const string BuiltInStore = "Store";

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public IRemoteIAPService RemoteIAPService { get; set; }

    [Inject]
    public IIAPService IAPService { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    public override void Execute()
    {
        var authored = StoreModel.Config.AllCashedPurchase();
        var sections = new List<SectionData>();
        foreach (var category in ReadStore())
        {
            // The name has to match exactly, capitals included. Enum.Parse alone would throw on an
            // unknown name and would accept a number written as text.
            if (!Enum.GetNames<SectionType>().Contains(category.Category))
            {
                Log.Error($"PrepareShopBundlesCommand: {category.Category} is not contains enum");
                continue;
            }
            // Counts the sections kept so far, so a skipped category leaves no gap: if the second
            // of three is unknown, the third gets place 2.
            var section = new SectionData([], Enum.Parse<SectionType>(category.Category), sections.Count + 1);
            category.Products.ForEach(entry => Add(entry, section, authored));
            sections.Add(section);
        }
        StoreModel.Config.SetAllSection(sections);
        ManagersModelIAP.StartInitialize(); // before the time away is paid
    }

    private List<StoreCategoryData> ReadStore()
    {
        // Matches only a list with at least one category; null and an empty list both go on to the
        // built-in store.
        if (RemoteIAPService.GetStore(GameInfoModel.ShopConfigName) is [_, ..] named)
            return named;
        Log.Warning("Error: Store data is null");
        return RemoteIAPService.GetStore(BuiltInStore) ?? [];
    }

    private void Add(StoreCategoryProductData entry, SectionData section, List<APurchaseIAP> authored)
    {
        if (
            entry.Product is not { } product
            || Read<RemoteStoreConfigData>(product.CustomData) is not { Id: { Length: > 0 } id } data
            || PaymentOf(product) is not { } payment
            || RewardsOf(product, data) is not { } rewards
        )
        {
            Log.Warning($"PrepareShopBundlesCommand: {entry.Id} is left out; its data, price or rewards are missing.");
            return;
        }
        // An authored product is changed in place and keeps its own class, by which Assortment
        // knows the battle pass. An id that no authored list holds becomes a plain APurchaseIAP
        // with pictures from the paths in its data.
        var offer =
            authored.Find(known => known.ID == id)
            ?? new()
            {
                ID = id,
                Sprite = Art(data.IconArt),
                BgSprite = Art(data.BgArt),
                ConfimedSprite = Art(data.ConfirmArt),
            };
        (offer.CustomData, offer.Payment, offer.Rewards) = (data, payment, rewards);
        (offer.SectionType, offer.Sibling) = (section.Type, section.Products.Count + 1);
        // The offer already holds this same data object, so switching the flag off here reaches
        // the offer.
        if (data.ShowDiscount && payment.PurchaseType == PurchaseType.IAP && data.PriceDollar <= 0)
        {
            Log.Warning($"PrepareShopBundlesCommand: {id} shows no discount, as it has no reference price.");
            data.ShowDiscount = false;
        }
        section.Products.Add(offer);
    }

    private static Sprite? Art(string? path) => string.IsNullOrEmpty(path) ? null : Game.Current.Resources.Get<Sprite>(path);

    /// <summary>
    /// Only the first price counts. Disabled is not null, so such a product stays in its section;
    /// Assortment then finds no price for it, unless it is a builder that BuilderPurchase makes
    /// free or payable by video.
    /// </summary>
    private Payment? PaymentOf(ProductData product) =>
        product switch
        {
            { PriceType: PriceType.Real, RealPrices: [var price, ..] } => ForRealMoney(price.GetPriceByPlatform(), product),
            { PriceType: PriceType.Virtual, VirtualPrices: [{ Amount: >= 0 } price, ..] } => Read<RewardRemoteData>(
                price.EntityData?.CustomData
            )?.CurrencyType
                is { } currency
                ? new(PurchaseType.Exchange, currency, price.Amount)
                : null,
            { PriceType: PriceType.None or PriceType.Both } => new(PurchaseType.Disabled),
            _ => null,
        };

    private Payment ForRealMoney(string id, ProductData product)
    {
        // The callbacks only log. The payment is returned whatever they report, and Assortment
        // asks for the product's availability later.
        if (!IAPService.HasProductInCatalog(id))
            IAPService.AddProducts(
                [new(id, id, product.Entities.Count == 0 ? StoreProductType.NonConsumable : StoreProductType.Consumable)],
                () => Log.Info($"{id} was added"),
                (reason, message) => Log.Warning($"{reason} {message}")
            );
        return new(PurchaseType.IAP, PurchaseId: id);
    }

    /// <summary>None if one is unknown: nobody shall pay for less than was meant.</summary>
    private static List<RewardRemoteData>? RewardsOf(ProductData product, RemoteStoreConfigData data)
    {
        var rewards = new List<RewardRemoteData>();
        // The catalogue's amount replaces the one in the JSON, while the product's ExtraAmount, if
        // set, goes on every reward. A product without entities gives an empty list, which counts
        // as sound.
        foreach (var content in product.Entities)
        {
            if (Read<RewardRemoteData>(content.EntityData?.CustomData) is not { } reward)
                return null;
            (reward.ID, reward.Amount, reward.ExtraAmount) = (content.Id, content.Amount, data.ExtraAmount ?? reward.ExtraAmount);
            rewards.Add(reward);
        }
        return rewards;
    }

    /// <summary>
    /// Empty text, broken JSON and a JSON null all come out as null, which the callers take as a
    /// reason to leave the product out.
    /// </summary>
    private static T? Read<T>(string? json)
        where T : class
    {
        try
        {
            if (!string.IsNullOrEmpty(json))
                return JsonConvert.DeserializeObject<T>(json);
            Log.Warning("Error: Json is empty");
        }
        catch (JsonException e)
        {
            Log.Warning($"Error: deserialization exception: {e.Message}");
        }
        return null;
    }
}
