/*
 * Holds the mission tables as typed rows: what a kind shares, and what a single mission asks for,
 * pays and may aim at. AMissionStrategy keeps its row as IMissionConfig and casts it back to tell
 * a chapter's mission from an event's. Only the chapter row carries lists of target conditions;
 * for an event's mission the strategy uses an empty chapter row instead. The Fixed properties
 * search those lists through Conditions.FirstIf and give null when nothing in them is hardcoded.
 */
namespace Quillmoor.Scripts;

/// <summary>What all missions of one kind share: pictures, and the bounds of their target.</summary>
public sealed record MissionConfig(
    eMissionType MissionType,
    eMissionBelongStatus BelongStatus,
    eMissionIconType IconType,
    eMissionAuxIconType AuxiliaryIconType,
    int MinTargetValue,
    int MaxTargetValue
)
{
    public eMissionLogicType MissionLogic => MissionType.GetMissionLogicType();
}

/// <summary>One mission as its table describes it.</summary>
public interface IMissionConfig
{
    eMissionType MissionType { get; }
    int ID { get; }

    /// <summary>How much it asks for, in the unit of its kind.</summary>
    float ParameterX { get; }
    /// <summary>
    /// The one condition list that both sorts of row have; the lists that narrow down a target
    /// belong to chapter rows alone.
    /// </summary>
    Conditions<MissionUnlockCondition> UnlockConditions { get; }
}

/// <summary>A mission of the event.</summary>
public sealed record EventMissionDuplicateConfig(
    eMissionType MissionType,
    int ID,
    float ParameterX,
    Conditions<MissionUnlockCondition> UnlockConditions,
    int PointsReward
) : IMissionConfig;

/// <summary>A mission of the chapters.</summary>
public sealed record MissionDuplicateConfig(eMissionType MissionType, int ID, float ParameterX, MissionReward Reward) : IMissionConfig
{
    /// <summary>
    /// Each list starts out empty rather than null, so a row that leaves one out can still be
    /// searched, and its Fixed property gives null. Lists compare by reference, so two rows with
    /// equal contents but separate lists are not equal records.
    /// </summary>
    public Conditions<MissionUnlockCondition> UnlockConditions { get; init; } = new();
    public Conditions<MissionAirportCondition> AirportConditions { get; init; } = new();
    public Conditions<MissionResourceCondition> ResourceConditions { get; init; } = new();
    public Conditions<MissionGateCondition> GateConditions { get; init; } = new();
    public Conditions<MissionAirplaneCondition> AirplaneConditions { get; init; } = new();
    public Conditions<MissionFacilityCondition> FacilityConditions { get; init; } = new();

    // Where any condition of a list is hardcoded, its first one names the target.
    public MissionAirportCondition? FixedAirport =>
        AirportConditions.FirstIf(c => c.UnlockConditionType == eMissionAirportConditionType.Hardcoded);
    public MissionResourceCondition? FixedResource =>
        ResourceConditions.FirstIf(c => c.UnlockConditionType == eMissionResourceConditionType.Hardcoded);
    public MissionGateCondition? FixedGate => GateConditions.FirstIf(c => c.UnlockConditionType == eMissionGateConditionType.Hardcoded);
    public MissionAirplaneCondition? FixedAirplane =>
        AirplaneConditions.FirstIf(c => c.UnlockConditionType == eMissionAirplaneConditionType.Hardcoded);
    public MissionFacilityCondition? FixedFacility =>
        FacilityConditions.FirstIf(c => c.UnlockConditionType == eMissionFacilityConditionType.Hardcoded);
}

public enum eUnlockConditionOperator
{
    AND,
    OR,
}

