namespace Quillmoor.Scripts.Models;

/// <summary>Its number says how often the resolution is halved.</summary>
public enum TextureQuality
{
    FullRes,
    HalfRes,
    QuarterRes,
    EighthRes,
}

/// <summary>Its number says how many points smooth the edges in each pixel.</summary>
public enum MsaaQuality
{
    Disabled = 1,
    _2x = 2,
    _4x = 4,
    _8x = 8,
}

public sealed class QualityPreset(string name, int qualityLevel, TextureQuality quality, MsaaQuality antiAliasing)
{
    public string Name { get; } = name;

    /// <summary>0 is the quick look for slow machines; from 3 on, everything is drawn with all care.</summary>
    public int QualityLevel { get; } = qualityLevel;

    public TextureQuality Quality { get; set; } = quality;
    public MsaaQuality AntiAliasing { get; set; } = antiAliasing;

    /// <summary>Pictures a second.</summary>
    public int TargetFrameRate
    {
        get;
        set => field = Math.Clamp(value, 30, 120);
    } = 60;

    /// <summary>All that players can set by hand.</summary>
    public void Copy(QualityPreset other) =>
        (Quality, AntiAliasing, TargetFrameRate) = (other.Quality, other.AntiAliasing, other.TargetFrameRate);

    public void Apply(PictureQuality picture)
    {
        picture.World = QualityLevel == 0 ? WorldQuality.Quick : WorldQuality.Automatic;
        picture.EasesShade = QualityLevel < 3;
        picture.Samples = (int)AntiAliasing;
        picture.Halvings = (int)Quality;
        picture.FrameRate = TargetFrameRate;
    }
}
