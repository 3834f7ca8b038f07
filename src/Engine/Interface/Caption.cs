namespace Engine;

/// <summary>Fills the parts of a template from outside, so that a tag or a button is one line in a content file: its text goes
/// to the label "Text" below, its icon to the picture "Icon".</summary>
[Requires(typeof(RectTransform))]
public sealed class Caption : Component
{
    [GetComponentInChildren("Text")]
    private Label? _label;

    [GetComponentInChildren("Icon")]
    private Image? _image;

    private string? _text;
    private Picture? _icon;

    [Authored]
    public string? Text
    {
        get => _label?.Text ?? _text;
        set
        {
            _text = value;
            Fill();
        }
    }

    /// <summary>None takes no room.</summary>
    [Authored]
    public Picture? Icon
    {
        get => _image?.Picture ?? _icon;
        set
        {
            _icon = value;
            if (_image != null)
                _image.Picture = value;
        }
    }

    public Label? Label => _label;
    public Image? Image => _image;

    protected override void Collect() => Fill();

    private void Fill()
    {
        if (_label != null && _text != null)
            _label.Text = _text;
        if (_image != null && _icon != null)
            _image.Picture = _icon;
    }
}
