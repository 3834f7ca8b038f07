/*
 * Registers components found in the scene and models made on demand, both across contexts. The two
 * methods only fill the binder: Component looks for an object that already stands below the root,
 * while Shared leaves the making to the first request.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.GameSaves;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.Services;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    /// <summary>Components that stand below the root, for everybody who asks for them.</summary>
    private void BindComponents()
    {
        // A component missing below the root is logged as an error and stays unbound, while the
        // lines after it still run.
        Component<BaseNotificationFactory>();
        Component<CameraSpaceCanvas>();
        Component<IdleCameraController>();
        Component<InputManager>();
        Component<PoolManager>();
        Component<RestartApplicationService>();
    }

    /// <summary>Models and services.</summary>
    private void BindModels()
    {
        // As nothing is made here, these lines can go by name instead of by who needs whom.
        Shared<AdvertisingModel>();
        Shared<AirplaneBuilder>();
        Shared<AnalyticsModel>();
        Shared<CameraModel>();
        Shared<ClickableManager>();
        Shared<ConfigsHolderModel>();
        Shared<CoroutineModel>();
        Shared<FleetModel>();
        Shared<FocusObjectsModel>();
        Shared<GameInfoModel>();
        Shared<GamePerformanceModel>();
        Shared<GameScheduleModel>();
        Shared<GameSettingsModel>();
        Shared<LocalizationModel>();
        Shared<PlayerMoneyModel>();
        Shared<ReductionTimersModel>();
        Shared<SavesManager>();
        Shared<ScenesModel>();
        Shared<ShopManager>();
        Shared<SoundServicesModel>();
        Shared<TimeManager>();
        Shared<TutorialsManager>();
        Shared<WarehouseModel>();
        Shared<WarehouseResourcesModel>();
        // Bound under both types, so those who ask for IWindowDoor, as Launch does, get a
        // WindowDoor.
        Shared<WindowDoor>().And<IWindowDoor>();
        Shared<WindowsModel>();
    }
}
