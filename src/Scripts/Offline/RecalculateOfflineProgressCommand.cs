/*
 * Chooses how an absence is settled and sends the signals for it in a set order. Without a leave
 * time, or with offline progress off, only the revenue booster is recounted; a long absence goes
 * to Calculate and any other to Simulate. Both prepare the gates, the airports and the game
 * schedule before they turn to the airplanes, and reset the passengers of gates and airports after
 * them. Simulate hands one result to all airplanes and then to the missions, while Calculate
 * leaves reward and missions to the formulas.
 */
namespace Quillmoor.Scripts.OfflineProgress;

using Quillmoor.Scripts.OfflineProgress.Params;
using Quillmoor.Scripts.OfflineProgress.Signals;
using static Commands.RecalculateAirplaneCommand;
using static Commands.RecalculateAirportsStatusesCommand;
using static Commands.RecalculateGatesStatusesCommand;
using static Commands.RecalculateMissionsCommand;
using static Commands.RecalculateReassignedAirplanesCommand;
using static Commands.RecalculateRevenueBoosterCommand;

/// <summary>Makes up for what the airline did meanwhile: a short absence flight by flight, a long one by formulas.</summary>
public sealed class RecalculateOfflineProgressCommand : Command
{
    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public RecalculateGatesStatusesSignal RecalculateGatesStatusesSignal { get; set; }

    [Inject]
    public RecalculateAirportsStatusesSignal RecalculateAirportsStatusesSignal { get; set; }

    [Inject]
    public RecalculateReassignedAirplanesSignal RecalculateReassignedAirplanesSignal { get; set; }

    [Inject]
    public RecalculateAirplaneSignal RecalculateAirplaneSignal { get; set; }

    [Inject]
    public RecalculateOfflineFormulasSignal RecalculateOfflineFormulasSignal { get; set; }

    [Inject]
    public OfflineRewardSignal OfflineRewardSignal { get; set; }

    [Inject]
    public RecalculateMissionsSignal RecalculateMissionsSignal { get; set; }

    [Inject]
    public RecalculateRevenueBoosterSignal RecalculateRevenueBoosterSignal { get; set; }

    public override void Execute()
    {
        // The clamped time drives everything but the booster, which goes by the whole absence.
        var (time, whole) = GameScheduleModel.GetOfflineTime();
        if (!GameScheduleModel.HasLeaveTime || !OfflineProgressModel.OfflineProgressEnable)
            RecountBooster(whole);
        else if (GameScheduleModel.IsOfflineTimeMoreThanMinOfflineAbsenceTime())
            Calculate(time, whole);
        else
            Simulate(time, whole);
    }

    private void Calculate(TimeSpan time, TimeSpan whole)
    {
        Prepare(time, onlyForReassign: true);
        // The shift is in game seconds: 100 s away at a time scale of 2 move each start by 200.
        foreach (var airplane in FleetModel.Airplanes) // flights go on from where they were, so the day that passed is no part of them
            airplane.AirplaneSchedule.startPhaseTimeSeconds += time.TotalSeconds * GameScheduleModel.TimeScale;
        RecalculateReassignedAirplanesSignal.Dispatch(new RecalculateReassignedAirplanesParams { OfflineTime = time });
        ClearIdlePlaces();
        RecountBooster(whole);
        RecalculateOfflineFormulasSignal.Dispatch();
    }

    private void Simulate(TimeSpan time, TimeSpan whole)
    {
        // One object for all airplanes and then for the missions; made inside the loop, it would
        // leave the missions without the flights.
        var result = new RecalculateFlightsResult();
        Prepare(time, onlyForReassign: false);
        // True sorts above false, so freighters go first, and among equals the order of the fleet
        // holds.
        foreach (var airplane in FleetModel.Airplanes.OrderByDescending(airplane => airplane.IsCargo))
            RecalculateAirplaneSignal.Dispatch(
                new RecalculateAirplaneParams
                {
                    OfflineTime = time,
                    Airplane = airplane,
                    FlightsResult = result,
                }
            );
        // Only after the last airplane, since it is not known before who still stands at a place.
        ClearIdlePlaces();
        // CalculatedByFormulas stays false, so EarningValue is not read and keeps its 0.
        OfflineRewardSignal.Dispatch(new OfflineEarningParameters { OfflineTime = time });
        RecalculateMissionsSignal.Dispatch(new RecalculateMissionsParams { OfflineTime = time, RecalculateFlightsResult = result });
        RecountBooster(whole); // last: the reward goes by the booster as it was left
    }

    private void Prepare(TimeSpan time, bool onlyForReassign)
    {
        RecalculateGatesStatusesSignal.Dispatch(
            new RecalculateGatesStatusesParams { OfflineTime = time, CheckOnlyForReassign = onlyForReassign }
        );
        RecalculateAirportsStatusesSignal.Dispatch(
            new RecalculateAirportsStatusesParams { OfflineTime = time, CheckOnlyForReassign = onlyForReassign }
        );
        GameScheduleModel.RecalculateGameSchedule(time);
    }

    private void ClearIdlePlaces()
    {
        GatesModel.ResetGatesPassengers();
        MapModel.ResetAirportsPassengers();
    }

    /// <summary>
    /// Each of the three ways through Execute comes here once.
    /// </summary>
    private void RecountBooster(TimeSpan whole) =>
        RecalculateRevenueBoosterSignal.Dispatch(new RecalculateRevenueBoosterParams { OfflineTime = whole });
}
