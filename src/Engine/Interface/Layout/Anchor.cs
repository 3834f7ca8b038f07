using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Where a rectangle is held in its parent, and from where it grows.</summary>
public enum Anchor
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,

    /// <summary>Along a whole side of the parent.</summary>
    TopEdge,
    BottomEdge,
    LeftEdge,
    RightEdge,

    /// <summary>All of the parent.</summary>
    Stretch,
}

/// <summary>Distances on four sides. Written as one number, as "x,y", or as "left,lower,right,upper".</summary>
public readonly record struct Sides(float Left, float Lower, float Right, float Upper)
{
    public Sides(float all)
        : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Lower + Upper);

    public static Sides Parse(string text)
    {
        var parts = text.Split(',');
        var n = new float[parts.Length];
        for (int i = 0; i < n.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out n[i]))
                throw new FormatException($"\"{text}\" should be numbers with commas between them.");
        return n.Length switch
        {
            1 => new(n[0]),
            2 => new(n[0], n[1], n[0], n[1]),
            4 => new(n[0], n[1], n[2], n[3]),
            _ => throw new FormatException($"\"{text}\" should be one number, \"x,y\" or \"left,lower,right,upper\"."),
        };
    }
}

internal static class AnchorExtensions
{
    /// <summary>0 left, 0.5 middle, 1 right; none: the whole width.</summary>
    internal static float? AcrossWidth(this Anchor anchor) =>
        anchor switch
        {
            Anchor.TopLeft or Anchor.Left or Anchor.BottomLeft or Anchor.LeftEdge => 0,
            Anchor.TopRight or Anchor.Right or Anchor.BottomRight or Anchor.RightEdge => 1,
            Anchor.TopEdge or Anchor.BottomEdge or Anchor.Stretch => null,
            _ => 0.5f,
        };

    /// <summary>0 at the bottom, 1 at the top; none: the whole height.</summary>
    internal static float? AcrossHeight(this Anchor anchor) =>
        anchor switch
        {
            Anchor.TopLeft or Anchor.Top or Anchor.TopRight or Anchor.TopEdge => 1,
            Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight or Anchor.BottomEdge => 0,
            Anchor.LeftEdge or Anchor.RightEdge or Anchor.Stretch => null,
            _ => 0.5f,
        };
}
