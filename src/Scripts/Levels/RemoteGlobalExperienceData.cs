/*
 * Gives the shape of the remote experience settings, from whose first row GlobalExperienceConfig
 * takes its values; the formulas start as fresh objects, so a new item has something to parse.
 */
namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

public sealed class RemoteGlobalExperienceData : ADataConfig<GlobalExperienceItem[]>;

public sealed class GlobalExperienceItem
{
    public int MaxLevel;
    public float PlanesMultiplier;
    public float UpgradesExperience;
    public float PlaneStarExperience;
    public bool UseSimpleTrophyRoad;
    public GlobalExperienceFormula ExperienceFormula = new();
    public LevelSoftCurrencyRewardFormula SoftCurrencyRewardFormula = new();
}

public sealed class GlobalExperienceFormula : RemoteFormulaData;

public sealed class LevelSoftCurrencyRewardFormula : RemoteFormulaData;
