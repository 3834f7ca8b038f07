namespace Quillmoor.Scripts;

/// <summary>How much a cargo airplane takes along, and from where. Always its own airport counts, not its gate's.</summary>
public sealed class CargoRules
{
    /// <summary>Seconds at the stand when there is nothing to load.</summary>
    public const float EmptyLoadingTime = Constants.Airplane.CARGO_LOAD_MINIMUM_TIME;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    public int Capacity(AirplaneData airplane) =>
        FleetModel
            .GetAirplaneCargoConfig(airplane.AirplaneType)
            ?.GetPlaneCapacity(AirplaneStarsModel.GetAirplaneLevel(airplane.AirplaneType))
        ?? 0;

    /// <summary>Dollars for one trip to that airport.</summary>
    public double Tax(AirplaneData airplane, AirportUpgradable airport) =>
        FleetModel.GetAirplaneCargoConfig(airplane.AirplaneType) is { } config
            ? MapModel.GetTaxPrice(airplane, airport, config, AirplaneStarsModel)
            : 0;

    public eWarehouseResourceType WantedResource(AirplaneData airplane) =>
        AirportOf(airplane)?.ResourcesRequiredType ?? eWarehouseResourceType.None;

    /// <summary>What it can leave home with as things stand, and never less than is aboard.</summary>
    public int LoadAtGate(AirplaneData airplane)
    {
        var hold = airplane.AirplaneCargoData;
        if (AirportOf(airplane) is not { } airport || (hold.CargoLoaded > 0 && hold.ResourceType != airport.ResourcesRequiredType))
            return hold.CargoLoaded;
        double atHand = hold.CargoLoaded + WarehouseResourcesModel.GetResourceAmount(airport.ResourcesRequiredType);
        return Math.Max(hold.CargoLoaded, (int)Math.Min(atHand, Math.Min(Capacity(airplane), airport.ResourcesToDeliverCount)));
    }

    /// <summary>What it can come home with as things stand.</summary>
    public int LoadAtAirport(AirplaneData airplane, AirportUpgradable airport)
    {
        int aboard = airplane.AirplaneCargoData.CargoLoaded;
        return Math.Max(aboard, Math.Min(Capacity(airplane), aboard + airport.Manufacture.ResourcesGenerated));
    }

    public void LoadFromWarehouse(AirplaneData airplane, int count)
    {
        if (count <= 0)
            return;
        var hold = airplane.AirplaneCargoData;
        if (hold.CargoLoaded == 0)
            hold.ResourceType = WantedResource(airplane);
        hold.CargoLoaded += count;
        WarehouseResourcesModel.SpendResource(hold.ResourceType, count);
    }

    public static void LoadFromAirport(AirplaneData airplane, AirportUpgradable airport, int count) =>
        airplane.AirplaneCargoData.CargoLoaded += airport.Manufacture.TakeGeneratedResource(count);

    private AirportUpgradable? AirportOf(AirplaneData airplane) => MapModel.GetAirportData(airplane.AirplaneAirport.airportId);
}
