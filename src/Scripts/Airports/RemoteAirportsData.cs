/*
 * Gives the shape of the remote airport rows: base data, and separately the upgrade data.
 * MapRegionsInfo matches both by airport id and parses their formulas only when it applies a row.
 * Lists and nested objects start out empty instead of null, so a row that omits them can still be
 * read through.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.Airports;

using Newtonsoft.Json;

public sealed class RemoteAirportsData : ADataConfig<AirportItem[]>;

public sealed class AirportItem : IRequiredRow
{
    /// <summary>
    /// The airport's id, not a position in the array; the keys for its name and description are
    /// made from it too.
    /// </summary>
    public int Index;
    public string AirportMiddleName = "";
    public string AirportShortName = "";
    public int DistanceFromHQ;
    public bool AvailableFromStart;

    [JsonConverter(typeof(TryEnum<ePurchaseType>))]
    public ePurchaseType PurchaseType;

    /// <summary>Seconds.</summary>
    public int BuildingTime;
    public int BaseTicketPrice;

    /// <summary>The highest rank.</summary>
    public int Levels;
    public float DifficultyMultiplier;
    public RemoteAirportsUnlock Unlock = new();

    /// <summary>What a rank does.</summary>
    public List<AirportAdvantage> Advantage = [];
    public List<AirportAdvantage> LevelAdvantage = [];
    public RemoteAirportCargo Cargo = new();

    object IRequiredRow.Subject => Index;
}

public sealed class RemoteAirportsUnlock
{
    /// <summary>
    /// This level itself is enough: 5 admits an account at level 5.
    /// </summary>
    public int AccountLevel;
    public List<RemoteAirportsPrice> Price = [];
}

/// <summary>What an airport makes, and what it costs to fetch that.</summary>
public sealed class RemoteAirportCargo
{
    /// <summary>
    /// Multiplied by the cargo tax for the airplane's level: 100 here with a tax of 3 makes 300 a
    /// trip.
    /// </summary>
    public int BaseTaxPrice;

    [JsonConverter(typeof(TryEnum<eWarehouseResourceType>))]
    public eWarehouseResourceType ResourceType;
}

public sealed class RemoteAirportsUpgradeData : ADataConfig<AirportUpgradeItem[]>;

public sealed class AirportUpgradeItem : IRequiredRow
{
    public int AirportIndex;
    public string AirportShortName = "";
    public RemoteAirportUpgrade Upgrade = new();

    object IRequiredRow.Subject => AirportIndex;
}

public sealed class RemoteAirportUpgrade
{
    public AirportUpgradePrice Price = new();

    /// <summary>Always cash, whatever currency it names.</summary>
    public AirportUpgradePrice LevelPrice = new();
    /// <summary>
    /// Read in two ways when applied: as a formula, and as a map of resources.
    /// </summary>
    public AirportUpgradeMap Resource = new();
    public RemoteFormulaData Time = new();
}

public sealed class RemoteAirportsPrice : RemoteBuildingPrice;

public sealed class AirportUpgradePrice : RemoteUpgradePrice;

public sealed class AirportUpgradeMap : RemoteUpgradeMap;

public sealed class AirportAdvantage : RemoteAdvantage;
