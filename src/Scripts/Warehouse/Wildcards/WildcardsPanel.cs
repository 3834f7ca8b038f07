namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>The button in the HUD that is there while free goods are offered.</summary>
public sealed class WildcardsPanel : Component, IHUDHiderDataSource
{
    [Authored]
    private Button _button;

    [Inject]
    public ResourceWildcardsModel ResourceWildcardsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public ReactiveProperty<bool> CanShow { get; } = new(false);

    protected override void OnStart()
    {
        Hear(_button.Clicked, () => OpenWindowSignal.Dispatch(new() { Type = typeof(WildcardsPopup), QueueOptions = QueueOptions.Force }));
        Hear(ResourceWildcardsModel.OnChanged, CheckAvailability);
        CheckAvailability();
    }

    private void CheckAvailability() => CanShow.Value = ResourceWildcardsModel.HasActive();
}

/// <summary>Keeps that button away while there is no offer.</summary>
public sealed class HUDHiderByWindowsWildcards : HUDHiderByWindowsAndPanel;
