namespace Core.TutorialSystem;

using System.Numerics;

/// <summary>A hand that a step can bring along. Its pivot stands at the target.</summary>
public abstract class BasePointerView : Component
{
    [Authored]
    public Image PointerImage;

    /// <summary>In place of the picture that the image has.</summary>
    [Authored]
    public Sprite? PointerSprite;

    protected override void OnWake() => PointerImage.Picture = PointerSprite ?? PointerImage.Picture;

    public abstract void PlayAnimation();
}

/// <summary>A ring that a step can bring along. Its pivot stands at the target.</summary>
public abstract class BasePulseView : Component
{
    [Authored]
    public Image PulseImage;

    /// <summary>In place of the picture that the image has.</summary>
    [Authored]
    public Sprite? PulseSprite;

    protected override void OnWake() => PulseImage.Picture = PulseSprite ?? PulseImage.Picture;

    public abstract void PlayAnimation();
}

/// <summary>What words stand in: the guide's usual speech, or one that a step brings along.</summary>
public abstract class BaseTextDialogueView : Component
{
    [Authored]
    public Image? DialogueImage;

    /// <summary>In place of the picture that the image has.</summary>
    [Authored]
    public Sprite? DialogueSprite;

    [Authored]
    public Label DialogueText;

    protected override void OnWake()
    {
        if (DialogueImage != null)
            DialogueImage.Picture = DialogueSprite ?? DialogueImage.Picture;
    }

    /// <summary>How it is before it opens.</summary>
    public abstract void Preset();

    /// <param name="onAnimated">It has opened.</param>
    public abstract void PlayAnimation(Action onAnimated);

    /// <summary>All letters can be seen.</summary>
    public abstract void TextPrinted();
}

/// <summary>Holds the hand and the ring that a step has brought along, at what it points to.</summary>
public sealed class StepPointer : Component
{
    private BasePointerView? _pointer;
    private BasePulseView? _pulse;

    /// <summary>They take the place of the usual ones.</summary>
    public bool HasPointer => Object.IsActive && _pointer != null;
    public bool HasPulse => Object.IsActive && _pulse != null;

    /// <summary>One that is there stays.</summary>
    /// <param name="offset">Units from the middle of the target.</param>
    public void SetPulseView(BasePulseView template, Vector2 offset)
    {
        if (_pulse != null)
            return;
        _pulse = Make(template, offset);
        _pulse.PlayAnimation();
    }

    /// <summary>One that is there stays.</summary>
    /// <param name="offset">Units from the middle of the target.</param>
    public void SetPointerView(BasePointerView template, Vector2 offset, float degrees, bool flip)
    {
        if (_pointer != null)
            return;
        _pointer = Make(template, offset);
        (_pointer.Transform.LocalAngles, _pointer.Transform.LocalScale) = (new(0, 0, degrees), new(flip ? -1 : 1, 1, 1));
        _pointer.PlayAnimation();
    }

    private T Make<T>(T template, Vector2 offset)
        where T : Component
    {
        Object.IsActive = true; // nothing moves before
        var copy = template.Copy(Transform);
        ((RectTransform)copy.Transform).AnchoredPosition = offset;
        return copy;
    }

    /// <summary>The step is left.</summary>
    public void Hide()
    {
        _pointer?.Object.Destroy();
        _pulse?.Object.Destroy();
        (_pointer, _pulse, Object.IsActive) = (null, null, false);
    }
}
