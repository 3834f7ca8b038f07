namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindWarehouse()
    {
        Shared<WarehouseModel>();
        Shared<WarehouseResourcesModel>();
        Shared<CargoModel>();
        Order<AddResourceSignal>().To<AddResourceCommand>();
    }
}
