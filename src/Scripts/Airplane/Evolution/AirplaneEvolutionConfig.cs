namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The variant of one kind of part, or the level of the paint, in one step of an airplane's growth.</summary>
public sealed class Preset
{
    [Authored]
    public eExternalUpgradeType PresetType;

    [Authored]
    public int NextIndex;

    /// <summary>That of the step before.</summary>
    [Authored]
    public int PrevIndex;

    public bool IsPresetEvolving => PrevIndex < NextIndex;

    public override string ToString() => $"{PresetType} [{PrevIndex}->{NextIndex}]";
}

/// <summary>How an airplane looks from so many stars on.</summary>
public sealed class EvolutionPreset
{
    [Authored]
    public int StarCount;

    [Authored]
    public List<Preset> Presets = [];

    public IEnumerable<Preset> Parts => Presets.Where(preset => preset.PresetType != eExternalUpgradeType.Color);
    public int PaintLevel => GetPresetByType(eExternalUpgradeType.Color).NextIndex;

    /// <summary>All zero when the step names none.</summary>
    public Preset GetPresetByType(eExternalUpgradeType type) => Presets.Find(preset => preset.PresetType == type) ?? new();
}

/// <summary>The looks of one type of airplane, and from where their change is watched.</summary>
public sealed class AirplaneEvolutionConfig : AirplaneBaseInfo
{
    [Authored]
    public int CameraZoom = 60;

    [Authored]
    public Vector3 CameraPos;

    [Authored]
    public List<EvolutionPreset> EvolutionPresets = [];

    /// <summary>The last step in the list that is reached; else the first.</summary>
    public EvolutionPreset GetEvolutionPreset(int stars) =>
        EvolutionPresets.FindLast(step => step.StarCount <= stars) ?? EvolutionPresets[0];
}

/// <summary>Knows the looks of all airplanes.</summary>
public sealed class AirplaneEvolutionModel
{
    private static readonly ContentPath<eAirplaneType, AirplaneEvolutionConfig> Configs = new("{airplane}/AirplaneEvolutionConfig");

    [Inject]
    public FleetModel FleetModel { get; set; }

    public AirplaneEvolutionConfig GetAirplaneEvolutionConfig(eAirplaneType type) => Configs.Get(type)!;

    public AirplaneEvolutionConfig GetAirplaneEvolutionConfig() => GetAirplaneEvolutionConfig(FleetModel.SelectedAirplaneType);

    public EvolutionPreset GetEvolutionPreset(int starsAmount) => GetAirplaneEvolutionConfig().GetEvolutionPreset(starsAmount);

    public Preset GetPreset(int starsAmount, eExternalUpgradeType type) => GetEvolutionPreset(starsAmount).GetPresetByType(type);
}
