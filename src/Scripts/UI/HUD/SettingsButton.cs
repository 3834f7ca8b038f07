/*
 * Opens the settings popup and keeps its button clear of two neighbours that come and go.
 * OnWarehouseVisible and OnRegionVisible each store one flag and call MakeRoom, which turns both
 * flags into a place for SetNewPosition. That method moves the button, publishes the position and
 * raises OnButtonMoved.
 */
namespace Quillmoor.Scripts.UI.HUD;

using System.Numerics;
using Quillmoor.Scripts.UI.Settings;

public enum ScrrenPosition
{
    Top,
    Middle,
    Bottom,
}

/// <summary>Opens the settings. It moves up for the buttons of the warehouse and of the regions.</summary>
public sealed class SettingsButton : Component
{
    private sealed class ScreenPosRef
    {
        [Authored]
        public ScrrenPosition Position;

        [Authored]
        public RectTransform Rect;
    }

    [Authored]
    private List<ScreenPosRef> _places = [];

    private bool _isWarehouseVisible,
        _isRegionsVisible;

    /// <summary>Others stand beside it.</summary>
    public readonly GameEvent OnButtonMoved = new();

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public Vector2 SeetingButtonPosition { get; private set; }

    protected override void OnWake() => SetNewPosition(ScrrenPosition.Bottom);

    public void OnWarehouseVisible(bool isVisible)
    {
        _isWarehouseVisible = isVisible;
        MakeRoom();
    }

    public void OnRegionVisible(bool isVisible)
    {
        _isRegionsVisible = isVisible;
        MakeRoom();
    }

    /// <summary>
    /// Only the number of visible neighbours counts: none gives Bottom, either one Middle, both
    /// Top.
    /// </summary>
    private void MakeRoom() =>
        SetNewPosition(
            _isWarehouseVisible && _isRegionsVisible ? ScrrenPosition.Top
            : _isWarehouseVisible || _isRegionsVisible ? ScrrenPosition.Middle
            : ScrrenPosition.Bottom
        );

    public void SetNewPosition(ScrrenPosition position)
    {
        var own = (RectTransform)Transform;
        // Without an entry for the position the button stays where it is, yet the event below is
        // still raised.
        if (_places.Find(p => p.Position == position) is { } place)
            own.AnchoredPosition = place.Rect.AnchoredPosition;
        // Stored before the event, so that listeners reading it find the new position.
        SeetingButtonPosition = own.AnchoredPosition;
        OnButtonMoved.Raise();
    }

    public void ClickOnButton() => OpenWindowSignal.Dispatch(new() { Type = typeof(SettingsPopup), QueueOptions = QueueOptions.Force });
}
