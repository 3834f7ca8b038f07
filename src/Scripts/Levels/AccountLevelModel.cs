namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.Notification;
using static AnalyticsHelper;

/// <summary>The player's level, and the rewards that come with each.</summary>
public sealed class AccountLevelModel : AObservableSavable<AccountLevelModel, AccountLevelModel.AccountLevel>, IModel
{
    public sealed class AccountLevel
    {
        public const string SaveKeyConst = "AccountLevel";

        public int CurrentLevel { get; set; } = 1;

        /// <summary>The last level whose reward was paid.</summary>
        public int ReceivedLevelRewardsCount { get; set; } = 1;

        /// <summary>Gathered since this level began.</summary>
        public long CurrentLevelExperience { get; set; }
    }

    private const float SecondsBetweenWindows = 0.5f;

    private AccountLevelInfo? _rewards;
    private Routine? _warning,
        _return;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public PlayerMoneyChange PlayerMoneyChange { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    [Inject]
    public LevelUpSignal LevelUpSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public SafeDepositNotificationFactory SafeDepositNotificationFactory { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    public override string SaveKey => AccountLevel.SaveKeyConst;

    /// <summary>A converted save has got a new level that the player has not seen.</summary>
    public bool ShowLevelUpFromTheStart { get; set; }

    public int CurrentLevel => SaveModel.CurrentLevel;

    public long CurrentLevelExperience => SaveModel.CurrentLevelExperience;

    public TrophyRoadInfo[] TrophyRoadInfo => _rewards?.TrophyRoadInfo ?? [];

    /// <summary>Only while observers are being told of a new level.</summary>
    public bool LevelWasChanged { get; private set; }

    /// <summary>Above the present level when nothing is owed.</summary>
    public int FirstUnpaidLevel => SaveModel.ReceivedLevelRewardsCount + 1;

    public int MaxLevel => GlobalExperienceModel.ExperienceConfig.MaxLevel;

    public bool IsMaxLevel => CurrentLevel >= MaxLevel;

    public void InitConfig(IConfig config) => _rewards = config as AccountLevelInfo;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize() => CoroutineModel.StartCoroutine(PayWhatIsLeft());

    private IEnumerator<Wait> PayWhatIsLeft()
    {
        yield return Wait.EndOfFrame;
        SetNewLevelReward(false);
    }

    // ---- the level

    public void SetNewLevel()
    {
        if (IsMaxLevel)
            return;
        SaveModel.CurrentLevel++;
        SaveLevelData();
        AnalyticsModel.LevelUp(CurrentLevel);
        AnalyticsModel.AttributionReachLevel(CurrentLevel, MaxLevel);
        LevelUpSignal.Dispatch(CurrentLevel);
    }

    /// <summary>For testers: upwards step by step, downwards at once.</summary>
    public void SetLevel(int level)
    {
        if (level <= CurrentLevel)
        {
            SaveModel.CurrentLevel = Math.Max(0, level);
            SaveLevelData();
        }
        while (CurrentLevel < level && !IsMaxLevel)
        {
            SaveModel.CurrentLevel++;
            SaveLevelData();
        }
        LevelUpSignal.Dispatch(CurrentLevel);
    }

    public void SaveLevelData()
    {
        LevelWasChanged = true;
        SetChanged();
        LevelWasChanged = false;
        SaveData();
    }

    public void SetCurrentLevelExperience(long experience) => SaveModel.CurrentLevelExperience = experience;

    public void TryShowLevelUp()
    {
        if (ShowLevelUpFromTheStart)
            OnSceneLoadFinishSignal.AddOnce(OnSceneLoaded);
    }

    private void OnSceneLoaded(eSceneType scene)
    {
        ShowLevelUpFromTheStart = false;
        ShowLevelUp(withoutReward: true);
    }

    /// <summary>Celebrates the level, which ends with its reward.</summary>
    public void ShowLevelUp(bool withoutReward = false)
    {
        if (WindowsModel.IsWindowOpened(typeof(LevelPopUP)))
            return; // it takes the new levels in
        if (!withoutReward && !TutorialsManager.IsRunning) // a lesson keeps its window, and lets this one come afterwards
            CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
        OpenWindowSignal.Dispatch(LevelPopUP.Request(withoutReward));
    }

    /// <summary>Once the film that has taken it away is over, and nothing else is open.</summary>
    public void ShowLevelUpAgain()
    {
        if (_return is not { IsRunning: true })
            _return = CoroutineModel.StartCoroutine(ShowWhenFree());
    }

    private IEnumerator<Wait> ShowWhenFree()
    {
        yield return Wait.Until(() =>
            ScenesModel.IsAtRest && !TutorialsManager.IsRunning && WindowsModel.GetOpenWindowsCount(WindowLayers.All) == 0
        );
        if (FirstUnpaidLevel <= CurrentLevel) // another level may have brought it meanwhile
            ShowLevelUp();
    }

    // ---- rewards

    public TrophyRoad[] GetTrophyForCurrentLevel() => GetTrophyByLevel(CurrentLevel);

    /// <summary>Beyond the table a formula goes on.</summary>
    public TrophyRoad[] GetTrophyByLevel(int level) =>
        level < _rewards?.LevelsLimit
            ? _rewards.GetTrophy(level)
            : [new(CurrencyType.Soft, GlobalExperienceModel.GetSoftCurrencyLevelRewardByFormula(level))];

    /// <summary>What all levels that have not been paid bring together, by currency.</summary>
    public TrophyRoad[] GetPendingTrophies() =>
        Enumerable
            .Range(SaveModel.ReceivedLevelRewardsCount + 1, Math.Max(0, CurrentLevel - SaveModel.ReceivedLevelRewardsCount))
            .SelectMany(GetTrophyByLevel)
            .GroupBy(trophy => trophy.CurrencyType, (currency, all) => new TrophyRoad(currency, all.Sum(trophy => trophy.RewardValue)))
            .ToArray();

    public long PendingDollars => DollarsOf(GetPendingTrophies());

    private static long DollarsOf(TrophyRoad[] trophies) =>
        trophies.Where(trophy => trophy.CurrencyType == CurrencyType.Soft).Sum(trophy => trophy.RewardValue);

    /// <summary>Pays for every level that has not been paid for: each its own reward, once.</summary>
    /// <param name="fromAnimation">The dollars fly to the HUD; otherwise there is a notice.</param>
    public void SetNewLevelReward(bool fromAnimation)
    {
        if (SaveModel.ReceivedLevelRewardsCount >= CurrentLevel)
            return;
        var trophies = GetPendingTrophies();
        SaveModel.ReceivedLevelRewardsCount = CurrentLevel;
        SaveData();
        double dollars = PlayerMoneyModel.CheckSoftLimits(DollarsOf(trophies), false);
        if (fromAnimation)
            Array.ForEach(trophies, LetFly);
        else
            PayWithNotices(trophies);
        AnalyticsModel.GetCurrency(EventName.trophy_road, CurrencyType.Soft, dollars, $"{CurrentLevel}");
        AnalyticsModel.RewardUnlocked(EventName.trophy_road, $"{CurrentLevel}");
    }

    private void LetFly(TrophyRoad trophy)
    {
        if (trophy.RewardValue <= 0)
            return;
        bool flies = trophy.CurrencyType == CurrencyType.Soft;
        AddCurrencySignal.Dispatch(new(trophy.CurrencyType, trophy.RewardValue, withoutNotify: flies));
        if (flies)
            FlyToPlayerHUDEffectSignal.Dispatch(
                new(eUIEffectType.FlyingRowDollars, null, 0, new(Sounds.GemsRewardShort), OnDollarsArrived)
            );
    }

    private void OnDollarsArrived()
    {
        PlayerMoneyModel.UpdateHUDValue(CurrencyType.Soft, true);
        WarnOfFullSafe();
    }

    private void PayWithNotices(TrophyRoad[] trophies)
    {
        string why = LocalizationModel.GetLocale("Common/UIKEY_ACCOUNT_LEVEL_NOTIFICATION");
        PlayerMoneyChange.Dispatch([
            .. trophies.Select(trophy => new CurrencyNotificationInfo(trophy.CurrencyType, trophy.RewardValue, why)),
        ]);
        WarnOfFullSafe();
    }

    private void WarnOfFullSafe()
    {
        if (DepositModel.IsSafeDepositFull() && _warning is not { IsRunning: true })
            _warning = CoroutineModel.StartCoroutine(WarnWhenSeen());
    }

    /// <summary>Windows cover the warning, and one that comes ends it. Behind one that closes the next may be on its way.</summary>
    private IEnumerator<Wait> WarnWhenSeen()
    {
        do
        {
            yield return Wait.Until(() => WindowsModel.GetOpenWindowsCount(WindowLayers.All) == 0);
            yield return Wait.RealSeconds(SecondsBetweenWindows);
        } while (WindowsModel.GetOpenWindowsCount(WindowLayers.All) > 0);
        if (DepositModel.IsSafeDepositFull())
            SafeDepositNotificationFactory.Create(
                new() { Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_DEPOSIT_WARNING_REGULAR") }
            );
    }
}
