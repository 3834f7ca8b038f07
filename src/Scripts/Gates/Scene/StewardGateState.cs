/*
 * Keeps a gate's steward asleep or awake for as long as the character lives. OnLoad places the
 * crew and then loops, waiting until the sleep flag disagrees with the gate's workload, flipping
 * it, and changing animation and snore effect together. Each scene load settles the effect once
 * more from the same flag.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using static CharacterAnimatorProperties;

/// <summary>At the desk of a gate, and asleep while that has nothing to do.</summary>
public sealed class StewardGateState : BaseCharacterState
{
    /// <summary>It is seen from much further away than in a cabin.</summary>
    private const float SnoreSize = 3;
    private static readonly Vector3 BesideBoard = new(-0.9f, 0, -0.9f);

    private static readonly EffectTypeAnimationPair Sleep = Array.Find(
        ActionTriggers,
        action => action.EffectType == CharacterEffectType.Sleep
    )!;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public CharacterEffectsFactory CharacterEffectsFactory { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public bool IsAsleep { get; private set; }

    protected override IEnumerator<Wait> OnLoad()
    {
        var gate = GatesModel.Gates[Context.ActiveSeat!.FacilityIndex];
        Hear(OnSceneLoaded, scene => Snore(IsAsleep && scene == eSceneType.HeadquarterAirport));
        TeleportCrew();
        while (true)
        {
            // Wakes up on a difference alone, so flipping the flag is enough to make it agree. The
            // flag starts as false: a gate that is busy at load sets no trigger.
            yield return Wait.Until(() => IsAsleep != HasNothingToDo(gate));
            IsAsleep = !IsAsleep;
            // Clears the opposite trigger first, since one still pending could pull the animator
            // back out of the new state.
            Context.Animator.ResetTrigger(IsAsleep ? Sleep.StateHashOut : Sleep.StateHash);
            Context.Animator.SetTrigger(IsAsleep ? Sleep.StateHash : Sleep.StateHashOut);
            Snore(IsAsleep);
        }
    }

    /// <summary>It lasts as long as its character.</summary>
    protected override void NextState() { }

    private static bool HasNothingToDo(GateUpgradable gate) =>
        !gate.ServeIsActiveNow
        && (gate.GetAssignedPlanesCount() == 0 || gate.DestinationStatus.DestinationState == eDestinationState.Passive);

    private void Snore(bool snores)
    {
        // Hides the old effect before its reference is overwritten, as nothing here could reach it
        // afterwards.
        Context.CharacterState.Effect?.Hide();
        Context.CharacterState.Effect = snores ? CharacterEffectsFactory.Create(new(Transform, CharacterEffectType.Sleep, -1)) : null;
        if (Context.CharacterState.Effect?.Transform is { } snore)
            (snore.LocalScale, snore.Position) = (new(SnoreSize), snore.Position + BesideBoard);
    }
}
