/*
 * Builds a fan of triangles, white at the centre and clear at the far end, and turns the whole
 * transform each frame instead of rebuilding them.
 */
using System.Numerics;

namespace Engine;

/// <summary>Beams of light from the middle, fading outwards. They turn slowly.</summary>
public sealed class Rays : Graphic
{
    /// <summary>How many beams.</summary>
    [Authored]
    public int Count { get; set; } = 16;

    /// <summary>Degrees a second.</summary>
    [Authored]
    public float Speed { get; set; } = 6;

    public Rays() => TakesTouches = false;

    protected override void Build(DrawList mesh, Rect rect)
    {
        // Half the diagonal, so that beams reach the corners: 60 by 80 gives 50.
        float radius = rect.Size.Length() / 2,
            step = MathF.Tau / Count;
        // A beam fills half its step: with 16, 11.25 of 22.5 degrees.
        for (int i = 0; i < Count; i++)
            mesh.AddTriangle(null, new(rect.Center, default, Color.White), Far(i * step), Far((i + 0.5f) * step));

        DrawCorner Far(float angle) =>
            new(rect.Center + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)), default, Color.White.WithAlpha(0));
    }

    protected override void OnFrame() => Transform.Turn(new(0, 0, -Speed * Game.Current.Clock.UnscaledFrame));
}
