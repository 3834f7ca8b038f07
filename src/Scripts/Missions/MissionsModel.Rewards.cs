namespace Quillmoor.Scripts;

// A claim becomes a saved debt. Its money and its experience are each paid once, and saved together with what is left of
// the debt; what a stopped game still owes is paid at the next start.
public sealed partial class MissionsModel
{
    /// <summary>Seconds from a claim until the mission makes room.</summary>
    public const float MissionCompleteTime = 0.3f;

    /// <summary>Seconds after which a reward is paid even though it never arrived in the HUD.</summary>
    private const float LongestDelivery = 4;

    public static readonly IReadOnlyList<CurrencyType> RewardCurrencies = [CurrencyType.Soft, CurrencyType.Keys, CurrencyType.Token];

    public readonly GameEvent<AMissionStrategy> OnMissionRewardReceived = new();

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public GlobalExperienceSignal GlobalExperienceSignal { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    /// <summary>Of the current chapter: those that are gone, and those that are just leaving.</summary>
    public int ClaimedMissionsCount =>
        (CurrentActiveChapter?.CompletedMissionsCount ?? 0)
        + SaveModel.currentMissions.Count(m => m.missionRewardReceived && m.SequenceId == CurrentChapterID);

    /// <summary>Takes the reward of a mission that has reached its target.</summary>
    /// <param name="deliver">Lets the reward fly, and has it paid on arrival. Without it, it is paid at once.</param>
    public bool Claim(AMissionStrategy mission, Action<MissionRewardsData>? deliver = null)
    {
        if (!_activeMissions.Contains(mission) || !mission.CanBeClaimed)
            return false;
        var reward = AddMissionToQueueToReward(mission);
        mission.SetMissionRewardReceived();
        SaveData();
        OnMissionRewardReceived.Raise(mission);
        CoroutineModel.StartCoroutine(CompleteMissionWithDelay(mission, reward));
        (deliver ?? Pay)(reward);
        return true;
    }

    /// <summary>Takes all that waits, without a show: the rewards of missions, or the chapter's suitcase.</summary>
    public bool ClaimAll() => _activeMissions.ToArray().Count(mission => Claim(mission)) > 0 || ClaimChapterReward(silently: true);

    public bool NeedClaimExperienceForMission() => !AccountLevelModel.IsMaxLevel;

    private MissionRewardsData AddMissionToQueueToReward(AMissionStrategy mission)
    {
        var reward = Owe(mission.MissionSave);
        reward.softReward = mission.GetReward(CurrencyType.Soft);
        reward.keysReward = mission.GetReward(CurrencyType.Keys);
        reward.tokenReward = mission.GetReward(CurrencyType.Token);
        return reward;
    }

    private MissionRewardsData Owe(MissionSave mission)
    {
        var reward = new MissionRewardsData
        {
            missionId = mission.id,
            missionType = mission.missionType,
            hasExperienceReward = NeedClaimExperienceForMission(),
        };
        SaveModel.activeRewards.Add(reward);
        return reward;
    }

    // ---- the mission goes

    private IEnumerator<Wait> CompleteMissionWithDelay(AMissionStrategy mission, MissionRewardsData reward)
    {
        yield return Wait.Seconds(MissionCompleteTime);
        _activeMissions.Remove(mission);
        Complete(mission.MissionSave);
        mission.SkipMission();
        SaveData();
        yield return Wait.Seconds(LongestDelivery);
        Pay(reward);
    }

    private void Complete(MissionSave mission)
    {
        SaveModel.currentMissions.Remove(mission);
        var way = mission.missionRewardReceived ? AnalyticsHelper.TriggeredWay.manually : AnalyticsHelper.TriggeredWay.auto;
        AnalyticsModel.MissionEnd(eMissionGlobalType.Chapter, mission.id, skipped: !mission.missionRewardReceived, way);
        foreach (var reward in SaveModel.activeRewards.Where(r => r.missionId == mission.id))
            reward.missionIsCompleted = true;
        if (mission.SequenceId == CurrentChapterID)
            CurrentActiveChapter?.CompleteMission(mission);
        CompletedMissionSignal.Dispatch(mission.id);
        CheckChapterCompleted();
    }

    /// <summary>Its experience is paid all the same, or the chapter would miss its level.</summary>
    private void PassOver(MissionSave mission)
    {
        var reward = mission.SequenceId == CurrentChapterID ? Owe(mission) : null;
        Complete(mission);
        if (reward != null)
            Pay(reward);
    }

    /// <summary>For a game that stopped between a claim and the mission's leaving.</summary>
    private void CompleteInterruptedClaims()
    {
        BuildChapter();
        foreach (var claimed in SaveModel.currentMissions.FindAll(m => m.missionRewardReceived))
            Complete(claimed);
        SaveModel.activeRewards.RemoveAll(reward => !reward.missionIsCompleted);
    }

    // ---- paying

    private void Pay(MissionRewardsData reward)
    {
        AddMissionReward(reward);
        AddMissionExperienceReward(reward);
    }

    /// <summary>Pays the money of a claim; a second call pays nothing.</summary>
    public void AddMissionReward(MissionRewardsData reward)
    {
        if (!SaveModel.activeRewards.Contains(reward))
            return;
        AnalyticsModel.MissionReward(reward, PlayerMoneyModel.CheckSoftLimits(reward.softReward, false));
        var amounts = RewardCurrencies.Select(c => (Currency: c, Amount: reward.GetCurrencyRewardValue(c))).ToArray();
        reward.ClearCurrencyRewards();
        foreach (var (currency, amount) in amounts.Where(a => a.Amount > 0))
            AddCurrencySignal.Dispatch(new(currency, amount, isFromAnimation: true));
        Settle(reward);
    }

    /// <summary>Gives the experience of a claim; a second call gives nothing.</summary>
    public void AddMissionExperienceReward(MissionRewardsData reward)
    {
        if (!reward.hasExperienceReward)
            return;
        long share = GetMissionExperience();
        reward.hasExperienceReward = false;
        GlobalExperienceSignal.Dispatch(eExperienceSourceType.Mission, share);
        Settle(reward);
    }

    private void Settle(MissionRewardsData reward)
    {
        if (!reward.HasAnyCurrencyReward() && !reward.HasExperienceReward() && SaveModel.activeRewards.Remove(reward))
            OfferChapterReward();
        SavesManager.SaveAllData();
    }

    /// <summary>A new level should not be celebrated over the earnings of the absence.</summary>
    private IEnumerator<Wait> GrantAfterOfflineReward(MissionRewardsData[] rewards)
    {
        yield return Wait.Until(() => !WindowsModel.IsWindowOpenedOrInQueue<OfflineRewardWindow>(WindowLayers.Popup));
        Array.ForEach(rewards, Pay);
    }

    // ---- experience

    /// <summary>An equal share of what is still missing to the chapter's level, so that the last claim reaches it exactly.</summary>
    public long GetMissionExperience()
    {
        if (AccountLevelModel.IsMaxLevel || CurrentActiveChapter is not { } chapter)
            return 0;
        int shares = chapter.ChapterMissionsNumber - ClaimedMissionsCount + SaveModel.activeRewards.Count(r => r.hasExperienceReward);
        return shares <= 0 ? 0 : Math.Max(0, (long)Math.Ceiling(MissingExperience(chapter.Sequence) / shares));
    }

    private double MissingExperience(Missions.Sequence chapter)
    {
        double missing = -AccountLevelModel.CurrentLevelExperience;
        if (chapter.MinPlayerLevel == chapter.MaxPlayerLevel)
            return missing + Math.Ceiling(GlobalExperienceModel.GetLevelExperience(chapter.MinPlayerLevel + 1) * 0.5);
        for (int level = AccountLevelModel.CurrentLevel; level < chapter.MaxPlayerLevel; level++)
            missing += GlobalExperienceModel.GetLevelExperience(level + 1);
        return missing;
    }
}
