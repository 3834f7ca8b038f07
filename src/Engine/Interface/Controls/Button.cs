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
    public Graphic? Target
    {
        get;
        set
        {
            field = value;
            if (IsOn)
                Show();
        }
    }

    [Authored]
    public ButtonLook Look { get; set; }

    [Authored]
    public Picture? PressedPicture { get; set; }

    [Authored]
    public Picture? DisabledPicture { get; set; }

    /// <summary>Laid over its target in place of the usual change.</summary>
    [Authored]
    public Color? PressedColor { get; set; }

    [Authored]
    public Color? DisabledColor { get; set; }

    /// <summary>How small it gets under a finger.</summary>
    [Authored]
    public float PressedScale { get; set; } = 0.95f;

    /// <summary>Seconds for that, and for the way back.</summary>
    [Authored]
    public float PressTime { get; set; } = 0.075f;

    /// <summary>Can be raised by code at any time, also while the button is off.</summary>
    [Authored("click")]
    public GameEvent Clicked { get; } = new();

    /// <summary>Somebody else follows the finger, and says when it is pressed and when it clicks.</summary>
    public bool IsGuided { get; set; }

    /// <summary>Until then it looks as always, and answers to no finger. Of the clock's unscaled seconds.</summary>
    public double RestsUntil { get; set; }

    public override bool IsWorking => base.IsWorking && Time.UnscaledNow >= RestsUntil;

    public bool IsPressed
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
            GiveWay();
        }
    }

    /// <summary>It is getting smaller or larger.</summary>
    public Tween? Movement { get; private set; }

    /// <summary>Clicks if the button works.</summary>
    public void Click()
    {
        if (IsWorking)
            Clicked.Raise();
    }

    void IPointerPress.OnPress(PointerEvent e) => IsPressed |= !IsGuided && IsWorking;

    void IPointerPress.OnRelease(PointerEvent e) => IsPressed &= IsGuided;

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (!IsGuided)
            Click();
    }

    /// <summary>However short a tap is, the whole movement is seen.</summary>
    private void GiveWay()
    {
        if (Look == ButtonLook.None)
            return;
        if (!IsPressed && Movement is { IsOver: false } down)
        {
            down.OnComplete(GiveWay);
            return;
        }
        Movement?.Kill();
        Movement = RectTransform.SqueezeTo(IsPressed ? PressedScale : 1, PressTime).Unscaled();
    }

    protected override void OnDisable()
    {
        IsPressed = false;
        Movement?.Kill();
        RectTransform.Squeeze = 1;
        if (Object.IsActiveInScene)
            Show();
    }

    protected internal override void Show()
    {
        var target = Target.Alive() ?? Get<Graphic>();
        bool isDisabled = !(Interactable && CanvasGroup.LetsWork(Object));
        if (Look == ButtonLook.None || target == null)
            return;
        if (Look == ButtonLook.Pictures && target is Image image)
            ShowPicture(image, isDisabled);
        var usual = Look == ButtonLook.Pictures ? Color.White : UsualTint(target, isDisabled);
        target.Tint =
            (
                isDisabled ? DisabledColor
                : IsPressed ? PressedColor
                : null
            ) ?? usual;
    }

    /// <summary>Boxes show by other means what they can.</summary>
    private Color UsualTint(Graphic target, bool isDisabled)
    {
        if (target is not Box box)
            return isDisabled ? DisabledTint
                : IsPressed ? PressedTint
                : Color.White;
        box.Sink = IsPressed ? 1 : 0;
        TurnOff(Transform, isDisabled);
        return IsPressed && box.Lip.Width == 0 ? PressedTint : Color.White; // nothing to sink onto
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
