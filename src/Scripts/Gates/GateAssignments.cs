/*
 * Keeps two records in step: the slots that gates hold in GatesModel, and the gate index and
 * status that an airplane keeps in its AirplaneAirport. An airplane waiting at home changes gate
 * at once; one on a trip is marked, and may hold a slot at both its old and its new gate until it
 * is back. Move and Dismiss begin with Cancel, so an earlier promise never piles up under a new
 * one. ReturnToHangar skips the waiting and clears the airplane out of the gates and airports.
 */
namespace Quillmoor.Scripts;

using static eAirplaneAssignGateStatus;

/// <summary>How airplanes come to gates and leave them. Whatever cannot be done as a whole is not begun.</summary>
public sealed class GateAssignments
{
    private const int NoSlot = -1;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public ClearBoardingPassengersSignal ClearBoardingPassengersSignal { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    /// <summary>To be asked before a move is paid for.</summary>
    public bool CanMove(AirplaneData airplane, int gateId) =>
        airplane.AirplaneAirport.IsAssignedToGate
        && airplane.AirplaneAirport.GateIndexInProcess != gateId
        && (GatesModel.CanAssignNewPlane(gateId) || GatesModel.IsPlaneAssignToGate(gateId, airplane.AirplaneId));

    /// <summary>From the hangar.</summary>
    /// <returns>Its slot, or -1.</returns>
    public int Assign(AirplaneData airplane, int gateId)
    {
        var route = airplane.AirplaneAirport;
        // Refused before anything is written, so a caller that gets -1 finds airplane and gate as
        // they were.
        if (airplane.GetPurchaseType() != ePurchaseType.Purchased || route.IsAssignedToGate || !GatesModel.CanAssignNewPlane(gateId))
            return NoSlot;
        var gate = GatesModel.GetGateByID(gateId)!;
        route.SetAssignedGateIndex(gateId, false);
        route.ResetPreviousGateIndex();
        route.SetAssignStatus(Assigned);
        if (GatesModel.CheckAssignAirport(gateId))
            route.airportId = gate.DestinationAirportId;
        else
        {
            // The queue ignores an id that it already holds, so the airplane cannot wait twice.
            gate.AirplanesQueue.AddAirplaneToQueue(airplane.AirplaneId);
            route.SetStatus(eAirplaneStatus.InQueueToBoarding);
        }
        int slot = GatesModel.AssignPlaneToGate(gateId, airplane.AirplaneId);
        OnChanged(airplane);
        return slot;
    }

    /// <summary>At once when it is waiting at home, else after its trip. Its new slot is kept for it meanwhile.</summary>
    /// <returns>That slot, or -1.</returns>
    public int Move(AirplaneData airplane, int gateId)
    {
        // A full gate still passes when one of its slots is already this airplane's: the Cancel
        // below gives a promised slot back, and it is then taken anew.
        if (!CanMove(airplane, gateId))
            return NoSlot;
        Cancel(airplane);
        if (airplane.IsWaitingAtHome())
        {
            // Assign turns away an airplane that is still assigned, so it has to be dismissed
            // first.
            Dismiss(airplane);
            return Assign(airplane, gateId);
        }
        var route = airplane.AirplaneAirport;
        route.ResetPreviousGateIndex();
        route.SetAssignedGateIndex(gateId, false);
        // The old gate's slot is not given up here. The airplane needs it until the trip ends, and
        // Cancel can then return to it.
        route.SetAssignStatus(AssignedToAnotherGate);
        int slot = GatesModel.AssignPlaneToGate(gateId, airplane.AirplaneId);
        OnChanged(airplane);
        return slot;
    }

    /// <summary>At once when it is waiting at home, else after its trip.</summary>
    public void Dismiss(AirplaneData airplane)
    {
        Cancel(airplane);
        var route = airplane.AirplaneAirport;
        route.ResetPreviousGateIndex();
        if (airplane.IsWaitingAtHome())
        {
            route.SetAssignStatus(NotAssigned);
            route.SetStatus(eAirplaneStatus.ReadyToBoarding);
            // Frees the slot now; an airplane on a trip is merely marked in the other branch and
            // keeps its slot for the time being.
            GatesModel.RemovePlaneFromGate(route.assignedGateIndex, airplane.AirplaneId);
        }
        else
            route.SetAssignStatus(DismissedFromGate);
        OnChanged(airplane);
    }

    /// <summary>It stays with the gate that it was to leave.</summary>
    /// <returns>Whether it was to.</returns>
    public bool Cancel(AirplaneData airplane)
    {
        var route = airplane.AirplaneAirport;
        if (!route.PlaneInProcessOfChangingGate)
            return false;
        // Has to be read first, because ReturnGateIndex puts the old gate's index in its place.
        int promised = route.assignedGateIndex;
        route.ReturnGateIndex();
        route.SetAssignStatus(Assigned);
        // With a move from gate 1 to gate 2, the slot at 2 is given up and the one at 1 stays. If
        // the index has not changed, no other gate was promised, and removing would cost the
        // airplane the slot it is to keep.
        if (promised != route.assignedGateIndex)
            GatesModel.RemovePlaneFromGate(promised, airplane.AirplaneId);
        OnChanged(airplane);
        return true;
    }

    /// <summary>From wherever it is, at once and empty.</summary>
    public void ReturnToHangar(AirplaneData airplane)
    {
        var route = airplane.AirplaneAirport;
        route.ResetPreviousGateIndex();
        route.SetAssignStatus(NotAssigned);
        route.SetDestination(eAirplaneDestination.ToAirport);
        Empty(airplane);
        route.SetStatus(eAirplaneStatus.ReadyToBoarding);
        // Goes through the whole list, since an airplane that was to move holds slots at two
        // gates.
        foreach (var gate in GatesModel.GetGatesList())
        {
            // Asked before the removal, which sets the gate back to ReadyToServe when this
            // airplane was being served; afterwards the answer would be false and the passengers
            // would stay.
            bool wasBoarding = gate.ServeIsActiveNow && gate.CurrentServePlaneId == airplane.AirplaneId;
            GatesModel.RemovePlaneFromGate(gate.ID, airplane.AirplaneId);
            if (wasBoarding)
                ClearBoardingPassengersSignal.Dispatch(gate.ID);
        }
        MapModel.RemovePlaneFromAirports(airplane.AirplaneId);
        airplane.AirplaneStatusChanged(NotAssigned);
        airplane.SaveData();
    }

    /// <summary>
    /// GateRelease.Release clears much the same values on a saved airplane, so a new value that
    /// belongs to a flight may need a reset in both.
    /// </summary>
    private static void Empty(AirplaneData airplane)
    {
        var schedule = airplane.AirplaneSchedule;
        (schedule.currentAirplaneSchedulePoint, schedule.scheduleTimer, schedule.skipLanding) = (0, 0, true);
        (airplane.Passengers.passengersCounter, airplane.Passengers.passengersJsons) = (0, null);
        airplane.AirplaneCargoData.Reset();
        airplane.ResetManualIncomeBackgroundTimer();
        airplane.AirplaneFacilities.ResetManualIncome();
        airplane.AirplaneFacilities.ResetCurrentFlightIncomeValues();
    }

    private void OnChanged(AirplaneData airplane)
    {
        airplane.SaveData();
        TotalIncomeUpdateRequestSignal.Dispatch();
    }
}
