/*
 * Gives the player's models money, resources and the no-ads purchase on waking, so that gallery
 * widgets have balances to compare their prices with. WidgetSample checks its prices in OnStart,
 * so the amounts have to be in place by then.
 */
namespace Quillmoor.Scripts.UI.Gallery;

using global::Container;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Models;

/// <summary>A player who can pay for some things, for galleries of widgets.</summary>
public sealed class SamplePlayer : ViewCached
{
    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    protected override void OnWake()
    {
        // Reduction buttons read this in OnEnable to hide their video signs, and later to skip the
        // check for a ready video.
        AdvertisingModel.NoAdsPurchased = true; // there are always videos
        PlayerMoneyModel.AddCurrency(CurrencyType.Soft, 48_200);
        PlayerMoneyModel.AddCurrency(CurrencyType.Hard, 320);
        PlayerMoneyModel.AddCurrency(CurrencyType.Keys, 7);
        WarehouseResourcesModel.InitResourcesData();
        WarehouseResourcesModel.AddResource(eWarehouseResourceType.Metal, 42);
        WarehouseResourcesModel.AddResource(eWarehouseResourceType.Tools, 6);
    }
}
