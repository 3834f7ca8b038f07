/*
 * Lets the player choose an airport for one gate. On enabling, the window takes the gate from its
 * options, shows the present destination if there is one, and lists the other purchased airports,
 * headquarters left out, in two blocks: free ones and ones that another gate flies to. Each row
 * carries a callback that dispatches the assign signal for its airport and then hides the window,
 * and hiding opens the gate's own window. Rows come from two pools that are emptied on disabling,
 * so each opening fills them anew.
 */
namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class GateDestinationWindowOptions : WindowOptions
{
    /// <summary>
    /// Has to be set by whoever opens the window: `null!` only quiets the compiler, and OnEnable
    /// reads the gate's name at once.
    /// </summary>
    public GateUpgradable GateUpgradable = null!;
}

/// <summary>Chooses where a gate flies: to a free airport, or to one that another gate then loses.</summary>
[AnalyticsScreen(ScreenType.gate_destination)]
public sealed class GateDestinationWindow : BaseAnimatedOptionsWindow<GateDestinationWindowOptions>
{
    [Authored]
    private GateDestinationItem _gateDestinationItem;

    [Authored]
    private Transform _availableDestinationsBlock,
        _alreadyAssignedBlock;

    [Authored]
    private Label _gateName,
        _origin,
        _target;

    [Authored]
    private SceneObject _unselectDestinationContainer,
        _selectedDestinationContainer,
        _noAvailableAirports,
        _noAssignedAirports;

    [Authored]
    private AirportDestinationData _airportDestinationData;
    /// <summary>
    /// Set in OnEnable; the row callbacks, DismissAirport and Hide read it, so none of them may run
    /// before the window has been enabled.
    /// </summary>
    private GateUpgradable _gate = null!;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public GateAssignAirportSignal GateAssignAirportSignal { get; set; }

    [Inject]
    public GateDismissAirportSignal GateDismissAirportSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    /// <summary>
    /// Both pools are built on first use from the same prefab and differ only in the parent that
    /// receives the rows.
    /// </summary>
    private RowPool<GateDestinationItem> Available => field ??= new(_gateDestinationItem, _availableDestinationsBlock);
    private RowPool<GateDestinationItem> Assigned => field ??= new(_gateDestinationItem, _alreadyAssignedBlock);

    protected override void OnEnable()
    {
        base.OnEnable();
        _gate = TypedOptions!.GateUpgradable;
        _gateName.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_DESTINATIONS_HEADER", _gate.Name);
        // Null here means a gate with no destination: it decides which of the two containers
        // shows, and lets List rank the airports without a price to beat.
        var present = MapModel.GetAirportData(_gate.DestinationAirportId);
        (_selectedDestinationContainer.IsActive, _unselectDestinationContainer.IsActive) = (present != null, present == null);
        if (present != null)
        {
            (_origin.Text, _target.Text) = (MapModel.GetRegionHeadquarter(0).ShortName, present.ShortName);
            _airportDestinationData.SetAirportData(present);
        }
        // With the present destination left out, a listed airport whose DestinationGateId is zero
        // or more belongs to a different gate.
        List([.. MapModel.GetPurchasedAirports().Where(airport => !airport.IsHeadquarter && airport != present)], present);
    }

    protected override void OnDisable()
    {
        // Rows go back before the base class disables; left in the pools, they would be counted in
        // the next listing and hide the notices for empty blocks.
        Available.Clear();
        Assigned.Clear();
        base.OnDisable();
    }

    private void List(AirportUpgradable[] others, AirportUpgradable? present)
    {
        // The dearest free airport that costs more than the present destination. With a present
        // price of 50 and free airports at 40, 50 and 70, only 70 passes. With no present
        // destination the comparison against null is false, so its negation lets each free airport
        // through. If none passes, best is null and no row is marked.
        var best = others
            .Where(airport => airport.DestinationGateId < 0 && !(present?.BaseTicketPrice >= airport.BaseTicketPrice))
            .MaxBy(airport => airport.BaseTicketPrice);
        foreach (var airport in others)
        {
            bool isFree = airport.DestinationGateId < 0;
            var row = (isFree ? Available : Assigned).Take();
            row.SetItemData(airport, airport == best, () => Choose(airport));
            // The best airport comes from the free ones, so its row offers the select button,
            // which is the one that SetTutorialComponents marks.
            if (airport == best && TutorialsManager.IsTutorialActive(eTutorialType.DestinationSelection))
                row.SetTutorialComponents();
        }
        (_noAvailableAirports.IsActive, _noAssignedAirports.IsActive) = (Available.Count == 0, Assigned.Count == 0);
    }

