namespace Quillmoor.Scripts.UI.Utils;

using Quillmoor.Scripts.Constants;

/// <summary>A line around something that lights up when asked to.</summary>
public sealed class OutlineComponent : Component
{
    [GetComponent]
    private Image _targetImage;

    [GetComponent]
    private Animator _animator;

    public void SetSprite(Picture? sprite) => _targetImage.Picture = sprite;

    public void Show() => _animator.SetTrigger(AnimationsConstants.OUTLINE_SHOW_TRIGGER);
}
