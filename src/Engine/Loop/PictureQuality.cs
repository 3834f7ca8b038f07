namespace Engine;

/// <summary>How fine pictures of the world are.</summary>
public enum WorldQuality : byte
{
    /// <summary>As fine as the machine draws quickly enough.</summary>
    Automatic,
    Full,
    Quick,
}

/// <summary>How much work a picture may be. Whoever shows the game goes by it.</summary>
public sealed class PictureQuality
{
    public WorldQuality World { get; set; }

    /// <summary>For each pixel of a fine picture; 1: its edges stay rough.</summary>
    public int Samples { get; set; } = 4;

    /// <summary>How often the resolution of shadows is halved.</summary>
    public int Halvings { get; set; }

    /// <summary>Soft shade is worked out for every second picture only, and not for small things.</summary>
    public bool EasesShade { get; set; }

    /// <summary>Pictures a second.</summary>
    public int FrameRate
    {
        get;
        set => field = Math.Clamp(value, 5, 120);
    } = 60;

    /// <summary>What draws the pictures; none while nobody shows the game.</summary>
    public GraphicsCard? Card { get; set; }
}

/// <param name="ShaderLevel">33 for version 3.3 of the shading language.</param>
/// <param name="Memory">Megabytes.</param>
public sealed record GraphicsCard(string Name, int ShaderLevel, int Memory);
