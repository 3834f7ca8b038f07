namespace Quillmoor.Scripts;

/// <summary>At its post, until the flight reaches the point of its own facility.</summary>
public sealed class StewardsFlyState : BaseDefaultCharacterState
{
    protected override IEnumerator<Wait> OnLoad() => StayAtSeat();

    protected override bool BreakCondition() => IsFlightEnd || Context.CrewCharacter.FacilityType == FlightSubState;

    protected override IEnumerator<Wait> OnBreak()
    {
        yield return ReturnToSeat();
    }
}

/// <summary>A steward at one point of a flight.</summary>
public abstract class BaseStewardFlyState : BaseFlyState
{
    protected override Type EndFlyStateType => typeof(StewardsFlyEndState);

    /// <summary>The kind of post that it was hired for.</summary>
    protected InteractablePointType Workplace => Context.CrewCharacter.FacilityTarget;
}

/// <summary>A duty, after which the steward waits for its next one.</summary>
public abstract class StewardsScheduledState : BaseStewardFlyState
{
    protected override void NextState() => StateMachine.ApplyState(typeof(StewardsFlyState));
}

[FlySubState(eFacilityType.NONE, CharacterType.Stewards)]
public sealed class StewardsNoneState : BaseStewardFlyState
{
    protected override IEnumerator<Wait> OnLoad() => StayAtSeat();

    protected override bool BreakCondition() => IsOver(eFacilityType.NONE);
}

[FlySubState(eFacilityType.WC, CharacterType.Stewards)]
public sealed class StewardsWcState : BaseStewardFlyState
{
    protected override IEnumerator<Wait> OnLoad() => InfinityWait();

    protected override bool BreakCondition() => IsOver(eFacilityType.WC);
}

public sealed class StewardsFlyEndState : CrewFlyEndState
{
    protected override Type NextStateType => typeof(StewardsFlyPrepareState);
}

public sealed class StewardsFlyPrepareState : BaseFlyPrepareState
{
    protected override Type NextStateType => typeof(StewardsFlyState);

    protected override IEnumerator<Wait> OnLoad()
    {
        Context.CharacterState.ActiveSeat ??= InteractablesManager.FindUnsafe(InteractablePointType.StewardsSeat);
        return base.OnLoad();
    }
}
