/*
 * Answers two lookups by resource: which goods a store needs for a rank, and which pictures belong
 * to a kind of goods. The first is filled from remote data, the second from authored assets.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>Which goods each rank of each store needs.</summary>
public sealed class WarehouseResourcesRequiredConfig : IConfig
{
    private readonly List<WarehouseResourcesRequiredItem> _resourcesRequiredList = [];

    /// <summary>
    /// An unknown store or a rank without an entry gives None, which callers treat as no goods
    /// needed.
    /// </summary>
    public eWarehouseResourceType GetRequiredResourceByLevel(eWarehouseResourceType resourceType, int level) =>
        _resourcesRequiredList
            .Find(store => store.ResourceType == resourceType)
            ?.ResourcesRequired.FirstOrDefault(need => need.Level == level)
            ?.Type
        ?? eWarehouseResourceType.None;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Appends to what is there, and the lookup takes the first match, so an earlier entry for
        // a store wins.
        if (data is RemoteWarehouseResourcesRequired { Data: { } stores })
            _resourcesRequiredList.AddRange(stores);
    }
}

/// <summary>The pictures of goods.</summary>
public sealed class WarehouseResourcesButtonConfig : Asset
{
    [Authored]
    private ResourceAssetsData[] _resourceAssetsDatas = [];

    /// <summary>
    /// None throws, but a kind missing from the list gives a default struct with null pictures.
    /// </summary>
    public ResourceAssetsData GetAssetData(eWarehouseResourceType type) =>
        type == eWarehouseResourceType.None
            ? throw new ArgumentException("Resource cannot be none")
            : Array.Find(_resourceAssetsDatas, data => data.ResourceType == type);

    public Sprite? GetResourceSpriteXS(eWarehouseResourceType type) => GetAssetData(type).Image_XS;

    public Sprite? GetResourceSpriteS(eWarehouseResourceType type) => GetAssetData(type).Image_S;

    public Sprite? GetResourceSpriteM(eWarehouseResourceType type) => GetAssetData(type).Image_M;
}

public struct ResourceAssetsData
{
    public eWarehouseResourceType ResourceType;
    public Sprite? Image_XS;
    public Sprite? Image_S;
    public Sprite? Image_M;
}
