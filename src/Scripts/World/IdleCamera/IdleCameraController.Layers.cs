namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Constants;

/// <summary>What the camera draws.</summary>
public sealed partial class IdleCameraController
{
    private int _defaultCullingMask,
        _currentCameraCullingMask;
    private (Vector3 Position, Quaternion Rotation, float Near, float Far, bool IsOrthographic)? _cameraSaved;
    private bool _isHidden;

    public void ShowAirplaneTransitionLayer() => EnableCameraLayer(LayersConstants.PLANE_TRANSITION);

    public void HideAirplaneTransitionLayer() => DisableCameraLayer(LayersConstants.PLANE_TRANSITION);

    /// <summary>What floats over an airplane's inside: bars, bubbles, buttons.</summary>
    public void ShowAirplaneUILayer() => EnableCameraLayer(LayersConstants.AIRPLANE_UI);

    public void HideAirplaneUILayer() => DisableCameraLayer(LayersConstants.AIRPLANE_UI);

    public void EnableCameraLayer(int layer) => SetMask(_currentCameraCullingMask | 1 << layer);

    public void DisableCameraLayer(int layer) => SetMask(_currentCameraCullingMask & ~(1 << layer));

    public void ShowCameraLayers()
    {
        _isHidden = false;
        SetMask(_currentCameraCullingMask);
    }

    /// <summary>Draws nothing, for as long as a window covers it all.</summary>
    public void HideCameraLayers()
    {
        _isHidden = true;
        SetMask(_currentCameraCullingMask);
    }

    private void SetMask(int mask)
    {
        _currentCameraCullingMask = mask;
        _mainCamera.Mask = _isHidden ? 0 : mask;
    }

    private void TellZoom(float zoom)
    {
        if (FleetModel.IsSelectedAirplane() && _currentSceneType != eSceneType.HeadquarterAirport)
        {
            if (_zoom.IsHideCapZoomLimitReached || ScenesModel.IsTakeOffAnimationActive)
                HideAirplaneUILayer();
            else
                ShowAirplaneUILayer();
        }
        OnCameraSizeChange.Raise(zoom);
    }

    /// <summary>Looks at empty space (true), and back.</summary>
    public void SetLookAway(bool lookAway)
    {
        var place = _mainCamera.Transform;
        if (lookAway && _cameraSaved == null)
        {
            _zoom.Lock(true);
            _cameraSaved = (place.LocalPosition, place.LocalRotation, _mainCamera.Near, _mainCamera.Far, _mainCamera.IsOrthographic);
            (_mainCamera.Near, _mainCamera.Far, _mainCamera.IsOrthographic) = (0.1f, 400, true);
            (place.Position, place.EulerAngles) = (new(0, -500, -500), new(90, 0, 0));
        }
        else if (!lookAway && _cameraSaved is { } saved)
        {
            _cameraSaved = null;
            _zoom.Lock(false);
            (place.LocalPosition, place.LocalRotation) = (saved.Position, saved.Rotation);
            (_mainCamera.Near, _mainCamera.Far, _mainCamera.IsOrthographic) = (saved.Near, saved.Far, saved.IsOrthographic);
            SetCameraStartState(moveImmediately: true);
        }
    }
}
