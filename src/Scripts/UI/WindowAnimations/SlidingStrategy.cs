/*
 * Slides a transform up into place while a canvas group fades in, and down again while it fades
 * out. Subclasses choose the transform and may change the time and ease of the fade-in. Both ways
 * start from a state set by Put, and only the movement is returned as a tween.
 */
namespace Quillmoor.Scripts.UI.WindowAnimations;

using System.Numerics;

/// <summary>Rises from below.</summary>
[Requires(typeof(CanvasGroup))]
public abstract class SlidingStrategy : Component, IWindowAnimationStrategy
{
    private const float Way = 153,
        Seconds = 0.283f;

    /// <summary>
    /// Read at first use and then kept, so that a slide, which shifts Moved, cannot shift its own
    /// goal. Moved must stand at its resting place when this is first read.
    /// </summary>
    private Vector2? _rest;

    private CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    protected abstract RectTransform Moved { get; }
    protected virtual float AppearTime => 0.183f;
    protected virtual Ease AppearEase => Ease.OutQuint;

    /// <summary>Where its layout puts it.</summary>
    private Vector2 Rest => _rest ??= Moved.AnchoredPosition;

    private Vector2 Below => Rest - new Vector2(0, Way);

    public Tween ShowAnimation()
    {
        Put(Below, 0);
        Group.FadeTo(1, AppearTime, AppearEase);
        return Moved.MoveAnchoredTo(Rest, Seconds).With(Ease.OutBack).Unscaled();
    }

    public Tween HideAnimation()
    {
        ResetToOpened();
        // Fading waits until the slide is half done and ends with it: 0.15 + 0.133 = 0.283
        // seconds.
        Group.FadeTo(0, 0.133f, Ease.InQuint, delay: 0.15f);
        return Moved.MoveAnchoredTo(Below, Seconds).With(Ease.InBack).Unscaled();
    }

    public void ResetToOpened() => Put(Rest, 1);

    /// <summary>
    /// Closed means invisible but in place; ShowAnimation moves it below by itself.
    /// </summary>
    public void ResetToClosed() => Put(Rest, 0);

    private void Put(Vector2 place, float alpha)
    {
        // Tweens still running would overwrite the place and alpha set next.
        Game.Current.Tweens.Kill(Group);
        Game.Current.Tweens.Kill(Moved);
        (Moved.AnchoredPosition, Group.Alpha) = (place, alpha);
    }
}

/// <summary>For windows that leave the world in view.</summary>
public sealed class BottomWindowAnimationStrategy : SlidingStrategy
{
    protected override RectTransform Moved => (RectTransform)Transform;
}

/// <summary>The ground only fades; what stands on it rises.</summary>
public sealed class FullScreenWindowAnimationStrategy : SlidingStrategy
{
    [Authored]
    private RectTransform _content;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _timeApear = 0.183f;

    [Authored]
    private Ease _easeType = Ease.OutQuint;

    protected override RectTransform Moved => _content;
    protected override float AppearTime => _timeApear;
    protected override Ease AppearEase => _easeType;
}

/// <summary>
/// No tween is returned, so a fade is stopped through its group, as Put does.
/// </summary>
internal static class GroupFade
{
    /// <summary>On its own time: windows come and go while the game stands still.</summary>
    internal static void FadeTo(this CanvasGroup group, float alpha, float seconds, Ease ease, float delay = 0) =>
        Tween.To(group, () => group.Alpha, a => group.Alpha = a, alpha, seconds).With(ease).Unscaled().Delay(delay);
}
