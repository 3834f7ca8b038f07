/*
 * Registers the drawer of offers and the guest's model as shared.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindVip()
    {
        Shared<VipOffers>();
        Shared<VipPassengerModel>();
    }
}
