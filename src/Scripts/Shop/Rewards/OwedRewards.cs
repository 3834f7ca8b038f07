namespace Quillmoor.Scripts;

/// <summary>Suitcases and cards that are the player's, but have not been opened.</summary>
public sealed class OwedRewardsSave
{
    public const string SaveKeyConst = "OwedRewardsSaveData";

    public List<RewardInfo> Rewards = [];
}

/// <summary>Keeps the rewards that wait for their window, so that nobody loses them by leaving: they come at the next start.</summary>
public sealed class OwedRewards : ASavable<OwedRewardsSave>, IModel
{
    [Inject]
    public ClaimRewardSignal ClaimRewardSignal { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    public override string SaveKey => OwedRewardsSave.SaveKeyConst;
    public int Count => SaveModel.Rewards.Count;

    public override bool IsConsistent(OwedRewardsSave saves) => saves.Rewards?.TrueForAll(info => info?.RewardRemoteData != null) == true;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        List<RewardInfo> left = [.. SaveModel.Rewards];
        if (left.Count > 0)
            OnSceneLoadFinishSignal.AddOnce(_ => CoroutineModel.StartCoroutine(HandOut(left)));
    }

    public void Add(RewardInfo reward)
    {
        SaveModel.Rewards.Add(reward);
        SaveData();
    }

    /// <summary>In the frame in which it is given.</summary>
    public void Remove(RewardInfo reward)
    {
        SaveModel.Rewards.Remove(reward);
        SaveData();
    }

    private IEnumerator<Wait> HandOut(List<RewardInfo> left)
    {
        yield return Wait.RealSeconds(1); // the windows of the start come first
        yield return Wait.Until(() => !WindowsModel.IsAnyWindowOpened() && !TutorialsManager.IsRunning);
        left.ForEach(Remove); // the claim notes them anew
        ClaimRewardSignal.Dispatch(new(left));
    }
}
