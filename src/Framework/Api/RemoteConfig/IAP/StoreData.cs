/*
 * Holds the shop's data as Json.NET reads it. A store has categories, a category lists products,
 * and a product has its prices and its content. The JSON links these by id only; the fields marked
 * JsonIgnore, such as Product and EntityData, are not read from it and have to be set afterwards.
 */
namespace Core.Api.RemoteConfig.IAP.Data;

using Newtonsoft.Json;

/// <summary>
/// None is the zero value, and so what a product has until its PriceType is set.
/// </summary>
public enum PriceType
{
    None,
    Both,
    Real,
    Virtual,
}

public enum ProductType
{
    None,
    Consumable,
    NonConsumable,
}

/// <summary>A thing that products contain or cost.</summary>
public sealed class EntityData
{
    [JsonProperty("id")]
    public string Id = "";

    /// <summary>
    /// Not filled from JSON, which carries only the IsConsumable flag; it stays None until code
    /// sets it.
    /// </summary>
    [JsonIgnore]
    public ProductType ProductType;

    [JsonProperty("isConsumable")]
    public bool IsConsumable;

    [JsonProperty("type")]
    public string Type = "";

    /// <summary>JSON for the game.</summary>
    [JsonProperty("customData")]
    public string CustomData = "";
}

public sealed class ProductData
{
    [JsonProperty("id")]
    public string Id = "";

    [JsonIgnore]
    public PriceType PriceType;

    /// <summary>
    /// A key missing from the JSON leaves the list empty, but an explicit null there replaces it
    /// with null. The same holds for the other lists.
    /// </summary>
    [JsonProperty("realPrices")]
    public List<RealPrices> RealPrices = [];

    [JsonProperty("virtualPrices")]
    public List<VirtualPrices> VirtualPrices = [];

    /// <summary>
    /// The JSON key is "content", not the name of the field.
    /// </summary>
    [JsonProperty("content")]
    public List<ProductContent> Entities = [];

    /// <summary>JSON for the game.</summary>
    [JsonProperty("customData")]
    public string CustomData = "";

    [JsonProperty("isSubscription")]
    public bool IsSubscription;
}

/// <summary>The product's ids in the stores that sell it.</summary>
public sealed class RealPrices
{
    [JsonProperty("apple")]
    public string ApplePrice = "";

    [JsonProperty("google")]
    public string GooglePrice = "";

    [JsonProperty("type")]
    public string Type = "";

    /// <summary>
    /// Gives the Google product id whatever the platform, and not an amount of money.
    /// </summary>
    public string GetPriceByPlatform() => GooglePrice;
}

/// <summary>A price in the game's own money.</summary>
public sealed class VirtualPrices
{
    /// <summary>
    /// Null after loading; Id says which entity belongs here.
    /// </summary>
    [JsonIgnore]
    public EntityData? EntityData;

    [JsonProperty("id")]
    public string Id = "";

    [JsonProperty("amount")]
    public int Amount;
}

/// <summary>
/// One entity within a product, with its amount and a time.
/// </summary>
public sealed class ProductContent
{
    [JsonIgnore]
    public EntityData? EntityData;

    [JsonProperty("id")]
    public string Id = "";

    [JsonProperty("amount")]
    public int Amount;

    [JsonProperty("time")]
    public int Time;
}

/// <summary>
/// Carries no JSON names, so Json.NET would go by the field names. Stores holds the categories of
/// this one store.
/// </summary>
public sealed class StoreData
{
    public string Id = "";
    public List<StoreCategoryData> Stores = [];
}

public sealed class StoreCategoryData
{
    [JsonProperty("name")]
    public string Category = "";

    [JsonProperty("products")]
    public List<StoreCategoryProductData> Products = [];
}

public sealed class StoreCategoryProductData
{
    /// <summary>
    /// Null after loading until the product with this Id is put in, so check it before use.
    /// </summary>
    [JsonIgnore]
    public ProductData? Product;

    [JsonProperty("id")]
    public string Id = "";
}
