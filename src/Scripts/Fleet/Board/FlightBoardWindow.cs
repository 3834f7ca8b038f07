namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The sections of the flight board.</summary>
public enum eSeparatorClass
{
    Passengers = 0,
    Cargo = 1,
    Hangar = 2,
}

/// <summary>What the flight board is opened with.</summary>
public sealed class FlightBoardOptions : WindowOptions
{
    /// <summary>The one at the headquarters, if that was tapped.</summary>
    public FlightBoard? FlightBoard;
}

/// <summary>What every airplane is doing: those at gates, by gate, and those in the hangar.</summary>
[AnalyticsScreen(ScreenType.flightboard)]
public sealed class FlightBoardWindow : BaseAnimatedOptionsWindow<FlightBoardOptions>
{
    /// <summary>Seconds: well below one, so that no countdown leaves out a number.</summary>
    private const float UpdatePeriod = 0.2f;

    private readonly Dictionary<AirplaneData, FlightBoardItem> _flightBoardItems = [];

    [Authored]
    private FlightBoardItem _flightBoardItemPrefab;

    [Authored]
    private FlightBoardSeparator _passengers,
        _cargo,
        _hangar;

    private double _nextUpdate;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnEnable()
    {
        base.OnEnable();
        AirplaneNavigationSignal.Dispatch(false);
        SetWindow();
        Hear(LoadScene, _ => Hide());
        Hear(GatesModel.OnGatePlaneAssignmentChanged, () => _nextUpdate = 0);
        foreach (var airplane in FleetModel.Airplanes)
            Hear(airplane.OnSchedulePhaseChanged, (_, _) => _nextUpdate = 0);
    }

    protected override void OnDisable()
    {
        TypedOptions?.FlightBoard.Alive()?.FlightBoardOutlineState(false);
        AirplaneNavigationSignal.Dispatch(true);
        base.OnDisable();
    }

    protected override void OnLateFrame()
    {
        if (Time.UnscaledNow >= _nextUpdate)
            SetWindow();
    }

    /// <summary>Matches the rows to the fleet, whatever has happened to it since.</summary>
    private void SetWindow()
    {
        _nextUpdate = Time.UnscaledNow + UpdatePeriod;
        bool hasCargo = CargoModel.IsCargoUnlocked() && FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
        _passengers.Begin();
        _cargo.Begin();
        _hangar.Begin();
        foreach (var airplane in FleetModel.Airplanes.OrderBy(Place))
        {
            if (airplane.IsPurchased && (hasCargo || !airplane.IsCargo))
                SectionOf(airplane).Add(RowOf(airplane));
            else if (_flightBoardItems.Remove(airplane, out var row))
                row.Object.Destroy();
        }
        _passengers.End();
        _cargo.End();
        _hangar.End();
        _cargo.Object.IsActive = hasCargo;
    }

    private static int Place(AirplaneData airplane) =>
        airplane.AirplaneAirport is { IsAssignedToGate: true } route ? route.GateIndexInProcess : 0;

    private FlightBoardSeparator SectionOf(AirplaneData airplane) =>
        !airplane.AirplaneAirport.IsAssignedToGate ? _hangar
        : airplane.IsCargo ? _cargo
        : _passengers;

    private FlightBoardItem RowOf(AirplaneData airplane)
    {
        if (!_flightBoardItems.TryGetValue(airplane, out var row)) // not in a section: an empty one sleeps, and the row would, too
            (_flightBoardItems[airplane] = row = _flightBoardItemPrefab.Copy(Transform)).InitItem(airplane);
        row.SetItem();
        return row;
    }
}

/// <summary>A section of the flight board: its heading, and its rows or a line that says that it has none.</summary>
public sealed class FlightBoardSeparator : Component
{
    [Authored]
    private Label _count;

    [Authored]
    private SceneObject _emptyItem;

    private int _listed;

    [Authored]
    public eSeparatorClass SeparatorClass { get; private set; }

    [Authored]
    public Transform Rows { get; private set; }

    public void Begin() => _listed = 0;

    /// <summary>As its next row. One that stands there already is left alone.</summary>
    public void Add(FlightBoardItem row)
    {
        if (row.Transform.Parent != Rows)
            row.Transform.SetParent(Rows, keepWorld: false);
        if (row.Transform.SiblingIndex != _listed)
            row.Transform.SiblingIndex = _listed;
        _listed++;
    }

    public void End() =>
        (_count.Text, _emptyItem.IsActive, Rows.Object.IsActive) = (_listed > 0 ? $"{_listed}" : "", _listed == 0, _listed > 0);
}
