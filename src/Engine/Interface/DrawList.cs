using System.Numerics;

namespace Engine;

/// <summary>A corner of a piece of a picture. Window pixels, y up; the place in the picture from 0 to 1, y up too.</summary>
public readonly record struct DrawCorner(Vector2 At, Vector2 In, Color Color);

public enum DrawKind : byte
{
    /// <summary>Four corners, counter-clockwise from the lower left; a triangle repeats its last one.</summary>
    Quad,

    /// <summary>One letter: <see cref="DrawStep.Glyph"/> stands on the base line at A, B is one em to the right of A and
    /// D one em above it, so that letters can lean, shrink and turn. Colours run from A's at the base line to D's.</summary>
    Glyph,

    /// <summary>Only what lies inside <see cref="DrawStep.Clip"/> is drawn until the matching Unclip.</summary>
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
}

/// <summary>The interface of one frame, from back to front, with the values of its moment.</summary>
public sealed class DrawList
{
    private DrawStep[] _steps = new DrawStep[1024];

    public int Count { get; private set; }

    public ReadOnlySpan<DrawStep> Steps => _steps.AsSpan(0, Count);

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
}
