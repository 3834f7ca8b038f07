namespace Quillmoor.Scripts.UI;

/// <summary>For content files: switches a button and pales everything that belongs to it.</summary>
public sealed class ButtonInteraction : Component
{
    [Authored]
    private Button _button;

    [Authored]
    private CanvasGroup _buttonCanvasGroup;

    public void SetInteraction(bool interactable)
    {
        if (_button.Interactable == interactable)
            return;
        _button.Interactable = interactable;
        SetInteractionState(interactable);
    }

    public void SetInteractionState(bool isInteractable) => _buttonCanvasGroup.Alpha = isInteractable ? 1 : 0.5f;
}
