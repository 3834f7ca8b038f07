namespace Quillmoor.Scripts.UI;

/// <summary>A button whose way of clicking can change.</summary>
public interface ICustomButton
{
    bool Interactable { get; }

    void SetStrategy<T>()
        where T : AButtonClickStrategy;
}

/// <summary>The game's own button: a tap clicks a moment later, unless another strategy is set.</summary>
public sealed class CustomButtonComponent : AStrategyButton, ICustomButton
{
    [Authored]
    private int _inputDelayMs = 125;

    /// <summary>A click is about to come.</summary>
    public readonly GameEvent OnPreClick = new();

    public readonly GameEvent OnClick = new();

    public readonly GameEvent<bool> OnInteractivityChanged = new();

    /// <summary>It clicks in another way from now on.</summary>
    public readonly GameEvent OnStrategyUpdated = new();

    public bool Interactable => Button.Interactable;

    protected override Type UsualStrategy => typeof(ButtonSingleClickStrategy);

    protected override double ClickDelay => _inputDelayMs / 1000.0;

    public override void SetInteractivity(bool interactable)
    {
        if (Interactable == interactable)
            return;
        base.SetInteractivity(interactable);
        OnInteractivityChanged.Raise(interactable);
    }

    protected override void SetNewStrategy(Type type)
    {
        base.SetNewStrategy(type);
        OnStrategyUpdated.Raise();
    }

    protected override void OnPressed() => Strategy.OnPointerDown();

    protected override void OnReleased() => Strategy.OnPointerUp();

    protected override void OnTapped() => Strategy.OnPointerClick();

    protected override void OnStrategyPreClick() => OnPreClick.Raise();

    /// <summary>What the content file binds to the button's click is meant, too.</summary>
    protected override void OnStrategyClick()
    {
        Button.Clicked.Raise();
        OnClick.Raise();
    }
}
