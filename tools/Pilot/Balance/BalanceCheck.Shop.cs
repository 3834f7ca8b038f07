/*
 * Checks the shop's products, rewards and sections against each other and against the tables that
 * set their prices. CheckShop parses the texts that textOf hands it, compares sections with
 * products, and sends each product through CheckProduct. WithTablePrices rebuilds the products'
 * text from the tables of builders and suitcases, and CheckShop demands that the result equals the
 * text it began with. Faults go through Expect into the list that Run returns.
 */
namespace Pilot;

using System.Text.RegularExpressions;
using Core.Api.RemoteConfig.IAP.Data;
using Core.Enums;
using Newtonsoft.Json;

// The shop's built-in catalogue. The game leaves out what is not sound, with no more than a warning.
internal sealed partial class BalanceCheck
{
    internal const string Products = "LocalProducts",
        Entities = "LocalEntities",
        CatalogueFolder = "Corvane/Configs/Store";

    /// <summary>
    /// The two shop keys are read from the running game's resources, so Game.Current must be there
    /// for them; other keys go to RemoteLoader.
    /// </summary>
    internal static string? BuiltInText(string key) =>
        key is Products or Entities ? Game.Current.Resources.Get<string>($"{CatalogueFolder}/{key}") : RemoteLoader.BuiltInText(key);

    /// <summary>The products' text with the prices that the tables of builders and suitcases name.</summary>
    internal static string WithTablePrices(Func<string, string?>? textOf = null)
    {
        textOf ??= BuiltInText;
        var builders = Parse<BuilderRentInfo>(textOf("BuildersEnv")).Select(builder => (builder.Name, Price: builder.HCCost));
        // A suitcase that is not bought with currency counts as price 0, whatever its row says.
        var suitcases = Parse<RemoteLootBoxChestItem>(textOf("LootBoxChestsEnv"))
            .Select(chest => (chest.Name, Price: chest.Source == eLootBoxSources.Currency ? chest.Price : 0));
        // Each row replaces only the digits of its amount, so a text whose prices already agree
        // comes out unchanged. With HCCost 50, "amount": 40 becomes "amount": 50. The pattern
        // needs virtualPrices right after the id and stops at the first closing bracket; a name it
        // does not find changes nothing.
        return builders
            .Concat(suitcases)
            .Aggregate(
                textOf(Products) ?? "",
                (text, row) =>
                    Regex.Replace(text, $"""(?<="id": "{Regex.Escape(row.Name)}",\s*"virtualPrices"[^\]]*"amount": )\d+""", $"{row.Price}")
            );
    }

    /// <summary>
    /// Null or empty text gives an empty list, but malformed JSON throws.
    /// </summary>
    private static List<T> Parse<T>(string? json) => JsonConvert.DeserializeObject<List<T>>(json ?? "") ?? [];

    private void CheckShop(Func<string, string?> textOf)
    {
        const string Store = PrepareShopBundlesCommand.BuiltInStore;
        var products = Parse<ProductData>(textOf(Products));
        var entities = Parse<EntityData>(textOf(Entities)).Select(entity => entity.Id).ToList();
        var sections = Parse<StoreCategoryData>(textOf(Store));
        ExpectRows(
            Store,
            sections.SelectMany(section => section.Products).Select(entry => entry.Id),
            products.Select(product => product.Id)
        );
        foreach (var section in sections)
            Expect(Store, Enum.IsDefined(typeof(SectionType), section.Category), $"The shop has no section {section.Category}.");
        products.ForEach(product => CheckProduct(product, entities));
        Expect(
            Products,
            textOf(Products) == WithTablePrices(textOf),
            "has other prices than the tables of builders and suitcases. Change those, and run \"pilot balance write\"."
        );
    }

    private void CheckProduct(ProductData product, List<string> entities)
    {
        var data = JsonConvert.DeserializeObject<RemoteStoreConfigData>(product.CustomData) ?? new();
        var looks = Table<ShopConfig>("StoreConfigEnv").AllCashedPurchase().Find(authored => authored.ID == data.Id);
        Expect(Products, product.RealPrices.Count + product.VirtualPrices.Count == 1, $"{product.Id} needs exactly one price.");
        Expect(Products, product.Entities.Count > 0, $"{product.Id} has no reward.");
        // The currency of a virtual price must be an entity too, not only the rewards. Except also
        // drops repeats, so an unknown id is told once per product.
        foreach (
            string id in product
                .Entities.Select(content => content.Id)
                .Concat(product.VirtualPrices.Select(price => price.Id))
                .Except(entities)
        )
            Expect(Products, false, $"{product.Id} names {id}, which is not in {Entities}.");
        Expect(
            Products,
            looks is { Sprite: not null } or { Model: not null } || data.IconArt != null,
            $"{product.Id} has no picture in StoreConfig."
        );
        // A missing NameKey is looked up as the word "NameKey" and so gets reported, while a
        // missing DescriptionKey is dropped and allowed.
        foreach (string term in new[] { data.NameKey ?? "NameKey", data.DescriptionKey }.OfType<string>())
            Expect(Products, Game.Current.Texts.Find(term) != null, $"{product.Id} has no text for {term}.");
    }
}
