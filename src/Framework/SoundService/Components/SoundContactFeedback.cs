/*
 * Plays a sound when a collider of the object meets, stays with or leaves another on a chosen
 * layer. On waking, the base class subscribes OnContact to the event that the derived class picks
 * in Moment, and each contact is then tested for kind and layer.
 */
namespace Core.SoundService;

/// <summary>Sounds when its object's colliders meet others of certain layers.</summary>
public abstract class SoundContactFeedback : BaseSoundFeedback
{
    private protected abstract int Layers { get; }
    private protected abstract bool IsForTriggers { get; }

    protected override void OnWake()
    {
        // Reaches the colliders there are now; one added later is not heard, and a later change of
        // the chosen event has no effect.
        foreach (var collider in Object.Components.OfType<Collider>())
            Moment(collider).Add(OnContact);
    }

    private protected abstract GameEvent<Contact> Moment(Collider collider);

    private void OnContact(Contact contact)
    {
        // The same collider events serve triggers and collisions, hence the first test. The shift
        // binds before the &: with Layers 10 (bits 1 and 3), layer 3 gives 10 & 8 = 8 and sounds,
        // layer 2 gives 10 & 4 = 0 and does not.
        if (contact.IsTrigger == IsForTriggers && (Layers & 1 << contact.Other.Object.Layer) != 0)
            PlaySound();
    }
}

public sealed class SoundTriggerFeedback : SoundContactFeedback
{
    public enum TriggerEvent
    {
        TriggerEnter,
        TriggerStay,
        TriggerExit,
    }

    /// <summary>A bit for each layer.</summary>
    [Authored]
    private int _triggersWith;

    [Authored]
    private TriggerEvent _triggerEvent;

    private protected override int Layers => _triggersWith;
    private protected override bool IsForTriggers => true;

    private protected override GameEvent<Contact> Moment(Collider collider) =>
        _triggerEvent switch
        {
            TriggerEvent.TriggerEnter => collider.Entered,
            TriggerEvent.TriggerStay => collider.Stayed,
            _ => collider.Left,
        };
}

public sealed class SoundCollisionFeedback : SoundContactFeedback
{
    /// <summary>
    /// Exit stands before Stay, unlike in TriggerEvent, so the number 1 means something different
    /// in each.
    /// </summary>
    public enum CollisionEvent
    {
        CollisionEnter,
        CollisionExit,
        CollisionStay,
    }

    /// <summary>A bit for each layer.</summary>
    [Authored]
    private int _collidesWith;

    [Authored]
    private CollisionEvent _triggerEvent;

    private protected override int Layers => _collidesWith;
    private protected override bool IsForTriggers => false;

    private protected override GameEvent<Contact> Moment(Collider collider) =>
        _triggerEvent switch
        {
            CollisionEvent.CollisionEnter => collider.Entered,
            CollisionEvent.CollisionStay => collider.Stayed,
            _ => collider.Left,
        };
}
