namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;

/// <summary>One balance. It steps to a new amount, or counts up for as long as the reward takes to land.</summary>
public class HUDCurrencyBlock : Component
{
    /// <summary>What flies here.</summary>
    [Authored]
    private eUIEffectType _effectType;

    [Authored]
    private Image? _icon;

    [GetComponentInChildren("Text")]
    private Label _currencyValueText;

    private float _animationTime = 0.5f;
    private Tween? _animationTween;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public UpdateLastFlyingEffectSignal UpdateLastFlyingEffectSignal { get; set; }

    [Authored]
    public CurrencyType CurrencyType { get; private set; }

    /// <summary>Where it last came to rest.</summary>
    public double CurrentCurrencyValue { get; private set; }

    protected override void OnStart()
    {
        _icon?.Picture = ConfigsHolderModel.GetCurrencyConfig()[CurrencyType].Icon;
        Hear(UpdateLastFlyingEffectSignal, CheckAnimationTime);
    }

    /// <param name="isIndependentUpdate">It counts on while the game stands still.</param>
    public void SetCurrency(double value, bool isFromAnimation, bool isIndependentUpdate)
    {
        if (isFromAnimation)
            SetCurrencyWithAnimation(value, isIndependentUpdate);
        else
            SetCurrencyValue(value);
    }

    public void SetCurrencyWithAnimation(double newValue, bool isIndependentUpdate)
    {
        _animationTween?.Kill();
        _animationTween = Tween
            .To(this, () => CurrentCurrencyValue, Write, newValue, _animationTime)
            .With(Ease.Linear)
            .Unscaled(isIndependentUpdate)
            .OnComplete(() => SetCurrencyValue(newValue));
    }

    public void SetCurrencyValue(double value)
    {
        _animationTween?.Kill();
        Write(CurrentCurrencyValue = value);
    }

    public void UpdateAnimationTime(float seconds) => _animationTime = seconds;

    protected virtual void CheckAnimationTime(LastFlyingEffectParameters effect)
    {
        if (effect.Type == _effectType)
            UpdateAnimationTime(effect.TakeCounterTime);
    }

    private void Write(double value) => _currencyValueText.Text = TextFormatter.FormatCoinsForUi(value, 2, 1, _currencyValueText.Text);
}

/// <summary>The tokens, with a way to more of them that can be switched off.</summary>
public sealed class HUDTokensCurrencyBlock : HUDCurrencyBlock
{
    [Authored]
    private SceneObject? _activeButton;

    [Authored]
    private SceneObject? _disableButton;

    public void SetActiveState(bool isActive)
    {
        _activeButton?.IsActive = isActive;
        _disableButton?.IsActive = !isActive;
    }
}
