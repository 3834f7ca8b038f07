namespace Engine;

/// <summary>One weight of the interface's font. All lengths are shares of the em, that is of the font size.</summary>
public sealed class FontFace
{
    private static readonly Lazy<FontFace>[] Weights =
    [
        .. Enum.GetValues<FontWeight>().Select(weight => new Lazy<FontFace>(() => new FontFace(weight))),
    ];

    private readonly FontFile _font;
    private readonly Kerning _kerning;
    private readonly Dictionary<ushort, ushort> _tabular,
        _raised;
    private readonly ushort[] _known = new ushort[0x500]; // Latin, Greek and Cyrillic, looked up once

    private FontFace(FontWeight weight)
    {
        using var stream = typeof(FontFace).Assembly.GetManifestResourceStream($"Inter-{weight}.ttf")!;
        File = new byte[stream.Length];
        stream.ReadExactly(File);
        _font = new(File);
        _kerning = new(_font);
        _tabular = _font.Substitutes("tnum");
        _raised = _font.Substitutes("case");
        for (int i = 0; i < _known.Length; i++)
            _known[i] = _font.GlyphOf(i);
    }

    public static FontFace Of(FontWeight weight) => Weights[(int)weight].Value;

    /// <summary>The font file, for whoever draws its letters. Not to be written to.</summary>
    public byte[] File { get; }

    /// <summary>From the base line up to the highest letters.</summary>
    public float Ascent => _font.Ascent / _font.UnitsPerEm;

    /// <summary>From the base line down to the lowest letters.</summary>
    public float Descent => _font.Descent / _font.UnitsPerEm;

    /// <summary>The glyph's number in the file; 0, an empty box, when the font lacks the character.</summary>
    public ushort GlyphOf(int character) => character < _known.Length ? _known[character] : _font.GlyphOf(character);

    /// <summary>The same digit, as wide as all others: for numbers that count.</summary>
    public ushort Tabular(ushort glyph) => _tabular.GetValueOrDefault(glyph, glyph);

    /// <summary>The same sign at the height of digits and capitals, as the colon in 11:59.</summary>
    public ushort Raised(ushort glyph) => _raised.GetValueOrDefault(glyph, glyph);

    public float Width(ushort glyph) => _font.Width(glyph) / _font.UnitsPerEm;

    /// <summary>What comes between two neighbours; below 0: they move together.</summary>
    public float Kern(ushort left, ushort right) => _kerning.Between(left, right) / _font.UnitsPerEm;
}
