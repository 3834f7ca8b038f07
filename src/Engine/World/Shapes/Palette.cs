using System.Numerics;

namespace Engine;

/// <summary>The house colours by name. Each thing has one strong colour with calm areas between.</summary>
public static class Palette
{
    private static readonly Dictionary<string, Color> Named = new()
    {
        ["coral"] = Color.Parse("#FF6B5E"), // the airline itself
        ["sun"] = Color.Parse("#FFC93C"), // money, ground lines
        ["violet"] = Color.Parse("#7C6CF2"),
        ["mint"] = Color.Parse("#2FCB8B"),
        ["sky"] = Color.Parse("#5BC8F5"),
        ["navy"] = Color.Parse("#1F3A5F"), // uniforms
        ["paper"] = Color.Parse("#F7FAFC"), // airplanes, roofs, clouds
        ["grass"] = Color.Parse("#8BD46E"),
        ["tarmac"] = Color.Parse("#61708A"), // any darker, and shadows vanish in it
        ["apron"] = Color.Parse("#A9B8CB"), // dark enough for white airplanes to stand out
        ["paving"] = Color.Parse("#E4E9EF"),
        ["sand"] = Color.Parse("#F8E6B4"),
        ["line"] = Color.Parse("#F4F7FB"),
        ["glass"] = Color.Parse("#27456E"),
        ["steel"] = Color.Parse("#8796A8"),
        ["tyre"] = Color.Parse("#333D4D"),
        ["wood"] = Color.Parse("#B98255"),
    };

    /// <summary>A house colour, or any other as <see cref="Color"/> reads it.</summary>
    public static bool TryParse(string text, out Color color) => Named.TryGetValue(text, out color) || Color.TryParse(text, out color);

    public static Color Parse(string text) => TryParse(text, out var color) ? color : Color.Parse(text);

    /// <summary>The colour as linear light, which is what shading calculates with.</summary>
    public static Vector3 ToLight(this Color color)
    {
        return new(Linear(color.R), Linear(color.G), Linear(color.B));
        static float Linear(float part) => MathF.Pow(part, 2.2f);
    }
}
