namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Timer;

/// <summary>A point or a special thing on a character, which its <see cref="AnimationPlayer"/> can be asked for.</summary>
public class AnimationObjectBehaviour : CachedBehaviour;

/// <summary>Where something is held.</summary>
public class ObjectPoint : AnimationObjectBehaviour
{
    public Transform PointTransform => Transform;
}

public sealed class ObjectPointHairDryer : ObjectPoint;

public sealed class ObjectPointParfume : ObjectPoint;

public sealed class PassengerLuggage : AnimationObjectBehaviour
{
    /// <summary>Where it is put down.</summary>
    [Authored]
    public Transform AlightPlaceholder { get; private set; }
}

/// <summary>Drops from above when it is shown.</summary>
public sealed class OxygenMask : AnimationObjectBehaviour
{
    public static readonly Vector3 Offset = new(0, 1, 0.5f);

    private Tween? _drop;

    protected override void OnEnable()
    {
        Transform.LocalPosition = Offset;
        _drop = new Sequence(Transform)
            .Append(Transform.MoveLocalTo(new(0, 0, 0.5f), 0.35f).With(Ease.OutBounce))
            .Append(Transform.MoveLocalTo(Vector3.Zero, 0.35f));
    }

    protected override void OnDisable() => _drop?.Kill();
}

/// <summary>Stays on the floor while it is shown, wherever its technician turns.</summary>
public sealed class ToolboxFloor : AnimationObjectBehaviour
{
    [Authored]
    private Transform _technician,
        _toolboxPlaceholder;

    private (Vector3 Position, Quaternion Rotation) _held;
    private Timer? _pickUp;

    protected override void OnWake() => _held = (Transform.LocalPosition, Transform.LocalRotation);

    protected override void OnEnable()
    {
        _pickUp?.Cancel();
        Transform.SetParent(_toolboxPlaceholder);
        (Transform.LocalPosition, Transform.LocalRotation) = _held;
        Transform.SetParent(_technician.Parent);
    }

    protected override void OnDisable() => _pickUp = this.AttachTimer(0.1f, PickUp);

    private void PickUp()
    {
        if (_toolboxPlaceholder.IsAlive)
            Transform.SetParent(_toolboxPlaceholder);
        else
            Object.Destroy();
    }
}
