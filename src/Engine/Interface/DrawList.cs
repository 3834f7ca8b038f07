using System.Numerics;

namespace Engine;

/// <summary>A corner of a piece of a picture. Window pixels, y up; the place in the picture from 0 to 1, y up too.</summary>
public readonly record struct DrawCorner(Vector2 At, Vector2 In, Color Color);

public enum DrawKind : byte
{
    /// <summary>Four corners, counter-clockwise from the lower left; a triangle repeats its last one. What is mirrored goes
    /// the other way round.</summary>
    Quad,

    /// <summary>One letter: <see cref="DrawStep.Glyph"/> stands on the base line at A, B is one em to the right of A and
    /// D one em above it, so that letters can lean, shrink and turn. Colours run from A's at the base line to D's.</summary>
    Glyph,

    /// <summary>Only what lies inside <see cref="DrawStep.Clip"/> is drawn until the matching Unclip. It holds alone: an
    /// outer clip has been taken into account, or is meant to be left.</summary>
    Clip,
    Unclip,

    /// <summary>The quads up to MaskedContent are a stencil: what follows shows only where they are opaque; with
    /// <see cref="DrawStep.IsInverted"/> set on the MaskedContent, only where they are not.</summary>
    Mask,
    MaskedContent,
    Unmask,
}

/// <summary>A letter of the interface's font: its number in the font file, and for which size of the em in pixels its
/// picture is made. That size stays while the letter grows or shrinks for a moment; see <see cref="DrawKind.Glyph"/>.</summary>
public readonly record struct Glyph(FontWeight Weight, float Pixels, ushort Number);

public enum FontWeight : byte
{
    Medium,
    SemiBold,
    Bold,
}

public struct DrawStep
{
    public DrawKind Kind;
    public Picture? Picture; // none: plain colour
    public DrawCorner A,
        B,
        C,
        D;
    public Glyph Glyph;
    public Rect Clip;

    /// <summary>The picture without its colours, for what is locked.</summary>
    public bool IsGrey;
    public bool IsInverted;

    /// <summary>Upright, and where it was in the last frame: its edges may be brought to whole pixels.</summary>
    public bool IsStill;

    /// <summary>Lays a colour over all corners.</summary>
    internal void Paint(Color color)
    {
        A = A with { Color = A.Color * color };
        B = B with { Color = B.Color * color };
        C = C with { Color = C.Color * color };
        D = D with { Color = D.Color * color };
    }
}

/// <summary>Pieces of pictures and letters, from back to front. The window draws one a frame, in window pixels;
/// a <see cref="Graphic"/> keeps a small one in its own units.</summary>
public sealed class DrawList(int room = 1024)
{
    private DrawStep[] _steps = new DrawStep[room];

    public int Count { get; private set; }

    public Span<DrawStep> Steps => _steps.AsSpan(0, Count);

    /// <summary>Window pixels for one interface unit: how fine pictures must be made.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    public void Clear()
    {
        Array.Clear(_steps, 0, Count);
        Count = 0;
    }

    public ref DrawStep Add(DrawKind kind)
    {
        if (Count == _steps.Length)
            Array.Resize(ref _steps, 2 * Count);
        ref var step = ref _steps[Count++];
        step.Kind = kind;
        return ref step;
    }

    /// <summary>A part of a picture (from 0 to 1) in a rectangle, its colour running from below to above.</summary>
    public ref DrawStep AddQuad(Picture? picture, Rect at, Rect part, Color lower, Color upper)
    {
        ref var step = ref Add(DrawKind.Quad);
        step.Picture = picture;
        step.A = new(at.Min, part.Min, lower);
        step.B = new(new(at.Right, at.Y), new(part.Right, part.Y), lower);
        step.C = new(at.Max, part.Max, upper);
        step.D = new(new(at.X, at.Top), new(part.X, part.Top), upper);
        return ref step;
    }

    public void AddTriangle(Picture? picture, DrawCorner a, DrawCorner b, DrawCorner c)
    {
        ref var step = ref Add(DrawKind.Quad);
        step.Picture = picture;
        (step.A, step.B, step.C, step.D) = (a, b, c, c);
    }

    /// <summary>The box around everything in it; letters count with generous room.</summary>
    internal Rect Bounds
    {
        get
        {
            Vector2 min = new(float.MaxValue),
                max = new(float.MinValue);
            foreach (ref readonly var s in Steps)
            {
                var (low, high) = s.Kind == DrawKind.Glyph ? Around(s) : (Low(s), High(s));
                (min, max) = (Vector2.Min(min, low), Vector2.Max(max, high));
            }
            return Count == 0 ? default : Rect.Between(min, max);

            static Vector2 Low(in DrawStep s) => Vector2.Min(Vector2.Min(s.A.At, s.B.At), Vector2.Min(s.C.At, s.D.At));
            static Vector2 High(in DrawStep s) => Vector2.Max(Vector2.Max(s.A.At, s.B.At), Vector2.Max(s.C.At, s.D.At));
            static (Vector2, Vector2) Around(in DrawStep s)
            {
                var em = new Vector2(Vector2.Distance(s.A.At, s.D.At));
                return (s.A.At - em, s.A.At + 2 * em);
            }
        }
    }

    /// <summary>Takes over a graphic's own list, brought to window pixels and tinted.</summary>
    internal void Append(DrawList mesh, in WindowPlace place, Color tint, bool isStill)
    {
        foreach (ref readonly var from in mesh.Steps)
        {
            ref var step = ref Add(from.Kind);
            step = from;
            step.IsStill = isStill;
            step.A = Placed(from.A, place, tint);
            step.B = Placed(from.B, place, tint);
            step.D = Placed(from.D, place, tint);
            if (from.Kind == DrawKind.Glyph)
                step.Glyph = from.Glyph with { Pixels = place.GlyphPixels(from.Glyph.Pixels) };
            else
                step.C = Placed(from.C, place, tint);
        }
    }

    private static DrawCorner Placed(in DrawCorner c, in WindowPlace place, Color tint) => new(place.Of(c.At), c.In, c.Color * tint);
}
