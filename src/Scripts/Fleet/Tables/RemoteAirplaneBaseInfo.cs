/*
 * Takes in the rows of basic facts about airplane types, such as ticket multiplier, rarity, size
 * and class. The enums are read through the TryEnum converter, and IRequiredRow tells which
 * airplane a row is about.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.Airplane.BaseInfo;

using Newtonsoft.Json;

public enum eAirplaneSizeType
{
    Small = 0,
    Medium = 1,
    Big = 2,
}

public sealed class RemoteAirplaneBaseInfo : ADataConfig<AirplaneBaseInfoItem[]>;

public sealed class AirplaneBaseInfoItem : IRequiredRow
{
    public float TicketMultiplier;

    /// <summary>Experience towards stars, for each coin spent on parts.</summary>
    public float ExperienceRatio;
    public bool ContainsKids;

    [JsonConverter(typeof(TryEnum<eAirplaneType>))]
    public eAirplaneType Airplane;

    /// <summary>In a new game.</summary>
    [JsonConverter(typeof(TryEnum<ePurchaseType>))]
    public ePurchaseType PurchaseType;

    [JsonConverter(typeof(TryEnum<eRarityType>))]
    public eRarityType AirplaneRarity;

    [JsonConverter(typeof(TryEnum<eAirplaneSizeType>))]
    public eAirplaneSizeType AirplaneSize;

    [JsonConverter(typeof(TryEnum<eAirplaneClass>))]
    public eAirplaneClass AirplaneClass;

    object IRequiredRow.Subject => Airplane;

    /// <summary>
    /// Worked out from the purchase type, so changing that in the data also changes what a new
    /// player owns.
    /// </summary>
    bool IRequiredRow.IsOwnedAtStart => PurchaseType == ePurchaseType.Purchased;
}
