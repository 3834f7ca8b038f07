namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core;

public sealed class WarehouseConfig : BaseRepository<eWarehouseResourceType, WarehouseItemUpgradable>
{
    public override void Initialize() => Table = _list.ToDictionary(item => item.resourceType);
}

/// <summary>The store of one resource.</summary>
public sealed class WarehouseItemUpgradable
{
    public eWarehouseResourceType resourceType;
    public Sprite? resourceIconNoShadow;
}
