namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

/// <summary>Kinds of reward. Those from <see cref="BoardingTime"/> to <see cref="DepositCapacity"/> are managers' bonuses.</summary>
public enum eStoreResourceType
{
    Undefined = 0,

    [TLEPriority(5)]
    Currency = 1,

    [TLEPriority(1)]
    Suitcase = 2,

    [TLEPriority(7)]
    Builder = 3,
    RemoveAds = 4,
    Battlepass = 5,
    BoardingTime = 6,
    ConstructionTime = 7,
    RankUpTime = 8,
    Offline = 9,
    DepositCapacity = 10,

    [TLEPriority(3)]
    Cards = 11,

    [TLEPriority(4)]
    CardsCargo = 12,
    Materials = 13,

    [TLEPriority(6)]
    InstantCash = 14,
}

public enum InstantCashType
{
    [TLEPriority(3)]
    Small = 0,

    [TLEPriority(2)]
    Medium = 1,

    [TLEPriority(1)]
    Big = 2,
}

/// <summary>One reward, as the shop, the festival, gifts and the table of values all write it.</summary>
public sealed class RewardRemoteData
{
    /// <summary>Of a builder: his name.</summary>
    public string? ID;

    /// <summary>Of a manager's bonus: percent.</summary>
    public int? Amount;

    /// <summary>Of a builder: hours. Of instant cash: minutes of income.</summary>
    public int? RentalTime;
    public int? ExtraAmount;
    public string? IconName;
    public eStoreResourceType? ResourceType;
    public CurrencyType? CurrencyType;
    public eLootBoxTypes? LootBoxType;
    public BuilderTypes? BuilderType;
    public InstantCashType? InstantCashType;
    public StepPlaneCard? PlaneCard;

    /// <summary>Goods come with any kind of reward that names them.</summary>
    public eWarehouseResourceType? MaterialsType;

    /// <summary>Cards that do not say whose they are belong to any airplane.</summary>
    public CardRewardsData AsCards() =>
        new()
        {
            RewardType = PlaneCard is { CardType: not CardRewardsTypes.None and var wish } ? wish : CardRewardsTypes.Random,
            RarityType = PlaneCard?.Rarity ?? default,
            PlaneID = PlaneCard?.ID ?? default,
            Amount = Amount ?? 0,
            AirplaneClass = ResourceType == eStoreResourceType.CardsCargo ? eAirplaneClass.Cargo : eAirplaneClass.Passengers,
        };
}

public sealed class StepPlaneCard
{
    public CardRewardsTypes CardType;
    public eRarityType Rarity;
    public eAirplaneType ID;
}
