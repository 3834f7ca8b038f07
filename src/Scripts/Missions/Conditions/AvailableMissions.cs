/*
 * Checks a mission's unlock conditions against the present state of fleet, gates, income and
 * account level. CanMissionStartByConditions joins the single answers of CanStartByCondition,
 * which compares directly or, for the kinds that count planes, through AirplanesCountedBy. Event
 * missions need no more than that; IsMissionAvailable also asks for a regular kind and for the
 * consent of MissionsStartConditions. Nothing is cached here, so each call judges anew.
 */
namespace Quillmoor.Scripts;

using static eMissionUnlockConditionType;

/// <summary>Whether the conditions of a mission's row let it begin. Chapters do not ask: the event and testers do.</summary>
public sealed class AvailableMissions
{
    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public MissionTargets Targets { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    public bool IsMissionAvailable(MissionDuplicateConfig mission) =>
        MissionsModel.GetMissionsConfig().GetMissionBelongStatus(mission.MissionType) == eMissionBelongStatus.Regular
        && CanMissionStartByConditions(mission.UnlockConditions)
        && MissionsModel.StartConditions.CanMissionStart(mission.MissionType);

    public bool IsEventMissionAvailable(EventMissionDuplicateConfig mission) => CanMissionStartByConditions(mission.UnlockConditions);

    /// <summary>
    /// Any operator other than AND is treated as OR: one condition that holds is enough.
    /// </summary>
    public bool CanMissionStartByConditions(Conditions<MissionUnlockCondition> conditions) =>
        conditions.Operator == eUnlockConditionOperator.AND
            ? conditions.TrueForAll(CanStartByCondition)
            : conditions.Exists(CanStartByCondition);

    /// <summary>
    /// The meaning of Value depends on the kind: a limit, a gate's ID or the number of an airplane
    /// type. Both income limits include the value, so an income of 100 meets "greater" and "less"
    /// with 100 alike. The level limits exclude each other: level 5 with value 5 meets
    /// AccountLevelGreaterEqual but not AccountLevelLess. The first three kinds pass unchecked, and
    /// FirstFlightIsStillActive ignores the value.
    /// </summary>
    public bool CanStartByCondition(MissionUnlockCondition condition)
    {
        int value = condition.Value;
        return condition.UnlockConditionType switch
        {
            None or MissionTypeFinished or TutorialStepFinished => true,
            IdleIncomeGreater => IncomeModel.TotalIncomePerMinute >= value,
            IdleIncomeLess => IncomeModel.TotalIncomePerMinute <= value,
            AccountLevelGreaterEqual => AccountLevelModel.CurrentLevel >= value,
            AccountLevelLess => AccountLevelModel.CurrentLevel < value,
            GateUnlocked => Targets.OwnedGates.Any(gate => gate.ID == value),
            PlaneUnlocked or PlaneIDIsUnlocked => Targets.OwnedAirplanes.Any(plane => (int)plane.AirplaneType == value),
            MaxPassengerPlaneLevel => HasLevel(Targets.OwnedAirliners, value),
            MaxCargoPlaneLevel => HasLevel(Targets.OwnedFreighters, value),
            FirstFlightIsStillActive => FleetModel.CompletedFlightCount == 0,
            var counted => AirplanesCountedBy(counted)?.Count() >= value,
        };
    }

    /// <summary>
    /// Null stands for a kind that counts nothing. The caller's comparison with null is false, so
    /// an unknown kind bars the mission even with a value of 0, which an empty fleet would meet.
    /// </summary>
    private IEnumerable<AirplaneData>? AirplanesCountedBy(eMissionUnlockConditionType type) =>
        type switch
        {
            NumberOfPlanes => Targets.OwnedAirplanes,
            NumberOfPassengerPlanes => Targets.OwnedAirliners,
            NumberOfCargoPlanes => Targets.OwnedFreighters,
            NumberOfFiveStarPlanes => Targets.OwnedAirplanes.Where(plane => AirplaneStarsModel.IsMaxLevel(plane.AirplaneType)),
            NumberOfCommonPassengerPlanes => Of(eRarityType.Common, Targets.OwnedAirliners),
            NumberOfRarePassengerPlanes => Of(eRarityType.Rare, Targets.OwnedAirliners),
            NumberOfEpicPassengerPlanes => Of(eRarityType.Epic, Targets.OwnedAirliners),
            NumberOfCommonCargoPlanes => Of(eRarityType.Common, Targets.OwnedFreighters),
            NumberOfRareCargoPlanes => Of(eRarityType.Rare, Targets.OwnedFreighters),
            NumberOfEpicCargoPlanes => Of(eRarityType.Epic, Targets.OwnedFreighters),
            _ => null,
        };

    private IEnumerable<AirplaneData> Of(eRarityType rarity, IEnumerable<AirplaneData> airplanes) =>
        airplanes.Where(plane => AirplaneStarsModel.GetPlaneRarity(plane.AirplaneType) == rarity);

    /// <summary>
    /// One airplane at the level or above is enough: with levels 1 and 4, a value of 3 is met.
    /// </summary>
    private bool HasLevel(IEnumerable<AirplaneData> airplanes, int level) =>
        airplanes.Any(plane => AirplaneStarsModel.GetAirplaneLevel(plane.AirplaneType) >= level);
}
