/*
 * Registers the festival's models and ties the two signals that collect rewards after a season to
 * their commands.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindBattlePass()
    {
        Shared<BattlePassModel>();
        Shared<EventMissionsModel>();
        Shared<LiteAddressablesModel>();
        Order<CollectPostTleRewardsSignal>().To<CollectPostTleRewardsCommand>();
        Order<CollectPostTleSilentRewardsSignal>().To<CollectPostTleSilentRewardsCommand>();
    }
}
