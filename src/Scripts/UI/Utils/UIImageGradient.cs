namespace Quillmoor.Scripts.UI.Utils;

using System.Numerics;

public readonly record struct GradiendColorSet(Color Top, Color Bottom);

/// <summary>Lays a gradient in any direction over the graphic beside it.</summary>
public sealed class UIImageGradient : MeshChange
{
    [Authored]
    public Color ColorTop = Color.White,
        ColorBottom = Color.White;

    /// <summary>Degrees; 0 from below to above, 90 from left to right.</summary>
    [Authored("angle")]
    private float m_angle;

    /// <summary>Off, the angle is that of the screen, however long the rectangle.</summary>
    [Authored("ignoreRatio")]
    private bool m_ignoreRatio = true;

    /// <summary>Shows when the graphic is built anew: see <see cref="UpdateRuntime"/>.</summary>
    public GradiendColorSet Gradient
    {
        set => (ColorTop, ColorBottom) = (value.Top, value.Bottom);
    }

    public void UpdateRuntime() => Redraw();

    protected override void Change(DrawList mesh, Rect rect)
    {
        var (sin, cos) = MathF.SinCos(m_angle * Angles.ToRadians);
        var way = new Vector2(sin, cos);
        if (!m_ignoreRatio)
            way = Vector2.Normalize(new(sin, cos * rect.Height / rect.Width));
        foreach (ref var step in mesh.Steps)
        {
            step.A = Over(step.A);
            step.B = Over(step.B);
            step.C = Over(step.C);
            step.D = Over(step.D);
        }

        DrawCorner Over(DrawCorner corner)
        {
            float share = Vector2.Dot((corner.At - rect.Min) / rect.Size - new Vector2(0.5f), way) + 0.5f;
            return corner with { Color = corner.Color * Color.Mix(ColorBottom, ColorTop, Math.Clamp(share, 0, 1)) };
        }
    }
}
