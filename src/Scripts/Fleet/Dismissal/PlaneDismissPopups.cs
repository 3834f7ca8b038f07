/*
 * Three popups that ask the player about an airplane's gate, and the view that names both gates of
 * a move. When one opens, the base class reads the airplane and its gate from the options, and
 * from then on HasReason is checked again each late frame, so that a question overtaken by events
 * closes itself. A button press passes through TakeAnswer first. Free orders then go out as
 * signals, while paid ones go through TripCancellation, which takes the money before it sends the
 * signal.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;

/// <summary>Sends an airplane that is on its way to the hangar.</summary>
[AnalyticsScreen(ScreenType.plane_dismiss)]
public sealed class PlaneDismissPopup : PlaneTripPopup<PlaneDismissPopupOptions>
{
    [Inject]
    public GateDismissPlaneSignal GateDismissPlaneSignal { get; set; }

    protected override string Promise => "Notifications/UIKEY_NOTIFICATION_UNASSIGNED_IN_TIME";

    protected override void OnEnable()
    {
        // Comes first because it loads Plane and Gate and clears the earlier answer.
        base.OnEnable();
        Report(ScreenType.plane_dismiss, AnalyticsHelper.PopupTrigerEvent.gate_dismiss_dialog);
    }

    protected override void OrderForLater() => GateDismissPlaneSignal.Dispatch(Plane.AirplaneType, eDismissType.Free);

    protected override void OrderNow(double price)
    {
        // On a refusal nothing opens and nothing is told; the popup itself was already hidden by
        // TakeAnswer.
        if (!TripCancellation.TryDismissNow(Plane, price))
            return;

        // Gate was read when the popup opened, so it is still the gate that the airplane has just
        // left.
        OpenAssignment(new() { GateUpgradable = Gate });
        Tell(LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_DISMISSED_FROM_GATE"));
    }
}

/// <summary>Moves an airplane that is on its way to another gate.</summary>
[AnalyticsScreen(ScreenType.plane_reassign_default)]
public sealed class PlaneReassignPopup : PlaneTripPopup<PlaneReassignPopupOptions>
{
    [Authored]
    private GateChangeView _gates;

    /// <summary>
    /// Taken from the options each time the popup opens, and read by HasReason as well as by both
    /// orders.
    /// </summary>
    private int _nextGate;

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public GateReassignPlaneSignal GateReassignPlaneSignal { get; set; }

    /// <summary>
    /// The trip must still be going on and the other gate must still accept the airplane; losing
    /// either closes the popup.
    /// </summary>
    protected override bool HasReason => base.HasReason && GateAssignments.CanMove(Plane, _nextGate);
    protected override string Promise => "Notifications/UIKEY_NOTIFICATION_REASSIGNED_IN_TIME";

    protected override void OnEnable()
    {
        base.OnEnable();
        _gates.Show(Gate, GatesModel.GetGateByID(_nextGate = TypedOptions!.GateID)!);
    }

    protected override void OrderForLater() => GateReassignPlaneSignal.Dispatch(new(Plane.AirplaneId, _nextGate), eDismissType.Free);

    protected override void OrderNow(double price)
    {
        if (TripCancellation.TryMoveNow(Plane, _nextGate, price))
            OpenAssignment(
                new()
                {
                    GateUpgradable = GatesModel.GetGateByID(_nextGate)!,
                    NeedShowPlaneToReplace = true,
                    TitleStatus = GateAssignPlanesTitleStatus.PlaneToReplace,
                    PlaneToReplaceId = Plane.AirplaneId,
                }
            );
    }
}

/// <summary>Moves an airplane that is waiting at home to another gate, at once and for nothing.</summary>
[AnalyticsScreen(ScreenType.plane_reassign_free)]
public sealed class PlaneReassignFreePopup : PlaneOrderPopup<PlaneReassignPopupOptions>
{
    [Authored]
    private GateChangeView _gates;

    [Authored]
    private UIElementButtonLabel _freeReassign;

    private int _nextGate;

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public GateReassignPlaneSignal GateReassignPlaneSignal { get; set; }

    /// <summary>
    /// The reverse of the trip popups: once the airplane leaves home, the free move is no longer
    /// offered.
    /// </summary>
    protected override bool HasReason => Plane.IsWaitingAtHome() && GateAssignments.CanMove(Plane, _nextGate);

    protected override void OnEnable()
    {
        base.OnEnable();
        _gates.Show(Gate, GatesModel.GetGateByID(_nextGate = TypedOptions!.GateID)!);
        _freeReassign.SetCallback(FreeSkip);
        Report(ScreenType.plane_reassign_free, AnalyticsHelper.PopupTrigerEvent.gate_reassign_plane);
    }

    private void FreeSkip()
    {
        // TakeAnswer tests HasReason at the moment of the press, so a press that comes just after
        // departure sends no order.
        if (TakeAnswer())
            GateReassignPlaneSignal.Dispatch(new(Plane.AirplaneId, _nextGate), eDismissType.Free);
    }
}

/// <summary>From one gate to another.</summary>
public sealed class GateChangeView : Component
{
    [Authored]
    private Caption _gateFrom,
        _gateTo;

    public void Show(GateUpgradable from, GateUpgradable to)
    {
        foreach (var (caption, gate) in new[] { (_gateFrom, from), (_gateTo, to) })
            (caption.Icon, caption.Text) = (gate.Icon, LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate.Name));
    }
}
