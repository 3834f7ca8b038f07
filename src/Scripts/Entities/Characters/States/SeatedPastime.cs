/*
 * Keeps a seated guest busy by drawing lots between sitting still and a short action with an
 * animation and perhaps an effect. Pass is an endless routine that its caller has to end; Stop
 * only clears up what is still showing.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>A guest in its seat reads, listens, sleeps or just sits.</summary>
public sealed class SeatedPastime(CharacterInteractableContext guest, CharacterEffectsFactory effects)
{
    /// <summary>
    /// The current action is null while the guest just sits; the previous one is left out of the
    /// next draw.
    /// </summary>
    private EffectTypeAnimationPair? _current,
        _previous;

    private static Chance Chance => Game.Current.LookChance;

    /// <summary>For ever.</summary>
    public IEnumerator<Wait> Pass()
    {
        while (true)
        {
            // Below 0.6 it sits for about three seconds and draws again; otherwise it is busy for
            // 8 to 10.
            if (Chance.Next() < 0.6f)
            {
                yield return Wait.Seconds(Chance.Next(2.5f, 3.5f));
                continue;
            }
            yield return Wait.Seconds(Begin(Chance.Next(8f, 10f)));
            Leave();
        }
    }

    /// <summary>Puts away at once what it is busy with.</summary>
    public void Stop()
    {
        guest.CharacterState.Effect?.Hide();
        Leave();
    }

    private float Begin(float seconds)
    {
        var actions = guest.CharacterType == CharacterType.Kid ? KidsActionTriggers : ActionTriggers;
        _current = Chance.Of(Array.FindAll(actions, action => action != _previous));
        if (_current.EffectType != CharacterEffectType.None)
            guest.CharacterState.Effect = effects.Create(new(guest.Transform, _current.EffectType, seconds));
        guest.Animator.ResetTrigger(_current.StateHashOut);
        guest.Animator.SetTrigger(_current.StateHash);
        guest.CharacterState.AnimatorTriggerAbortHash = _current.StateHashOut;
        return seconds;
    }

    /// <summary>
    /// Does nothing without a current action, so Stop may also come while the guest just sits.
    /// </summary>
    private void Leave()
    {
        if (_current == null)
            return;
        guest.Animator.SetTrigger(_current.StateHashOut);
        guest.CharacterState.AnimatorTriggerAbortHash = null;
        (_previous, _current) = (_current, null);
    }
}
