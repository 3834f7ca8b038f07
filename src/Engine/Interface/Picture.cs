using System.Numerics;

namespace Engine;

/// <summary>Something flat that can be drawn: whoever draws keeps it ready and remembers where in <see cref="Slot"/>.</summary>
public abstract class Picture
{
    /// <summary>Interface units (for a camera's picture: pixels).</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Widths that keep their size when the picture is stretched: left, lower, right, upper.</summary>
    public virtual Vector4 Border => default;

    /// <summary>The part inside the border, in shares of the whole.</summary>
    public Rect Inside => Rect.Between(new(Border.X / Size.X, Border.Y / Size.Y), new(1 - Border.Z / Size.X, 1 - Border.W / Size.Y));

    /// <summary>For the drawing side alone.</summary>
    public object? Slot { get; set; }
}

/// <summary>Drawn from an SVG file of the content.</summary>
public sealed class Sprite(string path, Vector2 size, Vector4 border) : Picture
{
    /// <summary>"ui/cash": below content/, without an ending.</summary>
    public string Path { get; } = path;

    public override Vector2 Size { get; } = size;
    public override Vector4 Border { get; } = border;

    /// <summary>A plain white sign, to be coloured by whoever shows it: its file is called glyph-something.</summary>
    public bool IsSign { get; } = path.Contains("/glyph-");

    public override string ToString() => Path;
}

/// <summary>A white box with round corners, to be tinted and stretched. Its blur makes soft shadows, its stroke rings.</summary>
/// <param name="Radius">Of the corners, in interface units.</param>
/// <param name="Stroke">Width of the ring inside the edge; 0: filled.</param>
/// <param name="Blur">Distance over which the edge fades, half of it outside.</param>
/// <param name="IsHole">The other way round: clear where the box is, white in the corners around it.</param>
public sealed record BoxShape(float Radius, float Stroke = 0, float Blur = 0, bool IsHole = false);

/// <summary>The picture of a <see cref="BoxShape"/>; equal shapes share one.</summary>
public sealed class BoxPicture : Picture
{
    private static readonly Dictionary<BoxShape, BoxPicture> Known = [];

    private BoxPicture(BoxShape shape) => Shape = shape;

    public BoxShape Shape { get; }

    /// <summary>From the picture's edge to the middle part that can be stretched.</summary>
    public float Corner => MathF.Ceiling(MathF.Max(Shape.Radius, Shape.Stroke) + Shape.Blur) + 1;

    /// <summary>How far the picture reaches beyond the box.</summary>
    public float Margin => Shape.Blur / 2;

    public override Vector2 Size => new(2 * Corner + 2);
    public override Vector4 Border => new(Corner);

    public static BoxPicture Of(BoxShape shape)
    {
        if (!Known.TryGetValue(shape, out var picture))
            Known[shape] = picture = new(shape);
        return picture;
    }
}

/// <summary>What a camera sees, to be shown in the interface.</summary>
public sealed class CameraPicture(int width, int height) : Picture
{
    public override Vector2 Size { get; } = new(width, height);

    /// <summary>The window has drawn into it; frames can pass without one.</summary>
    public bool IsDrawn { get; set; }

    /// <summary>Shown in its place until then: the same at another size.</summary>
    public CameraPicture? Before
    {
        get;
        set => field = value is { IsDrawn: false } ? value.Before : value;
    }
}
