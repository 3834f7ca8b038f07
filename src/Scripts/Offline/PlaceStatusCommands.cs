/*
 * Ends services that ran out during an absence and breaks up the queues, for gates and for
 * airports alike. Recalculate walks the Places of a subclass: an active service goes to its
 * Process, which compares the seconds with the place's service time, and then the queue is
 * disbanded. A gate is freed by its status, an airport by serving FleetModel.None.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;

public abstract class PlaceStatusesParams : RecalculateBaseParams
{
    /// <summary>Only services of airplanes that are leaving their gate end; all others go on where they were.</summary>
    public bool CheckOnlyForReassign;
}

/// <summary>Frees the places whose service has ended meanwhile. Its times stay, for the airplane to read.</summary>
public abstract class RecalculateStatusesCommand<TParams> : RecalculateCommand<TParams>
    where TParams : PlaceStatusesParams
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    protected abstract IEnumerable<BoardingPlace> Places { get; }

    protected abstract void Process(BoardingPlace place, float seconds);

    protected sealed override void Recalculate(TParams request, float seconds)
    {
        foreach (var place in Places)
        {
            // Idle places skip the tests but still lose their queue.
            if (place.ServeIsActiveNow)
            {
                // With != true, an airplane that is not found is passed over as well. The continue
                // also leaves the queue of such a place as it stands.
                if (
                    request.CheckOnlyForReassign
                    && FleetModel.GetAirplane(place.CurrentServePlaneId)?.AirplaneAirport.PlaneInProcessOfChangingGate != true
                )
                    continue;
                Process(place, seconds);
            }
            Disband(place.AirplanesQueue);
        }
    }

    /// <summary>As if they had just landed, so that the dispatcher queues them again.</summary>
    private void Disband(GateAirplanesQueue queue)
    {
        // Airplanes in another status keep it, and ids without an airplane are passed by. The ids
        // are read before the queue is cleared below.
        foreach (int id in queue.airplanesQueueList)
            if (FleetModel.GetAirplane(id)?.AirplaneAirport is { status: eAirplaneStatus.InQueueToBoarding } route)
                route.status = eAirplaneStatus.ReadyToBoarding;
        queue.ClearQueue();
    }
}

public sealed class RecalculateGatesStatusesCommand
    : RecalculateStatusesCommand<RecalculateGatesStatusesCommand.RecalculateGatesStatusesParams>
{
    public sealed class RecalculateGatesStatusesParams : PlaceStatusesParams;

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override IEnumerable<BoardingPlace> Places => GatesModel.Gates;

    protected override void Process(BoardingPlace place, float seconds)
    {
        if (seconds > place.TotalServiceTime)
            ((GateUpgradable)place).SetServeStatus(eGateServeStatus.ReadyToServe);
    }
}

public sealed class RecalculateAirportsStatusesCommand
    : RecalculateStatusesCommand<RecalculateAirportsStatusesCommand.RecalculateAirportsStatusesParams>
{
    public sealed class RecalculateAirportsStatusesParams : PlaceStatusesParams;

    [Inject]
    public MapModel MapModel { get; set; }

    protected override IEnumerable<BoardingPlace> Places => MapModel.AirportsList;

    protected override void Process(BoardingPlace place, float seconds)
    {
        // Strictly more: with 40 s left, 40 s away keeps the airplane in service and 41 s frees
        // the airport.
        if (seconds > place.LeftServiceTime)
            place.SetPlaneToServe(FleetModel.None);
    }
}
