/*
 * Binds the shop's shared models and services in the gameplay context, for the injected properties
 * that ask for them, and ties ClaimRewardSignal to ClaimRewardCommand.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Utils;

public sealed partial class GameplayContext
{
    private void BindShop()
    {
        Component<ThrobberController>();
        Shared<StoreModel>();
        Shared<Assortment>();
        Shared<ShopManager>();
        Shared<ShopDoor>();
        Shared<OwedRewards>();
        Shared<BalancingExchangeModel>();
        Shared<ManagersModelIAP>();
        Shared<TloModel>();
        Shared<ClaimRewardSignal>();
        On<ClaimRewardSignal>().To<ClaimRewardCommand>();
    }
}
