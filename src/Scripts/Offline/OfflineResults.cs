namespace Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Counts by gate index, and by airport id.</summary>
public sealed record PlaceCounts(Dictionary<int, int> Gates, Dictionary<int, int> Airports)
{
    public PlaceCounts()
        : this([], []) { }

    public long Total => Gates.Values.Concat(Airports.Values).Sum(count => (long)count);

    public void Add(BoardingPlace place, int count)
    {
        var counts = place.IsGate ? Gates : Airports;
        counts[place.ID] = counts.GetValueOrDefault(place.ID) + count;
    }
}

/// <summary>The flights of one airplane that ended, by airport id.</summary>
public sealed class AirplaneDestinationsOfflineFlights
{
    public int airplaneId;

    /// <summary>There and back.</summary>
    public Dictionary<int, int> allDestinationFlights = [];
    public Dictionary<int, int> flightsToAirport = [];
}

/// <summary>Goods that an airplane has brought to an airport, or home.</summary>
public sealed record AirplaneResourceOfflineDelivery(
    eAirplaneDestination Destination,
    int AirplaneId,
    eWarehouseResourceType ResourceType,
    int Amount,
    int AirportId,
    int GateId
);

/// <summary>What the fleet has done during an absence, for the missions to catch up with. The maps go by airplane id.</summary>
public sealed class RecalculateFlightsResult
{
    public readonly Dictionary<int, PlaceCounts> offlineServedPassengers = [],
        offlineDeliveredToPassengers = [],
        offlineDeliveredFromPassengers = [];
    public readonly List<AirplaneDestinationsOfflineFlights> airplanesDestinationFlights = [];
    public readonly List<AirplaneResourceOfflineDelivery> AirplaneResourceOfflineDelivery = [];
}

/// <summary>What one airplane has done during a short absence.</summary>
public sealed class RecalculateAirplaneScheduleResults
{
    /// <summary>Passengers who boarded there.</summary>
    public readonly PlaceCounts Served = new();

    /// <summary>Passengers or units of cargo.</summary>
    public readonly PlaceCounts DeliveredTo = new(),
        DeliveredFrom = new();
    public readonly AirplaneDestinationsOfflineFlights Flights = new();
    public readonly List<AirplaneResourceOfflineDelivery> resourceOfflineDeliveries = [];

    /// <summary>Seconds.</summary>
    public float totalOfflineFlightTimeWithoutLanding;

    /// <summary>Those of them that belong to the flight that is still under way.</summary>
    public float currentOfflineFlightTimeWithoutLanding;
    public int totalFlightsStartedOffline,
        totalFlightsEndedOffline;
}
