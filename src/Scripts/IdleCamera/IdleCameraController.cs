namespace Quillmoor.Scripts;

using global::Container;

/// <summary>The camera that looks at the world.</summary>
public sealed class IdleCameraController : Component
{
    [Authored]
    private Camera _mainCamera;

    private int _mask;

    protected override void OnWake() => _mask = _mainCamera.Mask;

    public void ShowCameraLayers() => _mainCamera.Mask = _mask;

    /// <summary>Draws nothing, for as long as a window covers it all.</summary>
    public void HideCameraLayers() => _mainCamera.Mask = 0;
}

/// <summary>The world is drawn (true), or not, because nobody would see it.</summary>
public sealed class OptimizeCameraLayersSignal : Signal<bool>;

public sealed class OptimizeCameraLayersCommand : Command
{
    [Inject]
    public bool NeedShow { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    public override void Execute()
    {
        if (IdleCameraController.Alive() is not { Object.IsActiveInScene: true } camera)
            return;
        if (NeedShow)
            camera.ShowCameraLayers();
        else
            camera.HideCameraLayers();
    }
}
