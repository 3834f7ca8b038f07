namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Constants;

/// <summary>A small airplane of the map: drawn after routes and mist, so that neither covers it.</summary>
public sealed class GlobalMapMiniplane : Component
{
    protected override void OnStart()
    {
        var material = new Material(nameof(GlobalMapMiniplane), queue: Material.ClearQueue);
        foreach (var renderer in Object.AllBelow<MeshRenderer>(inactive: true))
            (renderer.Material, renderer.Order) = (material, ShadersConstants.SORT_ORDER_MINIPLANES);
    }
}
