/*
 * Fills the shared AirplaneFlightTimeData, for the airplane type it carries, with the flight time
 * left, the boarding time left and a total that adds the wait in the queue. Execute resolves the
 * airplane, its gate and its airport into fields first, because the helpers read them from there.
 * Direction decides what is still ahead: an outbound trip starts at the gate and has the airport's
 * boarding and the flight home to come, while a return starts at the airport.
 */
namespace Quillmoor.Scripts;

/// <summary>Estimates how long an airplane needs until it is home and free again.</summary>
public sealed class CalculateAirplaneFlightDataCommand : Command
{
    private AirplaneData _airplane = null!;
    private GateUpgradable? _gate;
    private AirportUpgradable? _airport;

    [Inject]
    public AirplaneFlightTimeData Data { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    private eAirplaneStatus Status => _airplane.AirplaneAirport.status;
    private bool IsOutbound => _airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport;

    /// <summary>Where this leg begins.</summary>
    private BoardingPlace? Start => IsOutbound ? _gate : _airport;

    public override void Execute()
    {
        _airplane = FleetModel[Data.AirplaneType];
        _gate = GatesModel.GetGateByID(_airplane.AirplaneAirport.GateIndexInProcess);
        _airport = MapModel.GetAirportData(_airplane.AirplaneAirport.airportId);
        Data.SetFlightTime(Flight());
        Data.SetBoardingTime(Boarding());
        // Reads the two times back from Data, so both must be set before this.
        Data.SetTimeLeft(Data.TimeLeftinFlight + Queue() + Data.TimeLeftinBoarding);
    }

    /// <summary>
    /// With a flight time of 60 and 20 already spent, outbound gives 2 * 60 - 20 = 100 and the way
    /// home gives 40.
    /// </summary>
    private float Flight() =>
        (IsOutbound ? 2 : 1) * _airplane.GetAirplaneFlightTime(withLanding: true)
        - (Status == eAirplaneStatus.OnWay ? FleetModel.GetFlightSpentTime(_airplane.AirplaneId) : 0);

    /// <summary>
    /// An airplane that is not in the queue has the whole queue counted ahead of it, since
    /// TakeWhile then runs to the end.
    /// </summary>
    private float Queue() =>
        Status < eAirplaneStatus.Boarding && Start is { } place
            ? place.LeftServiceTime
                + place
                    .AirplanesQueue.airplanesQueueList.TakeWhile(id => id != _airplane.AirplaneId)
                    .Sum(id => BoardingAt(place, FleetModel.GetAirplane(id)))
            : 0;

    private float Boarding() =>
        (IsOutbound ? BoardingAt(_airport, _airplane) : 0)
        + Status switch
        {
            eAirplaneStatus.OnWay => 0,
            eAirplaneStatus.Boarding => Start?.LeftServiceTime ?? 0,
            _ => BoardingAt(Start, _airplane),
        };

    /// <summary>
    /// The null case must stay first, as the later ones read both values. Cargo is timed per unit
    /// loaded: capacity 10 with 4 goods counts 4.
    /// </summary>
    private float BoardingAt(BoardingPlace? place, AirplaneData? airplane) =>
        (place, airplane) switch
        {
            (null, _) or (_, null) => 0,
            (_, { IsCargo: true }) => place.GetCurrentPackageLoadingTimeAdvantage() * Math.Min(Capacity(airplane), Goods(place)),
            (GateUpgradable gate, _) => GatesModel.CalculateGateOnBoardingTime(gate, airplane.Seats),
            _ => MapModel.CalculateAirportBoardingTime((AirportUpgradable)place, airplane.Seats),
        };

    private int Capacity(AirplaneData freighter) =>
        FleetModel.GetAirplaneCargoConfig(freighter.AirplaneType)?.GetPlaneCapacity(freighter.Level) ?? 0;

    /// <summary>What there is to load.</summary>
    private int Goods(BoardingPlace place) =>
        _airport == null ? 0
        : place.IsGate ? (int)WarehouseResourcesModel.GetResourceAmount(_airport.ResourcesRequiredType)
        : _airport.Manufacture.ResourcesGenerated;
}
