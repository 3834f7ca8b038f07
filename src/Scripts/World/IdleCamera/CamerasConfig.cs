namespace Quillmoor.Scripts.Config;

using System.Numerics;

public enum CameraZoomType
{
    /// <summary>Zoom is half the height that is seen.</summary>
    ZoomOrthoSize = 0,

    /// <summary>Zoom is the distance of a perspective camera.</summary>
    ZoomPerspectiveDistance = 1,
}

/// <summary>Which preset of a scene is meant.</summary>
public static class CameraConfigIndex
{
    public const int DEFAULT = 0;
    public const int CARGO = 1;
}

/// <summary>How the camera looks at one kind of scene.</summary>
public sealed class CameraConfig
{
    /// <summary>Metres. Of a longer cabin, a boarding shows the front.</summary>
    private const float DoorInView = 18;

    /// <summary>Metres on the ground for each of zoom, by which the middle of what the HUD leaves free lies below the picture's.</summary>
    private const float BelowTheCard = 0.33f;

    [Authored]
    public eSceneType SceneType { get; private set; }

    [Authored]
    public int ConfigIndex { get; private set; }

    /// <summary>Whether touches move it.</summary>
    [Authored]
    public bool ControlledByPlayer { get; private set; } = true;

    [Authored]
    public CameraZoomType ZoomType { get; private set; }

    /// <summary>Degrees from the lower to the upper edge; for perspective cameras.</summary>
    [Authored]
    public float BaseFovValue { get; private set; } = 45;

    [Authored]
    public float BaseZoomValue { get; private set; }

    /// <summary>The closest and the farthest zoom.</summary>
    [Authored]
    public Vector2 ZoomOutMinMax { get; private set; }

    /// <summary>The place on the ground in the middle of the first picture.</summary>
    [Authored]
    public Vector3 BasePosition { get; private set; }

    [Authored]
    public Vector3 BaseRotation { get; private set; }

    /// <summary>Size and middle of the box that the middle of the picture never leaves.</summary>
    [Authored]
    public Vector3 ViewBounds { get; private set; }

    [Authored]
    public Vector3 ViewCenter { get; private set; }

    /// <summary>How far the ground follows the finger; 1: it stays under it.</summary>
    [Authored]
    public float MoveSpeed { get; private set; } = 1;

    [Authored]
    public float RotationSpeed { get; private set; }

    [Authored]
    public float ZoomSpeed { get; private set; } = 1;

    /// <summary>How hard the camera is pulled to where it should be.</summary>
    [Authored]
    public float MovementSmoothness { get; private set; } = 700;

    [Authored]
    public float ZoomSmoothness { get; private set; } = 600;

    [Authored]
    public float RotationSmoothness { get; private set; }

    [Authored]
    public Curve? AdaptiveZoomCurve { get; private set; }

    /// <summary>For tools that take a preset from a living camera. Scene, number, kind of zoom and field of view stay.</summary>
    public void UpdateData(
        bool controlledByPlayer,
        float baseZoomValue,
        Vector3 basePosition,
        Vector3 baseRotation,
        Vector3 viewBounds,
        Vector3 viewCenter,
        float moveSpeed,
        float rotationSpeed,
        float zoomSpeed,
        float movementSmoothness,
        Vector2 zoomOutMinMax,
        float zoomSmoothness,
        float rotationSmoothness,
        Curve? adaptiveZoomCurve
    )
    {
        (ControlledByPlayer, BaseZoomValue, ZoomOutMinMax, AdaptiveZoomCurve) = (
            controlledByPlayer,
            baseZoomValue,
            zoomOutMinMax,
            adaptiveZoomCurve
        );
        (BasePosition, BaseRotation, ViewBounds, ViewCenter) = (basePosition, baseRotation, viewBounds, viewCenter);
        (MoveSpeed, RotationSpeed, ZoomSpeed) = (moveSpeed, rotationSpeed, zoomSpeed);
        (MovementSmoothness, RotationSmoothness, ZoomSmoothness) = (movementSmoothness, rotationSmoothness, zoomSmoothness);
    }

    /// <summary>The same, fitted to an airplane: in flight it begins close to the rooms, in the hangar with all of it in view.</summary>
    public CameraConfig Around(AirplaneConfig airplane)
    {
        var fitted = (CameraConfig)MemberwiseClone();
        fitted.ViewBounds = SceneType == eSceneType.TakeOff ? airplane.ViewBounds / 2 : airplane.ViewBounds;
        if (SceneType == eSceneType.FlightPhase)
        {
            (fitted.BaseZoomValue, fitted.ZoomOutMinMax) = (airplane.BaseZoomValue, airplane.ZoomOutMinMax);
            fitted.BasePosition =
                Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(BaseRotation with { X = 0 })) * BelowTheCard * airplane.BaseZoomValue;
            fitted.ViewCenter = fitted.BasePosition;
        }
        else if (SceneType == eSceneType.MaintenancePhase)
            (fitted.BaseZoomValue, fitted.ZoomOutMinMax) = (airplane.ZoomOutMinMax.Y, airplane.ZoomOutMinMax);
        else if (SceneType == eSceneType.TakeOff)
            fitted.BasePosition = new(0, 0, MathF.Max(0, airplane.ViewBounds.Z - DoorInView) / 3);
        return fitted;
    }
}

/// <summary>The camera's presets of all scenes.</summary>
public sealed class CamerasConfig : Asset
{
    [Authored]
    private List<CameraConfig> _cameraConfigs = [];

    /// <summary>The preset of that number, else the scene's first one; none for a scene without presets.</summary>
    public CameraConfig? GetConfigBySceneType(eSceneType sceneType, int configIndex) =>
        _cameraConfigs.Find(c => c.SceneType == sceneType && c.ConfigIndex == configIndex)
        ?? _cameraConfigs.Find(c => c.SceneType == sceneType);
}
