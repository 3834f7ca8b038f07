namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Config;

/// <summary>The warehouse's stores, one for each resource.</summary>
public sealed class WarehouseModel
{
    private WarehouseConfig Config => field ??= Game.Current.Resources.Get<WarehouseConfig>("WarehouseConfig")!;

    public WarehouseItemUpgradable? GetWarehouseItems(eWarehouseResourceType resource) => Config[resource];

    public Picture? GetResourceIconNoShadow(eWarehouseResourceType resource) => GetWarehouseItems(resource)?.resourceIconNoShadow;
}
