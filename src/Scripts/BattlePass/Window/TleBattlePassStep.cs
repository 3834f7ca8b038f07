/*
 * Fills one row of the roadmap and keeps its look in line with the player's progress. Init runs
 * once for a row, as it adds cells without removing earlier ones; UpdateState may then run after
 * every change. Taps on a cell or on the skip button are passed on through the two public events,
 * and the row itself takes no reward and spends nothing.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;

/// <summary>One step: its premium reward on the left, its free one on the right. The one after the player's offers to be skipped.</summary>
public sealed class TleBattlePassStep : Component
{
    public readonly GameEvent<TleBattlePassStepReward> OnRewardTryCollect = new();
    public readonly GameEvent OnTrySkipStep = new();

    private readonly List<TleBattlePassStepReward> _rewardItems = [];

    [Authored]
    private RectTransform _leftRewardHlder,
        _rightRewardHlder;

    [Authored]
    private SceneObject _skipStepHolder,
        _stepFader;

    [Authored]
    private UIElementCustomButtonPrice _skipStepPrice;

    [Authored]
    private Label _stepNumber;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    public int StepIndex { get; private set; }
    public bool CanCollectAnyRewrad => _rewardItems.Exists(cell => cell.CanCollect);

    public void Init(RemoteBattlePassStep step)
    {
        (StepIndex, Object.Name, _stepNumber.Text) = (step.Step, $"Step{step.Step}", $"{step.Step}");
        AddCell(new(BattlePassType.Free, step.Step, step.Reward.Free), _rightRewardHlder);
        AddCell(new(BattlePassType.Premium, step.Step, step.Reward.Premium), _leftRewardHlder);
    }

    private void AddCell(StepRewardInfo info, RectTransform holder)
    {
        // A side without a reward gets no cell, so a row holds none, one or two.
        if (!info.Reward.Exists)
            return;
        _rewardItems.Add(TleBattlePassStepReward.Create(info, holder));
        _rewardItems[^1].OnRewardTryCollect.Add(OnRewardTryCollect.Raise);
    }

    /// <summary>
    /// The argument is the step the player has reached. With 4, rows from 5 on are faded, and only
    /// row 5 offers the skip.
    /// </summary>
    public void UpdateState(int playersStep)
    {
        var skip = BattlePassModel.Skip;
        _stepFader.IsActive = StepIndex > playersStep;
        _skipStepHolder.IsActive = StepIndex == playersStep + 1;
        // The price is filled in only where it shows; the row that offers the skip next gets it
        // when the player moves on.
        if (_skipStepHolder.IsActive)
            _skipStepPrice
                .SetCurrencyImage(BattlePassModel.Config.GetRewardCurrencyIcon(skip.Currency))
                .SetPrice(skip.Currency, skip.CostAmount)
                .SetCallback(OnTrySkipStep.Raise);
        // Locked depends on the pass alone, for the premium cell; whether a reward is taken or can
        // be taken is asked of the model per step and type.
        foreach (var cell in _rewardItems)
            cell.UpdateDynamicData(
                locked: cell.Info.Type == BattlePassType.Premium && !BattlePassModel.IsPremiumPurchased,
                BattlePassModel.IsRewardTaken(StepIndex, cell.Info.Type),
                BattlePassModel.CanTakeReward(StepIndex, cell.Info.Type)
            );
    }
}
