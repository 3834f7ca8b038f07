/*
 * Turns what airplanes do into analytics events. StartLevel opens a run for an airplane, and the
 * events of its flight carry that run's id until CompleteLevel reports the end. AnalyticsSave
 * holds the run and step ids and the step numbers, while StepOf derives the present step from the
 * airplane's phase and schedule point. The short overloads therefore have to be called while the
 * schedule still stands at the step they mean. The rest reports wages, income, cargo and upgrades
 * as currency or item events.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    /// <summary>
    /// Counted from 1, while the enum's numbers are used as they are: type 0 becomes
    /// airplane_card_1.
    /// </summary>
    public static string GetAirplaneCardName(eAirplaneType type) => $"airplane_card_{(int)type + 1}";

    /// <summary>
    /// Null and false read the same; only true adds the suffix.
    /// </summary>
    public static string GetRewardName((eAirplaneType Airplane, int Step) id, bool? premium = null) =>
        $"{GetAirplaneName((int)id.Airplane)} {id.Step}{(premium == true ? " (premium)" : "")}";

    /// <summary>
    /// The facility counts during Flight alone. A missing phase is told as take-off, like TakeOff
    /// itself.
    /// </summary>
    public static StepName GetStepName(eAirplaneSchedulePhase? phase, eFacilityType facility) =>
        phase switch
        {
            eAirplaneSchedulePhase.Flight => facility.GetStepName(),
            eAirplaneSchedulePhase.Landing => StepName.landing,
            _ => StepName.takeoff,
        };
}

// Airplanes and their flights. A flight is told as a level, its take-off, services and landing as that level's steps.
public sealed partial class AnalyticsModel
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    public string GetRunId(int airplaneId) => AnalyticsSave.GetRunId(airplaneId);

    public string GetStepId(int airplaneId, StepName stepName) => AnalyticsSave.GetStepId(airplaneId, stepName);

    /// <summary>Of the step that its schedule has reached.</summary>
    public string GetStepId(int airplaneId) => GetStepId(airplaneId, StepOf(airplaneId));

    /// <summary>
    /// StartRun comes first so that GetRunId below gives the id of the new run, and the save is
    /// written before the event is sent.
    /// </summary>
    public void StartLevel(LevelType levelType, int airplaneId, int gateId)
    {
        AnalyticsSave.StartRun(airplaneId);
        SaveData();
        var airplane = FleetModel[(eAirplaneType)airplaneId];
        // Without a gate, or with a destination that the map does not know, airport 0 stands in,
        // so the route still has a far end.
        string? home = MapModel.GetRegionHeadquarter(0)?.Name,
            away = (MapModel.GetAirportData(GatesModel.GetGateByID(gateId)?.DestinationAirportId ?? 0) ?? MapModel.GetAirportData(0))?.Name;
        // A flight to the headquarters is told with the two cities swapped.
        var (from, to) = airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport ? (home, away) : (away, home);
        Send(
            EventName.level_start,
            ("run_id", GetRunId(airplaneId)),
            ("level_type", VerifyField(levelType)),
            ("level_index", ""),
            ("level_name", ""),
            ("airplane", GetAirplaneName(airplaneId)),
            ("departure_city", from),
            ("assigned_gate", GetGateName(gateId)),
            ("destination", to),
            ("total_seats", VerifyField(airplane.Seats))
        );
    }

    public void CompleteLevel(int airplaneId, bool animationLandingSkip) =>
        Send(EventName.level_complete, ("run_id", GetRunId(airplaneId)), ("animation_landing_skip", animationLandingSkip));

    /// <summary>The step that its schedule has reached.</summary>
    public void StartStep(int airplaneId, bool addNewStep) =>
        StartStep(airplaneId, FleetModel[(eAirplaneType)airplaneId].Phase.GetStepType(), StepOf(airplaneId), addNewStep);

    /// <summary>
    /// Arguments are evaluated from left to right, so GetStepIndex, which may add a step, runs
    /// before GetStepId asks for that step's id. Keep step_index ahead of step_id.
    /// </summary>
    public void StartStep(int airplaneId, StepType stepType, StepName stepName, bool addNewStep) =>
        Send(
            EventName.step_start,
            ("run_id", GetRunId(airplaneId)),
            ("step_index", AnalyticsSave.GetStepIndex(airplaneId, stepName, addNewStep)),
            ("step_id", GetStepId(airplaneId, stepName)),
            ("step_type", VerifyField(stepType)),
            ("step_name", VerifyField(stepName))
        );

    /// <summary>After an absence: the step at which it is found, numbered as if those before it had been told.</summary>
    public void ResumeStep(int airplaneId)
    {
        var airplane = FleetModel[(eAirplaneType)airplaneId];
        var (point, schedulePoints) = (airplane.AirplaneSchedule.currentAirplaneSchedulePoint, airplane.GetSchedule().Length);
        // With a schedule of 5 points, take-off is 1, flight at point 0 is 2, at point 3 it is 5,
        // and landing is 6. A flight point outside the schedule counts as point 0 and gives 2.
        int index = airplane.Phase switch
        {
            eAirplaneSchedulePhase.TakeOff => 1,
            eAirplaneSchedulePhase.Landing => schedulePoints + 1,
            _ => (point > 0 && point < schedulePoints ? point : 0) + 2,
        };
        // The step is entered under the worked-out number first; StartStep is then told not to add
        // one, so that it reports this number.
        AnalyticsSave.AddStep(airplaneId, StepOf(airplaneId), index);
        StartStep(airplaneId, addNewStep: false);
    }

    /// <summary>
    /// Reads the step from the schedule at the moment of the call, so it belongs before the
    /// schedule moves on. Success and price are passed on as unknown.
    /// </summary>
    public void EndStep(int airplaneId) => EndStep(airplaneId, StepOf(airplaneId), null, null);

    /// <summary>
    /// Passes false to GetStepIndex, because ending a step must not open a new one.
    /// </summary>
    public void EndStep(int airplaneId, StepName stepName, bool? success, int? finalTicketPrice) =>
        Send(
            EventName.step_end,
            ("run_id", GetRunId(airplaneId)),
            ("step_index", AnalyticsSave.GetStepIndex(airplaneId, stepName, false)),
            ("step_id", GetStepId(airplaneId, stepName)),
            ("success", VerifyField(success)),
            ("final_ticket_price", VerifyField(finalTicketPrice))
        );

    /// <summary>The player has sped up the use of a facility.</summary>
    public void SpeedUp(int airplaneId, (eFacilityType Type, int? Index) facility) =>
        SpeedUp(airplaneId, StepOf(airplaneId), GetFacilityName(facility.Type, facility.Index));

    /// <summary>The player has sped up boarding.</summary>
    public void SpeedUp(int airplaneId, int gateId) => SpeedUp(airplaneId, StepName.takeoff, GetGateName(gateId));

    /// <summary>
    /// Both public forms end here and differ in what was hurried: a facility belongs to the step
    /// reached by the schedule, a gate to take-off in any case.
    /// </summary>
    private void SpeedUp(int airplaneId, StepName step, string line) =>
        Send(EventName.speed_up, ("run_id", GetRunId(airplaneId)), ("step_id", GetStepId(airplaneId, step)), ("production_line", line));

    /// <summary>The player leaves the game, perhaps in the middle of a flight.</summary>
    public void AppBackground()
    {
        // With no airplane selected the event is still sent, with both ids empty.
        var (run, step) = FleetModel.GetSelectedAirplane() is { AirplaneId: var id } ? (GetRunId(id), GetStepId(id)) : ("", "");
        Send(EventName.send_to_background, ("run_id", run), ("step_id", step));
    }

    /// <summary>
    /// GetSchedulePhaseData clamps the point, so an index past the end yields the last point's
    /// facility, and an empty schedule a blank point instead of an exception.
    /// </summary>
    private StepName StepOf(int airplaneId)
    {
        var airplane = FleetModel[(eAirplaneType)airplaneId];
        return GetStepName(
            airplane.Phase,
            airplane.GetSchedulePhaseData(airplane.AirplaneSchedule.currentAirplaneSchedulePoint).FacilityType
        );
    }

    // ---- what a flight has cost and brought

    public void WagesPaid(AirplaneData airplane) =>
        SpendCurrency(
            GenerateId(),
            ItemType.operating,
            GetRunId(airplane.AirplaneId),
            1,
            GetCurrencyName(CurrencyType.Soft),
            airplane.AirplaneFacilities.currentFlightWages,
            airplane.AirplaneId == FleetModel.SelectedAirplaneId ? ScreenType.airplane : ScreenType.offscreen,
            ItemCategory.wages,
            VerifyField(airplane.AirplaneType)
        );

    /// <summary>
    /// The facility brings its own tally of total, triggers, overflow and boost, so one event can
    /// stand for many collections. The run is that of the airplane that owns the facility.
    /// </summary>
    public void AutomatedIncome(FacilityData facility)
    {
        var (total, triggers, overflow, boosted) = facility.AutocollectAnalytics;
        GetCurrency(
            EventName.automated,
            CurrencyType.Soft,
            total,
            overflow,
            boosted,
            GetRunId((int)facility.AirplaneOwner),
            triggers,
            itemFacility: (facility.FacilityType, facility.Index)
        );
    }

    /// <summary>Cargo that a skipped loading took from the warehouse; told only while the mission of delivering runs.</summary>
    public void CargoToppedUp(AirplaneData airplane, int count)
    {
        // Made into text once, since it serves both to search the missions in AnalyticsSave and to
        // name the item. The cargo is told as spent on that mission.
        string mission = $"{MissionsModel.GetMissionsConfig().GetFirstDuplicateConfig(eMissionType.DeliverResourceToAirport)?.ID}";
        if (count > 0 && AnalyticsSave.mission.Contains(mission))
            SpendCurrency(
                GenerateId(),
                ItemType.mission,
                GetItemName(ItemName.mission, mission),
                1,
                $"{airplane.AirplaneCargoData.ResourceType}",
                count,
                null,
                ItemCategory.resource_bundle,
                GetAirplaneName(airplane.AirplaneId)
            );
    }

    // ---- the fleet grows

    public void AirplaneReceived(int airplaneId) =>
        GetItem(EventName.chest, ItemType.consumable, 1, null, ItemCategory.airplane, null, GetAirplaneName(airplaneId), null);

    /// <summary>
    /// A level is paid in two currencies and told as two events, tokens first and then cards. Both
    /// carry the same id, which is what ties them together as one purchase, so it has to be
    /// generated outside the loop.
    /// </summary>
    public void AirplaneLevelPaid(eAirplaneType type, int level, int tokens, int cards)
    {
        string id = GenerateId();
        foreach (var (currency, cost) in new[] { (GetCurrencyName(CurrencyType.Token), tokens), (GetAirplaneCardName(type), cards) })
            SpendCurrency(
                id,
                ItemType.upgrade,
                GetAirplaneName((int)type),
                1,
                currency,
                cost,
                ScreenType.airplane_info,
                ItemCategory.airplane,
                $"{type}",
                level
            );
    }

    /// <summary>
    /// Sent when SetNextLevel raises a level. StarUp uses the same event name, and the field tells
    /// them apart: scene_rank for levels, airplane_stars for stars.
    /// </summary>
    public void RankUp(eAirplaneType airplaneType, int rank) =>
        Send(EventName.rank_up, ("airplane_name", GetAirplaneName((int)airplaneType)), ("scene_rank", rank));

    public void StarUp(eAirplaneType airplaneType, int stars) =>
        Send(EventName.rank_up, ("airplane_name", GetAirplaneName((int)airplaneType)), ("airplane_stars", stars));
}
