namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using Newtonsoft.Json;

public sealed class RemoteRemoteGameInfo : ADataConfig<GameInfoData[]>;

/// <summary>Numbers that hold for the whole game.</summary>
public sealed class GameInfoData
{
    public IdleIncomeInfoItem IdleIncome = new();
    public OfflineProgressInfoItem OfflineProgress = new();
    public OnlineSurveyInfoItem OnlineSurvey = new();
    public RevenueBoosterInfoItem RevenueBooster = new();
    public OnBoardingDismissMultipliersInfoItem Dismiss = new();
    public FlightModeInfoItem FlightMode = new();
    public ReductionTimersInfoItem ReductionTimers = new();
    public string ManagersFloatingIcon = "";
    public string ShopConfigName = "";
    public bool IsCargoDisabled;
    public int LightAddressablesVersion;
}

/// <summary>The three incomes, in cash a minute, are assumed while the airline has none.</summary>
public sealed class IdleIncomeInfoItem
{
    /// <summary>The share of the safe that is offered for a video after an absence.</summary>
    public float OfflineEarningsX;
    public float MissionIdleIncome;
    public float VipPassengerIdleIncome;
    public int TimeRushIdleIncome;
}

public sealed class OfflineProgressInfoItem
{
    /// <summary>Minutes: the longest absence that earns.</summary>
    public float BaseOfflineTime;

    /// <summary>Minutes: the shortest absence that shows its reward.</summary>
    public float MinOfflineRewardAbsenceTime;
    public float EarningsMultiplier;
}

public sealed class OnlineSurveyInfoItem
{
    public bool Enabled;
    public string Link = "";

    /// <summary>Minutes of play before it is offered.</summary>
    public float InGameTime;

    /// <summary>Seconds between two looks at whether it is time.</summary>
    public float TimeStep;

    public bool CanOpenLink() => !string.IsNullOrWhiteSpace(Link);
}

/// <summary>Times are seconds.</summary>
public sealed class RevenueBoosterInfoItem
{
    public float EarningsMultiplier;

    /// <summary>The most that can be stacked.</summary>
    public int MaxEarningsProcessTime;

    /// <summary>What one start adds.</summary>
    public int EarningsProcessTime;
    public int BoosterCooldown;
}

public sealed class OnBoardingDismissMultipliersInfoItem
{
    public float PassengerCancelFlightSCMultiplier;
    public float CargoCancelFlightSCMultiplier;
}

public sealed class FlightModeInfoItem
{
    /// <summary>The music of the headquarters goes on during flights.</summary>
    public bool MusicState;
}

public sealed class ReductionTimersInfoItem
{
    /// <summary>Seconds between two videos.</summary>
    public int CooldownTimer;

    /// <summary>Seconds that a video takes off at least.</summary>
    public int MinRVReduction;

    /// <summary>Videos for one target.</summary>
    public int MaxRV;
}

// The backend knows these two, but no key of the game brings them.

public sealed class RemoteFlightModeMusic : ADataConfig<FlightModeMusic[]>;

public sealed class FlightModeMusic
{
    public bool MusicState;
}

public sealed class AppVersionData
{
    [JsonConverter(typeof(Newtonsoft.Json.Converters.VersionConverter))]
    public Version? appVersion;
}
