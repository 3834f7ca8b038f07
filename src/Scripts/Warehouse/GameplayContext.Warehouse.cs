/*
 * Registers the warehouse models as shared, and ties each of the two signals to the command that
 * answers it.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindWarehouse()
    {
        Shared<WarehouseModel>();
        Shared<WarehouseResourcesModel>();
        Shared<CargoModel>();
        Shared<ResourceWildcardsModel>();
        Order<AddResourceSignal>().To<AddResourceCommand>();
        Order<RedirectToWarehouseSignal>().To<RedirectToWarehouseCommand>();
    }
}
