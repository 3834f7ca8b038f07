namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Config;

/// <summary>What the camera's movement works on.</summary>
public sealed class CameraMovementData
{
    /// <summary>Where the rig stands.</summary>
    public Vector3 CameraPosition;
    public required Camera MainCamera;
    public required CameraViewBounds CameraViewBounds;
    public CameraConfig? CurrentCameraConfig;
}

/// <summary>Moves the camera over the ground: under the finger, gliding on to where it was sent.</summary>
public sealed class CameraMovementModule
{
    /// <summary>Smoothness is written for 60 frames a second.</summary>
    private const float MovementOmegaCoef = 3500,
        FrameRate = 60;

    private const float Reached = 0.0004f; // squared metres

    private CameraMovementData? _data;
    private Vector3 _targetPosition,
        _movementVelocity,
        _dragStartPosition;
    private bool _isDragged,
        _stopped;

    public event Action<Vector3>? OnCameraPositionChanged;

    public bool IsCameraPositionReached => _data == null || Vector3.DistanceSquared(_data.CameraPosition, _targetPosition) < Reached;

    private float Smoothness => _data?.CurrentCameraConfig?.MovementSmoothness ?? 0;

    public void InitData(CameraMovementData data)
    {
        _data = data;
        _targetPosition = data.CameraPosition;
    }

    private bool CanDrag => _data is { MainCamera: { IsOrthographic: false } or { Size: > 0 } };

    private Vector3 GroundUnder(Vector3 screenPosition) =>
        CameraViewBounds.GroundRayCast(_data!.MainCamera.RayThrough(new(screenPosition.X, screenPosition.Y)));

    public void SetBeginSingleTouch(Vector3 screenPosition)
    {
        if (!CanDrag)
            return;
        _isDragged = true;
        _targetPosition = _data!.CameraPosition;
        _dragStartPosition = GroundUnder(screenPosition);
        _movementVelocity = Vector3.Zero;
    }

    public void SetHoldSingleTouch(Vector3 screenPosition)
    {
        if (!_isDragged || !CanDrag)
            return;
        var hit = GroundUnder(screenPosition);
        if (_stopped)
            (_dragStartPosition, _movementVelocity, _stopped) = (hit, Vector3.Zero, false);
        float speed = _data!.CurrentCameraConfig?.MoveSpeed ?? 1;
        var way = (_dragStartPosition - hit) * speed;
        var target = new Vector3(_data.CameraPosition.X + way.X, 0, _data.CameraPosition.Z + way.Z);
        _targetPosition = ClampViewPoint(target);
        if (_targetPosition != target) // the finger slides on over the ground; on its way back it takes hold at once
            _dragStartPosition = hit + (_targetPosition - _data.CameraPosition) with { Y = 0 } / speed;
    }

    /// <summary>The camera glides on to where the finger sent it.</summary>
    public void SetEndSingleTouch(Vector3 screenPosition) => _isDragged = false;

    public void TickUpdate()
    {
        if (_data == null || Time.Frame == 0 || IsCameraPositionReached)
            return;
        var velocity = _movementVelocity;
        float omega = Smoothness * FrameRate / MovementOmegaCoef;
        var next = Spring.Step(_data.CameraPosition, _targetPosition, ref velocity, omega, Time.Frame);
        if (Vector3.Dot(_targetPosition - next, velocity) < 0)
        {
            // Beyond the target already: it stays where it is, and the finger takes hold of the ground anew.
            (_targetPosition, _movementVelocity, _stopped) = (_data.CameraPosition, Vector3.Zero, true);
            return;
        }
        _movementVelocity = velocity;
        Place(next);
    }

    /// <summary>One step towards a point, a multiple of the usual pull.</summary>
    public void MoveFocus(Vector3 position, float multiplier)
    {
        if (_data != null)
            Place(Spring.Step(_data.CameraPosition, position, ref _movementVelocity, Smoothness * multiplier / FrameRate, Time.Frame));
    }

    public void MoveStartCameraImmediately()
    {
        _movementVelocity = Vector3.Zero;
        if (_data != null)
            Place(_targetPosition);
    }

    /// <summary>It stays where it is.</summary>
    public void ResetCameraPosition()
    {
        if (_data != null)
            _targetPosition = _data.CameraPosition;
        _movementVelocity = Vector3.Zero;
    }

    public void SetTargetPosition(Vector3 position) => _targetPosition = position;

    /// <summary>Somebody else has moved the rig.</summary>
    public void TakeOver(Vector3 position)
    {
        if (_data != null)
            _data.CameraPosition = position;
        ResetCameraPosition();
    }

    public Vector3 ClampViewPoint(Vector3 point) => _data?.CameraViewBounds.ClosestPoint(point) ?? point;

    private void Place(Vector3 position)
    {
        _data!.CameraPosition = position;
        OnCameraPositionChanged?.Invoke(position);
    }
}
