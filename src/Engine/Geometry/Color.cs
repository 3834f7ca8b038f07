/*
 * Reads colours from text, writes them back and does arithmetic on their four parts. TryParse
 * first swaps a Palette name for its hex text, then reads the digits; Parse wraps it and throws
 * where TryParse returns false. Construction and arithmetic let parts leave the range 0 to 1, and
 * only ToString clamps them, as it rounds each to a byte.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour as it is written and seen (not linear light), each part 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>As linear light, which is what shading calculates with.</summary>
    public Vector3 ToLight()
    {
        return new(Linear(R), Linear(G), Linear(B));
        static float Linear(float part) => MathF.Pow(part, 2.2f);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>"#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a name of the <see cref="Palette"/>.</summary>
    public static bool TryParse(string text, out Color color)
    {
        // Remains the result when reading fails, so a caller that ignores the return value gets
        // white.
        color = White;
        text = text.Trim();
        if (Palette.Colors.TryGetValue(text, out var known))
            text = known;
        // The length is tested first, so an empty text never reaches text[0].
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#')
            return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint v))
            return false;
        // The last digit sits lowest in v: "#F80" is 0xF80, so v >> 8 gives R = 15/15, v >> 4
        // gives G = 8/15 and v gives B = 0, while A keeps its default of 1.
        color = text.Length switch
        {
            4 => new(Half(v >> 8), Half(v >> 4), Half(v)),
            5 => new(Half(v >> 12), Half(v >> 8), Half(v >> 4), Half(v)),
            7 => new(Full(v >> 16), Full(v >> 8), Full(v)),
            _ => new(Full(v >> 24), Full(v >> 16), Full(v >> 8), Full(v)),
        };
        return true;

        static float Half(uint x) => (x & 15) / 15f;
        static float Full(uint x) => (x & 255) / 255f;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour. Write it like #1F3A5F.");

    /// <summary>
    /// A share outside 0 to 1 runs on past a or b.
    /// </summary>
    public static Color Mix(Color a, Color b, float share) =>
        new(a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public override string ToString()
    {
        return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}" + (A < 1 ? $"{Byte(A):X2}" : "");
        static int Byte(float v) => (int)MathF.Round(Math.Clamp(v, 0, 1) * 255);
    }
}
