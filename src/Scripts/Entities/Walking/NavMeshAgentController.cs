/*
 * Moves a character over the walk mesh, turns it and lets it ride on other objects. MoveToPosition
 * finds a path and walks it leg by leg: MoveToPositionWithTween starts a turn and hands the leg to
 * MoveToPositionWithoutRotation, which sets the position each frame and lets GiveWay shift it
 * sideways in an aisle. Turn and ride are shared state with one holder each: a new turn replaces
 * the old one, and walking, turning or teleporting ends a ride. OnLateFrame keeps a riding
 * character in place on its carrier.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Pool;

/// <summary>Metres and degrees a second.</summary>
public interface IAgentMovementSettingsProvider
{
    float WalkSpeed { get; }
    float RunSpeed { get; }
    float RotationSpeed { get; }
}

/// <summary>A crew member walks as fast as its upgrades say, and runs no faster.</summary>
public sealed class UpgradesAgentSettingsProvider(Func<float> walkGetter) : IAgentMovementSettingsProvider
{
    /// <summary>
    /// The getter is asked at each read, so an upgrade takes effect from the next leg; a leg under
    /// way keeps its duration.
    /// </summary>
    public float WalkSpeed => walkGetter();
    public float RunSpeed => walkGetter();
    public float RotationSpeed => 240;
}

/// <summary>Moves one character. Each move is a routine that its caller runs; stopping that leaves the character where it is.
/// Nobody is pushed or waited for.</summary>
public sealed partial class NavMeshAgentController : PoolBehaviour
{
    /// <summary>Metres: near enough, and how far a floor is looked for.</summary>
    private const float Near = 0.1f,
        Far = 100;

    /// <summary>A leg ends at this share of its length, which rounds the corners.</summary>
    private const float LegEnd = 0.98f;

    /// <summary>It stays upright on stairs.</summary>
    [Authored]
    private bool _freezeXZRotation = true;

    [Authored]
    private float _moveSpeed = 3,
        _runSpeed = 6,
        _rotationSpeed = 240,
        _speedMultiplier = 1;

    /// <summary>
    /// Refilled by each search, so a routine that walks it needs its own copy.
    /// </summary>
    private readonly List<Vector3> _path = [];
    private bool _isRunning;
    private Tween? _turn;
    /// <summary>
    /// The pose is kept in the carrier's own frame, so it can be turned back into a world pose
    /// wherever the carrier goes.
    /// </summary>
    private (Transform Carrier, Vector3 Position, Quaternion Rotation)? _ride;
    /// <summary>
    /// The carrier's version at the last update; while it is unchanged, OnLateFrame has nothing to
    /// do.
    /// </summary>
    private int _rideVersion;

    public NavMeshQueue? CurrentQueue { get; set; }
    public bool InQueue => CurrentQueue.Alive() != null;
    public IAgentMovementSettingsProvider? AgentMovementSettingsProvider { get; set; }

    /// <summary>Of the last path that was looked for.</summary>
    public PathStatus PathStatus { get; private set; } = PathStatus.Invalid;
    public override Type ComponentBindType => typeof(NavMeshAgentController);

    /// <summary>
    /// Speeds from a provider are taken as they are, without MoveSpeedMultiplier; that scales only
    /// the agent's own two. Running at 6 with a multiplier of 1.5 gives 9 metres a second.
    /// </summary>
    public float MoveSpeed =>
        AgentMovementSettingsProvider is { } settings
            ? _isRunning
                ? settings.RunSpeed
                : settings.WalkSpeed
            : (_isRunning ? _runSpeed : _moveSpeed) * MoveSpeedMultiplier;
    public float RotationSpeed => AgentMovementSettingsProvider?.RotationSpeed ?? _rotationSpeed;

    /// <summary>Also of all its animations.</summary>
    public float MoveSpeedMultiplier
    {
        get;
        set => Animator?.Speed = field = value;
    } = 1;

    public bool IsRunning
    {
        set
        {
            // Changes the speed from the next leg on, as a leg reads MoveSpeed once, at its start.
            _isRunning = value;
            Animator?.Set(CharacterAnimatorProperties.IsRunningBoolHash, value);
        }
    }

    private Animator? Animator => ResolveComponent<AnimationPlayer>().Animator;

    public override void OnReuseObject(PoolObject poolObject) =>
        (MoveSpeedMultiplier, AgentMovementSettingsProvider) = (_speedMultiplier, Get<IAgentMovementSettingsProvider>());

    public override void OnDisposeObject(PoolObject poolObject)
    {
        // A pooled object is used again, so its place in the line, its turn, its ride and its cart
        // must not pass to the next user. Leaving the queue also lets those behind move up.
        RemoveFromQueue();
        _turn?.Kill();
        (_isRunning, _ride, Cart) = (false, null, null);
    }

    public void RemoveFromQueue()
    {
        CurrentQueue.Alive()?.Dequeue(this);
        // Dequeue clears this as well, but only if the queue is alive and holds the agent.
        CurrentQueue = null;
    }

    public void TeleportTo(Vector3 position, Quaternion rotation)
    {
        // A turn left running would go on rotating the character away from the new pose.
        _turn?.Kill();
        (Transform.Position, Transform.Rotation, _ride) = (position, rotation, null);
        Get<TransformVelocity>()?.Restart();
    }

    /// <summary>It is carried along by that, such as a seat in a rolling airplane, until it moves by itself.</summary>
    public void Ride(Transform carrier) =>
        _ride = (
            carrier,
            carrier.DirectionToLocal(Transform.Position - carrier.Position),
            Quaternion.Inverse(carrier.Rotation) * Transform.Rotation
        );

    protected override void OnLateFrame()
    {
        if (_ride is not var (carrier, position, rotation) || !carrier.IsAlive || carrier.Version == _rideVersion)
            return;
        (Transform.Position, Transform.Rotation) = (carrier.Position + carrier.DirectionToWorld(position), carrier.Rotation * rotation);
        _rideVersion = carrier.Version;
    }

    /// <summary>
    /// The target's pose is read at the call; if the target moves afterwards, the agent does not
    /// follow it.
    /// </summary>
    public IEnumerator<Wait> AlignToTransform(Transform target) => MoveToPositionWithRotation(target.Position, target.Rotation);

    public IEnumerator<Wait> MoveToPositionWithRotation(
        Vector3 destination,
        Quaternion rotation,
        float speedMultiplier = 1,
        float rotationMultiplier = 1
    )
    {
        yield return Wait.For(MoveToPosition(destination, speedMultiplier, rotationMultiplier));
        yield return Wait.For(RotateWithTween(rotation, rotationMultiplier));
    }

    /// <summary>Over the floors. Where there are none, it is put at its destination.</summary>
    public IEnumerator<Wait> MoveToPosition(Vector3 destination, float speedMultiplier = 1, float rotationMultiplier = 1)
    {
        // Searches are rationed: the agent tries again each frame until it gets a turn. Its start
        // is read only after that, in FindPath.
        var floors = Game.Current.WalkMesh;
        while (!floors.TakeTurn())
            yield return Wait.Frame;
        if (!FindPath(floors, destination, out var end))
        {
            Log.Warning($"Agent Calculate Invalid Path: {Name} is put at {destination}.");
            TeleportTo(destination, Transform.Rotation);
            yield break;
        }
        var corners = _path.ToArray(); // another move may begin before this one is stopped
        // The first corner is skipped if the agent already stands within 0.1 metres of it, which
        // spares a tiny leg and a needless turn.
        for (int i = Vector3.Distance(Transform.Position, corners[0]) > Near ? 0 : 1; i < corners.Length; i++)
            yield return Wait.For(MoveToPositionWithTween(corners[i], speedMultiplier, rotationMultiplier));
        // The floor's height replaces the one asked for. As legs stop at 98 %, a last leg of 10
        // metres can end 0.2 short; that is more than Near, so a short leg closes the gap.
        destination.Y = end.Y;
        if (DistanceTo(destination) > Near)
            yield return Wait.For(MoveToPositionWithTween(destination, speedMultiplier, rotationMultiplier));
    }

    private bool FindPath(WalkMesh floors, Vector3 destination, out Vector3 end)
    {
        // The single & runs both lookups even if the first fails, so that start is assigned too.
        bool hasFloors = floors.TryNearest(destination, Far, out end) & floors.TryNearest(Transform.Position, Far, out var start);
        PathStatus = hasFloors ? floors.FindPath(start, end, _path) : PathStatus.Invalid;
        return PathStatus != PathStatus.Invalid;
    }

    /// <summary>Metres, as seen from above.</summary>
    public float DistanceTo(Vector3 point) => ((point - Transform.Position) with { Y = 0 }).Length();

    /// <summary>One straight leg; it turns while it walks.</summary>
    public IEnumerator<Wait> MoveToPositionWithTween(Vector3 destination, float speedMultiplier = 1, float rotationMultiplier = 1)
    {
        var way = destination - Transform.Position;
        // Without the height the character does not tilt on a slope. A way straight up or down
        // then gives no facing, and it keeps its rotation.
        if (Facing(_freezeXZRotation ? way with { Y = 0 } : way) is { } rotation)
            Turn(rotation, rotationMultiplier);
        yield return Wait.For(MoveToPositionWithoutRotation(destination, LegEnd, speedMultiplier));
    }

    /// <param name="moveProgressLimit">The share of the way at which it ends.</param>
    public IEnumerator<Wait> MoveToPositionWithoutRotation(Vector3 destination, float moveProgressLimit = LegEnd, float speedMultiplier = 1)
    {
        // Otherwise OnLateFrame could put the character back on its carrier.
        _ride = null;
        var source = Transform.Position;
        // Fixed for the whole leg: 3 metres at 3 metres a second take one second, and a frame of
        // 0.02 seconds adds 0.02 to the progress.
        float duration = Vector3.Distance(source, destination) / (MoveSpeed * speedMultiplier);
        bool givesWay = LeadsAlongTheAisle(source, destination);
        for (float progress = 0; ; )
        {
            progress = duration > 0 ? MathF.Min(1, progress + Time.Frame / duration) : 1;
            // Reckoned from the source each frame, not from the last position, so stepping aside
            // never changes the timing.
            var straight = Vector3.Lerp(source, destination, progress);
            Transform.Position = givesWay ? GiveWay(straight, destination) : straight;
            // Ends without waiting for another frame. The limit is capped at 1, since progress
            // never goes higher.
            if (progress >= MathF.Min(1, moveProgressLimit))
                yield break;
            yield return Wait.Frame;
        }
    }

    /// <summary>In place of the turn before.</summary>
    public IEnumerator<Wait> RotateWithTween(Quaternion rotation, float rotationMultiplier = 1)
    {
        yield return Turn(rotation, rotationMultiplier);
    }

    private Tween? Turn(Quaternion rotation, float rotationMultiplier)
    {
        _turn?.Kill();
        _ride = null;
        // Rounding can push the dot product just past 1, for which Acos gives NaN; hence the
        // clamp.
        float angle =
            MathF.Acos(Math.Clamp(Vector3.Dot(Transform.Forward, Vector3.Transform(Vector3.UnitZ, rotation)), -1, 1)) * Angles.ToDegrees;
        // A quarter turn at 240 degrees a second takes 0.375 seconds. Half a degree or less is set
        // at once, and the null returned means that there is no tween.
        if (angle > 0.5f)
            return _turn = Transform.RotateTo(Angles.Of(rotation), angle / (RotationSpeed * rotationMultiplier));
        Transform.Rotation = rotation;
        return _turn = null;
    }

    /// <summary>
    /// Null for a way shorter than about 0.00001 metres, which has no usable direction; callers
    /// then keep the rotation they have.
    /// </summary>
    private static Quaternion? Facing(Vector3 way) =>
        way.LengthSquared() < 1e-10f ? null : Angles.Looking(Vector3.Normalize(way), Vector3.UnitY);

    /// <summary>To each point once.</summary>
    public IEnumerator<Wait> PatrolArea(IEnumerable<Vector3> points, bool iterateSequential)
    {
        foreach (var point in iterateSequential ? points : points.Shuffle<Vector3>())
            yield return Wait.For(MoveToPosition(point));
    }
}
