namespace Quillmoor.Scripts.UI.Utils;

using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Catches every touch while something must not be disturbed.</summary>
public sealed class InputBlockerView : ViewCached
{
    /// <summary>Lies over the whole screen.</summary>
    [Authored]
    private SceneObject _blocker;

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    [Inject]
    public ShowInputBlocker ShowInputBlocker { get; set; }

    protected override void OnStart()
    {
        Block(false);
        Hear(ShowInputBlocker, Block);
    }

    /// <summary>An airplane that changes its look keeps it up.</summary>
    private void Block(bool blocks)
    {
        if (blocks == _blocker.IsActive || !blocks && AirplaneBuilder.IsEvolutionInProgress)
            return;
        _blocker.IsActive = blocks;
        HUDCanvasManager.ButtonsChanged.Raise(!blocks);
    }
}
