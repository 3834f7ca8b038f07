/*
 * Switches the parts of a mission's row on and off, and keeps the bar of a running mission up to
 * date. SetMissionData sets the bar at once and subscribes FillTo, which then animates each change
 * until Reset or disabling ends the subscription.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>A part of a mission's row that belongs to one of its states.</summary>
public class MissionItemState : Component
{
    public void Show(bool state) => Object.IsActive = state;
}

/// <summary>The bar of a running mission.</summary>
public sealed class BaseMissionItemState : MissionItemState
{
    [Authored]
    private UIProgressBar _sliderFillMask;

    [Authored]
    private Label _sliderProgressText;

    private AMissionStrategy? _currentMission;
    private Tween? _filling;

    public static string ProgressText(int current, int target) => $"{current.ToIdleFormat(2, 1)}/{target.ToIdleFormat(2, 1)}";

    /// <summary>Follows the mission from now on.</summary>
    public void SetMissionData(AMissionStrategy mission)
    {
        // Drops the former mission first; otherwise its changes would still move this bar.
        Reset();
        _currentMission = mission;
        mission.OnValueChangedEvent.Add(FillTo);
        SetSlider(mission.MissionOptions.CurrentValue, mission.MissionOptions.TargetValue);
    }

    public void SetSlider(int current, int target)
    {
        // The cast avoids integer division, which would turn 3 of 4 into 0 instead of 0.75.
        _sliderFillMask.Progress = (float)current / target;
        _sliderProgressText.Text = ProgressText(current, target);
    }

    public void FillTo(int current, int target)
    {
        // The new tween starts from the progress reached so far, so quick changes in a row do not
        // make the bar jump. The text shows the new value at once.
        _filling?.Kill();
        _filling = Tween
            .To(this, () => _sliderFillMask.Progress, p => _sliderFillMask.Progress = p, (float)current / target, 0.25f)
            .Unscaled();
        _sliderProgressText.Text = ProgressText(current, target);
    }

    public void Reset()
    {
        _filling?.Kill();
        _currentMission?.OnValueChangedEvent.Remove(FillTo);
        _currentMission = null;
    }

    protected override void OnDisable() => Reset();
}
