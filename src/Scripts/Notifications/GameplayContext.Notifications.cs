/*
 * Binds one shared PushNotificationManager and the commands that answer focus changes, finished
 * constructions and loot box updates.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindNotifications()
    {
        Shared<PushNotificationManager>();
        On<ApplicationFocusChangedSignal>().To<ApplicationFocusChangedCommand>();
        On<FinishedConstructionSignal>().To<FacilityBuildFinishedCommand>();
        On<LootBoxStatusUpdateSignal>().To<LootBoxStatusUpdateCommand>();
    }
}
