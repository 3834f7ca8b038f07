/*
 * Opens and closes a window by animating the alpha of a canvas group together with the scale of a
 * transform. Each way first jumps to the opposite end state through Put, which stops running
 * tweens. Only the scale tween is returned, so whoever waits for it does not wait for the fade.
 */
namespace Quillmoor.Scripts.UI.WindowAnimations;

using System.Numerics;

/// <summary>Grows out of nothing.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class PopupAnimationStrategy : Component, IWindowAnimationStrategy
{
    /// <summary>What grows; left out: the whole window.</summary>
    [Authored]
    private RectTransform? _base;

    [Authored]
    private float _hideAlfaAnimDuration = 0.05f;

    [Authored]
    private float _showAlfaAnimDuration = 0.05f;

    [Authored]
    private float _hideScaleAnimDuration = 0.067f;

    [Authored]
    private float _showScaleAnimDuration = 0.283f;

    private CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    private RectTransform Base => _base ??= (RectTransform)Transform;

    public Tween ShowAnimation()
    {
        ResetToClosed();
        Group.FadeTo(1, _showAlfaAnimDuration, Ease.OutSine, delay: 0.05f);
        // Put has set all three axes to 0; this brings Z back to 1.
        Base.LocalScale = new(0, 0, 1);
        return Base.ScaleTo(1, _showScaleAnimDuration).With(Ease.OutBack).Unscaled();
    }

    public Tween HideAnimation()
    {
        ResetToOpened();
        // With the default durations the fade ends with the shrinking: 0.017 + 0.05 = 0.067
        // seconds.
        Group.FadeTo(0, _hideAlfaAnimDuration, Ease.InOutQuad, delay: 0.017f);
        return Base.ScaleTo(0.95f, _hideScaleAnimDuration).With(Ease.InOutQuad).Unscaled();
    }

    public void ResetToOpened() => Put(1);

    public void ResetToClosed() => Put(0);

    private void Put(float size)
    {
        Game.Current.Tweens.Kill(Group);
        Game.Current.Tweens.Kill(Base);
        (Group.Alpha, Base.LocalScale) = (size, new Vector3(size));
    }
}
