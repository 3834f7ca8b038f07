namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

using Newtonsoft.Json;

/// <summary>How a product is paid: with real money, with a currency of the game, or by watching a video.</summary>
public enum PurchaseType
{
    Disabled = 0,
    IAP = 1,
    Exchange = 2,
    Rewarded = 3,
}

public enum eStorePurchaseLimitType
{
    Unlimited = 0,
    Limited = 1,
}

public sealed class RemoteStoreData : ADataConfig<RemoteStoreConfigData[]>, IMayBeEmpty;

/// <summary>What the catalogue says about a product beside its price and its rewards.</summary>
public sealed class RemoteStoreConfigData
{
    public string? Id;
    public string? IconArt;
    public string? BgArt;
    public string? ConfirmArt;
    public string? ConfirmBgColor;
    public string? NameKey;
    public string? DescriptionKey;

    /// <summary>Shown and given on top.</summary>
    public int? ExtraAmount;
    public bool ShowDiscount;
    public decimal PriceDollarAndroid;
    public decimal PriceDollarIOS;
    public RemoteStorePurchaseLimit Limit = new();

    /// <summary>What the discount is reckoned from.</summary>
    [JsonIgnore]
    public decimal PriceDollar => OperatingSystem.IsAndroid() ? PriceDollarAndroid : PriceDollarIOS;
}

public sealed class RemoteStorePurchaseLimit
{
    [JsonConverter(typeof(TryEnum<eStorePurchaseLimitType>))]
    public eStorePurchaseLimitType Type;

    [JsonConverter(typeof(TryInt))]
    public int Amount = -1;
}

public sealed class RemoteStoreResourceItem
{
    [JsonConverter(typeof(TryEnum<eStoreResourceType>))]
    public eStoreResourceType ResourceID;

    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType CurrencyType;

    [JsonConverter(typeof(TryInt))]
    public int Amount = -1;

    [JsonConverter(typeof(TryInt))]
    public int RewardAmount;

    [JsonConverter(typeof(TryInt))]
    public int RentalTime = -1;

    [JsonConverter(typeof(TryInt))]
    public int ChestID = -1;

    [JsonConverter(typeof(TryInt))]
    public int TimeRushMinutesDuration = -1;
}

public sealed class RemoteBalancingExchange : ADataConfig<RemoteBalancingExchangeData>;

public sealed class RemoteBalancingExchangeData
{
    public RewardRate[] RewardRates = [];
}

/// <summary>What one of a kind of reward is worth.</summary>
public sealed class RewardRate
{
    public RewardRemoteData Reward = new();
    public CurrencyCost[] CurrencyCost = [];
}

public sealed class CurrencyCost
{
    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType CurrencyType;
    public decimal Value;
}
