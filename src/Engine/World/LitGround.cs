using System.Numerics;

namespace Engine;

/// <summary>The square of ground that has shadows, and how the sun and a bird straight above see it.</summary>
public readonly struct LitGround
{
    private const float Farthest = 90; // of what a camera sees that looks at the horizon

    /// <summary>Steps that the maps of shadows move in, so that edges stand still while the camera moves.</summary>
    private const int Grid = 1024;

    public LitGround(Sky sky, Camera camera)
    {
        ToSun = Vector3.Normalize(sky.ToSun);
        var (low, high, middle) = Seen(camera);
        Width = sky.Reach > 0 ? sky.Reach : Step(MathF.Max(high.X - low.X, high.Y - low.Y));
        if (sky.Reach <= 0)
            middle = (low + high) / 2;
        var focus = sky.Focus.Alive()?.Position ?? new Vector3(middle.X, 0, middle.Y);
        float distance = Width + sky.Tallest;

        var look = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -ToSun, Vector3.UnitZ);
        var seen = Vector3.Transform(focus, look);
        Matrix4x4.Invert(look, out var back);
        var sun = Vector3.Transform(new(Snap(seen.X), Snap(seen.Y), Snap(seen.Z)), back);
        FromSun =
            Matrix4x4.CreateLookToLeftHanded(sun + ToSun * distance, -ToSun, Vector3.UnitZ)
            * Matrix4x4.CreateOrthographicLeftHanded(Width, Width, 1, 2 * distance);

        Middle = new(Snap(focus.X), Snap(focus.Z));
        FromAbove =
            Matrix4x4.CreateLookToLeftHanded(new(Middle.X, focus.Y + sky.Tallest + 10, Middle.Y), -Vector3.UnitY, Vector3.UnitZ)
            * Matrix4x4.CreateOrthographicLeftHanded(Width, Width, 1, sky.Tallest + 40);
    }

    public Vector3 ToSun { get; }

    /// <summary>x and z of its middle.</summary>
    public Vector2 Middle { get; }
    public float Width { get; }

    /// <summary>From the world to the picture that the sun sees; depth from 0 to 1.</summary>
    public Matrix4x4 FromSun { get; }

    public Matrix4x4 FromAbove { get; }

    /// <summary>Whether something there can throw a shadow or shade into the square.</summary>
    public bool Touches(Vector4 ball)
    {
        var at = new Vector3(ball.X, ball.Y, ball.Z);
        float reach = 1 + 2 * ball.W / Width;
        var seen = Vector3.Transform(at, FromSun);
        bool sun = MathF.Abs(seen.X) < reach && MathF.Abs(seen.Y) < reach;
        float half = Width / 2 + ball.W;
        return sun || MathF.Abs(at.X - Middle.X) < half && MathF.Abs(at.Z - Middle.Y) < half;
    }

    private float Snap(float value) => MathF.Round(value * Grid / Width) * Width / Grid;

    /// <summary>A width that stays the same while the camera's zoom changes a little.</summary>
    private static float Step(float width) => MathF.Pow(1.2f, MathF.Ceiling(MathF.Log(MathF.Max(width, 1), 1.2f)));

    /// <summary>The ground that a camera sees: least and greatest x and z, and what is in the middle of the picture.</summary>
    private static (Vector2 Low, Vector2 High, Vector2 Middle) Seen(Camera camera)
    {
        Matrix4x4.Invert(camera.View * camera.Projection, out var back);
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = 0; i < 4; i++)
        {
            var at = Ground(new(i % 2 * 2 - 1, i / 2 * 2 - 1));
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        return (low, high, Ground(Vector2.Zero));

        Vector2 Ground(Vector2 at)
        {
            var from = Unproject(at, 0);
            var way = Unproject(at, 1) - from;
            float down = way.Y < 0 && from.Y > 0 ? from.Y / -way.Y : 1,
                most = camera.IsOrthographic ? 1 : Farthest / way.Length();
            var hit = from + way * MathF.Min(down, most);
            return new(hit.X, hit.Z);
        }

        Vector3 Unproject(Vector2 at, float depth)
        {
            var p = Vector4.Transform(new Vector4(at, depth, 1), back);
            return new Vector3(p.X, p.Y, p.Z) / p.W;
        }
    }
}
