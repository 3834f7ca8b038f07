namespace Quillmoor.Scripts.SoundsSettings;

using Quillmoor.Scripts.Models;

/// <summary>A click of its button is heard, or of another control where it has none. A fast second one begins the sound anew.</summary>
public sealed class ButtonClickSound : Component, IPointerClick
{
    private Button? _clickButton;

    [Inject(Optional = true)]
    public SoundServicesModel? SoundServicesModel { get; set; }

    [Authored]
    private Sounds _clickSound = Sounds.ButtonClick;

    /// <summary>Else somebody calls <see cref="OnClick"/>.</summary>
    [Authored]
    private bool _selfInvoke = true;

    protected override void OnWake() => _clickButton = Get<Button>();

    protected override void OnEnable()
    {
        if (_selfInvoke && _clickButton != null)
            Hear(_clickButton.Clicked, OnClick);
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (_clickButton == null && _selfInvoke && Get<Control>() is { IsWorking: true })
            OnClick();
    }

    public void OnClick()
    {
        SoundServicesModel?.StopSound(_clickSound);
        SoundServicesModel?.PlaySound(_clickSound);
    }
}

/// <summary>A window is heard when it opens and when it closes, there only once: at the click of its exit button, or else when it
/// goes.</summary>
public sealed class WindowStateSound : Component
{
    private bool _hidedByButton;

    [Inject(Optional = true)]
    public SoundServicesModel? SoundServicesModel { get; set; }

    [Authored]
    private Sounds _openWindowSound = Sounds.PanelOpen;

    [Authored]
    private Sounds _closeWindowSound = Sounds.PanelClose;

    [Authored]
    private Button? _exitButton;

    [Authored]
    private bool _doSound = true;

    [Authored]
    private bool _playOnOpen = true;

    protected override void OnStart() => _exitButton?.Clicked.Add(HideByButton);

    protected override void OnDestroy() => _exitButton?.Clicked.Remove(HideByButton);

    protected override void OnEnable()
    {
        _hidedByButton = false;
        if (_playOnOpen)
            SoundServicesModel?.PlaySound(_openWindowSound);
    }

    protected override void OnDisable()
    {
        if (_doSound && !_hidedByButton)
            SoundServicesModel?.PlaySound(_closeWindowSound);
    }

    public void HideByButton()
    {
        _hidedByButton = true;
        SoundServicesModel?.PlaySound(_closeWindowSound);
    }
}

/// <summary>Somebody begins to talk.</summary>
public sealed class TutorialDialogueSound : Component
{
    [Inject(Optional = true)]
    public SoundServicesModel? SoundServicesModel { get; set; }

    protected override void OnEnable() => SoundServicesModel?.PlaySound(Sounds.FTUEPopups);
}
