using System.Numerics;

namespace Engine;

public enum CanvasSpace
{
    /// <summary>Laid over the window; world positions on it are window pixels.</summary>
    Screen,

    /// <summary>Fills a camera's view at a distance from it.</summary>
    Camera,

    /// <summary>Stands in the world, and is seen by cameras that show its layer.</summary>
    World,
}

/// <summary>A surface for the interface. On screens and before cameras its rectangle is a column 750 units wide and at least
/// 1334 high, in the middle of the window: the portrait layout stays whole on a tall phone and on a desk.</summary>
[Requires(typeof(RectTransform))]
public sealed class Canvas : Component
{
    public static readonly Vector2 Reference = new(750, 1334);

    /// <summary>Where the interface counts as standing, unless its objects say otherwise.</summary>
    public const int InterfaceLayer = 5;

    [Authored]
    public CanvasSpace Space { get; set; }

    /// <summary>The higher covers the lower. A canvas below another one is drawn in its place unless it overrides the order.</summary>
    [Authored]
    public int Order { get; set; }

    [Authored]
    public bool OverridesOrder { get; set; }

    /// <summary>Off: nothing on it can be touched, apart from canvases below that take touches themselves.</summary>
    [Authored("touches")]
    public bool TakesTouches { get; set; } = true;

    /// <summary>As wide as the window, for shades and bubbles that belong to places on the screen.</summary>
    [Authored]
    public bool FillsWindow { get; set; }

    /// <summary>For camera and world canvases; none: the main camera.</summary>
    [Authored]
    public Camera? Camera { get; set; }

    /// <summary>From the camera, in metres.</summary>
    [Authored]
    public float Distance { get; set; } = 10;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Window pixels for one unit; 0 in the world, where it depends on the place.</summary>
    public float PixelsPerUnit => Space == CanvasSpace.World ? 0 : Scale(Game.Current.Screen.Size);

    /// <summary>Drawn in an order of its own, not as part of the canvas above.</summary>
    internal bool StandsAlone => OverridesOrder || Transform.Parent?.Object.GetAbove<Canvas>() == null;

    /// <summary>The canvas that decides where everything on this one stands.</summary>
    public Canvas Top => Transform.Parent?.Object.GetAbove<Canvas>()?.Top ?? this;

    internal Camera? Seen => Camera.Alive() ?? Engine.Camera.Main;

    public static float Scale(Vector2 window) => MathF.Min(window.X / Reference.X, window.Y / Reference.Y);

    /// <summary>A new canvas at the top of the active scene.</summary>
    public static Canvas Create(string name, int order = 0)
    {
        var thing = SceneObject.Nowhere(name, flat: true);
        var canvas = new Canvas { Order = order };
        thing.Attach(canvas);
        Game.Current.Scenes.Active.Adopt(thing);
        return canvas;
    }

    protected override void OnWake() => Fit();

    protected override void OnEnable()
    {
        Game.Current.Interface.Canvases.Add(this);
        Fit();
    }

    protected override void OnDisable() => Game.Current.Interface.Canvases.Remove(this);

    /// <summary>Takes its place in the window or before its camera.</summary>
    internal void Fit()
    {
        if (Space == CanvasSpace.World || Top != this)
            return;
        var window = Game.Current.Screen.Size;
        float scale = Scale(window);
        var size = new Vector2(FillsWindow ? window.X / scale : Reference.X, window.Y / scale);
        RectTransform.SizeDelta = size;
        if (Space == CanvasSpace.Screen)
        {
            RectTransform.Position = new(window * 0.5f + size * (RectTransform.Pivot - new Vector2(0.5f)) * scale, 0);
            RectTransform.LocalScale = new(scale, scale, 1);
        }
        else if (Seen is { } camera)
            FitBefore(camera, size.Y);
    }

    private void FitBefore(Camera camera, float units)
    {
        float height = camera.IsOrthographic ? 2 * camera.Size : 2 * Distance * MathF.Tan(camera.FieldOfView / 2 * Angles.ToRadians);
        RectTransform.Rotation = camera.Transform.Rotation;
        RectTransform.Position = camera.Transform.Position + camera.Transform.Forward * Distance;
        RectTransform.LocalScale = new(height / units);
    }

    /// <summary>From the world to window pixels; none where both are the same.</summary>
    internal Matrix4x4? View()
    {
        if (Space == CanvasSpace.Screen || Seen is not { } camera)
            return null;
        var window = Game.Current.Screen.Size / 2;
        return camera.View
            * camera.Projection
            * Matrix4x4.CreateScale(window.X, window.Y, 1)
            * Matrix4x4.CreateTranslation(window.X, window.Y, 0);
    }

    /// <summary>A camera that hides its layer hides the canvas.</summary>
    internal bool IsSeen =>
        Top is var top && (top.Space == CanvasSpace.Screen || (top.Seen?.Mask & (1 << Object.Layer)) is not (null or 0));
}
