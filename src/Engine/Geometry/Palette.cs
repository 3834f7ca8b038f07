namespace Engine;

/// <summary>Colours that texts and content files call by name: those that everybody knows, and the house's own.</summary>
internal static class Palette
{
    internal static readonly Dictionary<string, string> Colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF",
        ["black"] = "#000000",
        ["red"] = "#FF0000",
        ["green"] = "#008000",
        ["blue"] = "#0000FF",
        ["yellow"] = "#FFFF00",
        ["orange"] = "#FFA500",
        ["purple"] = "#800080",
        ["grey"] = "#808080",
        ["gray"] = "#808080",
        ["cyan"] = "#00FFFF",
        ["magenta"] = "#FF00FF",
        ["lime"] = "#00FF00",
        ["clear"] = "#00000000",
        // the colours of the world; each thing has one strong one with calm areas between
        ["coral"] = "#FF6B5E", // the airline itself
        ["sun"] = "#FFC93C", // money, ground lines
        ["violet"] = "#7C6CF2",
        ["mint"] = "#2FCB8B",
        ["sky"] = "#5BC8F5",
        ["navy"] = "#1F3A5F", // uniforms
        ["paper"] = "#F7FAFC", // airplanes, roofs, clouds
        ["grass"] = "#8BD46E",
        ["tarmac"] = "#61708A", // any darker, and shadows vanish in it
        ["apron"] = "#A9B8CB", // dark enough for white airplanes to stand out
        ["paving"] = "#E4E9EF",
        ["sand"] = "#F8E6B4",
        ["line"] = "#F4F7FB",
        ["glass"] = "#27456E",
        ["steel"] = "#8796A8",
        ["tyre"] = "#333D4D",
        ["wood"] = "#B98255",
        // the colours of the interface: texts, lips of buttons, pale grounds
        ["slate"] = "#5A7394",
        ["ground"] = "#E9F1F8",
        ["track"] = "#D7E2ED",
        ["tag"] = "#EAF2F9",
        ["dots"] = "#BFD3E6",
        ["azureLip"] = "#0E609F",
        ["azureText"] = "#1573BD",
        ["mintLip"] = "#076C45",
        ["mintText"] = "#0C8A55",
        ["mintTint"] = "#E0F6EC",
        ["softLip"] = "#A9DFC6",
        ["sunLip"] = "#D98B08",
        ["violetLip"] = "#4736B4",
        ["alert"] = "#EE4F3E",
        ["coralText"] = "#C23A26",
        ["coralTint"] = "#FFE7E3",
        ["quietLip"] = "#C3D3E3",
        ["quietText"] = "#2B5C8E",
        ["offLip"] = "#BDCBDA",
        ["offText"] = "#5F748E",
    };

    /// <summary>Faces of buttons, headers and frames, from top to bottom.</summary>
    internal static readonly Dictionary<string, string> Blends = new(StringComparer.OrdinalIgnoreCase)
    {
        ["azure"] = "#36ADF0 > #1581D0",
        ["mint"] = "#1EB879 > #0B945A",
        ["sun"] = "#FFDB68 > #FFBC1C",
        ["violet"] = "#9284FB > #6653E3",
        ["violetTint"] = "#F3F0FF > #DDD6FF",
        ["quiet"] = "#FFFFFF > #EFF5FA",
        ["soft"] = "#E0F6EC > #CFF1E1",
        ["off"] = "#D9E3ED > #D1DCE8",
        ["common"] = "#DDE8F2 > #B9CADB",
        ["rare"] = "#BDEBFF > #5BC8F5",
        ["epic"] = "#FFE7A8 > #FFB347",
    };
}
