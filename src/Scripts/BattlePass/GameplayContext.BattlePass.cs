namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindBattlePass()
    {
        Shared<BattlePassModel>();
        Shared<EventMissionsModel>();
        Shared<LiteAddressablesModel>();
        On<CollectPostTleRewardsSignal>().To<CollectPostTleRewardsCommand>();
        On<CollectPostTleSilentRewardsSignal>().To<CollectPostTleSilentRewardsCommand>();
    }
}
