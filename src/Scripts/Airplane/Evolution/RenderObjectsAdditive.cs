namespace Quillmoor.Scripts;

public enum RenderQueueType
{
    Opaque,
    Transparent,
}

/// <summary>Draws what stands on some layers a second time, with another material if it has one: an outline, a glaze.
/// How that meets the depth of the picture goes by the material's kind.</summary>
public sealed class RenderObjectsAdditive : RenderFeature
{
    [Authored]
    private RenderQueueType _renderQueueType;

    /// <summary>One bit for each layer; none at first.</summary>
    [Authored]
    private int _layerMask;

    [Authored]
    private Material? _overrideMaterial;

    protected override IEnumerable<DrawPass> Create() =>
        [
            _renderQueueType == RenderQueueType.Opaque
                ? new(_layerMask, _overrideMaterial, ToQueue: Material.LastSolidQueue)
                : new(_layerMask, _overrideMaterial, FromQueue: Material.LastSolidQueue + 1),
        ];
}
