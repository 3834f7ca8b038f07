/*
 * Lets the player choose an airplane for a gate, or manage one already chosen. OnEnable reads the
 * options and shows either a single card for the given airplane or two lists, the free airplanes
 * and those assigned to other gates. Each card gets a callback that ends in Leave, which plays a
 * sound, asks for the gate's window and then sends the order. The rows come from two pools that
 * are emptied in OnDisable, and one flag records whether the gate's window has been requested.
 */
namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.UI.WindowAnimations;

public enum GateAssignPlanesTitleStatus
{
    AssignedPlane = 0,
    PlaneToReplace = 1,
}

public sealed class GateAssignPlanesWindowOptions : WindowOptions
{
    public GateUpgradable GateUpgradable = null!;
    /// <summary>
    /// Chooses between the single card and the two lists; TitleStatus affects nothing but the
    /// title, so the two have to be set to match.
    /// </summary>
    public bool NeedShowPlaneToReplace;
    public GateAssignPlanesTitleStatus TitleStatus;
    /// <summary>
    /// Read when NeedShowPlaneToReplace is set, and must then be the id of an airplane in the
    /// fleet, because the result of the lookup is taken as not null.
    /// </summary>
    public int PlaneToReplaceId;
}

/// <summary>Puts an airplane on a gate, or takes one off. Every way out leads back to the gate's window.</summary>
[AnalyticsScreen(ScreenType.gate_assign_plane)]
public sealed class GateAssignPlanesWindow : BaseAnimatedOptionsWindow<GateAssignPlanesWindowOptions>
{
    [Authored]
    private Label _gateName,
        _planeStateTitle,
        _origin,
        _target,
        _availableCount,
        _assignedCount;

    [Authored]
    private SceneObject _planeAssignStateHolder,
        _planeReplaceStateHolder,
        _route,
        _noAvailablePlanes,
        _noAssignedPlanes;

    [Authored]
    private GateAssignWindowUIPlaneItem _airplaneItemPrefab,
        _airplaneItemToReplace;

    /// <summary>The gate and where it flies. It stands above whatever the window shows.</summary>
    [Authored("gate")]
    private Transform _heading;

    [Authored]
    private Transform _availablePlanesList,
        _alreadyAssignedPlanesList;

    [Authored]
    private ScrollView _scrollRect;
    private GateUpgradable _gate = null!;
    /// <summary>
    /// True once Hide has asked for the gate's window. It makes a second Hide do nothing and keeps
    /// OnDisable from unselecting a gate that is about to be shown again.
    /// </summary>
    private bool _returns;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CheckAirplaneDownloadedSignal CheckAirplaneDownloadedSignal { get; set; }

    [Inject]
    public GateAssignPlaneSignal GateAssignPlaneSignal { get; set; }

    [Inject]
    public GateReassignPlaneRequestSignal GateReassignPlaneRequestSignal { get; set; }

    [Inject]
    public GateDismissPlaneRequestSignal GateDismissPlaneRequestSignal { get; set; }

    [Inject]
    public GateCancelPlaneSignal GateCancelPlaneSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    /// <summary>
    /// Both pools are built on first use, when the authored prefab and list are needed, and share
    /// one prefab.
    /// </summary>
    private RowPool<GateAssignWindowUIPlaneItem> Available => field ??= new(_airplaneItemPrefab, _availablePlanesList);
    private RowPool<GateAssignWindowUIPlaneItem> Assigned => field ??= new(_airplaneItemPrefab, _alreadyAssignedPlanesList);

    protected override void OnEnable()
    {
        base.OnEnable();
        var options = TypedOptions!;
        (_gate, _returns) = (options.GateUpgradable, false);
        (_planeAssignStateHolder.IsActive, _planeReplaceStateHolder.IsActive) = (
            !options.NeedShowPlaneToReplace,
            options.NeedShowPlaneToReplace
        );
        _planeStateTitle.Text = LocalizationModel.GetLocale(
            options.TitleStatus == GateAssignPlanesTitleStatus.PlaneToReplace
                ? "Gates/UIKEY_GATE_ASSIGN_PLANE_TO_REPLACE"
                : "Gates/UIKEY_GATE_ASSIGN_ASSIGNED_PLANE"
        );
        ShowRoute(options.NeedShowPlaneToReplace ? _planeReplaceStateHolder.Transform : _scrollRect.Content!);
        if (options.NeedShowPlaneToReplace)
        {
            // The lists aren't filled in this mode, so the method ends here.
            ShowPlaneToReplace(FleetModel.GetAirplane(options.PlaneToReplaceId)!);
            return;
        }
        ListAvailable();
        ListAssigned();
    }

