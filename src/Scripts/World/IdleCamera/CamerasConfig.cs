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
    /// <summary>What the HUD's parts leave of a cabin's picture: metres on the ground for each of zoom. They follow the places in
    /// HUD.xml.</summary>
    private static class Hud
    {
        /// <summary>Between the airplane's card and the navigation bar: half the length that is free, and how far its middle lies
        /// below the picture's.</summary>
        public const float HalfFromCardToBar = 0.88f,
            MiddleBelowCard = 0.34f;

        /// <summary>In wide windows, where the card stands beside the cabin: from the picture's middle up to the balances, and down
        /// to the navigation bar.</summary>
        public const float UpToBalances = 1.06f,
            DownToBar = 1.22f;

        /// <summary>What the cabin makes room for on its left, so that the tail shows beside the balances: the buttons, in flight
        /// the facilities' signs, in wide windows the card.</summary>
        public const float Buttons = 0.08f,
            Signs = 0.11f,
            Card = 0.4f;
    }

    /// <summary>The card and what stands below it leave the cabin alone in windows that are wider than this, for their height.</summary>
    private const float Wide = 1.2f;

    /// <summary>Metres that the rear wall, which is as high as the roof, needs behind itself.</summary>
    private const float RearWall = 2.4f;

    /// <summary>Metres from the first room to the tip of the nose, and those of it that stand out of the view box. On the ground
    /// the board that counts passengers stands before it.</summary>
    private const float Cockpit = 6.4f,
        Nose = 1.6f,
        NoseAndBoard = 5.2f;

    /// <summary>On the ground the way to the front door belongs to the picture: the zoom of none, and more for each metre of airplane.</summary>
    private const float Apron = 10,
        ApronPerMetre = 0.37f;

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

    /// <summary>The same, fitted to an airplane: aboard it begins with the rooms in view, from the galley on, in the hangar with all of it.</summary>
    /// <param name="aspect">Of the window: its width for its height.</param>
    public CameraConfig Around(AirplaneConfig airplane, float aspect)
    {
        var fitted = (CameraConfig)MemberwiseClone();
        fitted.ViewBounds = SceneType == eSceneType.TakeOff ? airplane.ViewBounds / 2 : airplane.ViewBounds;
        if (SceneType is eSceneType.FlightPhase or eSceneType.MaintenancePhase)
            fitted.ZoomOutMinMax = airplane.ZoomOutMinMax;
        if (SceneType == eSceneType.MaintenancePhase)
            fitted.BaseZoomValue = airplane.ZoomOutMinMax.Y;
        if (SceneType is eSceneType.FlightPhase or eSceneType.TakeOff)
        {
            float length = airplane.ViewBounds.Z;
            fitted.BaseZoomValue = SceneType == eSceneType.TakeOff ? Apron + ApronPerMetre * length : airplane.BaseZoomValue;
            fitted.BeginAtGalley(length, aspect > Wide);
        }
        return fitted;
    }

    /// <summary>Where the camera stands to show a room of the airplane: where it began, if the room is in view from there, or
    /// else with the room in the middle of what the HUD leaves free.</summary>
    public Vector3 PlaceFor(Vector3 room, float zoom)
    {
        var place = room + ViewCenter;
        return MathF.Abs(place.Z - BasePosition.Z) < Hud.HalfFromCardToBar * zoom ? BasePosition : place;
    }

    /// <summary>A cabin that is too long for the picture is cut off at the nose.</summary>
    private void BeginAtGalley(float length, bool isWide)
    {
        float middle = Cockpit / 2,
            rear = middle - length / 2 - RearWall,
            fromGalley = rear + Hud.HalfFromCardToBar * BaseZoomValue;
        ViewCenter = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(BaseRotation with { X = 0 })) * Hud.MiddleBelowCard * BaseZoomValue;
        if (SceneType == eSceneType.FlightPhase)
            ViewCenter += ((isWide ? Hud.Card : Hud.Signs) - Hud.Buttons) * BaseZoomValue * Vector3.UnitX;
        BasePosition = ViewCenter + new Vector3(Hud.Buttons * BaseZoomValue, 0, MathF.Min(middle, fromGalley));
        if (!isWide)
            return;
        float before = SceneType == eSceneType.TakeOff ? NoseAndBoard : Nose,
            toNose = middle + length / 2 + before - Hud.DownToBar * BaseZoomValue;
        BasePosition = BasePosition with { Z = MathF.Max(BasePosition.Z, MathF.Min(toNose, rear + Hud.UpToBalances * BaseZoomValue)) };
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
