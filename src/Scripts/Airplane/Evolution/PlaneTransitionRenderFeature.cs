namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Constants;

/// <summary>Draws some layers once more, in passes of its own, for as long as it is switched on.</summary>
public abstract class RenderFeature : Component
{
    private DrawPass[] _passes = [];

    protected abstract IEnumerable<DrawPass> Create();

    /// <summary>After its settings have changed.</summary>
    public void Rebuild()
    {
        Withdraw();
        if (IsOn)
            Game.Current.Stage.Passes.AddRange(_passes = [.. Create()]);
    }

    protected override void OnEnable() => Rebuild();

    protected override void OnDisable() => Withdraw();

    private void Withdraw()
    {
        foreach (var pass in _passes)
            Game.Current.Stage.Passes.Remove(pass);
        _passes = [];
    }
}

/// <summary>Two paints and how far the one has given way to the other.</summary>
public sealed class RenderDissolveConfig
{
    public float DissolveProgress;
    public Material? DissolveNewMaterial,
        DissolveOldMaterial;
    public bool UseDayTime;
}

/// <summary>While an airplane is repainted, its painted pieces are drawn twice: the old paint goes as the new one comes.</summary>
public sealed class PlaneTransitionRenderFeature : RenderFeature
{
    public const int MeshMask = 1 << LayersConstants.PLANE_TRANSITION;

    private static readonly int DissolveProgress = ShaderValues.Id("_DissolveTransitionProgresss");

    public RenderDissolveConfig RenderDissolveConfig { get; } = new();

    protected override IEnumerable<DrawPass> Create()
    {
        yield return new(MeshMask, null, ShadersConstants.QUEUE_DISSOLVE_ELSE, ShadersConstants.QUEUE_DISSOLVE_ELSE);
        if (RenderDissolveConfig.DissolveNewMaterial is { } fresh)
            yield return Dissolving(fresh, inverse: true);
        if (RenderDissolveConfig.DissolveOldMaterial is { } old)
            yield return Dissolving(old, inverse: false);
    }

    private DrawPass Dissolving(Material paint, bool inverse)
    {
        var copy = new Material(paint) { Queue = Material.SolidQueue };
        copy.Switch(ShadersConstants.KEYWORD_DISSOLVE, true);
        copy.Switch(ShadersConstants.KEYWORD_INVERT_DISSOLVE_DIRECTION, inverse);
        copy.Switch(ShadersConstants.KEYWORD_TIMEOFDAY_ON, RenderDissolveConfig.UseDayTime);
        return new(MeshMask, copy, ShadersConstants.QUEUE_DISSOLVE_TEXTURE, ShadersConstants.QUEUE_DISSOLVE_TEXTURE);
    }

    public void SetProgress(float progress) =>
        Game.Current.Stage.Globals.Set(DissolveProgress, RenderDissolveConfig.DissolveProgress = progress);
}

/// <summary>How the game leads the repainting.</summary>
public sealed class PlaneTransitionMediator(PlaneTransitionRenderFeature feature)
{
    public void SetActive(bool active)
    {
        feature.Enabled = active;
        feature.SetProgress(0);
        if (!active)
            SetTransitionMaterials(null, null, false);
    }

    public void SetDissolveProgress(float progress) => feature.SetProgress(progress);

    public void SetTransitionMaterials(Material? current, Material? next, bool useDayTime)
    {
        var config = feature.RenderDissolveConfig;
        (config.DissolveOldMaterial, config.DissolveNewMaterial, config.UseDayTime) = (current, next, useDayTime);
        feature.Rebuild();
    }
}

/// <summary>Keeps the layer of the transition out of the usual drawing, and holds the feature that draws it.</summary>
public sealed class RenderFeaturesManager : Component
{
    [Authored]
    private PlaneTransitionRenderFeature _feature;

    public PlaneTransitionMediator PlaneTransitionMediator => field ??= new(_feature);

    protected override void OnWake()
    {
        var stage = Game.Current.Stage;
        stage.SolidLayers &= ~PlaneTransitionRenderFeature.MeshMask;
        stage.ClearLayers &= ~PlaneTransitionRenderFeature.MeshMask;
        PlaneTransitionMediator.SetActive(false);
    }
}
