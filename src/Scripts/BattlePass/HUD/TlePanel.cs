/*
 * Keeps the festival's button and its badge in step with BattlePassModel. Events about the
 * festival's state and about finished goals lead to a full refresh, which ends by counting again;
 * events that only change what can be collected go straight to the count. Each pass reads the
 * model afresh, and the one thing remembered between passes is the status last reported to
 * analytics.
 */
namespace Quillmoor.Scripts;

/// <summary>The festival's button, from its announcement until it is forgotten, and beside it the card of a goal that has just been done.</summary>
public sealed class TlePanel : BaseMissionsPanel
{
    [Authored]
    private List<Button> _buttons;

    [Authored]
    private Image _tleIcon;

    [Authored]
    private TleNotification _notification;

    private TleStatus _analyticsStatus;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public CompleteEventMission CompleteEventMission { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    protected override void OnStart()
    {
        _buttons.ForEach(button => Hear(button.Clicked, OnClick));
        Hear(BattlePassModel.OnTleStateChanged, UpdateTlePanelState);
        Hear(BattlePassModel.OnTlePointsChanged, CheckCounter);
        Hear(BattlePassModel.OnTleRewardsTaken, CheckCounter);
        Hear(BattlePassModel.OnPremiumPurchased, CheckCounter);
        Hear(EventMissionsModel.OnResetNewDayMissions, CheckCounter);
        Hear(CompleteEventMission, OnCompleteEventMission);
        UpdateTlePanelState();
    }

    private void UpdateTlePanelState()
    {
        var status = BattlePassModel.Status;
        Object.IsActive = BattlePassModel.TleActive;
        // Stores the status while reporting it, so repeated refreshes report it once. A status met
        // while the button is hidden is neither reported nor stored.
        if (Object.IsActive && status != _analyticsStatus)
            AnalyticsModel.TleWelcomIconUpdate(_analyticsStatus = status);
        _tleIcon.Color = Color.White.WithAlpha(status == TleStatus.PostEvent ? 0.5f : 1);
        CheckCounter();
    }

    private void CheckCounter()
    {
        // Compares by the numeric order of TleStatus, so renumbering that enum changes when
        // rewards count.
        int rewards = BattlePassModel.Status >= TleStatus.Event ? BattlePassModel.CountRewardsToTake(true) : 0;
        // A number wins over the mark: 3 rewards and 2 uncollected goals show "3", 0 and 2 show
        // "!", and 0 and 0 make the badge shrink away.
        if (rewards == 0 && EventMissionsModel.CountUncollectedRewradMissions() > 0)
            _notification.SetWarning();
        else
            _notification.SetCount(rewards);
    }

    private void OnCompleteEventMission(AMissionStrategy mission)
    {
        UpdateTlePanelState(); // goals hear of a new state before this does
        // Goals that were already complete in the save refresh the button but get no card.
        if (!mission.WasLoadedCompletedFromSave)
            Celebrate(mission);
    }

    private void OnClick()
    {
        AnalyticsModel.TleButtonClick(AnalyticsHelper.TleButtonType.tle_floating_button);
        CloseWindowSignal.Dispatch(WindowLayers.All);
        OpenWindowSignal.Dispatch(
            BattlePassModel.Status switch
            {
                TleStatus.Event => TleBattlePassWindow.Request(),
                TleStatus.PreEvent => new() { Type = typeof(TlePreEventPopup), QueueOptions = QueueOptions.ForceQueued },
                _ => new() { Type = typeof(TlePostEventPopup), QueueOptions = QueueOptions.ForceQueued },
            }
        );
    }
}
