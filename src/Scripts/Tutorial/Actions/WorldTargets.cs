namespace Quillmoor.Scripts.Tutorial.Actions;

/// <summary>Lights something that stands in the world, and brings the camera to it.</summary>
public abstract class UnmaskInWorld : Unmask
{
    /// <summary>Of half the screen: the guide needs room above.</summary>
    private const float Lowered = 0.22f;

    private SceneObject? _target;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    protected abstract SceneObject? Find();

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

    protected override SceneObject? Find() => Cart?.SignsObject;
}

/// <summary>The progress of the steward who serves.</summary>
public sealed class UnmaskProgress : UnmaskInWorld
{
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

/// <summary>The first gate that has room for an airplane, else the first of all.</summary>
public sealed class UnmaskGate : UnmaskInWorld
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    private AirportGate? Gate => InScene<AirportGate>().FirstOrDefault(gate => gate.Index == (Moments.GateWithRoom?.ID ?? 0));
    protected override Action Deed => () => Gate?.OnClick();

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

    protected override SceneObject? Find() => Airport?.Object;
}
