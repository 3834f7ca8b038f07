/*
 * Advances each purchased airplane that is not selected by the time of a tick, and turns the
 * seconds gathered on its timers into income and breakdowns. CalculateFleetInBackground sends an
 * airplane either to Advance, which runs the ticks that fit its phase, or to CatchUp, which
 * settles what the timers still hold once it is selected. Both book through BookIncome, which
 * resets the income timer. OnAirplanePhaseChanged counts started flights and passes a finished one
 * to EndFlight.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.OfflineProgress.Params;
using Quillmoor.Scripts.OfflineProgress.Signals;

// Flies the airplanes that are not shown, and keeps the books of all flights.
public sealed partial class FleetModel
{
    /// <summary>Seconds of unseen flight that are booked together.</summary>
    private const float IncomeStep = 1;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public RecalculateFacilitiesBreakdownsSignal RecalculateFacilitiesBreakdownsSignal { get; set; }

    /// <summary>Seconds, without the landing.</summary>
    public float GetFlightDuration(int airplaneId) => _byId[airplaneId].GetAirplaneFlightTime();

    /// <summary>Seconds; while it lands, the whole flight.</summary>
    public float GetFlightSpentTime(int airplaneId)
    {
        var airplane = _byId[airplaneId];
        int point = airplane.AirplaneSchedule.currentAirplaneSchedulePoint;
        // Takes the time up to the end of the current point and subtracts what its timer has left:
        // 100 seconds less 30 gives 70. The length test also keeps a point past the end of the
        // schedule from being looked up.
        return airplane.Phase == eAirplaneSchedulePhase.Landing || point >= airplane.GetSchedule().Length
            ? airplane.GetAirplaneFlightTime()
            : airplane.GetAirplaneFlightWhilePhaseTime(point) - airplane.AirplaneSchedule.scheduleTimer;
    }

    public void CalculateFleetInBackground(TimeSpan gameTime, float deltaTime)
    {
        foreach (var airplane in _airplanes)
        {
            if (!airplane.IsPurchased)
                continue;
            // With nothing selected the id is None, which matches no airplane, so all purchased
            // ones advance.
            if (airplane.AirplaneId == SelectedAirplaneId)
                CatchUp(airplane);
            else
                Advance(airplane, gameTime, deltaTime);
        }
    }

    /// <summary>The shown airplane gets what is still open from the time when it was not.</summary>
    private void CatchUp(AirplaneData airplane)
    {
        BookIncome(airplane, isFromPlaneSwitch: true);
        if (airplane.BreakdownsBackgroundTimer <= 0)
            return;
        RecalculateFacilitiesBreakdownsSignal.Dispatch(
            new RecalculateFacilitiesBreakdownsParams
            {
                Airplane = airplane,
                OfflineTime = TimeSpan.FromSeconds(airplane.BreakdownsBackgroundTimer),
            }
        );
        // Comes after the dispatch, which reads the timer. Without the reset the next tick would
        // hand over the same seconds again.
        airplane.ResetBreakdownsBackgroundTimer();
    }

    private static void Advance(AirplaneData airplane, TimeSpan gameTime, float deltaTime)
    {
        // Also in the frame that ends the flight: with no time open, its last point would not be settled.
        if (airplane.Phase == eAirplaneSchedulePhase.Flight)
            airplane.TimeTickBackgroundManualIncome(gameTime, deltaTime);
        if (airplane.Phase is eAirplaneSchedulePhase.Flight or eAirplaneSchedulePhase.Landing)
            airplane.TimeTickBackgroundFlight(gameTime, deltaTime);
        airplane.TimeTickBackgroundFacilitiesBuild(gameTime, deltaTime);
        // The phase is read anew, since the flight tick above may have ended the flight. Then even
        // less than one IncomeStep is booked, and the manual income is reset only after that.
        if (airplane.Phase != eAirplaneSchedulePhase.Flight)
        {
            BookIncome(airplane);
            airplane.AirplaneFacilities.ResetManualIncome();
            return;
        }
        airplane.TimeTickBackgroundWages(gameTime, deltaTime);
        airplane.TimeTickBackgroundBreakdowns(gameTime, deltaTime);
        // Strictly more than a step: if each tick adds 0.25 seconds, 1.0 still waits and 1.25 is
        // booked.
        if (airplane.ManualIncomeBackgroundTimer > IncomeStep)
            BookIncome(airplane);
    }

    private static void BookIncome(AirplaneData airplane, bool isFromPlaneSwitch = false)
    {
        if (airplane.ManualIncomeBackgroundTimer > 0)
            airplane.RecalculateAirplaneManualIncome(
                TimeSpan.FromSeconds(airplane.ManualIncomeBackgroundTimer),
                resetPreviousFlight: false,
                isBackground: true,
                isFromPlaneSwitch
            );
        airplane.ResetManualIncomeBackgroundTimer();
    }

    private void OnAirplanePhaseChanged(eAirplaneSchedulePhase phase, int airplaneId)
    {
        var airplane = _byId[airplaneId];
        if (phase == eAirplaneSchedulePhase.Flight)
            SaveModel.startedFlightCount++;
        else if (phase == eAirplaneSchedulePhase.Maintenance && airplane.AirplaneAirport.status == eAirplaneStatus.OnWay)
            EndFlight(airplane);
        // Saved last, so that the record includes what EndFlight changed.
        airplane.SaveData();
    }

    private void EndFlight(AirplaneData airplane)
    {
        airplane.AirplaneAirport.SwitchDestination();
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.ReadyToBoarding);
        airplane.AirplaneFinishedFlight();
        foreach (var facility in airplane.FacilitiesInfo.Facilities)
        {
            // Reported before the reset below. A facility without unlocked collection, or with
            // nothing collected, is not reported but is still reset.
            if (facility is { AutomatedCollectionUnlocked: true, AutocollectAnalytics.TotalCurrency: > 0 })
                AnalyticsModel.AutomatedIncome(facility);
            facility.ResetTotalIncome();
        }
        airplane.AirplaneFacilities.ResetManualIncome();
        SaveModel.completedFlightCount++;
    }
}
