/*
 * Keeps the latest income estimates per airplane, per gate and for the airline, each with and
 * without the booster; airplanes and gates also have one for the next level. InitializeModel has
 * to run before the estimates are written, because it creates the entries that hold them. After
 * that the income commands write through the Update methods and read the parts back to add them
 * up.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>What airplanes, gates and the whole airline are expected to earn in a minute. Commands work it out; this only holds it.</summary>
public sealed class IncomeModel
{
    private readonly Dictionary<int, Estimate> _airplanes = [],
        _gates = [];

    /// <summary>
    /// Has to be a class: the Update methods assign through the reference that Airplane or Gate
    /// returns, and so change the stored entry.
    /// </summary>
    private sealed class Estimate
    {
        public int Now,
            WithoutBooster,
            NextLevel;
    }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public GameEvent<int> OnTotalIncomeChanged { get; } = new();
    public int TotalIncomePerMinute { get; private set; }
    public int TotalIncomePerMinuteWithoutBooster { get; private set; }
    /// <summary>
    /// Empty until InitializeModel has run, so a sum over it gives 0 before that.
    /// </summary>
    public int[] GatesIds { get; private set; } = [];

    /// <summary>Learns which airplanes and gates there are. All other ids read 0, whatever is written.</summary>
    public void InitializeModel()
    {
        // Known airplanes mean that the work is done, so repeated calls keep the estimates. While
        // the fleet is still empty, the next call tries again.
        if (_airplanes.Count > 0)
            return;
        foreach (var airplane in FleetModel.Airplanes)
            _airplanes[airplane.AirplaneId] = new();
        foreach (var gate in GatesModel.GetGatesList())
            _gates[gate.ID] = new();
        GatesIds = [.. _gates.Keys];
    }

    public void UpdateTotalIncomePerMinute(int value)
    {
        // An unchanged total ends here, without an analytics update or an event. Otherwise the
        // value is stored first, so listeners already read the new one.
        if (value == TotalIncomePerMinute)
            return;
        TotalIncomePerMinute = value;
        AnalyticsModel.UpdateIncomeUserProperty();
        OnTotalIncomeChanged.Raise(value);
    }

    public void UpdateTotalIncomePerMinuteWithoutBooster(int value) => TotalIncomePerMinuteWithoutBooster = value;

    public int GetAirplaneIncomePerMinute(int airplaneId) => Airplane(airplaneId).Now;

    public int GetAirplaneIncomePerMinuteWithoutBooster(int airplaneId) => Airplane(airplaneId).WithoutBooster;

    public int GetAirplaneIncomePerMinuteNextLevel(int airplaneId) => Airplane(airplaneId).NextLevel;

    public int GetGateIncomePerMinute(int gateId) => Gate(gateId).Now;

    public int GetGateIncomePerMinuteWithoutBooster(int gateId) => Gate(gateId).WithoutBooster;

    public int GetGateIncomePerMinuteNextLevel(int gateId) => Gate(gateId).NextLevel;

    public void UpdateAirplaneIncomePerMinute(int airplaneId, int value) => Airplane(airplaneId).Now = value;

    public void UpdateAirplaneIncomePerMinuteWithoutBooster(int airplaneId, int value) => Airplane(airplaneId).WithoutBooster = value;

    public void UpdateAirplaneIncomePerMinuteNextLevel(int airplaneId, int value) => Airplane(airplaneId).NextLevel = value;

    public void UpdateGateIncomePerMinute(int gateId, int value) => Gate(gateId).Now = value;

    public void UpdateGateIncomePerMinuteWithoutBooster(int gateId, int value) => Gate(gateId).WithoutBooster = value;

    public void UpdateGateIncomePerMinuteNextLevel(int gateId, int value) => Gate(gateId).NextLevel = value;

    /// <summary>
    /// An unknown id gets a new Estimate that is not stored: writing 500 to it is lost, and the
    /// next read gives 0.
    /// </summary>
    private Estimate Airplane(int id) => _airplanes.GetValueOrDefault(id) ?? new();

    private Estimate Gate(int id) => _gates.GetValueOrDefault(id) ?? new();
}
