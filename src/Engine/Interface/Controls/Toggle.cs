/*
 * Holds a yes-or-no value that a working control flips on a click, and shows it by switching Mark
 * on or off. Value passes through SetSilently and adds the Changed event, for real changes within
 * a scene.
 */
namespace Engine;

/// <summary>On or off.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool _value;

    /// <summary>Shown while it is on.</summary>
    [Authored]
    public SceneObject? Mark { get; set; }

    [Authored]
    public bool Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            // Stored and shown before the event, so handlers read the new value.
            SetSilently(value);
            if (IsInUse)
                Changed.Raise(value);
        }
    }

    [Authored]
    public GameEvent<bool> Changed { get; } = new();

    /// <summary>Without telling anybody.</summary>
    public void SetSilently(bool value)
    {
        _value = value;
        Show();
    }

    protected internal override void Show()
    {
        if (Mark is { } mark)
            mark.IsActive = _value;
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (IsWorking)
            Value = !_value;
    }
}
