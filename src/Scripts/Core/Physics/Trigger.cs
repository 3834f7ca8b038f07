namespace Quillmoor.Scripts.Core.Physics;

/// <summary>One record for all events of a relay: copy what you want to keep.</summary>
public sealed class TriggerEventArgs(Trigger sender)
{
    public Trigger Sender { get; } = sender;
    public Collider? Collider { get; internal set; }
}

/// <summary>Tells who enters and leaves the space of its object's colliders, and knows who is inside. Those who vanish
/// inside leave together, with the last of them.</summary>
public class Trigger : ContactRelay<Collider>
{
    private readonly TriggerEventArgs _triggerEventArgs;

    public Trigger() => _triggerEventArgs = new(this);

    public GameEvent<Trigger, TriggerEventArgs> WhenTriggerEnter { get; } = new();
    public GameEvent<Trigger, TriggerEventArgs> WhenTriggerExit { get; } = new();

    /// <summary>Whoever it is true for is not noticed.</summary>
    public Func<SceneObject, bool>? Comparer { get; set; }

    private bool IsIgnored(Contact contact) => !contact.IsTrigger || Comparer?.Invoke(contact.Other.Object) == true;

    private protected override void OnEntered(Contact contact)
    {
        if (IsIgnored(contact))
            return;
        Intersections[contact.Other.Id] = contact.Other;
        DisposeEvents(true, PrepareEventArgs(contact.Other));
    }

    private protected override void OnLeft(Contact contact)
    {
        if (IsIgnored(contact) || !Intersections.Remove(contact.Other.Id))
            return;
        bool hasVanished = !contact.Other.IsAlive || !contact.Other.Object.IsActiveInScene;
        if (!hasVanished || Intersections.Count == 0)
            DisposeEvents(false, PrepareEventArgs(contact.Other));
    }

    protected virtual TriggerEventArgs PrepareEventArgs(Collider other)
    {
        _triggerEventArgs.Collider = other;
        return _triggerEventArgs;
    }

    protected virtual void DisposeEvents(bool isEnter, TriggerEventArgs args) =>
        (isEnter ? WhenTriggerEnter : WhenTriggerExit).Raise(this, args);
}

/// <summary>The same for listeners that content files name.</summary>
public sealed class TriggerEditorEvent : Trigger
{
    [Authored]
    private readonly GameEvent<TriggerEventArgs> _onEnter = new(),
        _onExit = new();

    protected override void DisposeEvents(bool isEnter, TriggerEventArgs args)
    {
        base.DisposeEvents(isEnter, args);
        (isEnter ? _onEnter : _onExit).Raise(args);
    }
}
