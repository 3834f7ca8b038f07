namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindLootBoxes()
    {
        Shared<LootBoxModel>();
        Shared<LootBoxPresenter>();
        Shared<OnOpenLootBoxSignal>();
        Shared<LootBoxStatusUpdateSignal>();
        Order<OpenLootBoxSignal>().To<OpenLootBoxCommand>();
        Order<OpenCardRewardsSignal>().To<OpenCardRewardsCommand>();
    }
}
