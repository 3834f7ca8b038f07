namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Asks before the game ends.</summary>
public sealed class QuitGamePopop : BaseAnimatedWindow
{
    public override WindowLayers WindowLayer => WindowLayers.Popup;
}
