namespace Platform.Store;

public enum ProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}

public enum InitializationFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

/// <summary>One thing that a product contains.</summary>
public sealed record Payout(string Type, string Subtype, double Quantity, string Data);

/// <summary>A product as the game names it to the store. Two are the same when their ids are.</summary>
public sealed class ProductDefinition(string id, string storeSpecificId, ProductType type, params IReadOnlyList<Payout> payouts)
    : IEquatable<ProductDefinition>
{
    public string Id { get; } = id;
    public string StoreSpecificId { get; } = storeSpecificId;
    public ProductType Type { get; } = type;
    public IReadOnlyList<Payout> Payouts { get; } = payouts;

    public bool Equals(ProductDefinition? other) => other?.Id == Id;

    public override bool Equals(object? other) => Equals(other as ProductDefinition);

    public override int GetHashCode() => Id.GetHashCode();
}

/// <summary>A product as the store describes it to this player.</summary>
public sealed class Product(ProductDefinition definition)
{
    public ProductDefinition Definition { get; } = definition;

    public string Title { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>As the store writes it, with its currency.</summary>
    public string PriceText { get; set; } = "";

    public decimal Price { get; set; }
    public string CurrencyCode { get; set; } = "";
    public bool IsAvailable { get; set; }
    public string? TransactionId { get; set; }

    /// <summary>The proof of a purchase; none when the player does not own it.</summary>
    public string? Receipt { get; set; }
}

/// <summary>A product in the list that comes with the game.</summary>
public sealed class ProductCatalogItem
{
    public string Id = "";
    public ProductType Type;

    /// <summary>Its ids in stores that call it otherwise, by the store's name.</summary>
    public Dictionary<string, string> StoreIds = [];

    public string Title = "";
    public string Description = "";
    public decimal Price;
    public List<Payout> Payouts = [];

    /// <summary>Its id in the store of this platform.</summary>
    public string StoreSpecificId => StoreIds.GetValueOrDefault("GooglePlay", Id);
}
