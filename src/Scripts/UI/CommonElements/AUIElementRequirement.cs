namespace Quillmoor.Scripts.UI;

/// <summary>A small fact that something depends on. What is missing is red.</summary>
public abstract class AUIElementRequirement : UIElementHideable
{
    private const string Missing = "coralText",
        MissingGround = "coralTint";

    [Authored]
    private Label _text;

    private Blend? _ground;

    protected Label Text => _text;

    protected void Write(string text, bool isMet = true)
    {
        _text.Text = isMet ? text : $"<color={Missing}>{text}</color>"; // also on a button that is off
        if (Get<Box>() is not { } box)
            return;
        _ground ??= box.Fill;
        box.Fill = isMet ? _ground.Value : Color.Parse(MissingGround);
    }
}
