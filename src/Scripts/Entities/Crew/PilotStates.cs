/*
 * Keeps a pilot in step with the flight schedule through a ring of three states: prepare names
 * fly, fly names the end, and the end names prepare again. Preparing is broken off when the phase
 * becomes Flight, and flying as soon as it is anything else. The hidden person and the placed
 * hands are each undone by the state that caused them.
 */
namespace Quillmoor.Scripts;

/// <summary>After the flight: out of sight while the airplane is on the ground.</summary>
public abstract class CrewFlyEndState : BaseFlyEndState
{
    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.Until(() =>
            AirplaneFlightScheduleModel.CurrentSchedulePhase is eAirplaneSchedulePhase.Landing or eAirplaneSchedulePhase.Maintenance
        );
        Get<Person>()!.Enabled = false;
        yield return Wait.For(InfinityWait());
    }

    /// <summary>
    /// Shows the person again when the state goes, even if it was never hidden.
    /// </summary>
    protected override void OnDisable() => Get<Person>()?.Enabled = true;
}

/// <summary>In the cockpit, with free hands, until the airplane flies.</summary>
public sealed class PilotFlyPrepareState : BaseFlyPrepareState
{
    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected override Type NextStateType => typeof(PilotFlyState);

    protected override IEnumerator<Wait> OnLoad()
    {
        // Only reported; the base routine runs all the same.
        if (Context.ActiveSeat == null)
            Log.Error("Character need to assign ActiveSeat");
        return base.OnLoad();
    }

    protected override bool BreakCondition() => AirplaneFlightScheduleModel.CurrentSchedulePhase == eAirplaneSchedulePhase.Flight;
}

/// <summary>Hands on the controls.</summary>
public sealed class PilotFlyState : BaseNextCharacterState
{
    /// <summary>
    /// Still null if the break comes before the pilot is back in its seat; then there are no hands
    /// to remove.
    /// </summary>
    private HandsIkPlaceholder? _handsIkPlaceholder;

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected override Type NextStateType => typeof(PilotFlyEndState);

    protected override IEnumerator<Wait> OnLoad()
    {
        yield return ReturnToSeat();
        _handsIkPlaceholder = Context.ActiveSeat?.Object.GetBelow<HandsIkPlaceholder>();
        _handsIkPlaceholder?.PlaceHands(Context);
        yield return Wait.For(InfinityWait());
    }

    protected override bool BreakCondition() => AirplaneFlightScheduleModel.CurrentSchedulePhase != eAirplaneSchedulePhase.Flight;

    protected override IEnumerator<Wait> OnBreak()
    {
        _handsIkPlaceholder?.RemoveHands(Context);
        return Nothing;
    }
}

public sealed class PilotFlyEndState : CrewFlyEndState
{
    protected override Type NextStateType => typeof(PilotFlyPrepareState);
}
