namespace Quillmoor.Scripts.Gates;

public enum eGateServeStatus
{
    ReadyToServe = 0,
    InServe = 1,

    /// <summary>For the money to pay a cargo tax.</summary>
    Waiting = 2,
}

public sealed class AssignedPlaneSaveData(int planeID)
{
    public int planeID = planeID;
}

/// <summary>What is kept of a gate.</summary>
public sealed class GateUpgradableSaveData : BoardingPlaceSaveData
{
    public int Index;
    public int AvailableToAssignSlotsCount;
    public List<AssignedPlaneSaveData> AssignedPlanesList = [];

    /// <summary>Who is to take the place of the airplane with that id.</summary>
    public Dictionary<int, AssignedPlaneSaveData> AssignedPlanesOrder = [];
    public GateAirplanesQueue AirplanesQueue = new();
    public eGateServeStatus ServeStatus;

    public GateUpgradableSaveData() { }

    public GateUpgradableSaveData(int index, eDestinationState destinationState = eDestinationState.Passive) =>
        (Index, DestinationStatus.DestinationState) = (index, destinationState);
}

/// <summary>A gate begins to serve so many, of whom so many are still to come.</summary>
public readonly record struct GateServeArguments(int gateIndex, int totalPassengersCount, int currentPassengersCount);

/// <summary>Passengers or cargo were served on the way to an airport.</summary>
public readonly record struct OnboardServeData(
    int ServedInID,
    int DestinationID,
    eAirplaneType PlaneType,
    int PassengersServed,
    bool IsSkipped
);