/// <summary>Conditions of one sort, and how they are joined.</summary>
public sealed class Conditions<T>(eUnlockConditionOperator joinedBy = eUnlockConditionOperator.AND) : List<T>
    where T : class
{
    /// <summary>
    /// Only stored here: FirstIf ignores it, and whoever evaluates the list has to apply it. It is
    /// fixed at construction, and AND unless given.
    /// </summary>
    public eUnlockConditionOperator Operator => joinedBy;

    /// <summary>
    /// The predicate decides whether there is a result, not which one: for a list of Any followed
    /// by Hardcoded, a search for Hardcoded returns the Any entry. An empty list gives null, since
    /// Exists fails before the index is read.
    /// </summary>
    public T? FirstIf(Predicate<T> any) => Exists(any) ? this[0] : null;
}

/// <summary>
/// One int serves all types of condition, so Value has to be read together with
/// UnlockConditionType.
/// </summary>
public sealed record MissionUnlockCondition(eMissionUnlockConditionType UnlockConditionType, int Value);

/// <summary>
/// FixedAirport hands out the list's first entry, so the AirportId there counts even if a later
/// entry is the hardcoded one.
/// </summary>
public sealed record MissionAirportCondition(eMissionAirportConditionType UnlockConditionType, int AirportId);

public sealed record MissionResourceCondition(eMissionResourceConditionType UnlockConditionType, eWarehouseResourceType ResourceType);

public sealed record MissionGateCondition(eMissionGateConditionType UnlockConditionType, int GateId);

public sealed record MissionAirplaneCondition(eMissionAirplaneConditionType UnlockConditionType, eAirplaneType AirplaneType);

/// <summary>
/// FacilityID may be null, so a condition can name a type of facility without a particular one.
/// </summary>
public sealed record MissionFacilityCondition(
    eMissionFacilityConditionType UnlockConditionType,
    eFacilityType FacilityType,
    int? FacilityID
);

/// <summary>
/// Numbered by position, and differently from the sister enums: Hardcoded is 9 here, 5 for
/// resources and gates, 3 for airplanes and facilities. Compare by name, and do not cast between
/// them.
/// </summary>
public enum eMissionAirportConditionType
{
    None,
    AnyUnlocked,
    AnyAndNext,
    Any,
    NotMax,
    SameAsPrevious,
    DifferentAsPrevious,
    NotMatchingResource,
    NotAssigned,
    Hardcoded,
}

public enum eMissionResourceConditionType
{
    None,
    AnyUnlocked,
    Any,
    SameAsPrevious,
    DifferentAsPrevious,
    Hardcoded,
}

public enum eMissionGateConditionType
{
    None,
    AnyUnlocked,
    AnyAndNext,
    Any,
    NotMax,
    Hardcoded,
}

public enum eMissionAirplaneConditionType
{
    None,
    AnyUnlocked,
    Any,
    Hardcoded,
}

public enum eMissionFacilityConditionType
{
    None,
    AnyUnlocked,
    Any,
    Hardcoded,
}

/// <summary>
/// Members take their numbers from their order, from None at 0 to FirstFlightIsStillActive at 22.
/// One inserted in the middle shifts all that follow; one added at the end leaves the others as
/// they are.
/// </summary>
public enum eMissionUnlockConditionType
{
    None,
    IdleIncomeGreater,
    IdleIncomeLess,
    MissionTypeFinished,
    TutorialStepFinished,
    NumberOfFiveStarPlanes,
    AccountLevelGreaterEqual,
    GateUnlocked,
    PlaneUnlocked,
    AccountLevelLess,
    NumberOfCommonPassengerPlanes,
    NumberOfRarePassengerPlanes,
    NumberOfEpicPassengerPlanes,
    NumberOfCommonCargoPlanes,
    NumberOfRareCargoPlanes,
    NumberOfEpicCargoPlanes,
    NumberOfPassengerPlanes,
    NumberOfCargoPlanes,
    NumberOfPlanes,
    PlaneIDIsUnlocked,
    MaxPassengerPlaneLevel,
    MaxCargoPlaneLevel,
    FirstFlightIsStillActive,
}
