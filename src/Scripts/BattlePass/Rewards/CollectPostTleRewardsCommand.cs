namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <param name="Origin">Where money sets off.</param>
public sealed record CollectPostTleRewardsOptions(List<StepRewardInfo> Rewards, RectTransform? Origin);

public sealed record CollectPostTleSilentRewardsSilent(List<StepRewardInfo> Rewards);

/// <summary>The player claims all that he had left when the festival ended.</summary>
public sealed class CollectPostTleRewardsSignal : Signal<CollectPostTleRewardsOptions>;

/// <summary>He has stayed away, and gets it unseen.</summary>
public sealed class CollectPostTleSilentRewardsSignal : Signal<CollectPostTleSilentRewardsSilent>;

/// <summary>Marks rewards of steps as taken and gives them. Those that wait for their window are owed meanwhile.</summary>
public abstract class ACollectPostTleCommand : Command
{
    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public ClaimRewardSignal ClaimRewardSignal { get; set; }

    protected void CollectAllRewards(List<StepRewardInfo> rewards, bool isShown, RectTransform? origin = null, Action? onCompleted = null)
    {
        var due = BattlePassModel
            .MarkAsTaken(rewards)
            .ConvertAll(step => new RewardInfo(step.Reward.RewardRemoteData)
            {
                StartFlyRect = origin,
                DisplayEffects = isShown,
                Instant = !isShown,
                NoWindowSuitcase = !isShown,
                SourceCurrency = AnalyticsHelper.EventName.trophy_road,
                SourceLootbox = OpenLootBoxCommand.OpenSource.BattlePass,
                SourceCard = PlaneCardsOpenSource.TLE,
                SourceID = $"{step.Step}",
            });
        ClaimRewardSignal.Dispatch(new(due, onCompleted));
    }
}

/// <summary>Shows them, and then brings the popup back to say goodbye.</summary>
public sealed class CollectPostTleRewardsCommand : ACollectPostTleCommand
{
    [Inject]
    public CollectPostTleRewardsOptions Data { get; set; }

    [Inject]
    public OpenWindowAfterAllClosedSignal OpenWindowAfterAllClosedSignal { get; set; }

    public override void Execute()
    {
        Retain();
        CollectAllRewards(Data.Rewards, isShown: true, Data.Origin, ComeBack);
    }

    private void ComeBack()
    {
        OpenWindowAfterAllClosedSignal.Dispatch(
            new()
            {
                Type = typeof(TlePostEventPopup),
                QueueOptions = QueueOptions.ForceQueued,
                AnimationOptions = AnimationOptions.Instant,
            }
        );
        Release();
    }
}

public sealed class CollectPostTleSilentRewardsCommand : ACollectPostTleCommand
{
    [Inject]
    public CollectPostTleSilentRewardsSilent Data { get; set; }

    public override void Execute() => CollectAllRewards(Data.Rewards, isShown: false);
}
