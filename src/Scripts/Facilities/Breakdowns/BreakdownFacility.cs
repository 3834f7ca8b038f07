namespace Quillmoor.Scripts;

/// <summary>Gives a facility one chance to break after each of its services, once nobody uses it.</summary>
public class BreakdownFacility : Component
{
    /// <summary>The kinds of places that it consists of.</summary>
    [Authored]
    private InteractablePointType[] _interactablePoints = [];

    [Authored]
    private AFacility _facility;

    private Routine? _attempt;

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public CheatsBreakdownsSignal CheatsBreakdownsSignal { get; set; }

    private FacilityData FacilityData => _facility.FacilityData;
    private bool IsPointOver => AirplaneFlightScheduleModel.CurrentScheduleData.FacilityType != _facility.FacilityType;

    /// <summary>Technicians come with the generator: without it, what breaks would stay broken for good.</summary>
    private bool CanBeMended =>
        AirplaneFlightFacilitiesModel.GetAllGenerators().Any(generator => generator.PurchaseType == ePurchaseType.Purchased);

    protected virtual bool IsBrokenAlready => false;
    protected virtual bool IsUnused => InteractablesManager.CanInteractAll(_interactablePoints);

    protected override void OnStart()
    {
        Hear(AirplaneFlightScheduleModel.OnLocalPhaseChanged, OnPoint);
        Hear(CheatsBreakdownsSignal, TryBreakCheats);
    }

    private void OnPoint(eFacilityType point)
    {
        bool works = FacilityData.PurchaseType == ePurchaseType.Purchased && FacilityData.IsStaffed();
        if (point == _facility.FacilityType && works && CanBeMended && _attempt is not { IsRunning: true })
            _attempt = Run(TryBreakFacility());
    }

    public void TryBreakCheats(bool broken)
    {
        if (broken ? FacilityData.FacilityBroken : FacilityData.FacilityWaitTechnician)
            return;
        _attempt?.Stop();
        _attempt = Run(broken ? TryBreakFacility() : TryRepairFacility());
    }

    private IEnumerator<Wait> TryBreakFacility()
    {
        if (IsBrokenAlready)
            yield break;
        yield return Wait.Until(() => IsPointOver);
        yield return Wait.Until(() => IsUnused);
        foreach (var device in _interactablePoints.SelectMany(Devices).ToArray())
            device.OnTryBreakFacilityEntity();
    }

    private IEnumerator<Wait> TryRepairFacility()
    {
        yield return Wait.Until(() => IsPointOver);
        foreach (var device in _interactablePoints.SelectMany(AllDevices).Where(device => device.IsBroken).ToArray())
            device.OnRepairFacilityEntity();
    }

    /// <summary>Those of a kind that may break.</summary>
    protected virtual IEnumerable<InteractableBehaviour> Devices(InteractablePointType kind) => AllDevices(kind).Take(1);

    protected IEnumerable<InteractableBehaviour> AllDevices(InteractablePointType kind) =>
        InteractablesManager
            .FindAllUnsafeWithIndex(kind, _facility.Index)
            .Where(device => device.Object.GetAbove<AFacility>() == _facility);
}

/// <summary>A room breaks only when it is empty; then each of its devices takes its chance.</summary>
public abstract class BreakdownRoom : BreakdownFacility
{
    [Authored]
    private SceneObject _room;

    protected override bool IsBrokenAlready => _room.Get<IFacilityRoom>() is { IsBroken: true };
    protected override bool IsUnused => _room.Get<IFacilityRoom>() is { IsEmpty: true };

    protected override IEnumerable<InteractableBehaviour> Devices(InteractablePointType kind) => AllDevices(kind);
}

/// <summary>Of a restroom, which waits for its own devices: another one's may be broken for long.</summary>
public sealed class BreakdownFacilityWithQueue : BreakdownRoom;

public sealed class BreakdownBarber : BreakdownRoom
{
    protected override IEnumerable<InteractableBehaviour> Devices(InteractablePointType kind) =>
        AllDevices(kind).Where(device => device.CanInteract);
}

public sealed class BreakdownCasino : BreakdownRoom;

public sealed class BreakdownDutyFree : BreakdownRoom;

public sealed class BreakdownSpa : BreakdownRoom;
