/*
 * Offers cheat buttons that add goods, clear them and raise the capacity of the stores, for one
 * kind of goods or for all kinds at once. Adding goes through Add and AddResourceSignal, so
 * AddResourceCommand handles it like any other delivery, apart from what FromCheats changes there.
 * Clearing goes straight to WarehouseResourcesModel, and the limits go to WarehouseModel, so
 * neither passes through that command.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Cargo": goods, and room for them.</summary>
[CheatClass("Cargo"), CheatContext(GameplayContextKey)]
public sealed class CargoCheatService
{
    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    /// <summary>
    /// AddResourceCommand reads the FromCheats flag that Add sets. With room for 30, a cheat of 100
    /// can still raise the capacity warning, but all 100 are stored, and no production line is
    /// reported for it.
    /// </summary>
    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    /// <summary>
    /// Walks through every value of the enum, so a new kind of goods is covered here without a
    /// change, while the groups below need their own three buttons for it.
    /// </summary>
    [
        CheatGroup("Resources", "Resources"),
        CheatMethod("resources_limit", "Max Out Resources Limit", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void MaxOutResourcesLimit() => Array.ForEach(Enum.GetValues<eWarehouseResourceType>(), WarehouseModel.UpdateMaxLevel);

    /// <summary>
    /// The amount falls back to 100 when none is given. It counts towards missions too, because the
    /// command triggers them before it looks at the capacity.
    /// </summary>
    [CheatGroup("Resource Plastic", "Resource Plastic"), CheatMethod("resource_addPlastic", "Add Plastic", Operation)]
    public void AddPlastic(int amount = 100) => Add(eWarehouseResourceType.Plastic, amount);

    /// <summary>
    /// Has no default amount, unlike adding, so the caller must name one. It is passed on as it is,
    /// with no comparison to the stock here.
    /// </summary>
    [CheatGroup("Resource Plastic", "Resource Plastic"), CheatMethod("resource_clearPlastic", "Clear Plastic", Operation)]
    public void ClearPlastic(int amount) => WarehouseResourcesModel.SpendResource(eWarehouseResourceType.Plastic, amount);

    /// <summary>
    /// Raises the limit of this one store and leaves its stock alone.
    /// </summary>
    [CheatGroup("Resource Plastic", "Resource Plastic"), CheatMethod("plastic_resource_limit", "Max Out Plastic Resource Limit", Operation)]
    public void MaxOutPlasticLimit() => WarehouseModel.UpdateMaxLevel(eWarehouseResourceType.Plastic);

    [CheatGroup("Resource Metal", "Resource Metal"), CheatMethod("resource_addMetal", "Add Metal", Operation)]
    public void AddMetal(int amount = 100) => Add(eWarehouseResourceType.Metal, amount);

    [CheatGroup("Resource Metal", "Resource Metal"), CheatMethod("resource_clearMetal", "Clear Metal", Operation)]
    public void ClearMetal(int amount) => WarehouseResourcesModel.SpendResource(eWarehouseResourceType.Metal, amount);

    [CheatGroup("Resource Metal", "Resource Metal"), CheatMethod("metal_resource_limit", "Max Out Metal Resource Limit", Operation)]
    public void MaxOutMetalLimit() => WarehouseModel.UpdateMaxLevel(eWarehouseResourceType.Metal);

    [CheatGroup("Resource Tools", "Resource Tools"), CheatMethod("resource_addTools", "Add Tools", Operation)]
    public void AddTools(int amount = 100) => Add(eWarehouseResourceType.Tools, amount);

    [CheatGroup("Resource Tools", "Resource Tools"), CheatMethod("resource_clearTools", "Clear Tools", Operation)]
    public void ClearTools(int amount) => WarehouseResourcesModel.SpendResource(eWarehouseResourceType.Tools, amount);

    [CheatGroup("Resource Tools", "Resource Tools"), CheatMethod("tools_resource_limit", "Max Out Tools Resource Limit", Operation)]
    public void MaxOutToolsLimit() => WarehouseModel.UpdateMaxLevel(eWarehouseResourceType.Tools);

    [CheatGroup("Resource Electronics", "Resource Electronics"), CheatMethod("resource_addElectronics", "Add Electronics", Operation)]
    public void AddElectronics(int amount = 100) => Add(eWarehouseResourceType.Electronics, amount);

    [CheatGroup("Resource Electronics", "Resource Electronics"), CheatMethod("resource_clearElectronics", "Clear Electronics", Operation)]
    public void ClearElectronics(int amount) => WarehouseResourcesModel.SpendResource(eWarehouseResourceType.Electronics, amount);

    [
        CheatGroup("Resource Electronics", "Resource Electronics"),
        CheatMethod("electronics_resource_limit", "Max Out Electronics Resource Limit", Operation)
    ]
    public void MaxOutElectronicsLimit() => WarehouseModel.UpdateMaxLevel(eWarehouseResourceType.Electronics);

    /// <summary>Also beyond the capacity.</summary>
    private void Add(eWarehouseResourceType type, int amount) =>
        AddResourceSignal.Dispatch(
            new()
            {
                ResourceType = type,
                Amount = amount,
                FromCheats = true,
            }
        );
}
