/*
 * Registers the loot box model, presenter and signals as shared, and ties the two opening signals
 * to their commands, so a new signal of this feature is bound here too.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindLootBoxes()
    {
        Shared<LootBoxModel>();
        Shared<LootBoxPresenter>();
        Shared<OnOpenLootBoxSignal>();
        Shared<LootBoxStatusUpdateSignal>();
        Shared<LootBoxOpenCompletedSignal>();
        Shared<CloseLootBoxOpenWindowSignal>();
        Shared<ShowTutorialLootBoxSignal>();
        Shared<LootBoxWindowFinished>();
        Order<OpenLootBoxSignal>().To<OpenLootBoxCommand>();
        Order<OpenCardRewardsSignal>().To<OpenCardRewardsCommand>();
    }
}
