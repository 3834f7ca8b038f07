/*
 * Draws an airplane's card for one gate, with its profit panel and facility icons. SetAirplaneData
 * fills the card and makes it ready for one click; the owner chooses what the button offers with a
 * SetTo method. From then on the parts poll: the card watches the airplane's assign status, and
 * the profit panel watches the load of a freighter that is to be replaced. Both remember what they
 * last drew and redraw only on a change, while the icons stay as filled.
 */
namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.Common;
using static LocalizationModel;

/// <summary>
/// Passed to SetAirplaneData, where Unassigned turns the profit warning picture grey and Assigned
/// keeps its colour.
/// </summary>
public enum eFlightProfitWarningState
{
    Assigned = 0,
    Unassigned = 1,
}

/// <summary>An airplane's card with all that counts at a gate: its level, its facilities, what it earns there, and one button.</summary>
public sealed class GatePlanesPanelAirplaneItem : Component
{
    private static readonly MarkerTag ItemMarker = new("Gate_Planes_Panel_Item"),
        ButtonMarker = new("Gate_Planes_Panel_Item_Button");

    [Authored]
    private bool _isPlaneToReplace;

    [Authored]
    private UIPlaneItem _planeItem;

    [Authored]
    private GateAirplaneProfitPanel _profitPanel;

    [Authored]
    private FacilityIconIdentification _facilityIconIdentification;

    [Authored]
    private Caption _airplaneLevelText;

    [Authored]
    private Label _dismissLabel;

    [Authored]
    private CanvasGroup _profitGroup;

    [Authored]
    private Button _button,
        _negativeEarningButton;

    [Authored]
    private Image _flightProfitWarning;

    [Authored]
    private WarningInfoPanel _warningInfoPanel;

    [Authored]
    private float _profitAlpha = 0.6f;
    private GateUpgradable _gateUpgradable = null!;
    /// <summary>
    /// The assign status at the last drawing, against which OnFrame compares.
    /// </summary>
    private eAirplaneAssignGateStatus _drawn;
    /// <summary>
    /// Set by SetAirplaneData and cleared by the first click, so a quick second tap does not raise
    /// OnClickButton again before the card is refilled.
    /// </summary>
    private bool _takesClick;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    /// <summary>With the airplane's id; once for each filling.</summary>
    public GameEvent<int> OnClickButton { get; } = new();
    public AirplaneData? AirplaneData { get; private set; }

    protected override void OnEnable()
    {
        Hear(_button.Clicked, Click);
        Hear(_negativeEarningButton.Clicked, ToggleWarning);
    }

    private void ToggleWarning()
    {
        if (_warningInfoPanel.IsShown)
        {
            _warningInfoPanel.HideAnimation();
            return;
        }
        _warningInfoPanel.SetPanel();
        _warningInfoPanel.ShowAnimation();
    }

    public void SetAirplaneData(AirplaneData airplane, GateUpgradable gate, eFlightProfitWarningState warningState)
    {
        (AirplaneData, _gateUpgradable, _takesClick) = (airplane, gate, true);
        _planeItem.Init(airplane, gate);
        _airplaneLevelText.Text = AirplaneStarsModel.IsMaxLevel(airplane.AirplaneType)
            ? GetLocale("Common/UIKEY_COMMON_MAX")
            : $"{airplane.Level}";
        _profitPanel.SetData(airplane, gate, _isPlaneToReplace);
        // The warning applies only to a passenger airplane at a gate with a destination. The
        // checks run in that order, so FleetModel is asked only when both hold.
        _negativeEarningButton.Object.IsActive =
            !airplane.IsCargo && gate.DestinationAirportId >= 0 && FleetModel.TryCheckNegativeIncomeEarning(airplane.AirplaneType, gate);
        _flightProfitWarning.IsGrey = warningState == eFlightProfitWarningState.Unassigned;
        _facilityIconIdentification.SetFacilityIcons(
            airplane,
            ConfigsHolderModel.GetFacilityIdentificationIconsConfig(),
            FacilityIdentificationIconSize.S
        );
        // Called directly, without comparing to _drawn: another airplane may have the same status
        // while the card still shows the former one's texts.
        CheckPendingState(airplane.AirplaneAirport);
    }

    protected override void OnFrame()
    {
        // An unfilled card has no AirplaneData, so the pattern fails and nothing happens.
        if (AirplaneData?.AirplaneAirport is { } route && route.assignStatus != _drawn)
            CheckPendingState(route);
    }

    private void CheckPendingState(AirplaneAirportSave route)
    {
        // Stores the status while testing it, so OnFrame stays quiet until the next change.
        bool moves = (_drawn = route.assignStatus) == eAirplaneAssignGateStatus.AssignedToAnotherGate;
        _planeItem.CheckAssignState();
        // Empty unless the airplane is in the middle of a change; the text then tells a move to
        // another gate from a plain unassignment.
        _dismissLabel.Text = !route.PlaneInProcessOfChangingGate
            ? ""
            : GetLocale(moves ? "ReasignDismiss/UIKEY_REASSIGN_IN" : "ReasignDismiss/UIKEY_UNASSIGN_IN");
        // Faded only when the airplane is moving and assignedGateIndex is this gate. Otherwise it
        // goes back to 1, so a reused card, or one whose move was stopped, regains its full
        // opacity.
        _profitGroup.Alpha = moves && route.assignedGateIndex == _gateUpgradable.ID ? _profitAlpha : 1;
    }

