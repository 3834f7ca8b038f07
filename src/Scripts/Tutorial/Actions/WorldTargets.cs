namespace Quillmoor.Scripts.Tutorial.Actions;

using System.Numerics;

/// <summary>Lights something that stands in the world, and brings the camera to it.</summary>
public abstract class UnmaskInWorld : Unmask
{
    /// <summary>Of half the screen: the guide needs room above.</summary>
    private const float Lowered = 0.32f;

    private SceneObject? _target;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    protected abstract SceneObject? Find();

    /// <summary>Points around the target, in its own metres, that the light must take in with so many units around each.</summary>
    protected virtual (Vector3 Point, float Reach)[] Extent => [];

    protected override Rect? AreaOf(SceneObject target) =>
        Extent.Aggregate(
            base.AreaOf(target),
            (area, part) => Both(area, Around(Vector3.Transform(part.Point, target.Transform.World), part.Reach))
        );

    private static Rect? Both(Rect? one, Rect? other) =>
        one is { } a && other is { } b ? Rect.Between(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max)) : null;

    protected static IEnumerable<T> InScene<T>()
        where T : class => Game.Current.Scenes.Active.Roots.SelectMany(root => root.AllBelow<T>());

    protected override void OnEnter()
    {
        base.OnEnter();
        _target = null;
    }

    protected sealed override IEnumerable<SceneObject> FindTargets()
    {
        if (_target.Alive() is not { IsActiveInScene: true } && (_target = Find()) != null)
            LookAt(_target.Transform);
        return _target == null ? [] : [_target];
    }

    private void LookAt(Transform target)
    {
        var camera = IdleCameraController;
        var middle = target.Position + camera.MainCameraTransform.Up * (Lowered * camera.CameraZoomValue);
        camera.MoveCameraToObject(target, 0, needFollow: false, offset: camera.StandFor(middle) - target.Position);
    }
}

/// <summary>The food cart of the airplane that is shown, or the place for it.</summary>
public sealed class UnmaskFoodCart : UnmaskInWorld
{
    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    private AFacility? Cart => Facilities.GetFacilityView(eFacilityType.FoodCart, 0).Alive();
    protected override Action Deed => () => Cart?.OnClick();

    /// <summary>Its signs float above it.</summary>
    protected override (Vector3, float)[] Extent =>
        [(new(0, Cart?.FacilityData.PurchaseType == ePurchaseType.Building ? 2.4f : 1, 0), WorldReach)];

    protected override SceneObject? Find() => Cart?.SignsObject;
}

/// <summary>The progress of the steward who serves. After the tutorial, the whole cabin is in view again.</summary>
public sealed class UnmaskProgress : UnmaskInWorld
{
    protected override void OnEnter()
    {
        base.OnEnter();
        var camera = IdleCameraController;
        Run.AtEnd(typeof(UnmaskProgress), () => camera.Alive()?.ReturnToStart());
    }

    protected override SceneObject? Find() => TutorialMarkersModel.GetMarker("Loading_View")?.Object;
}

/// <summary>Coins that wait on board to be collected.</summary>
public sealed class UnmaskCoins : UnmaskInWorld
{
    protected override SceneObject? Find() =>
        InScene<IncomeGenerationComponent>()
            .Concat(Game.Current.Scenes.Kept.Roots.SelectMany(root => root.AllBelow<IncomeGenerationComponent>()))
            .FirstOrDefault(income => income.CanCollect)
            ?.Object.GetBelow<Button>()
            ?.Object;
}

/// <summary>A gate of the headquarters.</summary>
public sealed class UnmaskGate : UnmaskInWorld
{
    [Authored]
    private MachineInt _gate;

    private AirportGate? Gate => InScene<AirportGate>().FirstOrDefault(gate => gate.Index == Run[_gate]);
    protected override Action Deed => () => Gate?.OnClick();

    /// <summary>Both ends of its deck, and the sign over its stand.</summary>
    protected override (Vector3, float)[] Extent => [(new(-6, 0, 2), 50), (new(6, 0, 2), 50), (new(-1, 3, -5.5f), 90)];

    protected override SceneObject? Find() => Gate?.TutorialTarget;
}

/// <summary>The airport that the first gate flies to.</summary>
public sealed class UnmaskDestination : UnmaskInWorld
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    private AirportView? Airport =>
        InScene<AirportView>().FirstOrDefault(view => view.AirportUpgradable?.ID == GatesModel.Gates[0].DestinationAirportId);
    protected override Action Deed => () => Airport?.OpenUpgradeWindow();

    /// <summary>The whole island, and its name.</summary>
    protected override (Vector3, float)[] Extent => [(Vector3.Zero, 130), (new(0, 6, 0), 130)];

    protected override SceneObject? Find() => Airport?.Object;
}
