/*
 * Carries out the player's orders about airplanes at gates. The commands look the airplane up in
 * FleetModel, leave slots and statuses to GateAssignments and report to AnalyticsModel. The two
 * request commands change nothing themselves: they check, then open a popup or, for an airplane at
 * home that is to be dismissed, send the dismissal on. A paid move is put together from two other
 * orders, a dismissal and then an assignment.
 */
namespace Quillmoor.Scripts;

/// <summary>An order about an airplane and its gate.</summary>
public abstract class GatePlaneCommand : Command
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }
}

public sealed class GateAssignPlaneCommand : GatePlaneCommand
{
    [Inject]
    public PlaneCommandData Data { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressGatePlanesPanelItemButtonSignal PressGatePlanesPanelItemButtonSignal { get; set; }

    public override void Execute()
    {
        // Assign does its work while the report's arguments are gathered, so dropping the report
        // would drop the assignment too. A refusal is reported as slot -1.
        if (FleetModel.GetAirplane(Data.NextAirplaneId) is { } airplane)
            AnalyticsModel.AssignPlaneToGate(Data.GateId, GateAssignments.Assign(airplane, Data.GateId), null, airplane.AirplaneId);
        // Stands outside the check above: the tutorial waits for the press, whatever became of the
        // airplane.
        if (TutorialsManager.TeachesAssigning)
            PressGatePlanesPanelItemButtonSignal.Dispatch();
    }
}

public sealed class GateCancelPlaneCommand : GatePlaneCommand
{
    [Inject]
    public int AirplaneId { get; set; }

    [Inject]
    public GateUpgradable Gate { get; set; }

    public override void Execute()
    {
        if (FleetModel.GetAirplane(AirplaneId) is not { } airplane)
            return;
        int slot = GateAssignments.Cancel(airplane) ? airplane.AirplaneAirport.assignedGateIndex : -1;
        AnalyticsModel.AssignPlaneToGate(Gate.ID, slot, AirplaneId, null);
    }
}

public sealed class GateDismissPlaneCommand : GatePlaneCommand
{
    [Inject]
    public eAirplaneType AirplaneType { get; set; }

    [Inject]
    public eDismissType DismissType { get; set; }

    public override void Execute()
    {
        // The pattern fails for an unknown airplane as well as for one without a gate, so neither
        // is dismissed or reported.
        if (FleetModel.GetAirplane(AirplaneType) is not { AirplaneAirport.IsAssignedToGate: true } airplane)
            return;
        // Free lets an airplane finish its trip first; any other type fetches it at once, wherever
        // it is, and without a report from here.
        if (DismissType != eDismissType.Free)
        {
            GateAssignments.ReturnToHangar(airplane);
            return;
        }
        GateAssignments.Dismiss(airplane);
        // Read after Dismiss on purpose. With a move from gate 1 to gate 2 pending, Dismiss first
        // cancels it, and the index is back at 1, the gate that is really left.
        AnalyticsModel.AssignPlaneToGate(airplane.AirplaneAirport.assignedGateIndex, -1, airplane.AirplaneId, null);
    }
}

/// <summary>An airplane that is waiting at home goes without a question.</summary>
public sealed class GateDismissPlaneRequestCommand : Command
{
    [Inject]
    public eAirplaneType AirplaneType { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GateDismissPlaneSignal GateDismissPlaneSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public override void Execute()
    {
        // Spares the player a window about nothing. GateDismissPlaneCommand checks again, because
        // a paid move sends it the order directly.
        if (FleetModel.GetAirplane(AirplaneType) is not { AirplaneAirport.IsAssignedToGate: true } airplane)
            return;

        if (airplane.IsWaitingAtHome())
            GateDismissPlaneSignal.Dispatch(AirplaneType, eDismissType.Free);
        else
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = typeof(PlaneDismissPopup),
                    WindowOptions = new PlaneDismissPopupOptions { PlaneID = AirplaneType },
                }
            );
    }
}

/// <summary>Only an airplane that is on its way has a price for moving at once.</summary>
public sealed class GateReassignPlaneRequestCommand : GatePlaneCommand
{
    [Inject]
    public PlaneCommandData Data { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public override void Execute()
    {
        // Asked before the popup opens, so that no choice is offered that would be refused.
        // GateReassignPlaneCommand asks once more, as the slot may have been taken while the popup
        // was open.
        if (FleetModel.GetAirplane(Data.NextAirplaneId) is { } airplane && GateAssignments.CanMove(airplane, Data.GateId))
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = airplane.IsWaitingAtHome() ? typeof(PlaneReassignFreePopup) : typeof(PlaneReassignPopup),
                    WindowOptions = new PlaneReassignPopupOptions { PlaneID = airplane.AirplaneType, GateID = Data.GateId },
                    QueueOptions = QueueOptions.Force,
                }
            );
    }
}

public sealed class GateReassignPlaneCommand : GatePlaneCommand
{
    [Inject]
    public PlaneCommandData Data { get; set; }

    [Inject]
    public eDismissType DismissType { get; set; }

    [Inject]
    public GateDismissPlaneSignal GateDismissPlaneSignal { get; set; }

    [Inject]
    public GateAssignPlaneSignal GateAssignPlaneSignal { get; set; }

    public override void Execute()
    {
        if (FleetModel.GetAirplane(Data.NextAirplaneId) is not { } airplane)
            return;
        // These two go through Move, which leaves an airplane on a trip where it is until it comes
        // home. The remaining types, Soft and Hard, move it at once.
        if (DismissType is eDismissType.Free or eDismissType.Migration)
            AnalyticsModel.AssignPlaneToGate(Data.GateId, GateAssignments.Move(airplane, Data.GateId), null, airplane.AirplaneId);
        else if (GateAssignments.CanMove(airplane, Data.GateId))
        {
            // CanMove comes first because the dismissal cannot be taken back: a refusal afterwards
            // would leave the airplane with no gate. The dismissal must also be done before the
            // next order, since Assign refuses an airplane that still has a gate.
            GateDismissPlaneSignal.Dispatch(airplane.AirplaneType, DismissType);
            // GateAssignPlaneCommand sends the report for this way, so none is sent here.
            GateAssignPlaneSignal.Dispatch(Data);
        }
    }
}
