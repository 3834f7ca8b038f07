namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Config;

/// <summary>What the camera's zoom works on.</summary>
public sealed record CameraZoomData(Camera MainCamera, CameraConfig? CurrentCameraConfig);

/// <summary>Zoom of an orthographic camera: half the height that it sees.</summary>
public class CameraZoomModule
{
    private const float FrameRate = 60, // smoothness is written for it
        Settled = 0.001f,
        FocusSettled = 0.01f,
        TweenSeconds = 0.3f;

    /// <summary>The camera stands this far behind what it looks at, above everything.</summary>
    private const float Distance = 250;

    private bool _isLocked;
    private float _targetZoom,
        _zoomVelocity,
        _currentZoom,
        _tweenedSize;
    private Tween? _scaleCameraTween;

    public event Action<float>? OnCameraSizeChange;

    private protected CameraZoomData? Data { get; private set; }

    /// <summary>Ignored while locked.</summary>
    public float CameraZoomValue
    {
        get => Data == null ? 0 : Zoom;
        set
        {
            if (_isLocked || Data == null)
                return;
            _currentZoom = value;
            if (value > 0)
                Zoom = value;
        }
    }

    private protected virtual float Zoom
    {
        get => Data!.MainCamera.Size;
        set => Data!.MainCamera.Size = value;
    }

    /// <summary>The zoom in the measure that focus calls speak.</summary>
    public virtual float CameraFocusFovValue => CameraZoomValue;

    /// <summary>The same when the present tween has ended.</summary>
    public float SizeAhead => _scaleCameraTween != null ? _tweenedSize : CameraFocusFovValue;

    /// <summary>The zoom at which the view is that wide.</summary>
    private protected virtual float ZoomFor(float size) => size;

    private Vector2 Limits => Data?.CurrentCameraConfig?.ZoomOutMinMax ?? default;

    public float GetCameraHideCapZoom => Limits.Y * 0.8f;

    public bool IsHideCapZoomLimitReached => CameraZoomValue > GetCameraHideCapZoom;

    public bool IsCameraZoomNotReached => MathF.Abs(CameraZoomValue - _targetZoom) > Settled;

    public void InitData(CameraZoomData data)
    {
        Data = data;
        SetCameraView();
        ResetTargetZoom();
    }

    private protected virtual void SetCameraView()
    {
        var camera = Data!.MainCamera;
        (camera.IsOrthographic, camera.Near, camera.Far) = (true, 10, 1000);
        StandBack(Distance);
        CameraZoomValue = Data.CurrentCameraConfig?.BaseZoomValue ?? 0;
    }

    /// <summary>The rig's place stays in the middle of the picture.</summary>
    private protected void StandBack(float distance)
    {
        var camera = Data!.MainCamera.Transform;
        camera.LocalPosition = Vector3.Transform(new(0, 0, -distance), camera.LocalRotation);
    }

    /// <summary>A pinch or the wheel: above 0 comes closer. It adds to what the camera has not followed yet, so that no notch of a
    /// quickly rolled wheel is lost.</summary>
    public void ZoomPan(float delta)
    {
        if (Data?.CurrentCameraConfig is { } config)
            _targetZoom = Math.Clamp(_targetZoom - config.ZoomSpeed * delta, config.ZoomOutMinMax.X, config.ZoomOutMinMax.Y);
    }

    public void Tick()
    {
        if (Data == null || Time.Frame == 0 || _isLocked || !IsCameraZoomNotReached)
            return;
        CameraZoomValue = Pull(_targetZoom, 1);
        OnCameraSizeChange?.Invoke(_currentZoom);
    }

    private float Pull(float target, float multiplier)
    {
        float omega = (Data!.CurrentCameraConfig?.ZoomSmoothness ?? 0) * multiplier / FrameRate;
        return Spring.Step(CameraZoomValue, target, ref _zoomVelocity, omega, Time.Frame);
    }

    /// <param name="setTargetZoom">It stays there afterwards.</param>
    public Tween? ZoomTween(float size, bool setTargetZoom)
    {
        KillTweens();
        if (Data == null)
            return null;
        _tweenedSize = size;
        return _scaleCameraTween = Tween
            .To(Data.MainCamera, () => CameraZoomValue, v => Follow(v, setTargetZoom), ZoomFor(size), TweenSeconds)
            .OnComplete(() =>
            {
                _scaleCameraTween = null;
                OnCameraSizeChange?.Invoke(_currentZoom);
            });
    }

    private void Follow(float zoom, bool setTargetZoom)
    {
        CameraZoomValue = zoom;
        if (setTargetZoom)
            _targetZoom = zoom;
        OnCameraSizeChange?.Invoke(_currentZoom);
    }

    /// <summary>One step towards a view that wide.</summary>
    /// <returns>Whether it is there.</returns>
    public bool ZoomFocus(float size, float multiplier)
    {
        if (Data == null)
            return true;
        float target = ZoomFor(size);
        CameraZoomValue = Pull(target, multiplier);
        OnCameraSizeChange?.Invoke(_currentZoom);
        return MathF.Abs(_currentZoom - target) <= FocusSettled;
    }

    /// <summary>0 at the closest zoom, 1 at the farthest.</summary>
    public float GetNormalizedZoom()
    {
        if (Data?.CurrentCameraConfig == null)
            return _currentZoom;
        var (near, far) = (Limits.X, Limits.Y);
        return near == far ? 0 : Math.Clamp((CameraZoomValue - near) / (far - near), 0, 1);
    }

    public void ZoomStartCameraImmediately()
    {
        (CameraZoomValue, _zoomVelocity) = (_targetZoom, 0);
        OnCameraSizeChange?.Invoke(_currentZoom);
    }

    public void ResetTargetZoom() => (_targetZoom, _zoomVelocity) = (CameraZoomValue, 0);

    public void SetTargetZoom(float zoom) => _targetZoom = zoom;

    public void Lock(bool isLocked) => _isLocked = isLocked;

    public void KillTweens()
    {
        _scaleCameraTween?.Kill();
        _scaleCameraTween = null;
    }
}

/// <summary>Zoom of a perspective camera: its distance. Focus calls speak of the width that it sees there.</summary>
public sealed class CameraPerspectiveZoomModule : CameraZoomModule
{
    private const float Depth = 150;

    private float _distance;

    private float HalfAngle => MathF.Tan(Data!.MainCamera.FieldOfView * Angles.ToRadians / 2);

    private protected override float Zoom
    {
        get => _distance;
        set
        {
            _distance = value;
            (Data!.MainCamera.Near, Data.MainCamera.Far) = (MathF.Max(0.3f, value - Depth / 2), value + Depth);
            StandBack(value);
        }
    }

    public override float CameraFocusFovValue => Data == null ? 0 : 2 * CameraZoomValue * HalfAngle;

    private protected override float ZoomFor(float size) => size / 2 / HalfAngle;

    private protected override void SetCameraView()
    {
        var camera = Data!.MainCamera;
        camera.IsOrthographic = false;
        camera.FieldOfView = Data.CurrentCameraConfig?.BaseFovValue ?? camera.FieldOfView;
        CameraZoomValue = Data.CurrentCameraConfig?.BaseZoomValue ?? 0;
    }
}
