/*
 * Shows one airplane's gate, destination, progress and load as a row, and opens the way aboard or
 * to a popup that shortens the wait. InitItem binds the row to its airplane and has to come before
 * SetItem, which may then be called as often as the display should be renewed. SetItem first
 * reduces gate, phase and direction to one FlightState, and the texts, colours, sliders and counts
 * follow from that. The stars and destination last shown are remembered, so that portrait and
 * names are redone only on a change.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>What the flight board says that an airplane is doing.</summary>
public enum FlightState
{
    Hangar,
    NoDestination,
    Queue,
    /// <summary>
    /// For freighters only: bound for the airport, with a gate that is still waiting.
    /// </summary>
    Tax,
    Boarding,
    Loading,
    Flying,
    FlyingBack,
    Landing,
}

/// <summary>An airplane's row on the flight board. It leads aboard; its stub shortens the wait.</summary>
public sealed class FlightBoardItem : Component
{
    private const string Nothing = "-";
    /// <summary>
    /// The width that has to remain for the airplane's way between the gate's name and the
    /// destination's.
    /// </summary>
    private const float LeastWay = 160;

    private static readonly MarkerTag Marker = new("Flight_Board_Item");

    [Authored]
    private AirplanePicture _planeTypeBorder;

    [Authored]
    private PlaneClassView _planeType;

    [Authored]
    private Label _planeName,
        _gateText,
        _destinationText,
        _flightStatusText,
        _flightStatusTimeText,
        _resourcesPassengersCount;

    [Authored]
    private Box _status;

    [Authored]
    private Image _resourcesPassengersImage;

    [Authored]
    private Slider _flightStatusSlider,
        _flightBackStatusSlider;

    [Authored]
    private SceneObject _loadingGrid,
        _flightStatusEmptySlider,
        _skipPanel,
        _arrow,
        _autocollectState,
        _fade;

    [Authored]
    private Sprite _passengersIcon;

    /// <summary>Between the gate and the destination; what is left of it is the airplane's way.</summary>
    [Authored]
    private RectTransform _second;

    /// <summary>
    /// Null until the portrait was drawn once, so the first refresh draws it whatever the number of
    /// stars.
    /// </summary>
    private int? _stars;
    /// <summary>
    /// The width belongs to it because the same airport may need its short name in a narrow row and
    /// fit in full in a wide one.
    /// </summary>
    private (AirportUpgradable?, float) _shownDestination;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public AirplaneVisits AirplaneVisits { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public AirplaneData AirplaneData { get; private set; } = null!;
    public FlightState State { get; private set; }

    private AirplaneAirportSave Route => AirplaneData.AirplaneAirport;
    /// <summary>
    /// Null for an airplane without a gate, which the rest of the row takes to mean the hangar.
    /// </summary>
    private GateUpgradable? Gate => Route.IsAssignedToGate ? GatesModel.GetGateByID(Route.GateIndexInProcess) : null;
    private bool IsDestination => Gate?.DestinationStatus.DestinationState == eDestinationState.Active;
    private bool IsHomeward => Route.destination == eAirplaneDestination.ToHeadquarter;

    /// <summary>
    /// Sets what does not change with the flight. The remembered stars and destination are not
    /// reset here.
    /// </summary>
    public void InitItem(AirplaneData airplane)
    {
        (AirplaneData, Object.Name) = (airplane, $"{airplane.AirplaneType}");
        _planeType.UpdateClassIcon(airplane.AirplaneType.GetPlaneClass());
    }

    public void SetItem()
    {
        // Must come first, as the methods called below read State instead of working it out again.
        State = ReadState();
        InitAirplaneInfo();
        _gateText.Text = Gate is { } gate
            ? LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate.Name)
            : LocalizationModel.GetLocale("FlightBoardWindow/UIKEY_PLANE_UNASSIGNED");
        ShowDestination(IsDestination ? MapModel.GetAirportData(Route.airportId) : null);
        ShowState();
        ShowProgress();
        (_resourcesPassengersImage.Picture, _resourcesPassengersCount.Text) = AirplaneData.IsCargo
            ? Cargo()
            : (_passengersIcon, Passengers());
        // While the world map tutorial is not complete, the row of its airplane is marked so that
        // it can be found.
        if (
            !TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap)
            && AirplaneData.AirplaneType == TutorialsManager.TutorialAirplaneType
        )
            Object.Mark(Marker);
    }

    /// <summary>With its name, where there is room for it.</summary>
    private void ShowDestination(AirportUpgradable? airport)
    {
        float room = _second.Rect.Width; // a new row has none yet
        // A row that had no width at its first refresh is measured again once it has one, since
        // the changed width makes the pair differ.
        if ((airport, room) == _shownDestination)
            return;
        (_shownDestination, _destinationText.Text) = ((airport, room), airport?.Name ?? Nothing);
        // The full name has to be in the label already, as its preferred width is what gets
        // measured. With a gate text of 90 and a name of 120, the sum is 90 + 160 + 120 = 370, so
        // a room of 360 gets the short name.
        if (airport != null && _gateText.PreferredWidth + LeastWay + _destinationText.PreferredWidth > room)
            _destinationText.Text = airport.ShortName;
    }

    /// <summary>
    /// The order of the cases matters. Without a gate it is the hangar, whatever the phase. The
    /// three phases come before the check of the destination, so an airplane that is already under
    /// way is shown as such even if its destination is no longer active.
    /// </summary>
    private FlightState ReadState() =>
        Gate is not { } gate
            ? FlightState.Hangar
            : AirplaneData.Phase switch
            {
                eAirplaneSchedulePhase.Landing => FlightState.Landing,
                eAirplaneSchedulePhase.Flight => IsHomeward ? FlightState.FlyingBack : FlightState.Flying,
                eAirplaneSchedulePhase.TakeOff => AirplaneData.IsCargo ? FlightState.Loading : FlightState.Boarding,
                _ when !IsDestination => FlightState.NoDestination,
                _ => AirplaneData.IsCargo && !IsHomeward && gate.GateServeStatus == eGateServeStatus.Waiting
                    ? FlightState.Tax
                    : FlightState.Queue,
            };

    private void InitAirplaneInfo()
    {
        _planeName.Text = FleetModel.GetAirplaneConfig(AirplaneData.AirplaneType)!.AirplaneName;
        _autocollectState.IsActive = AirplaneData.IsPlaneAutocollect;
        // Compared first because Show sets frame, stripes and model anew; the new count is stored
        // in the same call.
        if (_stars != AirplaneData.Stars)
            _planeTypeBorder.Show(AirplaneData.AirplaneType, stars: (_stars = AirplaneData.Stars).Value);
    }

    private void ShowState()
    {
        // A null ground means the pale badge with slate text, any other colour goes with white
        // text. Boarding and Loading share the last case and take the colour of their direction:
        // mint for home, azure for the way out.
        var (term, ground) = State switch
        {
            FlightState.Hangar => ("HANGAR", null),
            FlightState.Queue => ("PLANE_IN_QUEUE", null),
            FlightState.NoDestination => ("PLANE_NO_DESTINATION", "coral"),
            FlightState.Tax => ("PLANE_TAX", "coral"),
            FlightState.Landing => ("PLANE_LANDING", "slate"),
            FlightState.Flying => ("PLANE_FLYING", "azureText"),
            FlightState.FlyingBack => ("PLANE_FLYING_BACK", "mintText"),
            _ => (State == FlightState.Loading ? "PLANE_LOADING" : "PLANE_BOARDING", IsHomeward ? "mintText" : "azureText"),
        };
        _flightStatusText.Text = LocalizationModel.GetLocale($"FlightBoardWindow/UIKEY_{term}");
        (_status.Fill, _flightStatusText.Color) = (Color.Parse(ground ?? "#E1EAF3"), Color.Parse(ground == null ? "slate" : "white"));
        _fade.IsActive = State == FlightState.Queue;
        _loadingGrid.IsActive = State is FlightState.Boarding or FlightState.Loading or FlightState.Flying or FlightState.FlyingBack;
    }

    private void ShowProgress()
    {
        // Null stands for having nothing to wait for. It turns the time into dashes and, further
        // down, decides between stub and arrow.
        var wait = State == FlightState.Hangar ? null : TripClock.Of(AirplaneData);
        _flightStatusTimeText.Text = wait?.Left.ToHumanTimeFormat() ?? "--:--";

        // One of three tracks is shown: the empty one, the one out or the one back. The stub is
        // held back while the world map tutorial is active; otherwise either the skip panel or the
        // arrow is visible, never both.
        bool hasWay = State is not (FlightState.Hangar or FlightState.NoDestination),
            hasStub = !TutorialsManager.IsTutorialActive(eTutorialType.WorldMap);
        (_flightStatusEmptySlider.IsActive, _flightStatusSlider.Object.IsActive, _flightBackStatusSlider.Object.IsActive) = (
            !hasWay,
            hasWay && !IsHomeward,
            hasWay && IsHomeward
        );
        // Both sliders get the same value, as at most one of them is visible. Landing counts as
        // the full way, the states before the flight as none of it.
        _flightStatusSlider.Value = _flightBackStatusSlider.Value = State switch
        {
            FlightState.Flying or FlightState.FlyingBack => wait?.Progress ?? 0,
            FlightState.Landing => 1,
            _ => 0,
        };
        (_skipPanel.IsActive, _arrow.IsActive) = (hasStub && wait != null, hasStub && wait == null);
    }

    /// <summary>
    /// During boarding it shows those served out of the seats, with 0 while the clock knows no
    /// place for the airplane. From the flight on it is the counter in the record, and in other
    /// states a dash.
    /// </summary>
    private string Passengers() =>
        State switch
        {
            FlightState.Boarding => OutOf(TripClock.PlaceOf(AirplaneData)?.ServedPassengersCount ?? 0, AirplaneData.Seats),
            FlightState.Flying or FlightState.FlyingBack or FlightState.Landing => AirplaneData.Passengers.passengersCounter.ToIdleFormat(
                2,
                1
            ),
            _ => Nothing,
        };

    private (Picture? Icon, string Count) Cargo()
    {
        var (load, goods) = (AirplaneData.AirplaneCargoData.CargoLoaded, AirplaneData.AirplaneCargoData.ResourceType);
        // Without a load or an active destination there is neither icon nor number.
        if (load < 1 || !IsDestination)
            return (null, Nothing);

        // A load whose resource is not recorded takes the icon of what the destination airport
        // manufactures.
        if (goods == eWarehouseResourceType.None && MapModel.GetAirportData(Route.airportId) is { } airport)
            goods = airport.Manufacture.ResourceType;
        // The capacity is added only while loading goes on, as in 40/120; afterwards the load
        // stands alone.
        return (
            WarehouseModel.GetResourceIconNoShadow(goods),
            State == FlightState.Loading ? OutOf(load, AirplaneData.Capacity) : $"{load}"
        );
    }

    /// <summary>
    /// The colour tag covers the slash and the whole, so the count keeps the label's own colour.
    /// </summary>
    private static string OutOf(int count, int whole) => $"{count}<color=slate>/{whole}</color>";

    public void OnGoToPlane() => AirplaneVisits.GoAboard(AirplaneData);

    /// <summary>
    /// An airplane with a gate gets the popup for skipping its present phase. One without has no
    /// phase to skip and is led to the hangar's popup, which is queued with Force.
    /// </summary>
    public void OpenSkipPopup() =>
        OpenWindowSignal.Dispatch(
            Route.IsAssignedToGate
                ? PlanePhaseSkipPopup.Request(AirplaneData.AirplaneId)
                : new()
                {
                    Type = typeof(HangarPopup),
                    WindowOptions = new HanharPopUpOptions { AirplaneId = AirplaneData.AirplaneId },
                    QueueOptions = QueueOptions.Force,
                }
        );
}
