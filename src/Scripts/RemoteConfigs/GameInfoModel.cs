/*
 * Gives the rest of the game read access to the game-wide numbers, which InitConfig swaps as one
 * object when the loader hands in the table.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>What holds for the whole game. Until its table has come, every number is 0.</summary>
public sealed class GameInfoModel : IModel
{
    private GameInfoData _info = new();

    public IdleIncomeInfoItem IdleIncomeInfo => _info.IdleIncome;
    public OfflineProgressInfoItem OfflineProgressInfo => _info.OfflineProgress;
    public OnlineSurveyInfoItem OnlineSurveyInfo => _info.OnlineSurvey;
    public RevenueBoosterInfoItem RevenueBoosterInfo => _info.RevenueBooster;
    public OnBoardingDismissMultipliersInfoItem OnBoardingDismissInfo => _info.Dismiss;
    public FlightModeInfoItem FlightModeInfo => _info.FlightMode;
    public ReductionTimersInfoItem ReductionTimersInfo => _info.ReductionTimers;
    public string ManagersFloatingIcon => _info.ManagersFloatingIcon;
    public string ShopConfigName => _info.ShopConfigName;
    public bool IsCargoDisabled => _info.IsCargoDisabled;
    public int LightAddressablesVersion => _info.LightAddressablesVersion;

    /// <summary>
    /// A table of another type or without Info resets everything to defaults. Items fetched earlier
    /// still belong to the old object, so read them through the properties again.
    /// </summary>
    public void InitConfig(IConfig config) => _info = (config as GameInfoConfig)?.Info ?? new();
}
