namespace Quillmoor.Scripts;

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
