namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Extensions.Coroutine;

/// <summary>A line of standing places. Whoever joins takes the first free one; when somebody leaves, those behind move up.</summary>
public sealed class NavMeshQueue : CachedBehaviour
{
    private sealed class Waiting(NavMeshAgentController agent)
    {
        internal readonly NavMeshAgentController Agent = agent;

        /// <summary>It has moved up and does not know yet.</summary>
        internal bool PositionChanged;
        internal Routine? Move;
    }

    /// <summary>From the front, as seen from this object. The places lie evenly along it, the last one a gap before its end.</summary>
    [Authored]
    private Vector3[] _spline = [Vector3.Zero, new(0, 0, -8)];

    private readonly List<Waiting> _line = []; // the front first
    private Track? _track;

    [Authored]
    public int QueueLength { get; private set; } = 8;

    /// <summary>How many stand in it.</summary>
    public int Capacity => _line.Count;
    public int CapacityLeft => QueueLength - Capacity;
    public bool HasSpace => Capacity < QueueLength;

    public bool Contains(CachedBehaviour agent) => PlaceOf(agent) >= 0;

    private int PlaceOf(CachedBehaviour agent)
    {
        for (int i = 0; i < _line.Count; i++)
            if (_line[i].Agent == agent)
                return i;
        return -1;
    }

    /// <summary>A place, facing the front; the last one for any index beyond it.</summary>
    public (Vector3 Position, Quaternion Rotation) GetPointInQueue(int pointIndex)
    {
        _track ??= new(_spline, 0.4f);
        var (place, way) = _track.At(_track.Length * Math.Clamp(pointIndex, 0, QueueLength - 1) / QueueLength);
        return (Transform.ToWorld(place), Angles.Looking(Transform.DirectionToWorld(-way), Vector3.UnitY));
    }

    public (Vector3 Position, Quaternion Rotation) GetClosetsPoint(Vector3 position) =>
        Enumerable.Range(0, QueueLength).Select(GetPointInQueue).MinBy(p => Vector3.DistanceSquared(p.Position, position));

    public (NavMeshAgentController? Ahead, NavMeshAgentController? Behind) GetNearestAgents(NavMeshAgentController agent)
    {
        int place = PlaceOf(agent);
        return place >= 0
            ? (_line.ElementAtOrDefault(place - 1)?.Agent, _line.ElementAtOrDefault(place + 1)?.Agent)
            : throw new ArgumentException($"{agent} does not stand in {this}.");
    }

    /// <returns>Where it is to stand.</returns>
    public Vector3 Enqueue(NavMeshAgentController agentController)
    {
        if (!HasSpace)
            throw new InvalidOperationException($"{this} is full.");
        _line.Add(new(agentController));
        agentController.CurrentQueue = this;
        return GetPointInQueue(_line.Count - 1).Position;
    }

    public void Dequeue(NavMeshAgentController navMeshAgentController) => Dequeue(PlaceOf(navMeshAgentController));

    public void Dequeue(int index)
    {
        if (index < 0 || index >= _line.Count)
            return;
        _line[index].Agent.CurrentQueue = null;
        foreach (var waiting in _line.Skip(index))
        {
            waiting.Move?.Stop();
            waiting.PositionChanged = true;
        }
        _line.RemoveAt(index);
    }

    /// <summary>True once for each time that it has moved up.</summary>
    public bool IsTargetPositionChanged(CachedBehaviour agent, out Vector3 point, out Quaternion rotation)
    {
        int place = PlaceOf(agent);
        (point, rotation) = place < 0 ? (Vector3.Zero, Quaternion.Identity) : GetPointInQueue(place);
        if (place < 0 || !_line[place].PositionChanged)
            return false;
        _line[place].PositionChanged = false;
        return true;
    }

    /// <summary>It stands at the front.</summary>
    public bool IsFinished(CachedBehaviour agent) => PlaceOf(agent) == 0 && _line[0].Agent.DistanceTo(GetPointInQueue(0).Position) < 0.1f;

    public void WaitingForQueue(NavMeshAgentController agentController, Action onQueueEnd, bool autoDequeueOnEnd) =>
        WaitingForQueue(agentController, autoDequeueOnEnd, needToRotate: false).WithCallback(this, onQueueEnd);

    /// <summary>Joins as soon as there is room, follows the line and ends at its front. For who is taken out meanwhile it never ends.</summary>
    public IEnumerator<Wait> WaitingForQueue(NavMeshAgentController agentController, bool autoDequeueOnEnd, bool needToRotate)
    {
        var agent = agentController;
        yield return Wait.Until(() => HasSpace || Contains(agent));
        if (!Contains(agent))
            Enqueue(agent);
        var waiting = _line[PlaceOf(agent)];
        waiting.PositionChanged = true;
        while (true)
        {
            if (IsTargetPositionChanged(agent, out var point, out var rotation))
            {
                waiting.Move?.Stop();
                waiting.Move = agent.Run(needToRotate ? agent.MoveToPositionWithRotation(point, rotation) : agent.MoveToPosition(point));
            }
            if (IsFinished(agent))
                break;
            yield return Wait.Frame;
        }
        yield return waiting.Move;
        if (autoDequeueOnEnd)
            Dequeue(agent);
    }
}
