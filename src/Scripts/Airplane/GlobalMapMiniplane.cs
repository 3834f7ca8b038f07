namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Constants;

/// <summary>A small airplane of the map: drawn after routes and mist, so that neither covers it.</summary>
public sealed class GlobalMapMiniplane : Component
{
    protected override void OnStart()
    {
        foreach (var renderer in Object.AllBelow<MeshRenderer>(inactive: true))
        {
            var own = renderer.Material is { } painted ? new Material(painted) : new(nameof(GlobalMapMiniplane));
            own.Queue = Material.ClearQueue;
            (renderer.Material, renderer.Order) = (own, ShadersConstants.SORT_ORDER_MINIPLANES);
        }
    }
}
