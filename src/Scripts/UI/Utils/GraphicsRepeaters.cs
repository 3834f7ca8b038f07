namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Keeps one thing about a graphic like that of another one.</summary>
public abstract class AGraphicsRepeater<T> : Component
    where T : Graphic
{
    [Authored]
    protected T _original;

    [Authored]
    protected T _target;

    protected abstract void UpdateValue();

    protected override void OnSettle() => UpdateValue();
}

public sealed class UIGraphicColorRepeater : AGraphicsRepeater<Graphic>
{
    protected override void UpdateValue() => _target.Color = _original.Color;
}

public sealed class UIImageRepeater : AGraphicsRepeater<Image>
{
    protected override void UpdateValue() => _target.Picture = _original.Picture;
}

public sealed class UITextRepeater : AGraphicsRepeater<Label>
{
    protected override void UpdateValue() => _target.Text = _original.Text;
}

/// <summary>Has a button change the look of a picture that stands elsewhere.</summary>
public sealed class UISetAsButtonTarget : Component
{
    [Authored]
    private Image _imageComponent;

    [Authored]
    private Button _target;

    protected override void OnEnable() => _target.Target = _imageComponent;
}
