using System.Numerics;

namespace Engine;

/// <summary>A ray in the world; its direction has length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public Vector3 At(float distance) => From + Way * distance;
}

/// <summary>Looks along its forward direction at the layers of its mask.</summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> Open = [];

    [Authored]
    public bool IsOrthographic = true;

    /// <summary>Half the height that an orthographic camera sees, in metres.</summary>
    [Authored]
    public float Size = 10;

    /// <summary>Degrees from the lower to the upper edge of a perspective picture.</summary>
    [Authored]
    public float FieldOfView = 45;

    [Authored]
    public float Near = 1;

    [Authored]
    public float Far = 600;

    /// <summary>One bit for each layer that it shows.</summary>
    [Authored]
    public int Mask = ~0;

    /// <summary>Cameras draw from low to high; the lowest that draws into the window is the main one.</summary>
    [Authored]
    public int Order;

    /// <summary>Where the picture goes instead of the window.</summary>
    [Authored]
    public CameraPicture? Target;

    /// <summary>All that are switched on, in drawing order.</summary>
    public static IReadOnlyList<Camera> All => Open;

    public static Camera? Main => Open.Find(c => c.Target == null);

    public float Aspect => Target is { } t ? t.Size.X / t.Size.Y : Game.Current.Screen.Width / Game.Current.Screen.Height;

    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up);

    /// <summary>Depth runs from 0 (near) to 1 (far).</summary>
    public Matrix4x4 Projection =>
        IsOrthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * Aspect, 2 * Size, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Angles.ToRadians, Aspect, Near, Far);

    private Vector2 PictureSize => Target?.Size ?? Game.Current.Screen.Size;

    /// <summary>Pixels, y up, and the distance from the camera; below 0: behind it.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var share = new Vector2(clip.X, clip.Y) / MathF.Max(MathF.Abs(clip.W), 1e-6f) * 0.5f + new Vector2(0.5f);
        return new(share * PictureSize, seen.Z);
    }

    /// <summary>From the near plane through a point of the picture.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var share = pixel / PictureSize * 2 - Vector2.One;
        Matrix4x4.Invert(View * Projection, out var back);
        var from = Unproject(0);
        return new(from, Vector3.Normalize(Unproject(1) - from));

        Vector3 Unproject(float depth)
        {
            var p = Vector4.Transform(new Vector4(share, depth, 1), back);
            return new Vector3(p.X, p.Y, p.Z) / p.W;
        }
    }

    protected override void OnEnable()
    {
        int place = Open.FindIndex(c => c.Order > Order);
        Open.Insert(place < 0 ? Open.Count : place, this);
    }

    protected override void OnDisable() => Open.Remove(this);
}
