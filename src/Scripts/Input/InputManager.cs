namespace Quillmoor.Scripts;

using Container;

/// <summary>What the player's hands do outside the interface.</summary>
public sealed class InputManager : Component
{
    [Inject]
    public OnBackButtonPressedSignal OnBackButtonPressedSignal { get; set; }

    protected override void OnFrame()
    {
        if (Game.Current.Input.IsDown(Key.Escape))
            OnBackButtonPressedSignal.Dispatch();
    }
}
