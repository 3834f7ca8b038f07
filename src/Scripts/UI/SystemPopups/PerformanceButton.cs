namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Opens the choice of how fine the pictures are.</summary>
public sealed class PerformanceButton : Component
{
    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public void ClickOnButton() => OpenWindowSignal.Dispatch(new() { Type = typeof(PerformancePopup), QueueOptions = QueueOptions.Force });
}
