/*
 * Describes an outer part of an airplane as an upgradable: which kind it is, how long it waits
 * without a morph animation, and the rank it starts with.
 */
namespace Quillmoor.Scripts;

/// <summary>
/// Preset.PresetType puts these names into template paths; Color is the exception, since it stands
/// for paint and is left out of EvolutionPreset.Parts.
/// </summary>
public enum eExternalUpgradeType
{
    Wings = 0,
    Turbines = 1,
    Fuselage = 2,
    Chassis = 3,
    Tail = 4,
    Color = 5,
    NavigationAntenna = 6,
}

/// <summary>One outer part of an airplane.</summary>
public sealed class ExternalAirplaneUpgradable : UpgradableData
{
    [Authored]
    private eExternalUpgradeType _externalUpgradeType;

    [Authored]
    private float _delayWithoutMorphAnimation = 1.6f;

    [Authored]
    private int _startLevel = 1;

    public eExternalUpgradeType ExternalUpgradeType => _externalUpgradeType;

    /// <summary>Seconds.</summary>
    public float DelayWithoutMorphAnimation => Math.Max(0, _delayWithoutMorphAnimation);

    public void SetSaveData(UpgradableSaveData saveData) => SetUpgradableSaveData(saveData);

    public override void SetDefaultValues()
    {
        base.SetDefaultValues();
        // Set after the base's defaults so that this rank stays; a start level of 0 becomes 1, and
        // 9 becomes 5.
        SaveData.CurrentRank = Math.Clamp(_startLevel, 1, 5);
    }
}
