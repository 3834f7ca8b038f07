/*
 * Keeps the badge's number and the button's picture in step with the rewards that wait. The
 * signals and the finished card all lead to Recount, which counts afresh instead of adding up, so
 * repeated calls do no harm. Show or Hide runs when the count leaves or reaches zero, and each
 * also turns the MissionsFloatingButtonIcon. In both classes _movement holds the latest tween,
 * which must be killed before another takes over.
 */
namespace Quillmoor.Scripts;

/// <summary>The badge on the missions' button: how many rewards wait, the chapter's suitcase among them.</summary>
public sealed class MissionsNotification : Component
{
    [Authored]
    private MissionsFloatingButtonIcon _floatingButtonIcon;

    [Authored]
    private Label _notificationsCountText;

    private Tween? _movement;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public CompleteMission CompleteMission { get; set; }

    [Inject]
    public CompletedMission CompletedMission { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    public int Count { get; private set; }

    protected override void OnWake()
    {
        Transform.LocalScale = new(0);
        // A mission finished just now is not counted yet, as its card has still to set
        // RewardNotificationShowed. What this can bring up are rewards from the save, which appear
        // without animation.
        Hear(CompleteMission, _ => Recount(fromStart: true));
        Hear(OnSceneLoadFinishSignal, _ => Recount(fromStart: true));
        Hear(CompletedMission, _ => Recount());
        Hear(MissionsModel.OnMissionRewardReceived, _ => Recount());
        Hear(MissionsModel.OnChapterRewardReceived, () => Recount());
    }

    /// <summary>A mission counts from the moment at which its card says so.</summary>
    public void ShowCompleteMissionsNotification(AMissionStrategy mission)
    {
        mission.RewardNotificationShowed = true;
        Recount();
    }

    private void Recount(bool fromStart = false)
    {
        bool wasShown = Count > 0;
        Count = MissionsModel.ActiveMissions.Count(m => m.CanBeClaimed && (m.RewardNotificationShowed || m.WasLoadedCompletedFromSave));
        // The suitcase adds one when all the chapter's missions are claimed: in a chapter of 5,
        // with 3 claimed and 2 waiting the count is 2; with 5 claimed and none waiting it is 1.
        // Without an active chapter the comparison with null is false.
        if (MissionsModel.CurrentActiveChapter?.ChapterMissionsNumber <= MissionsModel.ClaimedMissionsCount)
            Count++;
        if (Count > 0)
            _notificationsCountText.Text = $"{Count}";
        // Compares shown with shown, not number with number: from 2 to 1 just the text changes,
        // from 1 to 0 the badge hides.
        if (Count > 0 == wasShown)
            return;
        // Stops a running pulse too, which would otherwise work against the new scaling.
        _movement?.Kill();
        if (wasShown)
            Hide();
        else
            Show(fromStart ? 0 : 0.4f);
    }

    private void Show(float seconds)
    {
        // Pulse begins after the growth and replaces _movement, so the next kill reaches the
        // pulse.
        _movement = Transform.ScaleTo(1, seconds).With(Ease.OutBack).OnComplete(Pulse);
        if (seconds > 0)
            _floatingButtonIcon.ShowClaimWithAnim();
        else
            _floatingButtonIcon.SetToClaim();
    }

    private void Hide()
    {
        _movement = Transform.ScaleTo(0, 0.4f).With(Ease.InBack);
        _floatingButtonIcon.SetToDefault();
    }

    private void Pulse() =>
        _movement = new Sequence(this).Wait(1.5f).Append(Transform.PunchScale(new(0.1f, 0.1f, 0), 0.4f, 1, 0)).Wait(3).Repeat(-1);
}

/// <summary>The picture on the missions' button: a list, which turns over to a check mark while rewards wait.</summary>
public sealed class MissionsFloatingButtonIcon : Component
{
    [Authored]
    private Transform _defaultIcon;

    [Authored]
    private Transform _claimIcon;

    [Authored]
    private Transform _check;

    private Tween? _movement;

    protected override void OnWake() => SetToDefault();

    /// <summary>
    /// Starts from the list, which narrows to nothing in 0.2 seconds before the claim side widens
    /// with its check mark. That order makes it look like one card turning over.
    /// </summary>
    public void ShowClaimWithAnim()
    {
        SetToDefault();
        _check.LocalScale = new(0);
        _movement = new Sequence(this)
            .Append(_defaultIcon.ScaleTo(new System.Numerics.Vector3(0, 1, 1), 0.2f))
            .Append(_claimIcon.ScaleTo(1, 0.2f))
            .Join(_check.ScaleTo(1, 0.2f).With(Ease.OutBack))
            .Call(Wiggle);
    }

    public void SetToClaim()
    {
        Turn(isClaim: true);
        Wiggle();
    }

    public void SetToDefault() => Turn(isClaim: false);

    /// <summary>
    /// Sets the whole resting state, because a killed tween can stop halfway: the check mark may be
    /// left small or tilted.
    /// </summary>
    private void Turn(bool isClaim)
    {
        _movement?.Kill();
        _defaultIcon.LocalScale = new(isClaim ? 0 : 1, 1, 1);
        _claimIcon.LocalScale = new(isClaim ? 1 : 0, 1, 1);
        _check.LocalScale = new(1);
        _check.LocalRotation = System.Numerics.Quaternion.Identity;
    }

    /// <summary>
    /// One round takes 1.5 + 0.7 + 2.7 = 4.9 seconds, as long as the badge's pulse with 1.5 + 0.4 +
    /// 3.
    /// </summary>
    private void Wiggle() =>
        _movement = new Sequence(this).Wait(1.5f).Append(_check.PunchRotation(new(0, 0, 5), 0.7f, 8)).Wait(2.7f).Repeat(-1);
}
