namespace Quillmoor.Scripts;

using System.Numerics;
using global::Container;

/// <summary>The camera that looks at the world.</summary>
public sealed class IdleCameraController : Component
{
    [Authored]
    private Camera _mainCamera;

    private int _mask;

    public Transform MainCameraTransform => _mainCamera.Transform;

    protected override void OnWake() => _mask = _mainCamera.Mask;

    /// <param name="size">Half the height that is seen then; 0: as before.</param>
    public void MoveCameraToPoint(Vector3 point, float size, float timeToMove)
    {
        Transform.MoveLocalTo(point, timeToMove);
        if (size > 0)
            Tween.To(_mainCamera, () => _mainCamera.Size, v => _mainCamera.Size = v, size, timeToMove);
    }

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
