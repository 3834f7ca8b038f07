/*
 * Follows the gate's model and turns its state into a board count and a timer. Signals and each
 * frame lead to FollowRecord, which compares the airplane the gate serves with the one being
 * shown, ends the old show and begins the new one. OnFinished handles the regular end, and both
 * ways out pass through End. Subclasses choose the airplane class they show and add their own
 * steps in OnBegun, OnSkipped and OnEnded. Initialization must come first, since it sets Gate, on
 * which all the rest depends.
 */
namespace Quillmoor.Scripts.Gates;

using Quillmoor.Scripts.Core.Pool;

/// <summary>Shows a gate's service of one class of airplanes: the count on its board and the timer over its stand. The service
/// itself runs in the models, whatever scene is shown.</summary>
public abstract class AGateService : Component
{
    private const float TimerDelay = 1;

    [Authored]
    protected GateOnboardingCounter Counter;

    [Authored]
    private Transform _serviceTimerPlace;
    private Borrowed<GateOnBoardingTimer> _timer;
    private Routine? _timerDelay;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GateOnBoardingTimerFactory GateOnBoardingTimerFactory { get; set; }

    [Inject]
    public StartGateServeSignal StartGateServeSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public ClearBoardingPassengersSignal ClearBoardingPassengersSignal { get; set; }

    protected GateUpgradable Gate { get; private set; } = null!;

    /// <summary>Whose service is being shown.</summary>
    protected AirplaneData? Airplane { get; private set; }
    protected abstract eAirplaneClass ServedClass { get; }

    public virtual void Initialization(GateUpgradable gate)
    {
        Gate = gate;
        // The signals' arguments are ignored, because FollowRecord reads the gate afresh and does
        // nothing if the airplane shown is still right.
        Hear(StartGateServeSignal, _ => FollowRecord());
        Hear(ClearBoardingPassengersSignal, _ => FollowRecord());
        Hear(FinishGateServeSignal, OnFinished);
        Hear(gate.OnPassengerIncreased, _ => ShowCount());
        AtEnd(() => _timer.Value?.HideFast());
        FollowRecord();
    }

    protected virtual void OnBegun() { }

    protected virtual void OnEnded(bool isCutShort) { }

    protected virtual void OnSkipped() { }

    /// <summary>An absence changes the record without a word.</summary>
    protected override void OnFrame()
    {
        // Frames may come before Initialization has set the gate.
        if (Gate != null)
            FollowRecord();
        if (_timer.Value is { } timer)
            timer.Transform.Position = _serviceTimerPlace.Position; // which rises for a tall airplane
    }

    private void FollowRecord()
    {
        // An airplane of another class counts as none, so two services on one gate do not both
        // show it.
        var served = Gate.ServedAirplane is { } airplane && airplane.AirplaneClass == ServedClass ? airplane : null;
        if (served == Airplane)
            return;
        // An airplane that disappears or is replaced without OnFinished having run counts as cut
        // short. End must run before Airplane is overwritten, as it acts only while the old one is
        // still there.
        End(isCutShort: true);
        if ((Airplane = served) == null)
            return;
        // Kept so that End can stop it: a service that ends within the first second never brings
        // up its timer.
        _timerDelay = Run(ShowTimer());
        ShowCount();
        OnBegun();
    }

    private IEnumerator<Wait> ShowTimer()
    {
        yield return Wait.Seconds(TimerDelay);
        _timer = GateOnBoardingTimerFactory.Create(new(_serviceTimerPlace.Position, Gate));
    }

    protected void ShowCount()
    {
        if (Airplane == null || Gate.TotalPassengersCount == 0) // for a freighter that leaves empty the board keeps the destination
            return;
        Counter.ShowServedPassengers();
        Counter.SetPassengersServedText(Gate.ServedPassengersCount, Gate.TotalPassengersCount);
    }

    private void OnFinished(int gateId, bool bySkip)
    {
        if (gateId != Gate.ID || Airplane == null)
            return;
        // OnSkipped runs before End, while Airplane is still set.
        if (bySkip)
            OnSkipped();
        // The destination is shown only when no other airplane is queued.
        if (!Gate.AirplanesQueue.IsQueueNotEmpty() && MapModel.GetAirportData(Airplane.AirplaneAirport.airportId) is { } airport)
            Counter.ShowTakeOff(airport.MiddleName);
        End(bySkip);
    }

    private void End(bool isCutShort)
    {
        // Makes a second call harmless, so OnEnded runs once for each service shown.
        if (Airplane == null)
            return;
        _timerDelay?.Stop();
        _timer.Value?.Hide();
        // Cleared before OnEnded, so subclasses find no Airplane there and must keep what they
        // need themselves.
        Airplane = null;
        OnEnded(isCutShort);
    }
}
