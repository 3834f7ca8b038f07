namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A bubble that pops in, and out again by itself after a few seconds.</summary>
public abstract class BaseAnimatedInfoPanel : Component
{
    private const float TimeToHide = 4;

    /// <summary>What pops; left out: all of it.</summary>
    [Authored]
    private RectTransform? _baseRectTransform;

    private Routine? _hideRoutine;
    private Tween? _pop;

    public Action? OnHideCallback { get; set; }

    /// <summary>From popping in until it begins to pop out.</summary>
    public bool IsShown { get; private set; }

    protected RectTransform Bubble => _baseRectTransform ?? (RectTransform)Transform;

    /// <param name="onHidden">When it has gone by itself.</param>
    public void ShowAnimation(Action? onHidden = null)
    {
        Halt();
        Object.IsActive = IsShown = true;
        Bubble.LocalScale = Vector3.Zero;
        _pop = Bubble.ScaleTo(1, 0.25f).With(Ease.OutBack).Unscaled();
        _hideRoutine = Run(HideLater(onHidden));
    }

    private IEnumerator<Wait> HideLater(Action? onHidden)
    {
        yield return Wait.Seconds(TimeToHide);
        _hideRoutine = null;
        HideAnimation(onHidden);
    }

    public void HideAnimation(Action? onHidden = null)
    {
        Halt();
        _pop = Bubble
            .ScaleTo(0, 0.2f)
            .With(Ease.InBack)
            .Unscaled()
            .OnComplete(() =>
            {
                Vanish();
                OnHideCallback?.Invoke();
                onHidden?.Invoke();
            });
    }

    /// <summary>At once, and nobody is told.</summary>
    public void HideForce()
    {
        Halt();
        Bubble.LocalScale = Vector3.Zero;
        Vanish();
    }

    protected virtual void Vanish() => Object.IsActive = false;

    protected override void OnDisable() => HideForce();

    private void Halt()
    {
        IsShown = false;
        _hideRoutine?.Stop();
        _pop?.Kill();
    }
}

/// <summary>Warns that an airplane's crew costs more than its tickets bring.</summary>
public sealed class WarningInfoPanel : BaseAnimatedInfoPanel
{
    [Authored]
    private SceneObject _container;

    public void SetPanel() => _container.IsActive = true;

    public void Hide() => _container.IsActive = false;

    protected override void Vanish() => Hide();
}