    /// <summary>
    /// Passes on the button's present state, so an earlier SetInteractable(false) survives; the
    /// other three offers turn the button on.
    /// </summary>
    public void SetToDismissState() => Offer("ReasignDismiss/UIKEY_UNASSIGN", ButtonColor.Quiet, _button.Interactable);

    public void SetToCancelState() => Offer("ReasignDismiss/UIKEY_STOP_UNASSIGN", ButtonColor.Quiet, true);

    public void SetToAssignState() => Offer("Gates/UIKEY_GATE_STATUS_ASSIGN", ButtonColor.Mint, true);

    public void SetToReassignState() => Offer("Gates/UIKEY_GATE_STATUS_REASSIGN", ButtonColor.Soft, true);

    public void SetInteractable(bool state) => _button.Interactable = state;

    /// <summary>
    /// Expects a Caption and a ButtonStyle on the button's object; without either, the assignment
    /// throws.
    /// </summary>
    private void Offer(string term, ButtonColor color, bool interactable) =>
        (_button.Get<Caption>()!.Text, _button.Get<ButtonStyle>()!.Color, _button.Interactable) = (GetLocale(term), color, interactable);

    private void Click()
    {
        if (!_takesClick)
            return;
        // Cleared before the event is raised, so a listener that refills the card leaves it ready
        // for a click again.
        _takesClick = false;
        VibrationModel.TriggerSoftImpact();
        OnClickButton.Raise(AirplaneData!.AirplaneId);
    }

    public void AddTutorialComponents()
    {
        Object.Mark(ItemMarker);
        _button.Object.Mark(ButtonMarker);
    }
}

/// <summary>What one boarding at a gate brings with an airplane: cash, or goods.</summary>
public sealed class GateAirplaneProfitPanel : Component
{
    [Authored]
    private Caption _profit;

    [Authored]
    private Sprite _cashIcon;
    /// <summary>
    /// Holds cargo only for a freighter that is to be replaced; null keeps OnLateFrame idle.
    /// </summary>
    private AirplaneCargoSave? _followed;
    /// <summary>
    /// The load last written. SetData resets it to -1, which no load equals, so even an empty
    /// freighter is written on the next late frame.
    /// </summary>
    private int _written;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    /// <param name="isPlaneToReplace">A freighter shows what it carries now, not what it could.</param>
    public void SetData(AirplaneData airplane, GateUpgradable gate, bool isPlaneToReplace)
    {
        (_followed, _written) = (null, -1);
        // The first case that fits wins. No destination gives a dash, and a passenger airplane
        // gives its check-in income. A freighter to be replaced is only remembered here and
        // written by OnLateFrame. Any other freighter shows its full capacity with the airport's
        // cargo icon.
        if (MapModel.GetAirportData(gate.DestinationAirportId) is not { } airport)
            (_profit.Text, _profit.Icon) = ("-", null);
        else if (!airplane.IsCargo)
            Show(GatesModel.GetCheckInIncome(airplane, gate), _cashIcon);
        else if (isPlaneToReplace)
            _followed = airplane.AirplaneCargoData;
        else
            Show(airplane.Capacity, WarehouseModel.GetResourceIconNoShadow(airport.AirportCargo.ResourceType));
    }

    protected override void OnLateFrame()
    {
        if (_followed is not { } cargo || cargo.CargoLoaded == _written)
            return;
        _written = cargo.CargoLoaded;
        // Without a resource type there is no icon to pair with a number, so the text stays empty
        // rather than showing 0.
        if (cargo.ResourceType == eWarehouseResourceType.None)
            (_profit.Text, _profit.Icon) = ("", null);
        else
            Show(_written, WarehouseModel.GetResourceIconNoShadow(cargo.ResourceType));
    }

    private void Show(int amount, Picture? icon) => (_profit.Text, _profit.Icon) = (amount.ToIdleFormat(2, 1), icon);
}

/// <summary>A small picture for each facility that an airplane has on board.</summary>
public sealed class FacilityIconIdentification : Component
{
    [GetComponentInChildren(true)]
    private Image[] _facilityIcons = [];

    public void DeactivateIcons() => Array.ForEach(_facilityIcons, icon => icon.Object.IsActive = false);

    public void SetFacilityIcons(AirplaneData airplane, FacilityIdentificationIconsConfig config, FacilityIdentificationIconSize size)
    {
        // Starting with all icons off keeps a reused card from showing facilities of its former
        // airplane.
        DeactivateIcons();
        var kinds = airplane
            .Facilities.Where(facility => facility.PurchaseType == ePurchaseType.Purchased)
            .Select(facility => facility.FacilityType);
        // Index comes last, so places count only the icons drawn and leave no gaps. With kinds A,
        // B, A and C, and no icon for B, A takes place 0 and C takes place 1.
        foreach (var (place, kind) in kinds.Where(config.TryGetIcon).Distinct().Index())
        {
            // Places count from zero, so with three images the fourth kind stops here: it is
            // logged, and the icons already set stay visible.
            if (place == _facilityIcons.Length)
            {
                Log.Error($"Not enough icon space for {kind} facility");
                return;
            }
            (_facilityIcons[place].Picture, _facilityIcons[place].Object.IsActive) = (config.GetIdentificationIcon(kind, size), true);
        }
    }
}
