/*
 * Kinds of goods, each but None tied by its attribute to the localization term for its name.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

public enum eWarehouseResourceType
{
    None = 0,

    [Locale("Warehouse/RESOURCE_PLASTIC")]
    Plastic = 1,

    [Locale("Warehouse/RESOURCE_METAL")]
    Metal = 2,

    [Locale("Warehouse/RESOURCE_TOOLS")]
    Tools = 3,

    [Locale("Warehouse/RESOURCE_ELECTRONICS")]
    Electronics = 4,
}
