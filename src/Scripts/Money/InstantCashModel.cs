namespace Quillmoor.Scripts.Models;

/// <summary>What minutes of the airline's income are worth, for packs and rewards that pay in time.</summary>
public sealed class InstantCashModel : IModel
{
    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    /// <summary>The income when an offer was shown: it must not change under the player's eyes.</summary>
    public int FixedTotalIncomePerMinute { get; private set; }

    public void FixTotalIncomePerMinute() => FixedTotalIncomePerMinute = IncomeModel.TotalIncomePerMinute;

    /// <summary>Whoever earns nothing gets a small rate instead.</summary>
    public int GetInstantCash(int totalIncomePerMinute, int minutes) =>
        (int)((double)minutes * (totalIncomePerMinute > 0 ? totalIncomePerMinute : GameInfoModel.IdleIncomeInfo?.TimeRushIdleIncome ?? 0));

    public int GetInstantCashForCurrentIncome(int minutes) => GetInstantCash(IncomeModel.TotalIncomePerMinute, minutes);

    public int GetInstantCashForFixedIncome(int minutes) => GetInstantCash(FixedTotalIncomePerMinute, minutes);

    /// <summary>Hours and minutes, as in "1h30m". Whole days are left out.</summary>
    public string GetLocalizedTime(int minutes) =>
        Part(minutes / 60 % 24, "Common/UIKEY_COMMON_SHORT_HOUR") + Part(minutes % 60, "Common/UIKEY_COMMON_SHORT_MIN");

    private static string Part(int count, string unit) => count > 0 ? $"{count}{LocalizationModel.GetLocale(unit)}" : "";
}
