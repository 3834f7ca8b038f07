namespace Assets.Quillmoor.Scripts.RemoteConfigs.Airplane.Facilities;

using Newtonsoft.Json;

public sealed class RemoteFacilitiesData : ADataWithAirplaneIdConfig<FacilitiesData[]>;

/// <summary>A row of seats, a room or a cart. The second row of a kind is about the airplane's second such facility.</summary>
public sealed class FacilitiesData : IRequiredRow
{
    [JsonConverter(typeof(TryEnum<eFacilityType>))]
    public eFacilityType FacilityType;

    /// <summary>In a new airplane.</summary>
    [JsonConverter(typeof(TryEnum<ePurchaseType>))]
    public ePurchaseType PurchaseType;
    public List<FacilityUnlock> Unlock = [];

    /// <summary>Seconds.</summary>
    [JsonConverter(typeof(TryInt))]
    public int BuildingTime;

    [JsonConverter(typeof(TryInt))]
    public int UnlockStars;
    public AutomatedCollection? AutomatedCollection;
    public List<FacilityCrew>? Crew;
    public PassengerItem? PassengerItem;

    /// <summary>Its parts, in the order in which the airplane lists them.</summary>
    public List<FacilityDataItem> FacilityItem = [];

    object IRequiredRow.Subject => (FacilityType, FacilityItem.Count);

    // A part without a highest rank would be sold for ever, and never bring a star.
    bool IRequiredRow.IsPlayable => FacilityItem.TrueForAll(part => part.Levels > 0);
}

public sealed class FacilityUnlock : RemotePrice<double>
{
    public string? Currency;

    [JsonConverter(typeof(TryDouble))]
    public double Price;

    protected override (string?, double) Written => (Currency, Price);
}

public sealed class AutomatedCollection
{
    [JsonConverter(typeof(TryLong))]
    public long Cost;

    /// <summary>What the offer promises.</summary>
    [JsonConverter(typeof(TryInt))]
    public int Income;
}

public sealed class FacilityCrew
{
    [JsonConverter(typeof(TryInt))]
    public int Price;

    /// <summary>For a minute of flight.</summary>
    [JsonConverter(typeof(TryInt))]
    public int Wage;
}

/// <summary>How many of a hundred passengers want to use it.</summary>
public sealed class PassengerItem
{
    [JsonConverter(typeof(TryInt))]
    public int UsingPercentMin;

    [JsonConverter(typeof(TryInt))]
    public int UsingPercentMax;
}

public sealed class FacilityDataItem
{
    /// <summary>The highest rank.</summary>
    [JsonConverter(typeof(TryInt))]
    public int Levels;

    /// <summary>One entry for each rank.</summary>
    [JsonConverter(typeof(TryIntArray))]
    public int[] AirplaneStars = [];
    public bool AvailableFromStart;
    public FacilityUpgradePrice UpgradePrice = new();
    public FacilityEnergy Energy = new();
    public List<FacilityAdvantage> Advantage = [];
}

public sealed class FacilityUpgradePrice : RemoteFormulaData;

public sealed class FacilityEnergy : RemoteFormulaData;

public sealed class FacilityAdvantage : RemoteAdvantage;
