using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Colour and finish of a surface. Written "coral", "#FF6B5E", "coral shine 0.4", "sun glow 0.5" (lit from
/// inside) or "coral shade 0.9"; A, B and C are the colours that each copy brings along, "A tone #FFBDB3" a redder one; "glass night 1" shines from inside when it grows dark.</summary>
/// <param name="Light">The colour as linear light.</param>
/// <param name="Shine">0 dull to 1 polished; below 0 it glows by itself.</param>
/// <param name="Slot">0: this very colour; 1 to 3: multiplied by the copy's own colour A, B or C.</param>
public readonly record struct Paint(Vector3 Light, float Shine = 0, byte Slot = 0, bool IsWindow = false)
{
    public static readonly Paint A = new(Vector3.One, 0, 1),
        B = new(Vector3.One, 0, 2),
        C = new(Vector3.One, 0, 3);

    public static implicit operator Paint(string text) => Parse(text);

    public Paint Shiny(float shine) => this with { Shine = shine };

    public Paint Glowing(float strength) => this with { Shine = -strength };

    /// <summary>Darker below 1, lighter above.</summary>
    public Paint Shaded(float by) => this with { Light = Light * by };

    internal MeshCorner Corner(Vector3 at) => new(at, default, Light, Shine, Slot, IsWindow: IsWindow);

    internal MeshCorner On(MeshCorner corner) => corner with { Light = Light, Shine = Shine, Slot = Slot, IsWindow = IsWindow };

    public static Paint Parse(string text) =>
        TryParse(text, out var paint)
            ? paint
            : throw new FormatException($"\"{text}\" is no paint. Write it like \"coral\", \"#FF6B5E shine 0.4\" or \"A\".");

    public static bool TryParse(string text, out Paint paint)
    {
        paint = default;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length % 2 == 0 || !TryBase(words[0], out paint))
            return false;
        for (int i = 1; i < words.Length; i += 2)
            if (!paint.TryChange(words[i], words[i + 1], out paint))
                return false;
        return true;
    }

    private bool TryChange(string how, string by, out Paint paint)
    {
        paint = this;
        if (how == "tone" && Color.TryParse(by, out var tone))
            paint = this with { Light = Light * tone.ToLight() };
        else if (!float.TryParse(by, NumberStyles.Float, CultureInfo.InvariantCulture, out float amount))
            return false;
        else if (how == "shine")
            paint = Shiny(amount);
        else if (how == "glow")
            paint = Glowing(amount);
        else if (how == "shade")
            paint = Shaded(amount);
        else if (how == "night")
            paint = this with { IsWindow = amount > 0 };
        else
            return false;
        return true;
    }

    private static bool TryBase(string word, out Paint paint)
    {
        paint = word switch
        {
            "A" => A,
            "B" => B,
            "C" => C,
            _ => default,
        };
        if (paint.Slot != 0)
            return true;
        if (!Color.TryParse(word, out var color))
            return false;
        paint = new(color.ToLight());
        return true;
    }
}
