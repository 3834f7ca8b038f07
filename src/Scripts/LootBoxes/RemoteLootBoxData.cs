/*
 * Describes the suitcase settings as they stand in JSON: the suitcases, their fillings, the texts
 * about their contents and the exchange rates. The classes hold data without logic and refer to
 * each other by number: a chest names sequences by id, a sequence lists ids in order, and a
 * variation carries its slots directly. Fields marked with a Try converter are parsed by it, and
 * the rest follow the serializer's own rules.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.LootBox;

using Newtonsoft.Json;

public enum eLootBoxLimits
{
    Unlimited = 0,
    OnePerDay = 1,
    DailyCalcByTimer = 2,
    Free = 3,
}

/// <summary>
/// The priorities don't follow the numbers: Large comes first with 1 and Free, whose number is 0,
/// has 4. Sorting by value and by priority therefore gives different orders.
/// </summary>
public enum eLootBoxTypes
{
    [TLEPriority(4)]
    Free = 0,

    [TLEPriority(3)]
    Basic = 1,

    [TLEPriority(2)]
    Medium = 2,

    [TLEPriority(1)]
    Large = 3,

    [TLEPriority(5)]
    Missions = 4,

    [TLEPriority(6)]
    CardsOnly = 5,
}

public enum eLootBoxSources
{
    Timer = 0,
    Currency = 1,
    IAP = 2,
    Events = 3,
    Missions = 4,
    /// <summary>
    /// Makes SuitcaseButton ask for a video, unless the player has purchased the removal of ads.
    /// </summary>
    RewardVideo = 5,
}

public enum eLootBoxRewardType
{
    /// <summary>
    /// CalculatedSlot has no such field to set: it derives the type from whether its Card is null.
    /// </summary>
    Resources = 0,
    AirplaneCards = 1,
}

public enum eLootBoxRandomTypes
{
    Default = 0,
    Unlocked = 1,
    InProgress = 2,
    Found = 3,
    NotFound = 4,
    ContentList = 5,
}

public enum eResourceType
{
    Undefined = 0,
    Experience = 10,
    Currency = 20,
}

public sealed class RemoteLootBoxChestsData : ADataConfig<RemoteLootBoxChestItem[]>;

public sealed class RemoteLootBoxChestItem
{
    public string Name = "";
    /// <summary>
    /// Several suitcases may share an id; OrderInType then tells them apart.
    /// </summary>
    public int ChestID;

    [JsonConverter(typeof(TryEnum<eLootBoxLimits>))]
    public eLootBoxLimits Limit;

    [JsonConverter(typeof(TryEnum<eLootBoxTypes>))]
    public eLootBoxTypes Type;

    /// <summary>Among the suitcases of one id.</summary>
    public int OrderInType;

    [JsonConverter(typeof(TryEnum<eLootBoxSources>))]
    public eLootBoxSources Source;

    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType CurrencyType;
    public int Price;
    public bool VisibleInShop;
    public bool HasStartSequence;

    /// <summary>
    /// Where the data has no such field, -1 remains, which can't be confused with a sequence whose
    /// id is 0.
    /// </summary>
    [JsonConverter(typeof(TryInt))]
    public int StartSequenceID = -1;

    [JsonConverter(typeof(TryIntArray))]
    public List<int> BagSequenceIDs = [];

    [JsonConverter(typeof(TryInt))]
    public int CargoSequenceID = -1;
}

public sealed class RemoteLootBoxSequenceData : ADataConfig<RemoteLootBoxSequenceItem[]>;

/// <summary>Ids in their order: of a suitcase's fillings, or of a chapter's missions.</summary>
public class RemoteLootBoxSequenceItem
{
    public int SequenceID;

    [JsonConverter(typeof(TryIntArray))]
    public List<int> Variations = [];
}

public sealed class RemoteLootBoxVariationsData : ADataConfig<RemoteLootBoxVariationItem[]>;

/// <summary>One filling of a suitcase.</summary>
public sealed class RemoteLootBoxVariationItem
{
    public int VariationID;
    public List<RemoteLootBoxVariationInfoItem> Info = [];
}

public sealed class RemoteLootBoxVariationInfoItem
{
    /// <summary>Which of the two counts.</summary>
    [JsonConverter(typeof(TryEnum<eLootBoxRewardType>))]
    public eLootBoxRewardType SlotRewardType;
    /// <summary>
    /// Both parts start as empty objects, so the data can leave out the one that doesn't count
    /// without leaving a null here.
    /// </summary>
    public RemoteLootBoxCardItem Card = new();
    public RemoteLootBoxResourceItem Resource = new();
}

public sealed class RemoteLootBoxCardItem
{
    [JsonConverter(typeof(TryEnum<eRarityType>))]
    public eRarityType Rarity;

    [JsonConverter(typeof(TryInt))]
    public int Count;

    [JsonConverter(typeof(TryEnum<eLootBoxRandomTypes>))]
    public eLootBoxRandomTypes RandomType;

    [JsonConverter(typeof(TryEnum<eAirplaneType>))]
    public eAirplaneType PlaneCardID;
}

public sealed class RemoteLootBoxResourceItem
{
    /// <summary>
    /// Left out of the data, it stays at 0, which is Undefined and so differs from both real kinds.
    /// </summary>
    [JsonConverter(typeof(TryEnum<eResourceType>))]
    public eResourceType ResourceID;

    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType CurrencyType;
    /// <summary>
    /// A formula, not a number: it has to be worked out before a CalculatedResource can hold the
    /// amount.
    /// </summary>
    public RemoteFormulaData CountFormula = new();
}

public sealed class RemoteLootBoxDropInfoData : ADataConfig<RemoteLootBoxDropInfoItem[]>;

/// <summary>What players are told about a kind of suitcase; the amounts are texts, such as "8-15".</summary>
public sealed class RemoteLootBoxDropInfoItem
{
    [JsonConverter(typeof(TryEnum<eLootBoxTypes>))]
    public eLootBoxTypes Type;
    public string Variations = "";
    public List<RemoteDropInfoCurrencyItem> Currency = [];
    public RemoteDropInfoCardsItem Cards = new();
}

public sealed class RemoteDropInfoCurrencyItem
{
    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType Type;
    public string Amount = "";
}

public sealed class RemoteDropInfoCardsItem
{
    public string Amount = "";
    public List<RemoteDropInfoCardsDropItem> Drop = [];
}

public sealed class RemoteDropInfoCardsDropItem
{
    [JsonConverter(typeof(TryEnum<eRarityType>))]
    public eRarityType Rarity;

    [JsonConverter(typeof(TryFloat))]
    public float Probability;
}

public sealed class RemoteLootBoxConfigData : ADataConfig<RemoteLootBoxConfigItem[]>;

public sealed class RemoteLootBoxConfigItem
{
    public List<RemoteLootBoxExchangeRate> ExchangeRate = [];

    /// <summary>Names of the airplanes whose cards may lie in suitcases.</summary>
    public string[] AirplaneWhiteList = [];
}

/// <summary>What a spare card is worth.</summary>
public class RemoteLootBoxExchangeRate
{
    [JsonConverter(typeof(TryEnum<eRarityType>))]
    public eRarityType Rarity;

    /// <summary>
    /// Tokens for one card. In CalculatedCard.TokensFor a multiplier of 2.5 turns 3 cards into 7
    /// tokens, since the fraction is cut off, and 0.1 still gives 1.
    /// </summary>
    [JsonConverter(typeof(TryFloat))]
    public float Multiplier;
}
