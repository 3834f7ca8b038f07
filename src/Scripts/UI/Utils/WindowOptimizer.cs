namespace Quillmoor.Scripts.UI.Utils;

using Quillmoor.Scripts.Core;

/// <summary>Belongs to what covers the whole screen: nobody sees the world behind it, so it is not drawn.</summary>
public sealed class WindowOptimizer : ViewCached
{
    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    private IdleCameraController? Camera => IdleCameraController.Alive() is { Object.IsActiveInScene: true } camera ? camera : null;

    protected override void OnEnable() => Camera?.HideCameraLayers();

    protected override void OnDisable() => Camera?.ShowCameraLayers();
}
