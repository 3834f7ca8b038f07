namespace Quillmoor.Scripts.UI.Effects;

using System.Numerics;

/// <summary>A picture whose paint lies across the whole of it, in however many pieces it is drawn: every corner of a piece knows
/// its place in the rectangle.</summary>
public class ImagePlusQuadUVs : Image
{
    /// <summary>On the lower left, lower right, upper left and upper right.</summary>
    [Authored]
    private Color _paint1 = Color.White,
        _paint2 = Color.White,
        _paint3 = Color.White,
        _paint4 = Color.White;

    protected override void Build(DrawList mesh, Rect rect)
    {
        base.Build(mesh, rect);
        foreach (ref var step in mesh.Steps)
            (step.A, step.B, step.C, step.D) = (Painted(step.A), Painted(step.B), Painted(step.C), Painted(step.D));

        DrawCorner Painted(DrawCorner corner) => corner with { Color = corner.Color * PaintAt((corner.At - rect.Min) / rect.Size) };
    }

    /// <param name="place">From 0 to 1, from the lower left corner.</param>
    protected virtual Color PaintAt(Vector2 place) =>
        Color.Mix(Color.Mix(_paint1, _paint2, place.X), Color.Mix(_paint3, _paint4, place.X), place.Y);
}
