using System.Numerics;

namespace Engine;

/// <summary>The outline of a flat shape.</summary>
public enum SoftForm : byte
{
    Dot,
    Ring,
    Square,
    Sparkle,
    Line,
}

/// <summary>How flat shapes look.</summary>
/// <param name="Softness">Share of the way from the middle over which the edge fades; 0: sharp.</param>
/// <param name="Glow">0 covers what is behind it, 1 adds its light to it.</param>
internal readonly record struct SoftStyle(SoftForm Form, float Softness, float Glow);

/// <summary>Puts flat shapes into the picture of one camera.</summary>
internal readonly struct SoftBrush(Sight sight, Transform camera)
{
    /// <summary>The sheet that all of them are cut from, 2 metres wide.</summary>
    internal static readonly Mesh Sheet = new(
        "Sheet",
        Array.ConvertAll(
            new Vector2[] { new(-1, -1), new(-1, 1), new(1, 1), new(-1, -1), new(1, 1), new(1, -1) },
            at => new MeshCorner(new(at, 0), -Vector3.UnitZ, Vector3.One)
        )
    );

    internal static readonly MaterialLook Look = new Material("Soft", MaterialKind.Soft, Material.ClearQueue).Look;

    public Vector3 Right { get; } = camera.Right;
    public Vector3 Up { get; } = camera.Up;
    public Vector3 Forward { get; } = camera.Forward;

    /// <summary>Draws a shape that reaches as far as these two ways from its middle.</summary>
    public void Draw(in SoftStyle style, Vector3 at, Vector3 across, Vector3 along, Color color) =>
        sight.Add(MeshCopy.Flat(at, across, along, color, style));

    /// <summary>Draws a shape that faces the camera.</summary>
    /// <param name="turn">Degrees, counter-clockwise.</param>
    public void Face(in SoftStyle style, Vector3 at, float size, float turn, Color color)
    {
        var (sin, cos) = MathF.SinCos(turn * Angles.ToRadians);
        float half = size / 2;
        Draw(style, at, (Right * cos + Up * sin) * half, (Up * cos - Right * sin) * half, color);
    }
}

/// <summary>Something made of flat shapes. See-through things are drawn from back to front.</summary>
public abstract class SoftRenderer : Component
{
    /// <summary>Higher ones are drawn later, whatever their distance.</summary>
    [Authored]
    public int Order;

    [Authored]
    public int Queue = Material.ClearQueue;

    /// <summary>The place that counts for its distance.</summary>
    internal virtual Vector3 Middle => Transform.Position;

    internal abstract void Draw(SoftBrush brush);

    protected override void OnEnable() => Game.Current.Stage.Soft.Add(this);

    protected override void OnDisable() => Game.Current.Stage.Soft.Remove(this);
}
