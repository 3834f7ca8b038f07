namespace Quillmoor.Scripts.Tutorial.Elements;

/// <summary>A speech that unfolds from its middle, also while the game stands still.</summary>
public sealed class TutorialDialogueView : BaseTextDialogueView
{
    private const float UnfoldSeconds = 0.3f;

    public override void Preset() => Transform.LocalScale = new(1, 0, 1);

    public override void PlayAnimation(Action onAnimated) =>
        Transform.ScaleTo(1, UnfoldSeconds).With(Ease.OutBack).Unscaled().OnComplete(onAnimated);

    public override void TextPrinted() { }
}

/// <summary>A ring that rests.</summary>
public sealed class TutorialCircleView : BasePulseView
{
    public override void PlayAnimation() { }
}

/// <summary>A hand that rests.</summary>
public sealed class TutorialPointerView : BasePointerView
{
    public override void PlayAnimation() { }
}
