/*
 * Gives window layers a fade on opening and closing by moving the alpha of a window's CanvasGroup
 * to 1 or to 0, in unscaled time. Subclasses supply only the length and easing of each direction.
 * A window without a group gets no tween at all, as the whole call chain then yields null. Windows
 * that leave at once are put into their closed state before the base class hides them.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using core.api.Runtime.WindowsManager.BaseWindow;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Windows without a movement of their own fade, if they have a group; if not, they are there at once.</summary>
public abstract class FadingWindowManager : BaseWindowManager
{
    protected readonly record struct Fade(float Seconds, Ease Ease);

    protected abstract Fade In { get; }
    protected abstract Fade Out { get; }

    private static CanvasGroup? GroupOf(IBaseWindow window) => window.RectTransform.Get<CanvasGroup>();

    protected override void PutAtRest(IBaseWindow window)
    {
        base.PutAtRest(window);
        if (GroupOf(window) is { } group)
            group.Alpha = 1;
        (window as BaseAnimatedWindow)?.ResetToOpened();
    }

    protected override Tween? Appear(IBaseWindow window) => GroupOf(window)?.DoFade(1, In.Seconds).With(In.Ease).Unscaled();

    protected override Tween? Disappear(IBaseWindow window) => GroupOf(window)?.DoFade(0, Out.Seconds).With(Out.Ease).Unscaled();

    protected override void HideAnimation(IBaseWindow? window, AnimationOptions nextWindowAnimation, Action onHideEvent)
    {
        if (window == null)
            return;
        if (LeavesAtOnce(window, nextWindowAnimation))
            (window as BaseAnimatedWindow)?.ResetToClosed();
        base.HideAnimation(window, nextWindowAnimation, onHideEvent);
    }
}

/// <summary>Popups come and go as they were asked for, whoever follows them.</summary>
public abstract class PopupLayerManager : FadingWindowManager
{
    protected override Fade In => new(0.05f, Ease.OutSine);
    protected override Fade Out => new(0.05f, Ease.InOutQuad);

    /// <summary>
    /// The next window's option is not looked at. Null OpenOptions do not match the pattern either,
    /// so such a popup leaves at once; only one opened with None does not.
    /// </summary>
    protected override bool LeavesAtOnce(IBaseWindow window, AnimationOptions nextWindowAnimation) =>
        window.OpenOptions is not { AnimationOptions: AnimationOptions.None };
}
