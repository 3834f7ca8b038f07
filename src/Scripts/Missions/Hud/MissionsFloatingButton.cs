/*
 * Queues finished missions and shows them on a single card in turn. The CompleteMission signal
 * leads to Celebrate, which enqueues and tries to show; when the card has sunk, or its mission is
 * claimed early, CompleteAnimation clears it and tries the next.
 */
namespace Quillmoor.Scripts;

/// <summary>Celebrates missions that are done, one card after another.</summary>
public abstract class BaseMissionsPanel : Component
{
    private readonly Queue<AMissionStrategy> _completedMissionsQueue = new();

    [Authored]
    private MissionBaseButtonPanel _animatedPanel;

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [PostConstruct]
    private void FollowCard()
    {
        Hear(_animatedPanel.OnCompleteAnimation, CompleteAnimation);
        Hear(_animatedPanel.OnMissionRewardReceived, CompleteAnimation);
    }

    protected void Celebrate(AMissionStrategy mission)
    {
        _completedMissionsQueue.Enqueue(mission);
        TryShowAnimation();
    }

    private void TryShowAnimation()
    {
        // The card's active state serves as the lock: while it is up, missions only queue. Those
        // that died or were claimed while waiting are dropped, and the loop ends with the first
        // one shown.
        while (!_animatedPanel.Object.IsActive && _completedMissionsQueue.TryDequeue(out var mission))
        {
            if (!mission.IsAlive || mission.MissionRewardReceived)
                continue;
            _animatedPanel.Object.IsActive = true;
            _animatedPanel.SetCurrentMissionData(mission);
            SoundServicesModel.PlaySound(Sounds.MissionComplete);
        }
    }

    private void CompleteAnimation()
    {
        // Reset detaches the card from the old mission, whose claim could otherwise end the next
        // card. The card must be inactive before the next try, or the loop would not run.
        _animatedPanel.Reset();
        _animatedPanel.Object.IsActive = false;
        TryShowAnimation();
    }
}

/// <summary>The way to the missions: the button at the edge, and the card while it is there.</summary>
public sealed class MissionsFloatingButton : BaseMissionsPanel
{
    [Authored]
    private List<Button> _buttons;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public CompleteMission CompleteMission { get; set; }

    protected override void OnWake()
    {
        foreach (var button in _buttons)
            Hear(button.Clicked, MissionsModel.OpenMissionPopup);
        Hear(CompleteMission, OnCompleteMissions);
    }

    private void OnCompleteMissions(AMissionStrategy mission)
    {
        // Missions loaded as completed get no card; the badge counts them without one.
        if (!mission.WasLoadedCompletedFromSave && !mission.RewardNotificationShowed)
            Celebrate(mission);
    }
}
