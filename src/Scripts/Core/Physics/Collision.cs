namespace Quillmoor.Scripts.Core.Physics;

/// <summary>One record for all events of a relay: copy what you want to keep.</summary>
public sealed class CollisionEventArgs(Collision sender)
{
    public Collision Sender { get; } = sender;
    public Contact Collision { get; internal set; }
}

/// <summary>Tells who comes to touch its object's solid colliders and who leaves them, and knows who touches them.</summary>
public class Collision : ContactRelay<Contact>
{
    private readonly CollisionEventArgs _collisionEventArgs;

    public Collision() => _collisionEventArgs = new(this);

    public event Action<Collision, CollisionEventArgs>? WhenCollisionEnter;
    public event Action<Collision, CollisionEventArgs>? WhenCollisionExit;

    private protected override void OnEntered(Contact contact)
    {
        if (contact.IsTrigger)
            return;
        Intersections[contact.Other.Id] = contact;
        DisposeEvents(true, PrepareEventArgs(contact));
    }

    private protected override void OnLeft(Contact contact)
    {
        if (Intersections.Remove(contact.Other.Id))
            DisposeEvents(false, PrepareEventArgs(contact));
    }

    protected virtual CollisionEventArgs PrepareEventArgs(Contact other)
    {
        _collisionEventArgs.Collision = other;
        return _collisionEventArgs;
    }

    protected virtual void DisposeEvents(bool isEnter, CollisionEventArgs args) =>
        (isEnter ? WhenCollisionEnter : WhenCollisionExit)?.Invoke(this, args);
}

/// <summary>The same for listeners that content files name.</summary>
public sealed class CollisionEditorEvent : Collision
{
    [Authored]
    private readonly GameEvent<CollisionEventArgs> _onEnter = new(),
        _onExit = new();

    protected override void DisposeEvents(bool isEnter, CollisionEventArgs args)
    {
        base.DisposeEvents(isEnter, args);
        (isEnter ? _onEnter : _onExit).Raise(args);
    }
}
