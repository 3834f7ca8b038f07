/*
 * Keeps the copies of a template and decides which one a request gets. GetPoolObject drops
 * destroyed copies from the head, lets Turn choose one and then initializes it. Turn moves the
 * copies it looks at to the tail, so those in use stay in the queue and Find still sees them.
 */
namespace Quillmoor.Scripts.Core.Pool;

using Quillmoor.Scripts.Core.Timer;

/// <summary>The copies of one template in a ring, in use or not; the head is the one whose turn comes next.</summary>
internal sealed class PoolQueue
{
    private readonly Queue<PoolObject> _poolObjects = new();
    private readonly SceneObject _template;
    private readonly Transform _poolParent;
    private readonly int _increaseSizeBy;

    internal PoolQueue(SceneObject template, int startSize, int increaseSizeBy, Transform root)
    {
        (_template, _increaseSizeBy) = (template, increaseSizeBy);
        _poolParent = new SceneObject("Pool_" + template.Name, root).Transform;
        for (int i = 0; i < startSize; i++)
            Grow();
    }

    private PoolObject Grow()
    {
        var copy = _template.Copy(_poolParent);
        var made = new PoolObject(copy, _poolParent);
        // Switched off only now, after the constructor has run the scripts' PostAwake.
        copy.IsActive = false;
        _poolObjects.Enqueue(made);
        return made;
    }

    internal PoolObject? Find(int instanceId)
    {
        foreach (var one in _poolObjects)
            if (one.InstanceId == instanceId)
                return one;
        return null;
    }

    internal PoolObject GetPoolObject()
    {
        while (_poolObjects.TryPeek(out var lost) && !lost.SceneObject.IsAlive)
            _poolObjects.Dequeue(); // its user destroyed it
        var taken = Turn();
        taken.Initialize();
        return taken;
    }

    private PoolObject Turn()
    {
        if (!_poolObjects.TryDequeue(out var next))
            return Grow();
        _poolObjects.Enqueue(next);
        if (next.IsInsidePool)
            return next;
        if (_increaseSizeBy == 0)
        {
            // Back first, since Initialize does nothing for an object that is out; this way its
            // scripts hear of both the return and the new use.
            next.Destroy();
            return next;
        }
        // The old head was tested above, so Count - 1 others remain: with A, B, C and A out, the
        // ring is now B, C, A, and only B and C are looked at.
        for (int i = 1; i < _poolObjects.Count; i++) // or each that stays out for long would add one more in every round
        {
            _poolObjects.Enqueue(next = _poolObjects.Dequeue());
            if (next.IsInsidePool && next.SceneObject.IsAlive)
                return next;
        }
        // With _increaseSizeBy at 3 this makes the one to hand out, and the loop two spares.
        var made = Grow();
        for (int i = 1; i < _increaseSizeBy; i++)
            Grow();
        return made;
    }

    internal void DisposePool(float time)
    {
        if (time < 0.0001f)
        {
            while (_poolObjects.TryDequeue(out var one))
                one.SceneObject.Destroy();
        }
        else if (_poolObjects.Count > 0)
            DestroyNext(time / _poolObjects.Count);
    }

    /// <summary>
    /// The interval stays as first worked out: 4 objects over 2 seconds go at about 0.5, 1, 1.5 and
    /// 2.
    /// </summary>
    private void DestroyNext(float seconds) =>
        Timer.Register(
            seconds,
            () =>
            {
                _poolObjects.Dequeue().SceneObject.Destroy();
                if (_poolObjects.Count > 0)
                    DestroyNext(seconds);
            }
        );
}
