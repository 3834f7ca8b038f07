namespace Quillmoor.Scripts;

public enum RenderQueueType
{
    Opaque,
    Transparent,
}

/// <summary>The mark that each pixel carries: see <see cref="StencilState"/>.</summary>
public sealed class StencilSettings
{
    [Authored]
    public bool OverrideStencilState;

    [Authored]
    public int StencilReference;

    [Authored]
    public Comparison StencilCompareFunction = Comparison.Always;

    [Authored]
    public MarkDeed PassOperation,
        FailOperation,
        ZFailOperation;
}

/// <summary>Draws what stands on some layers a second time, with another material if it has one: an outline, a glaze.
/// How that meets the picture goes by the material's kind, unless the settings say otherwise.</summary>
public sealed class RenderObjectsAdditive : RenderFeature
{
    [Authored]
    private RenderQueueType _renderQueueType;

    /// <summary>One bit for each layer; none at first.</summary>
    [Authored]
    private int _layerMask;

    [Authored]
    private Material? _overrideMaterial;

    [Authored]
    private PassMoment _event = PassMoment.AfterSolid;

    [Authored]
    private bool _overrideDepthState;

    [Authored]
    private Comparison _depthCompareFunction = Comparison.LessOrEqual;

    [Authored]
    private bool _enableWrite = true;

    [Authored]
    private StencilSettings _stencilSettings = new();

    protected override IEnumerable<DrawPass> Create()
    {
        var pass = new DrawPass(_layerMask, _overrideMaterial, State: State, Moment: _event);
        yield return _renderQueueType == RenderQueueType.Opaque
            ? pass with
            {
                ToQueue = Material.LastSolidQueue,
            }
            : pass with
            {
                FromQueue = Material.LastSolidQueue + 1,
            };
    }

    private DrawState? State
    {
        get
        {
            var depth = _overrideDepthState ? new DepthState(_depthCompareFunction, _enableWrite) : null;
            var stencil = _stencilSettings.OverrideStencilState
                ? new StencilState(
                    (byte)_stencilSettings.StencilReference,
                    _stencilSettings.StencilCompareFunction,
                    _stencilSettings.PassOperation,
                    _stencilSettings.FailOperation,
                    _stencilSettings.ZFailOperation
                )
                : null;
            return depth == null && stencil == null ? null : new(depth, stencil);
        }
    }
}