    protected override void OnDisable()
    {
        Available.Clear();
        Assigned.Clear();
        // Reached with the flag unset when the window is disabled without Hide; the gate's
        // selection then has to be given up here.
        if (!_returns)
            GatesModel.GateIsUnselected(_gate.ID);
        base.OnDisable();
    }

    public override void Hide()
    {
        if (_returns)
            return;
        // Set before the dispatch, so that if opening the next window disables this one, OnDisable
        // already finds it true.
        _returns = true;
        OpenWindowSignal.Dispatch(GateInfoWindow.Request(_gate.ID, animation: AnimationOptions.Instant));
    }

    private void ShowRoute(Transform holder)
    {
        // The heading is a single object that moves between the two layouts; it takes its place
        // from the new parent and goes first, above the cards.
        _heading.SetParent(holder, keepWorld: false);
        _heading.MoveToFirst();
        // No airport means that the gate has no destination: the route is hidden, the title says
        // so and the target stays blank.
        var airport = MapModel.GetAirportData(_gate.DestinationAirportId);
        _route.IsActive = airport != null;
        _gateName.Text =
            airport == null
                ? LocalizationModel.GetLocale("Gates/UIKEY_GATE_ASSIGN_WINDOW_NODESTINATION", _gate.Name)
                : LocalizationModel.GetLocale("Gates/UIKEY_GATE_ASSIGN_WINDOW_DESTINATION", _gate.Name, airport.Name, airport.ShortName);
        (_origin.Text, _target.Text) = (MapModel.GetRegionHeadquarter(0).ShortName, airport?.ShortName ?? "");
    }

    private void ShowPlaneToReplace(AirplaneData airplane)
    {
        var card = _airplaneItemToReplace;
        card.Init(airplane, _gate);
        // A change of gate that is under way can be cancelled; otherwise the airplane can be
        // dismissed. While a tutorial runs, the card falls to the dismiss state with its button
        // disabled.
        if (airplane.AirplaneAirport.PlaneInProcessOfChangingGate && !TutorialsManager.IsRunning)
            card.SetToCancelState(true, id => Leave(Sounds.DismissPlane, () => GateCancelPlaneSignal.Dispatch(id, _gate)));
        else
            card.SetToDismissState(
                !TutorialsManager.IsRunning,
                _ => Leave(Sounds.DismissPlane, () => GateDismissPlaneRequestSignal.Dispatch(airplane.AirplaneType))
            );
    }

    private void ListAvailable()
    {
        var free = Array.FindAll(
            FleetModel.Airplanes,
            airplane =>
                airplane is { IsPurchased: true, AirplaneAirport.IsAssignedToGate: false }
                && (!airplane.IsCargo || CargoModel.IsCargoUnlocked())
        );
        // Ranks passenger airplanes by seats times ticket multiplier: 100 seats at 1.5 give 150
        // and beat 120 seats at 1.2, which give 144. If all the free ones carry cargo, this is
        // null and no row is recommended.
        var best = free.Where(airplane => !airplane.IsCargo).MaxBy(airplane => airplane.Seats * airplane.GetTicketMultiplier());
        foreach (var airplane in free)
        {
            var row = Available.Take();
            row.Init(airplane, _gate);
            row.SetToAssign(true, id => Bring(airplane, Sounds.AssignPlane, GateAssignPlaneSignal));
            row.Recommend(airplane == best, amongOthers: free.Length > 1);
        }
        (_availableCount.Text, _noAvailablePlanes.IsActive) = ($"{free.Length}", free.Length == 0);
        // Scrolling is locked when a tutorial teaches assigning and at least one airplane is free,
        // which also guarantees that there is a first row to mark.
        _scrollRect.Vertical = free.Length == 0 || !TutorialsManager.TeachesAssigning;
        if (!_scrollRect.Vertical)
            Available.InUse.First().AddTutorialComponents();
    }

    private void ListAssigned()
    {
        foreach (var airplane in FleetModel.Airplanes)
        {
            // Leaves out this gate's own airplanes and those whose status is anything but
            // Assigned, such as dismissed ones.
            if (
                airplane.AirplaneAirport.assignStatus != eAirplaneAssignGateStatus.Assigned
                || _gate.IsPlaneAssignToGate(airplane.AirplaneId)
            )
                continue;
            var row = Assigned.Take();
            row.Init(airplane, _gate);
            row.SetToRessign(true, _ => Bring(airplane, Sounds.ButtonClick, GateReassignPlaneRequestSignal));
        }
        (_assignedCount.Text, _noAssignedPlanes.IsActive) = ($"{Assigned.Count}", Assigned.Count == 0);
    }

