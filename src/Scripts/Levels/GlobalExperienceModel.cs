namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using Quillmoor.Scripts.Core.Observer;

/// <summary>How experience turns into levels.</summary>
public sealed class GlobalExperienceModel : Observable<GlobalExperienceModel>, IModel
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    public GlobalExperienceConfig ExperienceConfig { get; private set; } = new();

    /// <summary>How full the bar is, 0 to 1; at the highest level it is.</summary>
    public float ShareOfLevel => AccountLevelModel.IsMaxLevel ? 1 : Math.Clamp(GetExpProgressionNormalized(), 0, 1);

    public void InitConfig(IConfig config) => ExperienceConfig = config as GlobalExperienceConfig ?? new();

    /// <summary>Adds it. What goes beyond the last level is lost.</summary>
    /// <returns>Whether it brought a level.</returns>
    public bool SetExperience(long experience)
    {
        if (AccountLevelModel.IsMaxLevel)
            return false;
        int before = AccountLevelModel.CurrentLevel;
        long rest = long.CreateSaturating((Int128)experience + AccountLevelModel.CurrentLevelExperience);
        while (!AccountLevelModel.IsMaxLevel && rest >= GetNextLevelExperience())
        {
            rest -= GetNextLevelExperience();
            AccountLevelModel.SetCurrentLevelExperience(0);
            AccountLevelModel.SetNewLevel();
        }
        AccountLevelModel.SetCurrentLevelExperience(AccountLevelModel.IsMaxLevel ? 0 : rest);
        AccountLevelModel.SaveData();
        SetChanged();
        return AccountLevelModel.CurrentLevel > before;
    }

    public long GetNextLevelExperience() => GetLevelExperience(AccountLevelModel.CurrentLevel + 1);

    /// <summary>From the level below to this one.</summary>
    public long GetLevelExperience(int level) => ExperienceConfig.GetLevelExperience(level);

    /// <summary>From the first level to this one.</summary>
    public long GetLevelFullExperience(int level) => Enumerable.Range(2, Math.Max(0, level - 1)).Sum(GetLevelExperience);

    public float GetExpProgressionNormalized() => AccountLevelModel.CurrentLevelExperience / (float)Math.Max(1, GetNextLevelExperience());

    public long GetSoftCurrencyLevelRewardByFormula(int level) => (long)ExperienceConfig.SoftCurrencyRewardFormula.GetValueDouble(level, 0);
}
