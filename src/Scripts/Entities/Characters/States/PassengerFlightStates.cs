namespace Quillmoor.Scripts;

/// <summary>A passenger at one point of a flight. While it waits, it passes the time.</summary>
public abstract class BasePassengerFlyState : BaseFlyState
{
    [Inject]
    public CharacterEffectsFactory CharacterEffectsFactory { get; set; }

    protected override Type EndFlyStateType => typeof(PassengerFlyEndState);
    protected AirplaneFacilitiesInfo? AirplaneFacilitiesInfo => AirplaneFlightModel.AirplaneFacilitiesInfo;

    /// <summary>Of the point that it belongs to.</summary>
    protected virtual eFacilityType FacilityType => eFacilityType.NONE;

    /// <summary>Those with whom it draws lots.</summary>
    protected virtual CharacterType DrawnAmong => CharacterType.Adult;
    private SeatedPastime Pastime => field ??= new(Context, CharacterEffectsFactory);

    protected override IEnumerator<Wait> InfinityWait() => Pastime.Pass();

    protected override IEnumerator<Wait> OnBreak()
    {
        DisableRandomAnimation();
        return Nothing;
    }

    protected override void NextState()
    {
        Context.CharacterState.Effect?.Hide();
        base.NextState();
    }

    /// <summary>Of the passengers who want the facility, so many in a hundred may use it.</summary>
    protected int GetUsingPercent() => AirplaneFacilitiesInfo?.GetData(FacilityType, 0)?.GetRandomPassengerUse ?? 0;

    protected EventStateTrigger CreateTrigger() => StateUsageManager.CreateTrigger(FacilityType, DrawnAmong, GetUsingPercent());

    protected void CharacterStateEffect(CharacterEffectType effectType, float displayTime) =>
        Context.CharacterState.Effect = CharacterEffectsFactory.Create(new(Transform, effectType, displayTime));

    protected void DisableRandomAnimation() => Pastime.Stop();
}

/// <summary>Seated from the start, until the flight reaches a point with a facility.</summary>
public class PassengerSitState : BaseDefaultCharacterState
{
    protected override IEnumerator<Wait> OnLoad()
    {
        TeleportCharacter();
        return InfinityWait();
    }

    protected override bool BreakCondition() => !IsFlightEnd && FlightSubState != eFacilityType.NONE;

    protected override IEnumerator<Wait> OnBreak()
    {
        TeleportCharacter();
        yield return Wait.Frame;
    }
}

public sealed class KidsSitState : PassengerSitState;

/// <summary>After boarding, until something is served or the flight is over.</summary>
public class PassengerFlyState : BaseDefaultCharacterState
{
    protected override IEnumerator<Wait> OnLoad() => InfinityWait();

    protected override bool BreakCondition() => IsFlightEnd || FlightSubState != eFacilityType.NONE;
}

public sealed class KidsFlyState : PassengerFlyState;

/// <summary>Between two services.</summary>
[FlySubState(eFacilityType.NONE, CharacterType.Adult)]
public class PassengerNoneState : BasePassengerFlyState
{
    protected override IEnumerator<Wait> OnLoad() => InfinityWait();

    protected override bool BreakCondition() => IsFlightEnd || FlightSubState != eFacilityType.NONE;
}

[FlySubState(eFacilityType.NONE, CharacterType.Kid)]
public sealed class KidsNoneState : PassengerNoneState;

/// <summary>Gives up its seat and disappears.</summary>
public sealed class PassengerFlyEndState : BaseFlyEndState
{
    protected override Type NextStateType => typeof(NoneState);

    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.Seconds(1);
        if (Context.ActiveSeat.Alive() is { } seat)
            yield return Wait.For(seat.Release(Context));
    }

    /// <summary>Its return to the pool frees the seat.</summary>
    protected override void NextState() => Context.BackToPool();
}
