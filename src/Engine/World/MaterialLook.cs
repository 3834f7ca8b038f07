using System.Numerics;

namespace Engine;

/// <summary>Parts of a look that cost time only where they are used.</summary>
[Flags]
public enum LookParts : byte
{
    None = 0,

    /// <summary>"_HIGHLIGHT": shines in "_HighlightColor".</summary>
    Highlight = 1,

    /// <summary>"_INVERSE_HIGHLIGHT": flashes white, as strongly as "_IverseHighlightPower" says.</summary>
    Flash = 2,

    /// <summary>"_DISSOLVE": gone up to the height that "_DissolveProgress" has reached; with
    /// "_INVERT_DISSOLVE_DIRECTION" it is there up to that height instead.</summary>
    Dissolve = 4,

    /// <summary>"_TIMEOFDAY_ON": takes the colour of the hour, "_TimeOfDay" among the stage's globals.</summary>
    DayTime = 8,

    /// <summary>"_MASK_ON": a zone opens around its origin.</summary>
    Opening = 16,

    /// <summary>"_MASK_ONLY": a zone is covered whole.</summary>
    Covered = 32,

    /// <summary>"_HIGHLIGHT_ON": a zone shines as strongly as "_AlphaModifier" says.</summary>
    Pulse = 64,
}

/// <summary>A material as it was at one moment, in the form that is drawn.</summary>
public sealed class MaterialLook
{
    private static readonly (string Switch, LookParts Part)[] Switches =
    [
        ("_HIGHLIGHT", LookParts.Highlight),
        ("_INVERSE_HIGHLIGHT", LookParts.Flash),
        ("_DISSOLVE", LookParts.Dissolve),
        ("_TIMEOFDAY_ON", LookParts.DayTime),
        ("_MASK_ON", LookParts.Opening),
        ("_MASK_ONLY", LookParts.Covered),
        ("_HIGHLIGHT_ON", LookParts.Pulse),
    ];

    private static readonly int MainColor = ShaderValues.Id("_MainColor"),
        HighlightColor = ShaderValues.Id("_HighlightColor"),
        FlashPower = ShaderValues.Id("_IverseHighlightPower"),
        DissolveProgress = ShaderValues.Id("_DissolveProgress"),
        Progress = ShaderValues.Id("_Progress"),
        ProgressHeight = ShaderValues.Id("_ProgressHeight"),
        Origin = ShaderValues.Id("_Origin"),
        ZoneCenter = ShaderValues.Id("_ZoneCenter"),
        ZoneSize = ShaderValues.Id("_ZoneSize"),
        VignetteSize = ShaderValues.Id("_VignetteSize"),
        VignetteContrast = ShaderValues.Id("_VignetteContrast"),
        AlphaModifier = ShaderValues.Id("_AlphaModifier"),
        OutlineWidth = ShaderValues.Id("_OutlineWidth");

    internal MaterialLook(Material of)
    {
        (Kind, Queue, Paint) = (of.Kind, of.Queue, of.Paint);
        foreach (var (name, part) in Switches)
            if (of.IsOn(name))
                Parts |= part;
        Main = of.Has(MainColor) ? of.Color(MainColor) : Color.White;
        Highlight = of.Color(HighlightColor);
        Flash = of.Number(FlashPower);
        Dissolved = of.Number(DissolveProgress);
        DissolveDown = of.IsOn("_INVERT_DISSOLVE_DIRECTION");
        DissolveHeight = of.Number(ProgressHeight);
        Width = of.Has(OutlineWidth) ? of.Number(OutlineWidth) : 3;
        Opened = of.Number(Progress);
        Around = of.Vector(Origin);
        Zone = of.Vector(ZoneCenter) with { W = of.Number(ZoneSize) };
        Vignette = new(of.Number(VignetteSize), of.Number(VignetteContrast));
        Strength = of.Number(AlphaModifier);
    }

    public MaterialKind Kind { get; }
    public int Queue { get; }
    public Tint? Paint { get; }
    public LookParts Parts { get; }
    public bool IsClear => Queue > Material.LastSolidQueue;

    public Color Main { get; }
    public Color Highlight { get; }
    public float Flash { get; }
    public float Dissolved { get; }
    public bool DissolveDown { get; }

    /// <summary>Metres above the mesh's origin where a dissolve ends; 0: at its top.</summary>
    public float DissolveHeight { get; }

    /// <summary>Of the outline, in interface units.</summary>
    public float Width { get; }
    public float Opened { get; }
    public Vector4 Around { get; }

    /// <summary>Centre and, last, size.</summary>
    public Vector4 Zone { get; }

    /// <summary>Size and contrast.</summary>
    public Vector2 Vignette { get; }
    public float Strength { get; }
}
