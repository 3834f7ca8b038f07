/*
 * Picks, each late frame, which of three notices an idle, purchased gate shows. A missing
 * destination comes first, then a missing airplane; with both in place and the stand empty, the
 * sign shows the assigned airplane that is due back soonest and its remaining time. That last
 * notice is refreshed on whole seconds, while the other two follow the gate's state at once.
 */
namespace Quillmoor.Scripts.Gates;

using Quillmoor.Scripts.Common;

/// <summary>Stands on the empty stand of a gate and says what it waits for: a destination, an airplane, or the return of one.</summary>
public sealed class GateWaitingSign : Component
{
    [Authored]
    private AirportGate _gate;

    [Authored]
    private GateStand _stand;

    [Authored]
    private SceneObject _needsAirplane,
        _needsDestination,
        _expected;

    [Authored]
    private Portrait _expectedAirplane;

    [Authored]
    private Label _expectedIn;
    private double _nextLook;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnLateFrame()
    {
        var gate = GatesModel.Gates[_gate.Index];
        bool isIdle = gate is { IsGatePurchased: true, ServeIsActiveNow: false } && !TutorialsManager.IsRunning;
        bool hasDestination = gate.DestinationAirportId >= 0;
        _needsDestination.IsActive = isIdle && !hasDestination;
        _needsAirplane.IsActive = isIdle && hasDestination && gate.GetAssignedPlanesCount() == 0;
        // Setting the next look to 0 makes the countdown appear in the very frame in which the
        // conditions hold again, instead of waiting for an old deadline.
        if (!isIdle || !hasDestination || _needsAirplane.IsActive || !_stand.IsEmpty || gate.GateServeStatus == eGateServeStatus.Waiting)
            (_expected.IsActive, _nextLook) = (false, 0);
        else if (Time.Now >= _nextLook)
            ShowExpected(gate);
    }

    private void ShowExpected(GateUpgradable gate)
    {
        // Rounds up to the next whole second: a look at 12.7 sets the next one to 13, so the fleet
        // isn't searched every frame.
        _nextLook = Math.Floor(Time.Now) + 1;
        var (next, seconds) = NextAt(gate);
        _expected.IsActive = next != null;
        if (next == null)
            return;
        _expectedAirplane.Model = AirplanePicture.ModelOf(next.AirplaneType, AirplaneStarsModel.GetAirplaneStars(next.AirplaneType));
        _expectedIn.Text = seconds.ToHumanTimeFormat();
    }

    private (AirplaneData? Airplane, float Seconds) NextAt(GateUpgradable gate)
    {
        (AirplaneData? Airplane, float Seconds) next = (null, float.MaxValue);
        // An airplane dismissed from the gate is passed over, even while it still counts as
        // assigned. On equal times the earlier one in the fleet is kept.
        foreach (var airplane in FleetModel.Airplanes)
            if (
                airplane.AirplaneAirport is { IsAssignedToGate: true, assignStatus: not eAirplaneAssignGateStatus.DismissedFromGate } route
                && route.assignedGateIndex == gate.ID
                && TripClock.UntilReturn(airplane) is var seconds
                && seconds < next.Seconds
            )
                next = (airplane, seconds);
        return next;
    }
}
