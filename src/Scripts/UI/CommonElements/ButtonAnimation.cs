namespace Quillmoor.Scripts.UI;

/// <summary>Clicks a plain button as its strategy says, once it has given way under the finger. Without a strategy it only
/// gives way.</summary>
public sealed class ButtonAnimation : AStrategyButton
{
    /// <summary>The button never clicks by itself.</summary>
    [Authored]
    private bool _inButtonDisabling = true;

    /// <summary>Where the button clicks by itself: it is touched where it is drawn, not only where something on it is.</summary>
    [Authored]
    private bool _isButtonImageRaycast;

    [Authored]
    private bool _instantiateVFX = true;

    [Authored]
    private SceneObject? _clickVFX;

    [Authored]
    private bool _partickesVFX;

    [Authored]
    private Particles? _particles;

    [Authored]
    private int _clickDelayMs = 125;

    /// <summary>It gives way also when it cannot be clicked.</summary>
    [Authored]
    private bool _showAnimWithDisabledInteract;

    private Routine? _press;
    private bool _isTapped;

    /// <summary>After each click.</summary>
    public readonly GameEvent OnClickStrategyCallback = new();

    public bool Interactable
    {
        get => Button.Interactable;
        set => Button.Interactable = value;
    }

    /// <summary>It bursts when it clicks.</summary>
    public bool EnabledVFX { get; set; } = true;

    protected override Type UsualStrategy => typeof(ButtonNoneClickStrategy);

    protected override double ClickDelay => _clickDelayMs / 1000.0;

    protected override bool TakesPress => (base.TakesPress || _showAnimWithDisabledInteract) && _press is not { IsRunning: true };

    public override void SetInteractivity(bool interactable)
    {
        base.SetInteractivity(interactable);
        EnabledVFX = interactable;
    }

    public void SetNewClickVFX(SceneObject? effect) => _clickVFX = effect;

    protected override void OnWake()
    {
        base.OnWake();
        Button.IsGuided = _inButtonDisabling;
        if (!_inButtonDisabling && !_isButtonImageRaycast && Button.Get<Graphic>() is { } image)
            image.TakesTouches = false;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Rest();
    }

    protected override void SetNewStrategy(Type type)
    {
        base.SetNewStrategy(type);
        Rest();
    }

    private void Rest()
    {
        _press?.Stop();
        Button.IsPressed = false;
    }

    protected override void OnPressed()
    {
        _isTapped = false;
        _press = Run(Press());
    }

    protected override void OnTapped() => _isTapped = true;

    /// <summary>The strategy hears of the finger when the button has given way, however short the tap was.</summary>
    private IEnumerator<Wait> Press()
    {
        Button.IsPressed = true;
        yield return Button.Movement;
        Strategy.OnPointerDown();
        yield return Wait.Until(() => !IsDown);
        Button.IsPressed = false;
        Strategy.OnPointerUp();
        if (_isTapped)
            Strategy.OnPointerClick();
    }

    protected override void OnStrategyPreClick()
    {
        if (!EnabledVFX)
            return;
        if (_instantiateVFX)
            _clickVFX.SpawnOn(Button);
        if (_partickesVFX)
            _particles.PlayAgain();
    }

    /// <summary>It may have been switched off while the click was on its way.</summary>
    protected override void OnStrategyClick()
    {
        if (!Button.Interactable)
        {
            Strategy.Dispose();
            return;
        }
        Button.Clicked.Raise();
        OnClickStrategyCallback.Raise();
    }
}
