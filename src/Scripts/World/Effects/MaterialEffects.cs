/*
 * Changes for a while how mesh renderers are drawn, then puts them back. DissolveMaterial moves
 * its object to the transition layer and gives its materials transition queues; the same method
 * called with false restores both. MaterialHighlightExtension swaps a renderer's materials for
 * green copies and later returns the saved ones. Both keep the earlier state in static weak
 * tables, so an entry does not keep its key alive.
 */
namespace Quillmoor.Scripts;

using System.Runtime.CompilerServices;
using Quillmoor.Scripts.Constants;

/// <summary>Takes its renderer into the airplane's change of paint: onto that layer, and the old paint drawn first.</summary>
public sealed class DissolveMaterial : Component
{
    private const string Instance = " (Instance)";

    /// <summary>The queue of each material before its first transition.</summary>
    private static readonly ConditionalWeakTable<Material, StrongBox<int>> QueueMap = [];

    /// <summary>
    /// Taken once, on waking or at an earlier transition call; the ??= keeps a later call from
    /// storing the transition layer as the original.
    /// </summary>
    private int? _originalLayer;

    private IEnumerable<Material> Materials => Get<MeshRenderer>()?.Materials.OfType<Material>() ?? [];

    protected override void OnWake() => _originalLayer ??= Object.Layer;

    public void SetTransitionState(bool isTransitionActive, Material? referenceMaterial)
    {
        if (!IsAlive)
            return;
        _originalLayer ??= Object.Layer;
        // An active call without a reference material changes only the layer.
        if (!isTransitionActive)
            Revert();
        else if (referenceMaterial != null)
            Reorder(referenceMaterial);
        Object.Layer = isTransitionActive ? LayersConstants.PLANE_TRANSITION : _originalLayer.Value;
    }

    private void Reorder(Material reference)
    {
        foreach (var material in Materials)
        {
            // TryAdd keeps the first value, so a second active call does not record a transition
            // queue as the one to go back to.
            QueueMap.TryAdd(material, new(material.Queue));
            // A material named "Hull (Instance)" matches a reference named "Hull" and gets the
            // dissolve queue; one named "Glass" gets the other.
            material.Queue =
                material.Name.Replace(Instance, "") == reference.Name
                    ? ShadersConstants.QUEUE_DISSOLVE_TEXTURE
                    : ShadersConstants.QUEUE_DISSOLVE_ELSE;
        }
    }

    private void Revert()
    {
        // Materials that never went through Reorder have no entry and get a queue by their kind.
        foreach (var material in Materials)
            material.Queue = QueueMap.TryGetValue(material, out var before) ? before.Value : QueueOf(material.Kind);
    }

    private static int QueueOf(MaterialKind kind) =>
        kind is MaterialKind.Zone or MaterialKind.Soft or MaterialKind.Shade ? Material.ClearQueue : Material.SolidQueue;
}

/// <summary>Paints green what an upgrade would change.</summary>
public static class MaterialHighlightExtension
{
    private const string HighLightKeyword = "_HIGHLIGHT";

    /// <summary>What highlighted renderers had before.</summary>
    private static readonly ConditionalWeakTable<MeshRenderer, IReadOnlyList<Material?>> CachedMaterials = [];

    public static void EnableHighlightUpgradeNew(this MeshRenderer meshRenderer) => meshRenderer.SetHighlight(true);

    public static void EnableHighlightUpgradeExist(this MeshRenderer meshRenderer) => meshRenderer.SetHighlight(true);

    public static void DisableHighlight(this MeshRenderer meshRenderer) => meshRenderer.SetHighlight(false);

    public static void SetHighlight(this MeshRenderer meshRenderer, bool enable)
    {
        var now = meshRenderer.Materials;
        // A second enable finds the entry and changes nothing, or the green copies would be saved
        // as the earlier materials.
        if (enable && CachedMaterials.TryAdd(meshRenderer, now))
            meshRenderer.Materials = [.. now.Select(Highlighted)];
        else if (!enable && CachedMaterials.Remove(meshRenderer, out var before))
        {
            meshRenderer.Materials = before;
            // The copies go only after the saved list is back, so the renderer is not left holding
            // destroyed materials.
            foreach (var copy in now)
                copy?.Destroy();
        }
    }

    private static Material Highlighted(Material? material)
    {
        // An empty slot gets a material too, so the list keeps its length; a filled one is copied,
        // so the green does not spread to other users of that material.
        var copy = material == null ? new Material("Highlight") : new Material(material);
        copy.Switch(HighLightKeyword, true);
        copy.Set(ShadersConstants.PROPERTY_HIGHLIGHT_COLOR, new Color(0, 1, 0, 1));
        return copy;
    }
}
