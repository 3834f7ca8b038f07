using System.Numerics;

namespace Engine;

public enum FillMethod
{
    Horizontal,
    Vertical,

    /// <summary>Like the hand of a clock, from the top.</summary>
    Round,
}

/// <summary>Shows a picture. One with a border keeps its edges when it is stretched.</summary>
public class Image : Graphic, IMeasured
{
    [Authored]
    public Picture? Picture
    {
        get;
        set
        {
            if (field == value)
                return;
            bool hasOtherSize = field?.Size != value?.Size; // also: it came or went
            field = value;
            Redraw();
            if (hasOtherSize)
                (Owner?.Transform as RectTransform)?.WishChanged();
        }
    }

    /// <summary>How much of it shows, 0 to 1.</summary>
    [Authored]
    public float Fill
    {
        get;
        set => Set(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    [Authored]
    public FillMethod FillMethod
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The filled part begins at the right, at the top, or runs against the clock.</summary>
    [Authored]
    public bool FillsBackwards
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>As large as the rectangle allows without being stretched.</summary>
    [Authored]
    public bool KeepsAspect
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Repeated at its own size.</summary>
    [Authored("tiled")]
    public bool IsTiled
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The room of each repetition; left out: the picture's own size. Half filled, five stars in a row are two and a half.</summary>
    [Authored]
    public Vector2 Tile
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>So many repetitions side by side, whatever the width.</summary>
    [Authored]
    public int Repeats
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Without its colours, for what is locked.</summary>
    [Authored("grey")]
    public bool IsGrey
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>What plain white signs are coloured with, as the text beside them; pictures with colours keep theirs.</summary>
    internal Color Ink
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }

    public Wish MeasureWidth() => Picture is { } picture ? new(picture.Size.X, picture.Size.X) : new(0, 100);

    public float MeasureHeight(float width) => Picture?.Size.Y ?? 100;

    protected override void Build(DrawList mesh, Rect rect)
    {
        if (Picture is not { } picture || Fill <= 0 || rect.IsEmpty)
            return;
        if (Repeats > 0)
            Repeat(mesh, picture, rect, new(rect.Width / Repeats, rect.Height));
        else if (IsTiled)
            Repeat(mesh, picture, rect, Tile == default ? picture.Size : Tile);
        else if (picture.Border != default)
            Slice(mesh, picture, rect);
        else
            mesh.AddQuad(picture, KeepsAspect ? Fitted(rect, picture.Size) : rect, new(0, 0, 1, 1), Color.White, Color.White);
        if (Fill < 1)
            Cut(mesh, rect);
        foreach (ref var step in mesh.Steps)
        {
            step.IsGrey = IsGrey;
            if (picture is Sprite { IsSign: true })
                step.Paint(IsOff ? Color.Parse("offText") : Ink);
        }
    }

    private static Rect Fitted(Rect rect, Vector2 size)
    {
        var fitted = size * MathF.Min(rect.Width / size.X, rect.Height / size.Y);
        return new(rect.Center - fitted / 2, fitted);
    }

    private static void Slice(DrawList mesh, Picture picture, Rect rect)
    {
        var (border, inner) = (picture.Border, picture.Inside);
        // Borders that do not fit shrink together.
        float room = MathF.Min(
            1,
            MathF.Min(rect.Width / MathF.Max(border.X + border.Z, 1), rect.Height / MathF.Max(border.Y + border.W, 1))
        );
        ReadOnlySpan<float> x = [rect.X, rect.X + border.X * room, rect.Right - border.Z * room, rect.Right],
            y = [rect.Y, rect.Y + border.Y * room, rect.Top - border.W * room, rect.Top],
            u = [0, inner.X, inner.Right, 1],
            v = [0, inner.Y, inner.Top, 1];
        for (int i = 0; i < 3; i++)
        for (int j = 0; j < 3; j++)
            if (x[i + 1] > x[i] && y[j + 1] > y[j])
                mesh.AddQuad(
                    picture,
                    new(x[i], y[j], x[i + 1] - x[i], y[j + 1] - y[j]),
                    new(u[i], v[j], u[i + 1] - u[i], v[j + 1] - v[j]),
                    Color.White,
                    Color.White
                );
    }

    private static void Repeat(DrawList mesh, Picture picture, Rect rect, Vector2 size)
    {
        const float rounding = 0.01f;
        for (float x = 0; x < rect.Width - rounding; x += size.X)
        for (float y = 0; y < rect.Height - rounding; y += size.Y)
        {
            var part = Vector2.Min(size, new(rect.Width - x, rect.Height - y));
            mesh.AddQuad(picture, new(rect.Min + new Vector2(x, y), part), new(Vector2.Zero, part / size), Color.White, Color.White);
        }
    }

    private void Cut(DrawList mesh, Rect rect)
    {
        if (FillMethod == FillMethod.Round)
        {
            RoundCut.Apply(mesh, rect.Center, Fill, FillsBackwards);
            return;
        }
        var share = FillMethod == FillMethod.Horizontal ? new Vector2(Fill, 1) : new Vector2(1, Fill);
        var kept = new Rect(rect.Min, rect.Size * share);
        if (FillsBackwards)
            kept = new(rect.Max - kept.Size, kept.Size);
        foreach (ref var step in mesh.Steps)
            Keep(ref step, kept);
    }

    /// <summary>Cuts an upright piece down to what lies in a rectangle.</summary>
    private static void Keep(ref DrawStep step, Rect kept)
    {
        Rect at = Rect.Between(step.A.At, step.C.At),
            part = Rect.Between(step.A.In, step.C.In),
            left = at.Shared(kept);
        var scale = part.Size / at.Size;
        var cut = new Rect(part.Min + (left.Min - at.Min) * scale, left.Size * scale);
        step.A = new(left.Min, cut.Min, step.A.Color);
        step.B = new(new(left.Right, left.Y), new(cut.Right, cut.Y), step.B.Color);
        step.C = new(left.Max, cut.Max, step.C.Color);
        step.D = new(new(left.X, left.Top), new(cut.X, cut.Top), step.D.Color);
    }
}
