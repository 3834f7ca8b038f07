/*
 * Runs the cycle of free offers. CreateProposition clears the pick, rolls the rewards and sets the
 * cooldown to 0, which means open. Accepting or declining moves the cooldown into the future, and
 * CheckTimer, called each second, makes the next offer once that moment has come. Each change of
 * the cooldown goes through SaveData, which raises OnChanged, so the HUD button and the popup can
 * ask HasActive again.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

public sealed class ResourceWildcardsSavesData
{
    /// <summary>The time stamp from which the next offer is due; 0 while one is open.</summary>
    public long TimerCooldown;
}

/// <summary>Free goods for a video: the player picks one kind or declines, and after a while there is a new offer.</summary>
public sealed class ResourceWildcardsModel : ASavable<ResourceWildcardsSavesData>, IModel
{
    /// <summary>
    /// Chapter 5 is the first with offers.
    /// </summary>
    private const int LastChapterWithout = 4;
    private const eAdsPlaceholderType Placement = eAdsPlaceholderType.vip_resource;

    /// <summary>Its record was loaded or saved.</summary>
    public readonly GameEvent OnChanged = new();

    /// <summary>
    /// Lives in memory and is not part of the save record; a new offer rolls it afresh.
    /// </summary>
    private readonly Dictionary<eWarehouseResourceType, int> _rewards = [];
    private ResourceWildcardsItem _config = new();

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    public override string SaveKey => "ResourceWildcardsSave";

    /// <summary>What the player has picked.</summary>
    public eWarehouseResourceType Resource { get; private set; }
    public string PopupImage => _config.PopupImage;
    public string FloatingImage => _config.FloatingImage;

    private bool IsReached =>
        TutorialsManager.IsTutorialComplete(eTutorialType.CargoPlane) && MissionsModel.CurrentChapterID > LastChapterWithout;

    public void InitConfig(IConfig config) => _config = (config as WildcardsData)?.Data ?? new();

    public void InitSaves()
    {
        InitializeSaves();
        OnChanged.Raise();
    }

    /// <summary>Every start and every chapter bring a new offer, whatever the countdown says.</summary>
    public void StartInitialize()
    {
        // When offers are switched off, neither the clock nor the chapters are listened to.
        if (!_config.Enabled)
            return;
        TimeManager.OnSecondTick += CheckTimer;
        MissionsModel.OnStartNewChapter.Add(OnChapterFinish);
        OnChapterFinish();
    }

    public override void SaveData()
    {
        base.SaveData();
        OnChanged.Raise();
    }

    /// <summary>
    /// Looks at the state now, without starting an offer. IsReached is asked again here because the
    /// cooldown alone may be 0 in a new game.
    /// </summary>
    public bool HasActive() => _config.Enabled && IsReached && IsTimerFinish();

    /// <summary>
    /// An open offer has 0 here, which lies before any present time stamp, so it counts as
    /// finished.
    /// </summary>
    public bool IsTimerFinish() => TimeManager.CurrentTimeStamp >= SaveModel.TimerCooldown;

    public int GetReward(eWarehouseResourceType resourceType)
    {
        // Asking can start an offer: with no amount rolled yet, CreateProposition runs, which also
        // clears the pick and saves. While offers are switched off it does nothing, and the answer
        // is 0.
        if (!_rewards.ContainsKey(resourceType))
            CreateProposition();
        return _rewards.GetValueOrDefault(resourceType);
    }

    // ---- the player's answers

    public void SetReward(eWarehouseResourceType resourceType)
    {
        // Merely notes the pick; the goods are handed over in AcceptProposition.
        Resource = resourceType;
        AnalyticsModel.ResourceButton(Placement, $"{resourceType}");
    }

    /// <summary>Needs no room in the warehouse. Does nothing without a pick, or when the offer has been answered.</summary>
    public void AcceptProposition(string rv_id)
    {
        // Once the offer is answered, the cooldown lies ahead and a second call ends here, so the
        // goods are not given twice.
        if (Resource == eWarehouseResourceType.None || !IsTimerFinish())
            return;
        AddResourceSignal.Dispatch(
            new()
            {
                ResourceType = Resource,
                Amount = GetReward(Resource),
                IgnoreThreshold = true,
                Source_Id = rv_id,
                SourceType = AnalyticsHelper.EventName.vip_resource_reward,
            }
        );
        // Comes after the goods are sent, since it saves and raises OnChanged, on which the popup
        // closes.
        AddTimer();
    }

    public void DeclineProposition() => AddTimer();

    /// <summary>
    /// At time stamp 1000 with a countdown of 600, the next offer is due at 1600.
    /// </summary>
    public void AddTimer() => SetCooldown(TimeManager.CurrentTimeStamp + _config.CountdownTimer);

    // ---- new offers

    public void TutorialCargoFinish() => CreateProposition();

    public void CreateProposition()
    {
        if (!_config.Enabled)
            return;
        // The old pick must go, or the new offer could be accepted without choosing.
        Resource = eWarehouseResourceType.None;
        AnalyticsModel.ReadyRewardedVideo(Placement, $"{Resource}");
        // Rewards are rolled before ResetTimer, whose OnChanged may make listeners read them.
        CalculateReward();
        ResetTimer();
    }

    private void OnChapterFinish()
    {
        if (IsReached)
            CreateProposition();
    }

    private void CheckTimer()
    {
        // No honest wait can end later than now plus the countdown. At 1000 with a countdown of
        // 600, a stored 5000 is beyond 1600 and is replaced by 1600.
        if (SaveModel.TimerCooldown > TimeManager.CurrentTimeStamp + _config.CountdownTimer)
            AddTimer(); // the clock was ahead when the wait began
        // 0 means that an offer is still open. Without this test a new one would replace it every
        // second.
        if (SaveModel.TimerCooldown == 0 || !IsTimerFinish())
            return;
        AnalyticsModel.ReadyRewardedVideo(Placement, $"{Resource}");
        CreateProposition();
    }

    private void CalculateReward()
    {
        // A chapter without its own row uses the last row, and an empty table uses a default one.
        var range =
            Array.Find(_config.Rewards, row => row.Chapter == MissionsModel.CurrentChapterID) ?? _config.Rewards.LastOrDefault() ?? new();
        // One roll serves all kinds, so they differ by multiplier alone: a roll of 45 with 1.5
        // gives 67, the fraction being cut. A kind without a multiplier row gets 0.
        int amount = Game.Current.Chance.Next(range.AmountMin, range.AmountMax);
        foreach (var type in Enum.GetValues<eWarehouseResourceType>().Where(type => type != eWarehouseResourceType.None))
            _rewards[type] = (int)((Array.Find(_config.Multiplier, row => row.ResourceType == type)?.Amount ?? 0) * amount);
    }

    public void ResetTimer() => SetCooldown(0);

    private void SetCooldown(long until)
    {
        SaveModel.TimerCooldown = until;
        SaveData();
    }

    // ---- for testers

    public void ForceActivate()
    {
        // Changes the loaded config in memory. HasActive still asks for the tutorial and the
        // chapter.
        _config.Enabled = true;
        ResetTimer();
    }

    public void ClearSave()
    {
        SetDefaultValues();
        SaveData();
    }
}
