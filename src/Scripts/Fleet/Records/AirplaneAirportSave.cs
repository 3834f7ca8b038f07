namespace Quillmoor.Scripts.Airplane.SaveData;

using Newtonsoft.Json;

/// <summary>An airplane's gate and airport, and where it is on its round between them.</summary>
public sealed class AirplaneAirportSave
{
    public int assignedGateIndex;
    public int previousGateIndex = -1;
    public eAirplaneStatus status;

    /// <summary>Of the leg that it flies, or will fly next.</summary>
    public eAirplaneDestination destination;
    public eAirplaneAssignGateStatus assignStatus;

    public int airportId { get; set; } = -1;

    /// <summary>The gate whose round it is flying: the old one until it is home again.</summary>
    public int GateIndexInProcess => PlaneInProcessOfChangingGate ? previousGateIndex : assignedGateIndex;

    [JsonIgnore]
    public GameEvent<eAirplaneStatus> OnStatusChanged { get; } = new();

    [JsonIgnore]
    public GameEvent<eAirplaneAssignGateStatus> OnAssignStatusChanged { get; } = new();

    [JsonIgnore]
    public bool PlaneInProcessOfChangingGate =>
        assignStatus is eAirplaneAssignGateStatus.AssignedToAnotherGate or eAirplaneAssignGateStatus.DismissedFromGate;

    [JsonIgnore]
    public bool IsAssignedToGate => assignStatus != eAirplaneAssignGateStatus.NotAssigned;

    [JsonIgnore]
    public bool IsAirplaneInQueueHQ => destination == eAirplaneDestination.ToAirport && status == eAirplaneStatus.InQueueToBoarding;

    /// <summary>Told even when it is the same. A change of gate that was waiting for the airplane to come home ends here.</summary>
    public void SetStatus(eAirplaneStatus newStatus)
    {
        status = newStatus;
        if (status == eAirplaneStatus.ReadyToBoarding && destination == eAirplaneDestination.ToAirport && PlaneInProcessOfChangingGate)
            SetAssignStatus(
                assignStatus == eAirplaneAssignGateStatus.DismissedFromGate
                    ? eAirplaneAssignGateStatus.NotAssigned
                    : eAirplaneAssignGateStatus.Assigned
            );
        OnStatusChanged.Raise(newStatus);
    }

    public void SetAssignStatus(eAirplaneAssignGateStatus newStatus)
    {
        if (newStatus != assignStatus)
            OnAssignStatusChanged.Raise(assignStatus = newStatus);
    }

    public void SetAssignedGateIndex(int index, bool cannotSetPreviousGate = false)
    {
        if (previousGateIndex < 0)
            previousGateIndex = index;
        else if (!cannotSetPreviousGate)
            previousGateIndex = assignedGateIndex;
        assignedGateIndex = index;
    }

    public void ReturnGateIndex() => assignedGateIndex = previousGateIndex;

    public void ResetPreviousGateIndex() => previousGateIndex = assignedGateIndex;

    public void SetDestination(eAirplaneDestination newDestination) => destination = newDestination;

    public void SwitchDestination()
    {
        if (IsAssignedToGate)
            destination =
                destination == eAirplaneDestination.ToAirport ? eAirplaneDestination.ToHeadquarter : eAirplaneDestination.ToAirport;
    }
}
