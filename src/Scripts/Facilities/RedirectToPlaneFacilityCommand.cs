namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Leads to that facility of the airplane with that id, wherever the player is.</summary>
public sealed class RedirectToPlaneFacilitySignal : Signal<int, FacilityData>;

public sealed class RedirectToPlaneFacilityCommand : Command
{
    [Inject]
    public int CurrentAirplaneId { get; set; }

    [Inject]
    public FacilityData FacilityData { get; set; }

    [Inject]
    public FacilityRedirect FacilityRedirect { get; set; }

    public override void Execute() => FacilityRedirect.Begin(CurrentAirplaneId, FacilityData);
}

/// <summary>The way to a facility. There is one at a time: a later one takes the place of one that still waits for its airplane.</summary>
public sealed class FacilityRedirect
{
    private const float Zoom = 15;

    /// <summary>Seconds.</summary>
    private const float ZoomTime = 0.6f,
        Patience = 60;
    private Routine? _way;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public SwitchAirplane SwitchAirplane { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    /// <param name="reached">When it is in view, before its window opens.</param>
    public void Begin(int airplaneId, FacilityData facility, Action<AFacility>? reached = null, bool opensIt = true)
    {
        CoroutineModel.StopCoroutine(_way);
        WindowQueueService.RemoveAllWindows(WindowLayers.Gameplay);
        FleetModel.SetAirplaneDetailsWindowNotActive();
        if (FleetModel.SelectedAirplaneId != airplaneId)
        {
            AnalyticsModel.SwapScene(airplaneId);
            SwitchAirplane.Dispatch(airplaneId);
        }
        VibrationModel.TriggerSoftImpact();
        _way = CoroutineModel.StartCoroutine(Arrive(airplaneId, facility, reached, opensIt));
    }

    /// <summary>A scene that is still loading would set the camera anew, and a landing or take-off is watched to its end first.</summary>
    private IEnumerator<Wait> Arrive(int airplaneId, FacilityData facility, Action<AFacility>? reached, bool opensIt)
    {
        double end = Time.Now + Patience;
        bool IsAtRest() => FleetModel.SelectedAirplaneReady && !ScenesModel.IsChanging && !ScenesModel.IsLandingOrTakingOff;
        yield return Wait.Until(() => FleetModel.SelectedAirplaneId != airplaneId || IsAtRest() || Time.Now > end);
        yield return Wait.Frame;
        yield return Wait.Frame;
        if (
            FleetModel.SelectedAirplaneId != airplaneId
            || AirplaneFlightFacilitiesModel.GetFacilityView(facility.FacilityType, facility.Index) is not { } view
        )
            yield break;
        reached?.Invoke(view);
        if (!opensIt)
            yield break;
        if (facility.PurchaseType == ePurchaseType.Purchased)
        {
            // Before the tap: the facility's window frames it by the zoom that it finds.
            IdleCameraController.SetCameraZoom(Zoom, setTargetZoom: true);
            yield return Wait.Seconds(ZoomTime);
        }
        view.Alive()?.OnClick(isRedirect: true);
    }
}
