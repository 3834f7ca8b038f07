namespace Quillmoor.Scripts;

/// <summary>What becomes of a gate's airplanes when the start takes the gate, or its destination, away.</summary>
internal static class GateRelease
{
    /// <summary>Ids of all that are assigned, ordered or queued there, each once.</summary>
    public static int[] ConnectedAirplanes(this GateUpgradableSaveData gate)
    {
        var ordered = gate.AssignedPlanesOrder.SelectMany(order => new[] { order.Key, order.Value.planeID });
        return [.. gate.AssignedPlanesList.Select(plane => plane.planeID).Union(ordered).Union(gate.AirplanesQueue.airplanesQueueList)];
    }

    /// <summary>Back to the hangar, without anybody being told.</summary>
    public static void Release(this AirplaneFullSave airplane)
    {
        var place = airplane.airplaneAirportSave;
        (place.previousGateIndex, place.assignedGateIndex) = (-1, 0);
        place.destination = eAirplaneDestination.ToAirport;
        place.status = eAirplaneStatus.ReadyToBoarding;
        place.assignStatus = eAirplaneAssignGateStatus.NotAssigned;
        var schedule = airplane.airplaneScheduleSave;
        (schedule.currentAirplaneSchedulePoint, schedule.scheduleTimer, schedule.skipLanding) = (0, 0, true);
        schedule.SetSchedulePhase(eAirplaneSchedulePhase.Maintenance, notify: false);
        (airplane.passengersSaveData.passengersCounter, airplane.passengersSaveData.passengersJsons) = (0, null);
        airplane.airplaneCargoSave.Reset();
        airplane.airplaneFacilitiesSave.ResetManualIncome();
        airplane.airplaneFacilitiesSave.ResetCurrentFlightIncomeValues();
    }
}