    private void Choose(AirportUpgradable airport)
    {
        // Dispatched before Hide, because Hide asks for the gate's window, and that reads the
        // gate's destination when it is enabled.
        GateAssignAirportSignal.Dispatch(new(airport, _gate));
        TutorialsManager.TryCompleteTutorial(eTutorialType.DestinationSelection);
        Hide();
    }

    public void DismissAirport()
    {
        GateDismissAirportSignal.Dispatch(_gate);
        Hide();
    }

    /// <summary>The gate's window takes its place.</summary>
    public override void Hide() => OpenWindowSignal.Dispatch(GateInfoWindow.Request(_gate.ID));
}

/// <summary>An airport that a gate can fly to, and the gate that does so now.</summary>
public sealed class GateDestinationItem : Component
{
    private static readonly MarkerTag ContainerMarker = new("Gate_Destination_Item_Container"),
        ButtonMarker = new("Gate_Destination_Item_Button");

    [Authored]
    private UIElementDestinationButton _selectButton,
        _reselectButton;

    [Authored]
    private Label _gateName,
        _loss;

    [Authored]
    private SceneObject _gateItem,
        _best;

    [Authored]
    private AirportDestinationData _airportDestinationData;

    [Inject]
    public GatesModel GatesModel { get; set; }

    public int AirportID { get; private set; }

    /// <summary>
    /// Fills a pooled row, so it sets each switch both ways and leaves nothing from the row's
    /// former airport. The gate found for the airport decides the look: with one, its name, the
    /// loss text and the reselect button show; without one, the select button does. Only the button
    /// that shows receives the callback.
    /// </summary>
    public void SetItemData(AirportUpgradable airport, bool isBest, Action choose)
    {
        var gate = GatesModel.GetGateByID(airport.DestinationGateId);
        (AirportID, _best.IsActive) = (airport.ID, isBest);
        _airportDestinationData.SetAirportData(airport);
        _gateItem.IsActive = _reselectButton.Object.IsActive = _loss.Object.IsActive = gate != null;
        _gateName.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate?.Name ?? "");
        _loss.Text = LocalizationModel.GetLocale("Gates/LOSES_DESTINATION", gate?.Name ?? "");
        _selectButton.Object.IsActive = gate == null;
        _selectButton.Get<ButtonStyle>()!.Color = isBest ? ButtonColor.Mint : ButtonColor.Soft;
        (gate == null ? _selectButton : _reselectButton).SetCallback(choose);
    }

    public void SetTutorialComponents()
    {
        Object.Mark(ContainerMarker);
        _selectButton.Object.Mark(ButtonMarker);
    }
}

public sealed class UIElementDestinationButton : AUIElementButtonGeneric;

/// <summary>What a flight to an airport brings and costs, and what waits in its store.</summary>
public sealed class AirportDestinationData : Component
{
    [Authored]
    private Label? _airportName;

    [Authored]
    private Portrait? _airportIcon;

    [Authored]
    private Caption _ticketPrice,
        _cargoTax;

    [Authored]
    private AirportStock _resource;

    public void SetAirportData(AirportUpgradable airport)
    {
        // Name and icon are optional: when a field is null, the assignment is skipped and its
        // right side is not evaluated.
        _airportName?.Text = airport.Name;
        _airportIcon?.Model = AirportViews.Of(airport);
        _ticketPrice.Text = airport.BaseTicketPrice.ToIdleFormat(2, 1);
        // The minus is text put before the formatted tax; the value itself is not negated.
        _cargoTax.Text = $"-{airport.AirportCargo.BaseTaxPrice.ToIdleFormat(2, 1)}";
        _resource.Show(airport);
    }
}
