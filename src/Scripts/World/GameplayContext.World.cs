namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Clickable;

public sealed partial class GameplayContext
{
    private void BindWorld()
    {
        Component<IdleCameraController>();
        Component<InputManager>();
        Shared<CameraModel>();
        Shared<ClickableManager>();
        Shared<FocusObjectsModel>();
        Shared<ClickOnEmptyAreaSignal>();
        Shared<FocusOnObjectSignal>();
        Shared<OptimizeCameraLayersSignal>();
        On<FocusOnObjectSignal>().Pooled().To<FocusOnObjectCommand>();
        On<OptimizeCameraLayersSignal>().InSequence().Pooled().To<OptimizeCameraLayersCommand>();
    }
}
