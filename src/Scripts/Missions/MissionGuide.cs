namespace Quillmoor.Scripts;

/// <summary>The ways of the button "Go": to a gate, an airport, a facility, a window. There is none into an
/// airplane that the player does not own, and the button is hidden then.</summary>
public sealed class MissionGuide
{
    /// <summary>Seconds: for a new scene to come to rest, and for a window to make room.</summary>
    private const float SceneDelay = 0.1f,
        WindowDelay = 0.5f;

    /// <summary>Seconds after which a place that has not come is no longer waited for.</summary>
    private const float Patience = 20;
    private const float MISSION_ZOOM = 14,
        FacilityWidth = 8;

    private Routine? _journey;

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public SwitchAirplane SwitchAirplane { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public FocusOnObjectSignal FocusOnObjectSignal { get; set; }

    [Inject]
    public RedirectToDepositSignal RedirectToDepositSignal { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public MissionTargets Targets { get; set; }

    [Inject]
    public FacilityRedirect FacilityRedirect { get; set; }

    // ---- on the ground

    public Action ToGate(int gateId) =>
        () => InScene(eSceneType.HeadquarterAirport, () => GatesModel.MoveCameraToSelectedGate(gateId, true));

    public Action ToDeposit() => RedirectToDepositSignal.Dispatch;

    public Action ToAirport(int airportId) =>
        () =>
        {
            if (!WindowsModel.IsWindowOpened(typeof(UI.GlobalMap.AirportUpgradeWindow)))
                InScene(eSceneType.GlobalMap, () => MapModel.OpenSelectedAirport(airportId));
            else if (MapModel.OpennedAirportWindow != airportId)
                Begin(ChangeAirport(airportId));
        };

    private IEnumerator<Wait> ChangeAirport(int airportId)
    {
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
        yield return Wait.Seconds(WindowDelay);
        MapModel.OpenSelectedAirport(airportId);
    }

    private void InScene(eSceneType scene, Action arrive)
    {
        if (ScenesModel.CurrentScene == scene)
            arrive();
        else
            Begin(Travel(() => LoadScene.Dispatch(scene), () => ScenesModel.CurrentScene == scene, arrive));
    }

    // ---- on board

    public Action? ToAirplane(AirplaneData airplane) =>
        !airplane.IsPurchased ? null
        : FleetModel.GetSelectedAirplane() == airplane ? IdleCameraController.ReturnToStart
        : () => SwitchAirplane.Dispatch(airplane.AirplaneId);

    /// <summary>To the first facility of that airplane that fits.</summary>
    public Action? ToFacility(AirplaneData airplane, Func<FacilityData, bool> fits) =>
        Aboard(airplane, () => Show(airplane.Facilities.FirstOrDefault(fits), opensIt: true));

    /// <summary>In the airplane that is shown, if it has one that fits; otherwise the player picks among those that do.</summary>
    /// <param name="among">Only these are offered to him; left out: all.</param>
    public Action ToAnyFacility(Func<FacilityData, bool> fits, bool opensIt = true, Func<AirplaneData, bool>? among = null) =>
        FleetModel.GetSelectedAirplane()?.Facilities.FirstOrDefault(fits) is { } facility
            ? () => Show(facility, opensIt)
            : ToCollection(airplane => airplane.Facilities.Any(fits) && among?.Invoke(airplane) != false);

    private Action? Aboard(AirplaneData airplane, Action arrive) => airplane.IsPurchased ? () => Board(airplane, arrive) : null;

    private void Board(AirplaneData airplane, Action arrive)
    {
        if (IsShown())
            arrive();
        else
            Begin(Travel(() => SwitchAirplane.Dispatch(airplane.AirplaneId), IsShown, arrive));

        bool IsShown() => FleetModel.GetSelectedAirplane() == airplane;
    }

    private void Show(FacilityData? facility, bool opensIt)
    {
        if (facility != null)
            FacilityRedirect.Begin(FleetModel.SelectedAirplaneId, facility, PointAt, opensIt);

        void PointAt(AFacility view)
        {
            FocusOnObjectSignal.Dispatch(new CustomTarget(view.GetFacilityCenter(), opensIt ? FacilityWidth : MISSION_ZOOM));
            view.BlinkFacilityOutline(0.3f, null);
        }
    }

    // ---- windows

    /// <summary>To the collection, where the passenger airplanes that fit stand out.</summary>
    public Action ToCollection(Func<AirplaneData, bool> fits) =>
        () =>
        {
            List<int> ids = [.. Targets.OwnedAirliners.Where(fits).Select(airplane => airplane.AirplaneId)];
            Open<AircraftCollectionWindow>(new AircraftCollectionOptions(ids.LastOrDefault(FleetModel.None), ids));
        };

    public Action ToFlights() => () => Open<FlightBoardWindow>(new FlightBoardOptions());

    public Action ToSuitcases() => () => Open<ShopWindow>(new ShopWindowOptions { Section = SectionType.Suitcase });

    private void Open<TWindow>(WindowOptions options) =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(TWindow),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
            }
        );

    // ---- journeys

    private void Begin(IEnumerator<Wait> journey)
    {
        CoroutineModel.StopCoroutine(_journey);
        _journey = CoroutineModel.StartCoroutine(journey);
    }

    /// <summary>Sets out, and arrives once the next scene is there, unless the player has gone elsewhere.</summary>
    private IEnumerator<Wait> Travel(Action setOut, Func<bool> isThere, Action arrive)
    {
        bool hasLoaded = false;
        double end = Time.Now + Patience;
        OnSceneLoadFinishSignal.AddOnce(_ => hasLoaded = true);
        setOut();
        yield return Wait.Until(() => hasLoaded || Time.Now > end);
        yield return Wait.Seconds(SceneDelay);
        if (hasLoaded && isThere())
            arrive();
    }
}
