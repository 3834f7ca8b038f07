using System.Numerics;

namespace Engine;

/// <summary>A flat rectangle that characters can walk on. Areas that overlap or touch are joined where they are about
/// equally high; so floors, aisles and stairs are laid out as strips around whatever stands in the way.</summary>
public sealed class WalkArea : Component
{
    /// <summary>Width (x) and depth (z) in metres, around the object.</summary>
    [Authored]
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            if (IsOn)
                Game.Current.WalkMesh.Change();
        }
    } = Vector2.One;

    internal Floor Floor =>
        new(
            Transform.Position,
            Vector3.TransformNormal(new(Size.X / 2, 0, 0), Transform.World),
            Vector3.TransformNormal(new(0, 0, Size.Y / 2), Transform.World)
        );

    protected override void OnEnable() => Game.Current.WalkMesh.Add(this);

    protected override void OnDisable() => Game.Current.WalkMesh.Remove(this);
}

/// <summary>A rectangle in the world: its middle, and the ways from there to two of its edges.</summary>
internal readonly record struct Floor(Vector3 Middle, Vector3 X, Vector3 Z)
{
    /// <summary>The point of the floor nearest to another.</summary>
    internal Vector3 Nearest(Vector3 to)
    {
        return Middle + Along(X, to - Middle) + Along(Z, to - Middle);

        static Vector3 Along(Vector3 side, Vector3 way) => side * Math.Clamp(Vector3.Dot(way, side) / side.LengthSquared(), -1, 1);
    }

    internal float Height(Vector2 at)
    {
        var up = Vector3.Cross(Z, X);
        return Middle.Y - ((at.X - Middle.X) * up.X + (at.Y - Middle.Z) * up.Z) / up.Y;
    }

    /// <summary>Its corners as seen from above, a little further out.</summary>
    internal Vector2[] Outline(float margin)
    {
        var (x, z) = (X * (1 + margin / X.Length()), Z * (1 + margin / Z.Length()));
        return [Above(Middle - x - z), Above(Middle + x - z), Above(Middle + x + z), Above(Middle - x + z)];
    }

    private static Vector2 Above(Vector3 point) => new(point.X, point.Z);

    /// <summary>Too small or too steep to stand on.</summary>
    internal bool IsUseless => Vector3.Cross(Z, X).Y is var up && !(MathF.Abs(up) > 1e-4f);
}
