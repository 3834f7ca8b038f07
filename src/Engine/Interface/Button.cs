using System.Numerics;

namespace Engine;

public enum ButtonLook
{
    /// <summary>A box sinks onto its lip, or darkens without one, and turns pale when disabled; anything else changes its tint.</summary>
    Auto,

    /// <summary>Changes to its other pictures, where it has them.</summary>
    Pictures,
    None,
}

/// <summary>Can be clicked, and looks pressed or disabled.</summary>
public sealed class Button : Control, IPointerPress, IPointerClick
{
    private static readonly Color PressedTint = new(0.86f, 0.86f, 0.86f),
        DisabledTint = new(1, 1, 1, 0.5f);

    private Picture? _normalPicture;

    /// <summary>What changes its look; left out: the box or picture beside it.</summary>
    [Authored]
    public Graphic? Target { get; set; }

    [Authored]
    public ButtonLook Look { get; set; }

    [Authored]
    public Picture? PressedPicture { get; set; }

    [Authored]
    public Picture? DisabledPicture { get; set; }

    /// <summary>Can be raised by code at any time, also while the button is off.</summary>
    [Authored("click")]
    public GameEvent Clicked { get; } = new();

    public bool IsPressed { get; private set; }

    /// <summary>Clicks if the button works.</summary>
    public void Click()
    {
        if (IsWorking)
            Clicked.Raise();
    }

    void IPointerPress.OnPress(PointerEvent e)
    {
        IsPressed = IsWorking;
        Show();
    }

    void IPointerPress.OnRelease(PointerEvent e)
    {
        IsPressed = false;
        Show();
    }

    void IPointerClick.OnClick(PointerEvent e) => Click();

    protected override void OnDisable()
    {
        IsPressed = false;
        if (Object.IsActiveInScene)
            Show();
    }

    protected internal override void Show()
    {
        var target = Target.Alive() ?? Get<Graphic>();
        bool isDisabled = !(Interactable && CanvasGroup.LetsWork(Object));
        if (Look == ButtonLook.Pictures && target is Image image)
            ShowPicture(image, isDisabled);
        else if (Look == ButtonLook.Auto && target is Box box)
        {
            box.Sink = IsPressed ? 1 : 0;
            box.Tint = IsPressed && box.Lip.Width == 0 ? PressedTint : Color.White; // nothing to sink onto
            TurnOff(Transform, isDisabled);
        }
        else if (Look == ButtonLook.Auto && target != null)
            target.Tint =
                isDisabled ? DisabledTint
                : IsPressed ? PressedTint
                : Color.White;
    }

    private void ShowPicture(Image image, bool isDisabled)
    {
        var other =
            isDisabled ? DisabledPicture
            : IsPressed ? PressedPicture
            : null;
        if (image.Picture != PressedPicture && image.Picture != DisabledPicture)
            _normalPicture = image.Picture;
        image.Picture = other ?? _normalPicture;
    }

    /// <summary>The box, and the texts and signs on it.</summary>
    private void TurnOff(Transform part, bool isOff)
    {
        foreach (var component in part.Object.Parts)
            if (component is Label or Image || component is Box && part == Transform)
                ((Graphic)component).IsOff = isOff;
        foreach (var child in part.Below)
            if (child.Object.Get<Control>() == null)
                TurnOff(child, isOff);
    }
}
