/*
 * Shows one mission and lets the player go to it or claim it. SetActiveStatus brings the item in
 * or out, and ShowMission fills it from an AMissionStrategy and stores that as CurrentMission,
 * which the buttons, the progress text and the obstacle check then read. A mission progress signal
 * refreshes the percentage, and a check once a second swaps the rewards for an obstacle or back. A
 * claim goes to MissionsModel with ShowEffects as callback, which hands the paying out to the
 * flying effects. Disabling the item stops its tweens and forgets the mission.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;

/// <summary>One mission in the window: what to do, how far it is, what it brings; and its button, "Go" or "Claim".</summary>
public sealed class MissionItem : Component
{
    /// <summary>
    /// The scale from which an item grows when it comes and to which it shrinks when it goes.
    /// </summary>
    private const float SmallScale = 0.84f,
        ExperienceDelay = 0.65f;

    private static readonly MarkerTag Marker = new("Mission_Item");

    public readonly GameEvent<AMissionStrategy> OnClickFocusButton = new();

    [Authored]
    private BaseMissionItemState _baseMissionState;

    [Authored]
    private MissionItemState _rewardMissionState;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private Box _medal;

    [Authored]
    private Image _icon;

    [Authored]
    private Image _auxIcon;

    [Authored]
    private SceneObject _checkIcon;

    [Authored]
    private Label _descriptionText;

    [Authored]
    private Button _rewardButton;

    [Authored]
    private Button _focusButton;

    /// <summary>Stands on the stub of a mission that has no place to go to.</summary>
    [Authored]
    private Label _share;

    [Authored]
    private Dictionary<CurrencyType, Caption> _rewardContainers;

    [Authored]
    private Caption _experience;

    [Authored]
    private SceneObject _rewards;

    /// <summary>Stands in their place while something keeps the mission from going on.</summary>
    [Authored]
    private Caption _obstacle;

    [Authored]
    private Color _activeColor;

    [Authored]
    private Color _completedColor;

    /// <summary>
    /// Kept apart so that a new slide can replace the old one without stopping the growing or
    /// shrinking, and the other way round.
    /// </summary>
    private Tween? _appearance,
        _slide;
    /// <summary>
    /// Unscaled time of the next obstacle check. ShowObstacle moves it on, so a call from
    /// ShowMission also puts off the next check by a second.
    /// </summary>
    private double _nextLook;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public MissionProgressChanged MissionProgressChanged { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHudEffectSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressCompleteTutorialMissionSignal PressCompleteTutorialMissionSignal { get; set; }

    public bool IsActive => Object.IsActive;
    public AMissionStrategy? CurrentMission { get; private set; }
    public Button RewardButton => _rewardButton;

    /// <summary>
    /// The focus button passes CurrentMission on without a check, so ShowMission has to fill the
    /// item before that button can be clicked.
    /// </summary>
    protected override void OnEnable()
    {
        Hear(_rewardButton.Clicked, ClickOnClaimRewardButton);
        Hear(_focusButton.Clicked, () => OnClickFocusButton.Raise(CurrentMission!));
        Hear(MissionProgressChanged, _ => ShowShare());
    }

    protected override void OnDisable()
    {
        _appearance?.Kill();
        _slide?.Kill();
        CurrentMission = null;
    }

    protected override void OnFrame()
    {
        if (Time.UnscaledNow >= _nextLook)
            ShowObstacle();
    }

    // ---- coming and going

    public void SetActiveStatus(bool status, bool needShowAnimation)
    {
        // The old animation goes first, because the end of a hide would switch off an item that
        // has just been taken again.
        _appearance?.Kill();
        // An item that is leaving stays visible for the 0.25 seconds of its animation, but its
        // reward button stops reacting at once.
        _rewardButton.Interactable = status;
        // With (true, true) the item starts small and transparent and grows; with (false, true) it
        // stays active at full size until HideAnimation switches it off; without animation the
        // status applies at once.
        Object.IsActive = status || needShowAnimation;
        bool grows = status && needShowAnimation;
        Transform.LocalScale = new(grows ? SmallScale : 1);
        _canvasGroup.Alpha = grows ? 0 : 1;
        if (needShowAnimation)
            _appearance = (status ? ShowAnimation() : HideAnimation()).Unscaled();
    }

    private Sequence ShowAnimation() =>
        new Sequence(this).Append(Transform.ScaleTo(1, 0.25f).With(Ease.OutBack)).Join(_canvasGroup.FadeTo(1, 0.133f));

    private Sequence HideAnimation() =>
        new Sequence(this)
            .Append(Transform.ScaleTo(SmallScale, 0.25f).With(Ease.InBack))
            .Join(_canvasGroup.FadeTo(0, 0.25f))
            .Call(() => Object.IsActive = false);

    public void MoveTo(Vector2 place, bool withAnim)
    {
        // A slide still under way would go on pulling the item towards its former place.
        _slide?.Kill();
        var rect = (RectTransform)Transform;
        if (withAnim)
            _slide = rect.MoveAnchoredTo(place, 0.25f).Delay(0.12f).Unscaled();
        else
            rect.AnchoredPosition = place;
    }

    // ---- what it shows

    public void ShowMission(AMissionStrategy mission)
    {
        CurrentMission = mission;
        mission.Describe();
        var options = mission.MissionOptions;
        bool isDone = mission.IsMissionCompleted();
        _icon.Picture = options.Icon;
        _auxIcon.Picture = options.AuxIcon;
        _auxIcon.Object.IsActive = !isDone && options.AuxIcon != null;
        _checkIcon.IsActive = isDone;
        _medal.Fill = isDone ? _completedColor : _activeColor;
        _descriptionText.Text = options.HighlightedDescription;
        _focusButton.Object.IsActive = !isDone && mission.IsDisplayButtonFocus();
        // A finished mission shows neither of the two; a running one shows the focus button if it
        // has one, otherwise the percentage.
        _share.Object.IsActive = !isDone && !_focusButton.Object.IsActive;
        // Exactly one of the two parts is on. Switching the bar off for a finished mission also
        // ends its subscription, through its OnDisable.
        _rewardMissionState.Show(isDone);
        _baseMissionState.Show(!isDone);
        if (!isDone)
            _baseMissionState.SetMissionData(mission);
        // Comes after the label was switched on or off, since ShowShare writes only to an active
        // label.
        ShowShare();
        ShowObstacle();
        SetRewards(mission);
        if (!TutorialsManager.IsTutorialComplete(eTutorialType.FirstMissionCompletedTutorial))
            Object.Mark(Marker);
    }

    private void ShowShare()
    {
        // The long factor keeps the product from overflowing: 30,000,000 times 100 does not fit an
        // int. The division cuts off, so 2 of 3 gives 66%, and a target of 0 counts as 1.
        if (_share.Object.IsActive && CurrentMission?.MissionOptions is { } options)
            _share.Text = $"{100L * options.CurrentValue / Math.Max(1, options.TargetValue)}%";
    }

    private void ShowObstacle()
    {
        _nextLook = Time.UnscaledNow + 1;
        // Without a mission the comparison with false fails too, so no mission and a finished
        // mission both mean no obstacle, and the rewards stay visible.
        string? obstacle = CurrentMission?.IsMissionCompleted() == false ? CurrentMission.Obstacle : null;
        (_rewards.IsActive, _obstacle.Object.IsActive) = (obstacle == null, obstacle != null);
        _obstacle.Text = obstacle;
    }

    private void SetRewards(AMissionStrategy mission)
    {
        foreach (var (currency, container) in _rewardContainers)
            SetReward(container, mission.GetReward(currency));
        // Experience comes from the model and not from the mission, so it does not depend on which
        // mission is shown.
        SetReward(_experience, MissionsModel.GetMissionExperience());
    }

    private static void SetReward(Caption container, double amount)
    {
        // A reward of zero hides its caption, which also clears what a previous mission left
        // there.
        container.Object.IsActive = amount > 0;
        container.Text = amount.ToIdleFormat(2, 1);
    }

    // ---- the claim

    private void ClickOnClaimRewardButton()
    {
        // When Claim returns false there is neither vibration nor tutorial signal.
        if (CurrentMission == null || !MissionsModel.Claim(CurrentMission, ShowEffects))
            return;
        VibrationModel.TriggerSoftImpact();
        if (TutorialsManager.IsRunning)
            PressCompleteTutorialMissionSignal.Dispatch();
    }

    /// <summary>The first thing that flies carries all the money. Cash does not fly into a full safe.</summary>
    private void ShowEffects(MissionRewardsData reward)
    {
        // The callbacks capture this local and the reward, not the item, so they do not depend on
        // which mission the item shows when they run.
        var missions = MissionsModel;
        Action? pay = () => missions.AddMissionReward(reward);
        foreach (var (currency, container) in _rewardContainers)
        {
            // Reads as: nothing to give, or cash while the safe is full.
            if (reward.GetCurrencyRewardValue(currency) <= 0 || currency == CurrencyType.Soft && DepositModel.IsSafeDepositFull())
                continue;
            // Cash takes the dollars without a lookup, and a currency that has no effect of its
            // own falls back to them.
            var effect =
                currency != CurrencyType.Soft && EnumsHelper.TryGetUiEffectFromCurrency(currency, out var own)
                    ? own
                    : eUIEffectType.FlyingRowDollars;
            // With cash and a second currency, the cash effect gets the payment and the second
            // gets null, so the reward is added once.
            FlyToPlayerHudEffectSignal.Dispatch(new(effect, container.Transform, 0, null, pay));
            pay = null;
        }
        // Still set only if nothing flew, for example when the reward is just cash and the safe is
        // full. Then it is paid at once.
        pay?.Invoke();
        // Experience is paid by its own effect, independently of the money.
        if (reward.HasExperienceReward())
            FlyToPlayerHudEffectSignal.Dispatch(
                new(
                    eUIEffectType.FlyingRowExperience,
                    _experience.Transform,
                    ExperienceDelay,
                    new(Sounds.MissionReward),
                    () => missions.AddMissionExperienceReward(reward)
                )
            );
    }
}
