namespace Quillmoor.Scripts;

/// <summary>A technician during the flight. His <see cref="TechnicianController"/> chooses among these.</summary>
public abstract class BaseTechnicianState : BaseNextCharacterState
{
    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected TechnicianController Controller => Get<TechnicianController>()!;
    protected override Type NextStateType => typeof(TechnicianFlyEndState);

    /// <summary>Asking when nothing is left ends the task, and may give him another state at once.</summary>
    protected InteractableBehaviour? NextBrokenItem() => Controller.Task?.GetCurrentTaskStep()?.facilityItemObject;

    protected override bool BreakCondition() => AirplaneFlightScheduleModel.CurrentSchedulePhase != eAirplaneSchedulePhase.Flight;
}

/// <summary>In his seat, or on his way back to it.</summary>
public sealed class TechnicianFlyState : BaseTechnicianState
{
    protected override IEnumerator<Wait> OnLoad()
    {
        yield return ReturnToSeat();
        Controller.ShowToolbox(false);
        yield return Wait.For(InfinityWait());
    }

    protected override IEnumerator<Wait> OnBreak()
    {
        yield return ReturnToSeat();
    }
}

/// <summary>Hurries to the first broken item.</summary>
public class TechnicianOnWayState : BaseTechnicianState
{
    protected override IEnumerator<Wait> OnLoad()
    {
        yield return LeaveSeat();
        if (NextBrokenItem() is not { } item)
            yield break;
        yield return Wait.For(GoTo(item.TechnicianPlaceholder));
        Controller.SwithRepairingState();
    }

    protected virtual IEnumerator<Wait> GoTo(Transform place) => Context.AgentController.AlignToTransform(place);
}

/// <summary>Is there already: it broke while nobody looked.</summary>
public sealed class TechnicianOnPointState : TechnicianOnWayState
{
    protected override IEnumerator<Wait> GoTo(Transform place)
    {
        Context.AgentController.TeleportTo(place.Position, place.Rotation);
        return Nothing;
    }
}

/// <summary>Mends the items of his task, one after the other.</summary>
public sealed class TechnicianRepairingState : BaseTechnicianState
{
    protected override IEnumerator<Wait> OnLoad()
    {
        while (NextBrokenItem() is { } item)
            yield return Wait.For(item.TechnicianInteract(Context));
    }
}

public sealed class TechnicianFlyEndState : CrewFlyEndState
{
    protected override Type NextStateType => typeof(TechnicianFlyPrepareState);
}

public sealed class TechnicianFlyPrepareState : BaseFlyPrepareState
{
    protected override Type NextStateType => typeof(TechnicianFlyState);
}
