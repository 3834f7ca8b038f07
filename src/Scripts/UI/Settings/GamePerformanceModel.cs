/*
 * Keeps the chosen picture preset in the save and applies it to the game's quality settings. Every
 * choice ends in Apply, whether it comes from the list, from a single value set by hand or from a
 * score of the graphics card. Values set by hand live in the last preset and are copied to the
 * save, from which Initialize restores them. Initialize has to run before the other methods are
 * used, as they work on the loaded save.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.GameSaves;

public sealed class GamePerformanceSave
{
    public bool AutoDetect;

    // of the preset that players make themselves
    public MsaaQuality MsaaSampleCount = MsaaQuality._2x;
    public TextureQuality MasterTextureLimit;
    public int TargetFrameRate = 60;

    /// <summary>
    /// An index into Presets, so a new player starts with "high". Reordering that list changes what
    /// existing saves mean.
    /// </summary>
    public int PresetIndex = 3;
}

/// <summary>How fine the pictures are.</summary>
public sealed class GamePerformanceModel : ASavable<GamePerformanceSave>
{
    private const int MinimumScore = 500,
        MaximumScore = 6000;

    public override string SaveKey => "GamePerformance";

    /// <summary>The last one is made by the player.</summary>
    public IReadOnlyList<QualityPreset> Presets { get; } =
    [
        new("very low", 0, TextureQuality.QuarterRes, MsaaQuality.Disabled),
        new("low", 1, TextureQuality.HalfRes, MsaaQuality.Disabled),
        new("medium", 2, TextureQuality.FullRes, MsaaQuality._2x),
        new("high", 3, TextureQuality.FullRes, MsaaQuality._2x),
        new("custom", 5, TextureQuality.FullRes, MsaaQuality._2x),
    ];

    public QualityPreset CurrentPreset => Presets[PresetIndex];
    public int PresetIndex => SaveModel.PresetIndex;
    public bool AutoDetect => SaveModel.AutoDetect;
    public MsaaQuality MsaaSampleCount => SaveModel.MsaaSampleCount;
    public TextureQuality MasterTextureLimit => SaveModel.MasterTextureLimit;
    public int TargetFrameRate => SaveModel.TargetFrameRate;

    private QualityPreset Custom => Presets[^1];

    /// <summary>What was chosen for the player stays, but nothing is chosen anew.</summary>
    public void Initialize()
    {
        // Has to come first: the properties read below take their values from the loaded save.
        InitializeSaves();
        (Custom.Quality, Custom.AntiAliasing, Custom.TargetFrameRate) = (MasterTextureLimit, MsaaSampleCount, TargetFrameRate);
        // Also applies the saved preset, now that the custom one has its values back.
        SetAutoDetectEnable(false);
    }

    /// <summary>
    /// Keeps CurrentPreset within the list: with five presets, 0 to 4 pass and 5 does not.
    /// </summary>
    public override bool IsConsistent(GamePerformanceSave saves) => saves.PresetIndex >= 0 && saves.PresetIndex < Presets.Count;

    public void SetAutoDetectEnable(bool isOn)
    {
        SaveModel.AutoDetect = isOn;
        if (isOn)
            AutoChooseQualityLevel();
        else
            Apply(PresetIndex);
    }

    public void SetPresetIndex(int index)
    {
        SaveModel.AutoDetect = false;
        Apply(index);
    }

    /// <summary>
    /// Does not check the index, so callers must pass one that exists in Presets.
    /// </summary>
    private void Apply(int index)
    {
        // Stored first, because CurrentPreset looks itself up by this index.
        SaveModel.PresetIndex = index;
        CurrentPreset.Apply(Game.Current.Quality);
    }

    // ---- by hand: the player's own preset begins as the present one

    public void SetAntiAliasing(MsaaQuality count) => Customize(custom => custom.AntiAliasing = count);

    public void SetQuality(TextureQuality quality) => Customize(custom => custom.Quality = quality);

    public void SetTargetFPS(int fps) => Customize(custom => custom.TargetFrameRate = fps);

    private void Customize(Action<QualityPreset> change)
    {
        // Copying first keeps the two values that are not being changed. If the custom preset is
        // already the present one, this changes nothing.
        Custom.Copy(CurrentPreset);
        change(Custom);
        // Read back from the preset and not from the caller, since the preset limits the frame
        // rate to 30 to 120: asking for 144 saves 120.
        SaveModel.MasterTextureLimit = Custom.Quality;
        SaveModel.MsaaSampleCount = Custom.AntiAliasing;
        SaveModel.TargetFrameRate = Custom.TargetFrameRate;
        SetPresetIndex(Presets.Count - 1);
    }

    // ---- by the machine

    /// <summary>One of the fixed presets, after what the machine can do.</summary>
    public void AutoChooseQualityLevel()
    {
        var (score, minimum, maximum) = GetFillRate();
        float share = Math.Clamp((float)(score - minimum) / (maximum - minimum), 0, 1);
        // Count - 2 is the last fixed preset, so the custom one is never picked. Rounding up
        // leaves 0 to the lowest score alone: 2000 points give 1500 / 5500 = 0.27, times 3 is
        // 0.82, so preset 1.
        Apply((int)MathF.Ceiling(share * (Presets.Count - 2)));
    }

    /// <summary>How much the machine can draw, in points.</summary>
    public (int Score, int Minimum, int Maximum) GetFillRate()
    {
        var card = Game.Current.Quality.Card;
        // An unknown card counts as the weakest: 1000 points here, halved below to 500, which is
        // the minimum and leads to preset 0. The best reaches 3000 * 2 = 6000, the maximum.
        int points = card?.ShaderLevel switch
        {
            null or < 10 => 1000,
            < 20 => 1300,
            < 30 => 2000,
            _ => 3000,
        };
        int score = card?.Memory switch
        {
            null or <= 256 => points / 2,
            >= 1024 => points * 2,
            _ => points,
        };
        return (score, MinimumScore, MaximumScore);
    }

    /// <summary>For the developer tools.</summary>
    public string GetDeviceInfo()
    {
        var card = Game.Current.Quality.Card;
        return $"""
            DeviceModel: {card?.Name ?? "unknown"}
            processorCount: {Environment.ProcessorCount}
            graphicsShaderLevel: {card?.ShaderLevel ?? 0}
            graphicsMemorySize: {card?.Memory ?? 0}
            """;
    }
}
