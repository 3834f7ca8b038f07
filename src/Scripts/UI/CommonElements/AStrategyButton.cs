namespace Quillmoor.Scripts.UI;

[Flags]
public enum CustomButtonState
{
    Ready = 1,
    Down = 2,
    Up = 4,
}

/// <summary>Stands beside a plain button and follows the finger in its place: the button looks the part, and a strategy
/// decides when it clicks. A press counts from its beginning only: what came before a change of strategy is lost.</summary>
public abstract class AStrategyButton : Component, IPointerPress, IPointerClick
{
    [Authored]
    private Button _button;

    /// <summary>The one it begins with; left out: the usual one.</summary>
    [Authored("strategy")]
    private Type? _strategyName;

    private CustomButtonState _state;
    private AButtonClickStrategy? _clickStrategy;

    protected Button Button => _button;

    protected AButtonClickStrategy Strategy => _clickStrategy!;

    protected bool IsDown => _state == CustomButtonState.Down;

    protected abstract Type UsualStrategy { get; }

    /// <summary>Seconds that strategies count with.</summary>
    protected abstract double ClickDelay { get; }

    /// <summary>Whether a press counts that comes now.</summary>
    protected virtual bool TakesPress => _button.IsWorking;

    private bool IsBusy => !Strategy.IsReady;

    public void SetStrategy<T>()
        where T : AButtonClickStrategy => SetStrategy(typeof(T));

    /// <summary>The one that it has already goes on undisturbed.</summary>
    public void SetStrategy(Type type)
    {
        if (typeof(AButtonClickStrategy).IsAssignableFrom(type) && _clickStrategy?.GetType() != type)
            SetNewStrategy(type);
    }

    /// <summary>Off, a click that is on its way does not come.</summary>
    public virtual void SetInteractivity(bool interactable)
    {
        if (!interactable)
            _clickStrategy?.Dispose();
        _button.Interactable = interactable;
    }

    protected virtual void SetNewStrategy(Type type)
    {
        _clickStrategy?.Dispose();
        _clickStrategy = (AButtonClickStrategy)
            Activator.CreateInstance(type, this, (Action)OnStrategyClick, ClickDelay, (Action)OnStrategyPreClick)!;
        _state = CustomButtonState.Ready;
    }

    /// <summary>The strategy clicks.</summary>
    protected abstract void OnStrategyClick();

    /// <summary>It is about to.</summary>
    protected abstract void OnStrategyPreClick();

    protected abstract void OnPressed();

    protected virtual void OnReleased() { }

    protected abstract void OnTapped();

    protected override void OnWake()
    {
        _button.IsGuided = true;
        if (_clickStrategy == null)
            SetStrategy(_strategyName ?? UsualStrategy);
    }

    protected override void OnDisable()
    {
        _clickStrategy?.Dispose();
        _state = CustomButtonState.Ready;
    }

    void IPointerPress.OnPress(PointerEvent e)
    {
        if (!TakesPress || IsBusy || IsDown)
            return;
        _state = CustomButtonState.Down;
        OnPressed();
    }

    void IPointerPress.OnRelease(PointerEvent e)
    {
        if (!IsDown)
            return;
        _state = CustomButtonState.Up;
        OnReleased();
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (!_button.IsWorking || IsBusy || !_state.HasFlag(CustomButtonState.Up))
            return;
        _state |= CustomButtonState.Ready;
        OnTapped();
    }
}
