namespace Framework.DataPlatform.EventPayloads;

/// <summary>What an event has to say, under a name of its own.</summary>
public interface IDataPlatformPayload
{
    string GetEventName();
}

public enum DataPlatformEventName
{
    AdWatched,
    AdSkipped,
    AdCrash,
    Attribution,
    IapPurchaseSucceeded,
    IapPurchaseCancelled,
    IapPurchaseValidated,
    PremiumCurrencyGained,
    PremiumCurrencySpent,
    SessionStart,
    ShopOpened,
    IapImpression,
    SubscriptionPurchase,
    EconomyTransaction,
    PrivacyStateChanged,
    PredictionReceived,
    UiInteraction,
    CloudSaveSync,
    TechnicalHealthAlert,
    GamePerformanceContext,
}

/// <summary>A payload whose event is called like its class, without "Payload". The hub knows these names: none may change.</summary>
public abstract record NamedPayload : IDataPlatformPayload
{
    public string GetEventName() => GetType().Name[..^"Payload".Length];
}

public sealed record PredictionReceivedPayload(
    string PredictionId,
    int PredictionVersion,
    double PredictionValue,
    DateTime RequestClientTimeUtc,
    long ResponseStatusCode,
    object? PredictionVector
) : NamedPayload;

public sealed record TechnicalHealthAlertPayload : NamedPayload
{
    public string? Trigger { get; set; }
    public object? TriggerContext { get; set; }
}
