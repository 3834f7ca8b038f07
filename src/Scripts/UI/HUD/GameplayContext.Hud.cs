/*
 * Registers the HUD's components through Component and its signals and other common objects
 * through Shared, so that they can be injected: GameTopHUDView gets its HideTopHUDSignal this way,
 * and HUDButtons its HUDCanvasManager.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    private void BindHud()
    {
        Component<AnimationsPlayerHUD>();
        Component<HUDCanvasManager>();
        Component<NoDestinationNotificationFactory>();
        Component<ReachLevelNotificationFactory>();
        Component<SafeDepositNotificationFactory>();
        Shared<AirplaneNavigationSignal>();
        Shared<ComingSoonHiderSignal>();
        Shared<UIHiderSignal>();
        Shared<FlyToPlayerHUDEffectSignal>();
        Shared<HideAdditionalHUD>();
        Shared<HideTopHUDSignal>();
        Shared<LevelRewards>();
        Shared<NotificationSignal>();
        Shared<PlayerCurrencyPanelAutoupdateSignal>();
        Shared<PlayerCurrencyPanelUpdateSignal>();
    }
}
