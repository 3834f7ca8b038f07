namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindShop()
    {
        Shared<ShopManager>();
        Shared<ManagersModelIAP>();
    }
}
