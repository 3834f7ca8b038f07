namespace Quillmoor.Scripts.Analytics;

using global::Core.Enums;
using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    public static string GetAirplaneCardName(eAirplaneType type) => $"airplane_card_{(int)type + 1}";

    public static string GetFacilityName(eFacilityType type, int? index) =>
        $"{type}{(index is { } known ? $"_{known + 1}" : "")}".ToLowerInvariant();

    public static string GetRewardName((eAirplaneType Airplane, int Step) id) => $"{GetAirplaneName((int)id.Airplane)} {id.Step}";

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
    private readonly Dictionary<int, Run> _runs = [];

    private sealed record Run(string Id, List<StepName> Steps);

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    private Run RunOf(int airplaneId) => _runs.GetValueOrDefault(airplaneId) ?? (_runs[airplaneId] = new(GenerateId(), []));

    public string GetRunId(int airplaneId) => RunOf(airplaneId).Id;

    public string GetStepId(int airplaneId, StepName stepName) => $"{GetRunId(airplaneId)}-{GetStepIndex(airplaneId, stepName, false)}";

    /// <summary>Of the last step with that name, from 1. One is added when there is none.</summary>
    public int GetStepIndex(int airplaneId, StepName stepName, bool addNewStep)
    {
        var steps = RunOf(airplaneId).Steps;
        if (addNewStep || !steps.Contains(stepName))
            steps.Add(stepName);
        return steps.LastIndexOf(stepName) + 1;
    }

    public void StartLevel(LevelType levelType, int airplaneId, int gateId)
    {
        _runs.Remove(airplaneId);
        var airplane = FleetModel[(eAirplaneType)airplaneId];
        string home = $"{MapModel.GetRegionHeadquarter(0)?.Name}",
            away = $"{MapModel.GetAirportData(airplane.AirplaneAirport.airportId)?.Name}";
        var (from, to) = airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport ? (home, away) : (away, home);
        Send(
            EventName.level_start,
            ("run_id", GetRunId(airplaneId)),
            ("level_type", $"{levelType}"),
            ("level_index", ""),
            ("level_name", ""),
            ("airplane", GetAirplaneName(airplaneId)),
            ("departure_city", from),
            ("assigned_gate", GetGateName(gateId)),
            ("destination", to),
            ("total_seats", $"{airplane.Seats}")
        );
    }

    public void CompleteLevel(int airplaneId, bool animationLandingSkip) =>
        Send(EventName.level_complete, ("run_id", GetRunId(airplaneId)), ("animation_landing_skip", animationLandingSkip));

    /// <summary>The step that its schedule has reached.</summary>
    public void StartStep(int airplaneId, bool addNewStep) =>
        StartStep(airplaneId, FleetModel[(eAirplaneType)airplaneId].Phase.GetStepType(), StepOf(airplaneId), addNewStep);

    public void StartStep(int airplaneId, StepType stepType, StepName stepName, bool addNewStep) =>
        Send(
            EventName.step_start,
            ("run_id", GetRunId(airplaneId)),
            ("step_index", GetStepIndex(airplaneId, stepName, addNewStep)),
            ("step_id", GetStepId(airplaneId, stepName)),
            ("step_type", $"{stepType}"),
            ("step_name", $"{stepName}")
        );

    public void EndStep(int airplaneId) => EndStep(airplaneId, StepOf(airplaneId), null, null);

    public void EndStep(int airplaneId, StepName stepName, bool? success, int? finalTicketPrice) =>
        Send(
            EventName.step_end,
            ("run_id", GetRunId(airplaneId)),
            ("step_index", GetStepIndex(airplaneId, stepName, false)),
            ("step_id", GetStepId(airplaneId, stepName)),
            ("success", $"{success}"),
            ("final_ticket_price", $"{finalTicketPrice}")
        );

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
            $"{airplane.AirplaneType}"
        );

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

    public void UpdateIncomeUserProperty(int incomePerMinute) => SetUserProperty("sc_min", incomePerMinute);

    // ---- the fleet grows

    public void AirplaneReceived(int airplaneId) =>
        GetItem(EventName.chest, ItemType.consumable, 1, null, ItemCategory.airplane, null, GetAirplaneName(airplaneId), null);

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

    public void RankUp(eAirplaneType airplaneType, int rank) =>
        Send(EventName.rank_up, ("airplane_name", GetAirplaneName((int)airplaneType)), ("scene_rank", rank));

    public void StarUp(eAirplaneType airplaneType, int stars) =>
        Send(EventName.rank_up, ("airplane_name", GetAirplaneName((int)airplaneType)), ("airplane_stars", stars));
}
