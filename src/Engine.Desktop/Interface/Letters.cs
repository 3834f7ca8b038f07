using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Where a letter's picture lies in the atlas, and in pixels from the letter's origin, y up.</summary>
internal readonly record struct Letter(Spot Spot, int Left, int Low)
{
    public bool IsBlank => Spot.Width == 0;
}

/// <summary>The letters in the atlas: one picture for each size, and for each of four places between two pixels.</summary>
internal sealed class Letters(Atlas atlas)
{
    public const int Places = 4;

    private static readonly SKTypeface[] Faces =
    [
        .. Enum.GetValues<FontWeight>().Select(w => SKTypeface.FromData(SKData.CreateCopy(FontFace.Of(w).File))),
    ];

    private readonly Dictionary<long, Letter> _known = [];

    /// <param name="place">Of the origin between two pixels, in steps of a quarter.</param>
    /// <returns>None when the atlas is full.</returns>
    public Letter? Find(Glyph glyph, float pixels, int place)
    {
        int eighths = (int)MathF.Round(pixels * 8);
        long key = ((((long)eighths << 16) | glyph.Number) << 4) | ((long)glyph.Weight << 2) | (long)place;
        if (_known.TryGetValue(key, out var letter))
            return letter;
        if (Draw(glyph, eighths / 8f, place) is not { } made)
            return null;
        _known[key] = made;
        return made;
    }

    private Letter? Draw(Glyph glyph, float pixels, int place)
    {
        using var font = new SKFont(Faces[(int)glyph.Weight], pixels) { Subpixel = true, Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(glyph.Number);
        if (path == null || path.IsEmpty)
            return new(default, 0, 0);
        path.Transform(SKMatrix.CreateTranslation((float)place / Places, 0));
        var box = SKRectI.Ceiling(path.TightBounds, outwards: true);
        if (box.Width == 0 || box.Height == 0) // a sign that pops up begins far smaller than a pixel
            return new(default, 0, 0);
        var drawn = new Pixels(
            box.Width,
            box.Height,
            canvas =>
            {
                canvas.Translate(-box.Left, -box.Top);
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                canvas.DrawPath(path, paint);
            }
        );
        return atlas.Add(drawn) is { } spot ? new(spot, box.Left, -box.Bottom) : null;
    }
}
