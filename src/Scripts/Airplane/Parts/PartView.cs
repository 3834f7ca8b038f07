namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Constants;

/// <summary>One piece of a part.</summary>
public sealed class PartItem
{
    /// <summary>The kind of part that carries it, when <see cref="NeedMoveToPoint"/> is set.</summary>
    [Authored]
    public eExternalUpgradeType ConnectToType;

    [Authored]
    public int Id;

    [Authored]
    public bool NeedMoveToPoint;

    [Authored]
    public SceneObject? UpgradePartMesh;

    /// <summary>The scale at which it has vanished into the hull; 1 for a piece that keeps its form.</summary>
    [Authored]
    public Vector3 MorphScale = Vector3.One;
}

/// <summary>Where a part carries a piece of another one.</summary>
public sealed class PartPoint
{
    [Authored]
    public eExternalUpgradeType ExternalUpgradeType;

    [Authored]
    public int ItemId;

    [Authored]
    public Transform Point;
}

/// <summary>An exchangeable part of the airplane: it is painted, changes its form and adapts to each scene.</summary>
public abstract class PartView : Component
{
    private const float MorphSeconds = 0.8f;

    private readonly List<(Transform Origin, Transform Child)> _childObjects = [];

    [Authored]
    private PartItem[] _upgradePartItems = [];

    [Authored]
    private PartPoint[] _partConnectionPoints = [];

    /// <summary>They keep their own colours, with all below them.</summary>
    [Authored]
    private SceneObject[] _exceptionMeshRenderers = [];

    private MeshRenderer[] _meshRenderers = [];
    private BoxCollider[] _boxColliders = [];
    private bool _needCheckTimeDay;

    [Inject]
    public OnSceneLoaded Load { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public abstract eExternalUpgradeType ExternalUpgradeType { get; }
    public int PartIndex { get; private set; }
    public eSceneType CurrentSceneType { get; private set; }
    public IReadOnlyList<PartItem> Items => _upgradePartItems;

    protected bool IsInTheAir => CurrentSceneType is eSceneType.FlightPhase or eSceneType.Landing;

    private IEnumerable<SceneObject> Meshes => _upgradePartItems.Select(item => item.UpgradePartMesh.Alive()).OfType<SceneObject>();
    private IEnumerable<PartItem> Morphing =>
        _upgradePartItems.Where(item => item.UpgradePartMesh != null && item.MorphScale != Vector3.One);

    /// <summary>Before it carries pieces of other parts, which are not its own to paint.</summary>
    public void Init(int index)
    {
        PartIndex = index;
        _meshRenderers = [.. Meshes.SelectMany(RenderersOf).Except(_exceptionMeshRenderers.SelectMany(RenderersOf))];
        _boxColliders = [.. Object.AllBelow<BoxCollider>(inactive: true)];

        static IEnumerable<MeshRenderer> RenderersOf(SceneObject thing) => thing.AllBelow<MeshRenderer>(inactive: true);
    }

    protected override void OnStart()
    {
        Hear(Load, OnLoadScene);
        ColliderActivator(false);
        OnLoadScene(ScenesModel.CurrentScene);
    }

    protected override void OnDestroy()
    {
        foreach (var mesh in Meshes.ToArray())
            mesh.Destroy(); // it may hang on another part
    }

    protected virtual void OnLoadScene(eSceneType scene)
    {
        CurrentSceneType = scene;
        if (scene != eSceneType.MaintenancePhase)
            ColliderActivator(false);
        CleanOutline();
        CheckMaterialsDayFeature();
    }

    public void ColliderActivator(bool value)
    {
        foreach (var collider in _boxColliders)
            collider.Enabled = value;
    }

    public virtual void SetActivePartMeshes(bool value)
    {
        foreach (var mesh in Meshes)
            mesh.IsActive = value;
    }

    public void DestroyItself() => this.Alive()?.Object.Destroy();

    // ---- pieces of other parts

    /// <summary>Hangs pieces on the parts that carry them: engines below the wings.</summary>
    public static void Connect(List<PartView> parts)
    {
        foreach (var part in parts)
        foreach (var item in part.Items.Where(item => item.NeedMoveToPoint))
        {
            var carrier = parts.Find(other => other.ExternalUpgradeType == item.ConnectToType);
            if (carrier?.GetPoint(part.ExternalUpgradeType, item.Id) is { } point && item.UpgradePartMesh is { } mesh)
                carrier.SetChildMeshObject(point, part.Transform, mesh.Transform);
        }
    }

    public PartPoint? GetPoint(eExternalUpgradeType kind, int itemId) =>
        _partConnectionPoints.FirstOrDefault(point => point.ExternalUpgradeType == kind && point.ItemId == itemId);

    public void SetChildMeshObject(PartPoint point, Transform origin, Transform child)
    {
        _childObjects.Add((origin, child));
        child.SetParent(point.Point, keepWorld: false);
        child.LocalPosition = Vector3.Zero;
    }

    /// <summary>They keep their own size, however small this part has become.</summary>
    public void ReleaseChildMeshes()
    {
        foreach (var (origin, child) in _childObjects)
            child.Alive()?.SetParent(origin, keepWorld: false);
        _childObjects.Clear();
    }

    // ---- a new form

    public float GetAnimationMaxLenght() => Morphing.Any() ? MorphSeconds : Constants.Airplane.PLANE_NO_MORPH_ANIMATION_LENGTH;

    /// <summary>Draws its pieces into the hull, with whatever hangs on them.</summary>
    public virtual void PlayUpgradeAnimation()
    {
        foreach (var item in Morphing)
            item.UpgradePartMesh!.Transform.ScaleTo(item.MorphScale, MorphSeconds).With(Ease.InBack);
    }

    /// <summary>Grows out of the hull, in the place of the part that went.</summary>
    public void Unfold()
    {
        SetActivePartMeshes(true);
        foreach (var item in Morphing)
        {
            var place = item.UpgradePartMesh!.Transform;
            place.LocalScale = item.MorphScale;
            place.ScaleTo(1, MorphSeconds).With(Ease.OutBack);
        }
    }

    // ---- paint

    public void SetupColor(Material? color, bool enableDaytimeCheck)
    {
        if (!IsAlive)
            return;
        _needCheckTimeDay = enableDaytimeCheck;
        foreach (var renderer in _meshRenderers)
            renderer.Material = color;
        CheckMaterialsDayFeature();
    }

    public void CheckMaterialsDayFeature()
    {
        bool followsDay = _needCheckTimeDay && CurrentSceneType != eSceneType.MaintenancePhase;
        foreach (var material in _meshRenderers.Select(renderer => renderer.Material).OfType<Material>().Distinct())
        {
            material.Set(ShadersConstants.PROPERTY_DISSOLVE_PROGRESS, 0);
            material.Switch(ShadersConstants.KEYWORD_TIMEOFDAY_ON, followsDay);
        }
    }

    public void SetTransitionState(bool isTransitionActive, Material? referenceMaterial)
    {
        foreach (var renderer in _meshRenderers.Where(renderer => renderer.IsAlive))
            renderer.Object.GetOrAdd<DissolveMaterial>().SetTransitionState(isTransitionActive, referenceMaterial);
    }

    public void CleanOutline()
    {
        foreach (var renderer in _meshRenderers)
            renderer.DisableHighlight();
    }

    public override string ToString() => $"{ExternalUpgradeType} - {PartIndex}";
}
