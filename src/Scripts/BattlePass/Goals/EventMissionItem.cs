/*
 * Draws one goal in its list and passes taps on; it claims nothing itself. Show has to come first,
 * because ShowState, the share and the focus tap all read Mission, which is null until then.
 * Progress rewrites only the percentage, so whoever owns the item calls ShowState when the goal
 * becomes done or claimed.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>A goal of the festival: on its way, to claim, or pale with a check.</summary>
public sealed class EventMissionItem : Component
{
    public readonly GameEvent<EventMissionItem> OnClaimMissionReward = new();
    public readonly GameEvent<AMissionStrategy> OnClickFocusButton = new();

    [Authored]
    private BaseMissionItemState _baseMissionState;

    [Authored]
    private SceneObject _rewardMissionState,
        _completedMissionState,
        _checkIcon;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private Image _icon,
        _auxIcon;

    [Authored]
    private Label _descriptionText,
        _share;

    [Authored]
    private Button _rewardButton,
        _focusButton;

    [Authored("points")]
    public Caption RewardValue { get; private set; }
    public AMissionStrategy Mission { get; private set; } = null!;

    [Inject]
    public MissionProgressChanged MissionProgressChanged { get; set; }

    protected override void OnEnable()
    {
        Hear(_rewardButton.Clicked, () => OnClaimMissionReward.Raise(this));
        Hear(_focusButton.Clicked, () => OnClickFocusButton.Raise(Mission));
        // The argument is ignored: the share is read afresh from this item's own goal, whichever
        // goal has moved.
        Hear(MissionProgressChanged, _ => ShowShare());
    }

    public void Show(AMissionStrategy mission)
    {
        (Mission, Object.Name) = (mission, $"Goal{mission.MissionID}");
        mission.Describe();
        var options = mission.MissionOptions;
        (_icon.Picture, _auxIcon.Picture, _descriptionText.Text) = (options.Icon, options.AuxIcon, options.HighlightedDescription);
        RewardValue.Text = mission.GetPointsReward().ToIdleFormat(2, 1);
        ShowState();
    }

    public void ShowState()
    {
        bool isRunning = !Mission.IsMissionCompleted();
        _baseMissionState.Show(isRunning);
        if (isRunning)
            _baseMissionState.SetMissionData(Mission);
        _auxIcon.Object.IsActive = isRunning && _auxIcon.Picture != null;
        _focusButton.Object.IsActive = isRunning && Mission.IsDisplayButtonFocus();
        // The share and the focus button exclude each other, so this has to follow the line that
        // sets the button.
        _share.Object.IsActive = isRunning && !_focusButton.Object.IsActive;
        _rewardMissionState.IsActive = _checkIcon.IsActive = Mission.CanBeClaimed;
        _completedMissionState.IsActive = Mission.MissionRewardReceived;
        _canvasGroup.Alpha = Mission.MissionRewardReceived ? 0.5f : 1;
        ShowShare();
    }

    /// <summary>
    /// 30 of 40 gives 75%. The long factor keeps the product of a large int from overflowing, and
    /// Max keeps a target of 0 from being a divisor. Nothing is capped here: 50 of 40 would read
    /// 125%.
    /// </summary>
    private void ShowShare() =>
        _share.Text = $"{100L * Mission.MissionOptions.CurrentValue / Math.Max(1, Mission.MissionOptions.TargetValue)}%";
}
