namespace Core.Api.Corvane.Enums;

/// <summary>Kinds of live content.</summary>
public enum ConfigType
{
    None,
    GameBalance,
    TLE,
    TLO,
    Popup,
    DailyReward,
    PiggyBank,
    Store,
    Localization,
    Patch,
    Addressables,
}
