namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Physics;

/// <summary>A door that slides aside while people pass the collider beside this component.</summary>
public sealed class DoorController : Component
{
    public const float DoorSpeed = 0.35f; // seconds

    [Authored]
    private Transform _door;

    /// <summary>From closed to open.</summary>
    [Authored]
    private Vector3 _offset;

    [GetComponent]
    private Collider _collider;

    private Vector3 _startDoorPosition;
    private int _countOfPassengers;
    private float _opened; // 0 to 1

    protected override void OnStart()
    {
        _startDoorPosition = _door.LocalPosition;
        Hear(_collider.Entered, _ => _countOfPassengers++);
        Hear(_collider.Left, _ => _countOfPassengers = Math.Max(0, _countOfPassengers - 1));
    }

    /// <summary>Without a tween: busy doors move all day.</summary>
    protected override void OnFrame()
    {
        float goal = _countOfPassengers > 0 ? 1 : 0;
        if (_opened == goal)
            return;
        _opened = Math.Clamp(_opened + (2 * goal - 1) * Time.Frame / DoorSpeed, 0, 1);
        _door.LocalPosition = _startDoorPosition + _offset * (_opened * _opened * (3 - 2 * _opened));
    }
}

/// <summary>A door that stands open while anybody is in its trigger.</summary>
public sealed class TriggerDoor : Component
{
    [Authored]
    private Transform _doorTransform;

    [Authored]
    private float _animationTime = 1;

    [Authored]
    private bool _openByDefault;

    [Authored]
    private BoxCollider _boxCollider;

    [Authored]
    private Trigger _trigger;

    [Authored]
    private Vector3 _closePosition,
        _openPosition,
        _closeRotation,
        _openRotation;

    public bool IsOpened { get; private set; }

    protected override void OnWake()
    {
        Hear(_trigger.WhenTriggerEnter, Follow);
        Hear(_trigger.WhenTriggerExit, Follow);
        IsOpened = !_openByDefault;
        SetDoorState(_openByDefault);
    }

    private void Follow(Trigger trigger, TriggerEventArgs _) => SetDoorState(trigger.HasIntersections);

    public void SetDoorState(bool isOpened)
    {
        if (IsOpened == isOpened)
            return;
        IsOpened = isOpened;
        Game.Current.Tweens.Kill(_doorTransform);
        _doorTransform.MoveLocalTo(isOpened ? _openPosition : _closePosition, _animationTime).With(Ease.OutExpo);
        _doorTransform.RotateLocalTo(isOpened ? _openRotation : _closeRotation, _animationTime).With(Ease.OutExpo);
    }

    public void SetTriggerActivityState(bool active) => _boxCollider.Enabled = active;
}

/// <summary>A light that is on while somebody passes the collider beside this component.</summary>
public sealed class ControlTerminalDetector : Component
{
    [Authored]
    private SceneObject _greenLight;

    [GetComponent]
    private Collider _collider;

    protected override void OnWake()
    {
        Hear(_collider.Entered, _ => _greenLight.IsActive = true);
        Hear(_collider.Left, _ => _greenLight.IsActive = false);
    }
}
