namespace Quillmoor.Scripts.UI;

/// <summary>Lets a button give way under the finger, and bursts when it clicks. Switched off, the button stays as it is.</summary>
public sealed class CustomButtonVisuals : Component, IPointerPress
{
    [Authored]
    private CustomButtonComponent _buttonComponent;

    [Authored]
    private Button _button;

    /// <summary>It gives way also when it cannot be clicked.</summary>
    [Authored]
    private bool _showAnimWithDisabledInteract;

    [Authored]
    private SceneObject? _onClickSpawnVfx;

    [Authored]
    private Particles? _onClickPlayVfx;

    protected override void OnEnable()
    {
        Hear(_buttonComponent.OnPreClick, Burst);
        Hear(_buttonComponent.OnStrategyUpdated, Rest);
    }

    protected override void OnDisable() => Rest();

    void IPointerPress.OnPress(PointerEvent e) => _button.IsPressed = _button.IsWorking || _showAnimWithDisabledInteract;

    void IPointerPress.OnRelease(PointerEvent e) => Rest();

    private void Rest() => _button.IsPressed = false;

    private void Burst()
    {
        _onClickSpawnVfx.SpawnOn(_button);
        _onClickPlayVfx.PlayAgain();
    }
}
