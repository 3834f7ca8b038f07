/*
 * A press switches the target on and starts a countdown, which the frame callback runs down until
 * it switches the target off.
 */
namespace Quillmoor.Scripts.UI.Utils;

/// <summary>A touch shows a hint for a few seconds.</summary>
public sealed class InfoButtonController : Component, IPointerPress
{
    private const float TimerLenght = 3;

    [Authored]
    private SceneObject _target;

    private float _timer;

    protected override void OnEnable()
    {
        _target.IsActive = false;
        _timer = 0;
    }

    void IPointerPress.OnPress(PointerEvent e)
    {
        _target.IsActive = true;
        // Pressing again during the countdown starts it afresh.
        _timer = TimerLenght;
    }

    protected override void OnFrame()
    {
        if (_timer <= 0)
            return;
        _timer -= Time.Frame;
        _target.IsActive = _timer > 0;
    }
}
