namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Effects;

/// <summary>Something that shows on the screen for a moment.</summary>
public abstract class UIEffect : Component
{
    public abstract void ShowEffect();

    public abstract void HideEffect();

    public abstract void SetValue(double value);
}

/// <summary>Shows itself when it starts, and ends by itself, or with what it stands on.</summary>
public class BaseUIEffect : UIEffect
{
    [Authored("kind")]
    public eUIEffectType Type { get; private set; }

    /// <summary>Its <see cref="HideEffect"/> destroys it.</summary>
    [Authored]
    private bool _hasHideEffect;

    [Authored]
    private float _timeToDestroy = 2;

    [Authored]
    public bool HasUniqueValue { get; private set; }

    protected override void OnStart() => Run(Live());

    protected override void OnDisable() => Object.Destroy();

    private IEnumerator<Wait> Live()
    {
        ShowEffect();
        yield return Wait.RealSeconds(_timeToDestroy);
        if (_hasHideEffect)
            HideEffect();
        else
            Object.Destroy();
    }

    public override void ShowEffect() { }

    public override void HideEffect() { }

    public override void SetValue(double value) { }
}

/// <summary>An amount that pops up.</summary>
public sealed class MoneyInfoEffect : BaseUIEffect
{
    [Authored]
    private Label _valueText;

    public override void ShowEffect()
    {
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, 0.35f).With(Ease.OutBack).Unscaled();
    }

    public override void HideEffect() => Transform.ScaleTo(0, 0.25f).With(Ease.InBack).Unscaled().OnComplete(Object.Destroy);

    public override void SetValue(double value) => _valueText.Text = value.ToIdleFormat(2, 1);
}

/// <summary>A picture that flies to a counter.</summary>
public class FlyingUIEffect : Component
{
    [Authored("kind")]
    public eUIEffectType Type { get; private set; }

    [Authored]
    public Image? FadeImage { get; private set; }
}

/// <summary>A row of them.</summary>
public sealed class FlyingUIParticleEffect : FlyingUIEffect
{
    [GetComponent]
    public Particles ParticleSystem { get; private set; }

    [GetComponent]
    public ParticleJob_MoveToTarget ParticleJob { get; private set; }
}
