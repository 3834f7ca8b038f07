/*
 * Data for the events of in-app purchases, from seeing an offer to buying it. IapPayload holds
 * what describes the offer, IapPurchasePayload adds the transaction and receipt, and the sealed
 * records below them are the events themselves. Parameters that share a name with an inherited
 * property only pass their value up and create no second property. The event name comes from the
 * concrete class, so renaming one renames its event.
 */
namespace Framework.DataPlatform.EventPayloads.Iap;

/// <summary>
/// The base calls below pass these by position, so their order matters: swapping two neighbours of
/// the same type, such as Type and ItemStoreId, would still compile and mix up the data.
/// </summary>
public abstract record IapPayload(
    string Type,
    string ItemStoreId,
    decimal LocalPrice,
    string? CurrencyCode,
    int? OfferId,
    string? OfferName,
    Dictionary<string, int>? Content,
    string? FerruleOfferId,
    int? FerruleOfferVersion
) : NamedPayload;

/// <summary>
/// Takes Content before OfferName, the reverse of the base record, so the call to the base puts
/// them back in its order. ImpressionType and PredictionContext are its own additions.
/// </summary>
public sealed record IapImpressionPayload(
    string Type,
    string ItemStoreId,
    decimal LocalPrice,
    string? CurrencyCode,
    string ImpressionType,
    int? OfferId,
    Dictionary<string, int>? Content,
    string? OfferName,
    PredictionReceivedPayload? PredictionContext,
    string? FerruleOfferId,
    int? FerruleOfferVersion
) : IapPayload(Type, ItemStoreId, LocalPrice, CurrencyCode, OfferId, OfferName, Content, FerruleOfferId, FerruleOfferVersion);

public abstract record IapPurchasePayload(
    string Type,
    string ItemStoreId,
    string? TransactionId,
    decimal LocalPrice,
    string? CurrencyCode,
    int? OfferId = null,
    string? OfferName = null,
    Dictionary<string, int>? Content = null,
    string? FerruleOfferId = null,
    int? FerruleOfferVersion = null,
    string? ReceiptRaw = null
) : IapPayload(Type, ItemStoreId, LocalPrice, CurrencyCode, OfferId, OfferName, Content, FerruleOfferId, FerruleOfferVersion);

/// <summary>
/// Has the same data as IapPurchaseValidatedPayload and differs by its event name. Records of
/// different types are never equal, even with the same values.
/// </summary>
public sealed record IapPurchaseSucceededPayload(
    string Type,
    string ItemStoreId,
    string? TransactionId,
    decimal LocalPrice,
    string? CurrencyCode,
    int? OfferId = null,
    string? OfferName = null,
    Dictionary<string, int>? Content = null,
    string? FerruleOfferId = null,
    int? FerruleOfferVersion = null,
    string? ReceiptRaw = null
)
    : IapPurchasePayload(
        Type,
        ItemStoreId,
        TransactionId,
        LocalPrice,
        CurrencyCode,
        OfferId,
        OfferName,
        Content,
        FerruleOfferId,
        FerruleOfferVersion,
        ReceiptRaw
    );

public sealed record IapPurchaseValidatedPayload(
    string Type,
    string ItemStoreId,
    string? TransactionId,
    decimal LocalPrice,
    string? CurrencyCode,
    int? OfferId = null,
    string? OfferName = null,
    Dictionary<string, int>? Content = null,
    string? FerruleOfferId = null,
    int? FerruleOfferVersion = null,
    string? ReceiptRaw = null
)
    : IapPurchasePayload(
        Type,
        ItemStoreId,
        TransactionId,
        LocalPrice,
        CurrencyCode,
        OfferId,
        OfferName,
        Content,
        FerruleOfferId,
        FerruleOfferVersion,
        ReceiptRaw
    );

/// <summary>
/// Stands outside IapPayload and carries no data, so the event does not say which item was
/// cancelled.
/// </summary>
public sealed record IapPurchaseCancelledPayload : NamedPayload;
