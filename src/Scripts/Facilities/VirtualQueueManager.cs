/*
 * Holds requests of one character type and point type in order of arrival, and drops them when
 * they are completed or out of time. A request enters through Enqueue, moves to the processing
 * list through Dequeue, and leaves that list in Tick. Tick also runs down the lock, and the
 * manager calls it on its collections once a frame.
 */
namespace Quillmoor.Scripts;

/// <summary>Orders of one kind, first come, first served.</summary>
public sealed class StateRequestTriggerCollection(CharacterType characterType, InteractablePointType pointType)
{
    private readonly List<StateRequestTrigger> _waiting = [],
        _processing = [];
    private float _lockTimer = 1;

    public CharacterType CharacterType => characterType;
    public InteractablePointType PointType => pointType;
    public int CollectionSize => _waiting.Count;
    public bool IsLocked => _lockTimer > 0;

    public void Enqueue(StateRequestTrigger request, float lockTime)
    {
        _waiting.Add(request);
        // Replaces what is left of the lock and does not add to it: with 0.4 left, a lockTime of 2
        // gives 2.
        _lockTimer = lockTime;
    }

    /// <summary>
    /// Call it only when CollectionSize is above zero, since _waiting[0] throws on an empty list.
    /// </summary>
    public StateRequestTrigger Dequeue()
    {
        _processing.Add(_waiting[0]);
        _waiting.RemoveAt(0);
        return _processing[^1];
    }

    /// <summary>
    /// Reaches waiting requests only; one that was dequeued stays until Tick finds it completed or
    /// timed out.
    /// </summary>
    public void Remove(StateRequestTrigger request) => _waiting.Remove(request);

    public void Tick()
    {
        if (IsLocked)
            _lockTimer -= Time.Frame;
        // A request's Tick must not change this list, because List.ForEach throws when its list is
        // modified on the way.
        _waiting.ForEach(request => request.Tick());
        _waiting.RemoveAll(request => request.IsTimeOut);
        // Completed requests go first, so they are not ticked again and cannot time out after the
        // fact.
        _processing.RemoveAll(request => request.IsCompleted);
        _processing.ForEach(request => request.Tick());
        _processing.RemoveAll(request => request.IsTimeOut);
    }
}

/// <summary>Lets time pass for queues of orders. Those of the galley are kept by seats and carts, and never run out.</summary>
public sealed class VirtualQueueManager : Component
{
    private readonly List<StateRequestTriggerCollection> _collections = [];

    protected override void OnFrame() => _collections.ForEach(collection => collection.Tick());
}
