namespace Engine;

/// <summary>How much work a picture may be. Whoever shows the game goes by it.</summary>
public sealed class PictureQuality
{
    /// <summary>0 is a quick look for slow machines.</summary>
    public int Level { get; set; } = 3;

    /// <summary>Points that smooth the edges in each pixel; 1: edges stay rough.</summary>
    public int Samples { get; set; } = 4;

    /// <summary>How often the resolution of pictures in the world is halved.</summary>
    public int Halvings { get; set; }

    /// <summary>Pictures a second.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>None while nobody shows the game.</summary>
    public GraphicsCard? Card { get; set; }
}

/// <summary>What draws the pictures.</summary>
/// <param name="ShaderLevel">35 for version 3.5 of the shading language.</param>
/// <param name="Memory">Megabytes.</param>
public sealed record GraphicsCard(string Name, int ShaderLevel, int Memory);
