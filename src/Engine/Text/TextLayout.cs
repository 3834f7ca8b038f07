using System.Numerics;

namespace Engine;

/// <summary>What a label says about all of its text.</summary>
/// <param name="Shrink">By how much all sizes, also those that tags ask for, are smaller to fit.</param>
internal readonly record struct TextLook(FontWeight Weight, float Size, float? Spacing, float LineHeight, bool IsTabular, float Shrink = 1);

/// <summary>A letter in its place: x from the left edge of the text, y of the base line from its top, downwards.</summary>
internal struct PlacedLetter
{
    internal ushort Glyph;
    internal FontWeight Weight;
    internal short Line;
    internal int Style;
    internal int Character;
    internal float X,
        Y,
        Width,
        Size;
}

/// <summary>A text broken into lines, each letter in its place. Kept and filled anew, so that counting numbers make no garbage.</summary>
internal sealed class TextLayout
{
    private readonly RichText _rich = new();
    private PlacedLetter[] _letters = [];
    private readonly List<(float Width, float Base)> _lines = [];
    private TextLook _look;

    internal ReadOnlySpan<PlacedLetter> Letters => _letters.AsSpan(0, _rich.Letters.Count);

    internal Vector2 Size { get; private set; }

    internal float WidthOf(int line) => _lines[line].Width;

    internal TextStyle Style(int number) => _rich.Styles[number];

    internal void Read(string text, bool hasTags) => _rich.Read(text, hasTags);

    /// <summary>Breaks the text so that no line is wider, unless a single word is.</summary>
    internal void Arrange(in TextLook look, float width)
    {
        _look = look;
        if (_letters.Length < _rich.Letters.Count)
            Array.Resize(ref _letters, Math.Max(8, _rich.Letters.Count));
        Measure();
        _lines.Clear();
        float top = 0,
            widest = 0;
        int start = 0;
        do
        {
            int end = EndOfLine(start, width, out float lineWidth);
            float height = PlaceLine(start, end, top);
            _lines.Add((lineWidth, top));
            (top, widest) = (top + height, MathF.Max(widest, lineWidth));
            start = end;
        } while (start < _rich.Letters.Count);
        if (EndsWithBreak)
        {
            _lines.Add((0, top));
            top += HeightOf(look.Size * look.Shrink);
        }
        Size = new(widest, top);
    }

    private bool EndsWithBreak => _rich.Letters.Count > 0 && _rich.Letters[^1].Character == '\n';

    /// <summary>Large letters stand closer.</summary>
    internal static float SpacingOf(float size) =>
        size switch
        {
            >= 64 => -0.03f,
            >= 36 => -0.02f,
            >= 30 => -0.01f,
            _ => 0,
        };

    private float HeightOf(float size)
    {
        var face = FontFace.Of(_look.Weight);
        return size * (face.Ascent + face.Descent) * _look.LineHeight;
    }

    /// <summary>Finds every letter's glyph, and its x in one endless line.</summary>
    private void Measure()
    {
        var letters = _rich.Letters;
        float x = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            var (character, number) = letters[i];
            var style = _rich.Styles[number];
            ref var letter = ref _letters[i];
            letter = default;
            (letter.Character, letter.Style) = (character, number);
            letter.Weight = style.IsBold ? FontWeight.Bold : _look.Weight;
            letter.Size = (style.Size > 0 ? style.Size : _look.Size) * _look.Shrink;
            var face = FontFace.Of(letter.Weight);
            letter.Glyph = GlyphOf(face, i);
            if (character == '\n')
                letter.X = x;
            else if (character == '\t')
                (letter.X, letter.Width) = (x, 4 * face.Width(face.GlyphOf(' ')) * letter.Size);
            else
            {
                if (
                    i > 0
                    && _letters[i - 1] is { } last
                    && last.Weight == letter.Weight
                    && last.Size == letter.Size
                    && last.Character != '\n'
                )
                    x += face.Kern(last.Glyph, letter.Glyph) * letter.Size;
                (letter.X, letter.Width) = (x, face.Width(letter.Glyph) * letter.Size);
            }
            x += letter.Width + (_look.Spacing ?? SpacingOf(letter.Size)) * letter.Size;
        }
    }

    private ushort GlyphOf(FontFace face, int i)
    {
        int character = _rich.Letters[i].Character;
        if (character is '\n' or '\t')
            return 0;
        ushort glyph = face.GlyphOf(character);
        if (character is ':' or '→' && IsHigh(i, -1) && IsHigh(i, 1))
            return face.Raised(glyph);
        return _look.IsTabular ? face.Tabular(glyph) : glyph;
    }

    /// <summary>Whether the next sign on that side is a digit or a capital.</summary>
    private bool IsHigh(int i, int way)
    {
        for (i += way; i >= 0 && i < _rich.Letters.Count; i += way)
            if (_rich.Letters[i].Character is var c and not ' ')
                return c < char.MaxValue && (char.IsDigit((char)c) || char.IsUpper((char)c));
        return false;
    }

    /// <summary>Where the next line begins, and how wide this one is without the spaces at its end.</summary>
    private int EndOfLine(int start, float width, out float lineWidth)
    {
        int breakAt = -1,
            count = _rich.Letters.Count;
        float from = count > start ? _letters[start].X : 0,
            breakWidth = 0;
        lineWidth = 0;
        for (int i = start; i < count; i++)
        {
            ref var letter = ref _letters[i];
            if (letter.Character == '\n')
                return i + 1;
            if (letter.Character == ' ')
            {
                (breakAt, breakWidth) = (i + 1, lineWidth);
                continue;
            }
            if (IsIdeograph(letter.Character) && i > start)
                (breakAt, breakWidth) = (i, lineWidth);
            float right = letter.X + letter.Width - from;
            if (right > width + 0.01f && breakAt > start)
            {
                lineWidth = breakWidth;
                return breakAt;
            }
            lineWidth = right;
        }
        return count;
    }

    /// <summary>Scripts without spaces may break before any of their signs.</summary>
    private static bool IsIdeograph(int character) => character is >= 0x2E80 and < 0xD7A4 or >= 0x20000;

    /// <returns>The line's height, which its largest letter decides.</returns>
    private float PlaceLine(int start, int end, float top)
    {
        float size = end > start ? 0 : _look.Size * _look.Shrink;
        for (int i = start; i < end; i++)
            size = MathF.Max(size, _letters[i].Size);
        var face = FontFace.Of(_look.Weight);
        float height = HeightOf(size),
            line = top + (height + (face.Ascent - face.Descent) * size) / 2,
            from = end > start ? _letters[start].X : 0;
        for (int i = start; i < end; i++)
        {
            _letters[i].X -= from;
            _letters[i].Y = line;
            _letters[i].Line = (short)_lines.Count;
        }
        return height;
    }
}