    /// <summary>
    /// The order waits for the download check. Leave is called from its success callback, so until
    /// then the window stays open and nothing is sent.
    /// </summary>
    private void Bring(AirplaneData airplane, Sounds sound, Signal<PlaneCommandData> order) =>
        CheckAirplaneDownloadedSignal.Dispatch(
            new()
            {
                Airplane = airplane.AirplaneType,
                OnSuccess = _ => Leave(sound, () => order.Dispatch(new(airplane.AirplaneId, _gate.ID))),
            }
        );

    /// <summary>
    /// Hide goes before the order, so the gate's window is requested first and whatever the order
    /// sets off comes after it.
    /// </summary>
    private void Leave(Sounds sound, Action order)
    {
        SoundServicesModel.PlaySound(sound);
        Hide();
        order();
    }
}

/// <summary>An airplane's card with the one button that fits: assign, move here, remove or cancel.</summary>
public sealed class GateAssignWindowUIPlaneItem : Component
{
    private static readonly MarkerTag ItemMarker = new("Gate_Planes_Panel_Item"),
        ButtonMarker = new("Gate_Planes_Panel_Item_Button");

    [Authored]
    private UIPlaneItem _planeItem;

    [Authored]
    private UIElementButtonLabel _assignButton,
        _dismissButtonl,
        _cancelButtonl;

    [Authored]
    private SceneObject _best;

    public AirplaneData AirplaneData { get; private set; } = null!;

    /// <summary>
    /// Has to run before the methods that set a state: it stores the airplane whose status and id
    /// they and their callbacks read.
    /// </summary>
    public void Init(AirplaneData airplane, GateUpgradable gate) => _planeItem.Init(AirplaneData = airplane, gate);

    public void Recommend(bool isBest, bool amongOthers)
    {
        // The badge needs a choice to make sense. A sole free passenger airplane gets the
        // highlighted button colour but no badge.
        _best.IsActive = isBest && amongOthers;
        _assignButton.Get<ButtonStyle>()!.Color = isBest ? ButtonColor.Mint : ButtonColor.Soft;
    }

    public void SetToAssign(bool interactable, Action<int> callback) =>
        Offer(_assignButton, "Gates/UIKEY_GATE_STATUS_ASSIGN", interactable, callback);

    public void SetToRessign(bool interactable, Action<int> callback)
    {
        Offer(_assignButton, "Gates/UIKEY_GATE_STATUS_REASSIGN", interactable, callback);
        // Reassigning shares the assign button, so its colour is set here to tell it from a plain
        // assignment.
        _assignButton.Get<ButtonStyle>()!.Color = ButtonColor.Quiet;
        _planeItem.ShowGateAssignment(true);
    }

    public void SetToDismissState(bool interactable, Action<int> callback)
    {
        Offer(_dismissButtonl, "Gates/UIKEY_GATE_ASSIGN_UNASSIGN", interactable, callback);
        _planeItem.CheckAssignState();
    }

    public void SetToCancelState(bool interactable, Action<int> callback)
    {
        // The same button undoes either a dismissal or a move to another gate, and the airplane's
        // status decides which of the two its label names.
        bool isDismissed = AirplaneData.AirplaneAirport.assignStatus == eAirplaneAssignGateStatus.DismissedFromGate;
        Offer(
            _cancelButtonl,
            isDismissed ? "Gates/UIKEY_GATE_ASSIGN_CANCEL_UNASSIGN" : "Gates/UIKEY_GATE_ASSIGN_CANCEL_REASSIGN",
            interactable,
            callback
        );
        _planeItem.CheckAssignState();
    }

    private void Offer(UIElementButtonLabel button, string term, bool interactable, Action<int> callback)
    {
        // Turns on the requested button and turns off the other two, so a reused row keeps none
        // from its earlier state.
        foreach (var each in (UIElementButtonLabel[])[_assignButton, _dismissButtonl, _cancelButtonl])
            each.Object.IsActive = each == button;
        button
            .SetLabel(LocalizationModel.GetLocale(term))
            .SetButtonInteractivity(interactable)
            .SetCallback(() => callback(AirplaneData.AirplaneId));
    }

    /// <summary>
    /// Marks the card and its assign button for the tutorial; the window calls it for the first
    /// available row while scrolling is locked.
    /// </summary>
    public void AddTutorialComponents()
    {
        Object.Mark(ItemMarker);
        _assignButton.Object.Mark(ButtonMarker);
    }
}

/// <summary>Tells that an assign button, bound to it in a template, was tapped.</summary>
public sealed class GateAvailableAssignPlaneItem : Component
{
    public GameEvent OnClickAssign { get; } = new();

    public void ClickOnAssignButton() => OnClickAssign.Raise();
}
