/*
 * Follows a building's timer frame by frame until no time is left. SetBuildingTarget starts it and
 * OnFrame then moves the bar, has Write called when the whole second changes and calls the update
 * callback. At zero it lets go of the target and calls the finish callback once. One subclass
 * writes the time, the other a name.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>How far a building is.</summary>
public abstract class AUIElementProgressBuilding : UIElementHideable
{
    [Authored]
    private UIProgressBar _progressSlider;

    private IBuildingTimerDataProvider? _target;
    private Action? _onFinishCallback;
    private Action<float>? _onUpdateCallback;
    private int _written = -1; // seconds

    /// <param name="onFinish">Once, when no time is left.</param>
    /// <param name="onUpdate">In every frame before that, with the seconds that are left.</param>
    public void SetCallback(Action? onFinish, Action<float>? onUpdate = null) =>
        (_onFinishCallback, _onUpdateCallback) = (onFinish, onUpdate);

    /// <summary>
    /// The -1 makes the first frame write, even if the new target stands at the same second as the
    /// old one.
    /// </summary>
    public void SetBuildingTarget(IBuildingTimerDataProvider target) => (_target, _written) = (target, -1);

    protected virtual void Write(float secondsLeft) { }

    private void WriteNewSecond(float left)
    {
        // Rounds to milliseconds, then drops the fraction by integer division: 1.9996 gives 2000 /
        // 1000 = 2, but 1.9994 gives 1999 / 1000 = 1.
        int second = (int)MathF.Round(left * 1000) / 1000;
        if (second == _written)
            return;
        _written = second;
        Write(left);
    }

    protected override void OnFrame()
    {
        if (_target is not { } target)
            return;
        // Set before the time is checked, so the bar also gets the target's final state.
        _progressSlider.Progress = target.TimeSlider();
        if (target.CurrentTimeBuilding > 0)
        {
            WriteNewSecond(target.CurrentTimeBuilding);
            _onUpdateCallback?.Invoke(target.CurrentTimeBuilding);
            return;
        }
        // Target and callback are cleared before the call, so that the callback may set new ones
        // without their being wiped afterwards.
        _target = null;
        var finish = _onFinishCallback;
        _onFinishCallback = null;
        finish?.Invoke();
    }
}

public sealed class UIElementProgressBuilding : AUIElementProgressBuilding
{
    [Authored]
    private Label _progressTimeLabel;

    protected override void Write(float secondsLeft) => _progressTimeLabel.Text = secondsLeft.ToHumanTimeFormat();
}

/// <summary>The same with the name of what is built in place of its time.</summary>
public sealed class UIElementProgressGateBuilding : AUIElementProgressBuilding
{
    [Authored]
    private Label _gateNameLabel;

    public void SetBuildingTarget(IBuildingTimerDataProvider target, string name)
    {
        SetBuildingTarget(target);
        // Written once here; Write is not overridden, so the passing seconds do not touch this
        // label.
        _gateNameLabel.Text = LocalizationModel.GetLocale("Airports/UIKEY_AIRPORT_CONSTRUCTION_UNLOCKING_PROGRESS", name);
    }
}
