namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The card that rises in the HUD when a mission is done: its bar fills up, it stays a while and sinks.</summary>
public class MissionBaseButtonPanel : Component
{
    private static readonly Vector2 Below = new(0, -90);

    /// <summary>The mission was claimed while its card was still there.</summary>
    public readonly GameEvent OnMissionRewardReceived = new();
    public readonly GameEvent OnCompleteAnimation = new();

    [Authored]
    private Image _icon;

    [Authored]
    private Label _descriptionText;

    [Authored]
    private BaseMissionItemState _progress;

    [Authored]
    private CanvasGroup _canvasGroup;

    /// <summary>Seconds that it stays with a full bar.</summary>
    [Authored]
    private float _stay = 3;

    private Tween? _animation;

    protected AMissionStrategy? CurrentMission { get; private set; }

    public void SetCurrentMissionData(AMissionStrategy mission)
    {
        CurrentMission = mission;
        mission.OnRewardReceived.Add(OnMissionRewardReceived.Raise);
        mission.Describe();
        var options = mission.MissionOptions;
        _icon.Picture = options.Icon;
        _descriptionText.Text = options.ColoredDescription;
        _progress.SetSlider(options.PreviousCurrentValue, options.TargetValue);
        Play(options.TargetValue);
    }

    private void Play(int target)
    {
        var rect = (RectTransform)Transform;
        (rect.Shift, _canvasGroup.Alpha) = (Below, 0);
        _animation = new Sequence(this)
            .Append(rect.ShiftTo(Vector2.Zero, 0.4f).With(Ease.OutBack))
            .Join(_canvasGroup.FadeTo(1, 0.2f))
            .Call(() => _progress.FillTo(target, target))
            .Wait(0.3f)
            .Call(ShowMissionNotification)
            .Wait(_stay)
            .Append(rect.ShiftTo(Below, 0.25f).With(Ease.InBack))
            .Join(_canvasGroup.FadeTo(0, 0.25f))
            .Call(OnCompleteAnimation.Raise)
            .Unscaled();
    }

    /// <summary>The bar has filled.</summary>
    protected virtual void ShowMissionNotification() { }

    public void Reset()
    {
        _animation?.Kill();
        CurrentMission?.OnRewardReceived.Remove(OnMissionRewardReceived.Raise);
        CurrentMission = null;
    }

    protected override void OnDestroy() => Reset();
}

/// <summary>The card of a chapter's mission, which hands it on to the badge.</summary>
public sealed class MissionFloatingButtonPanel : MissionBaseButtonPanel
{
    [Authored]
    private MissionsNotification _missionsNotification;

    protected override void ShowMissionNotification() => _missionsNotification.ShowCompleteMissionsNotification(CurrentMission!);
}
