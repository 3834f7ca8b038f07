/*
 * Registers the interface's services with the context: components, shared models and other shared
 * objects, and the command that answers OpenWindowAfterAllClosedSignal.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    private void BindInterface()
    {
        Component<BaseNotificationFactory>();
        Component<CameraSpaceCanvas>();
        Shared<GamePerformanceModel>();
        Shared<GameSettingsModel>();
        Shared<WindowsModel>();
        // Bound under both the class and its interface, so that code can ask for either.
        Shared<WindowDoor>().And<IWindowDoor>();
        Shared<CanClickPlanesCollectionButtonSignal>();
        Shared<LockNavigationBarButtons>();
        Shared<SetPopupsToLargerSortingOrder>();
        Shared<ShowInputBlocker>();
        On<OpenWindowAfterAllClosedSignal>().InSequence().Pooled().To<OpenWindowAfterAllClosedCommand>();
    }
}
