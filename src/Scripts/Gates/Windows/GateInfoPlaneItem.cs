/*
 * Draws one slot of a gate in one of three exclusive states: locked, free, or holding an airplane.
 * The owner picks the state with a SetTo method, and each of these goes through Show, which
 * forgets the former airplane and the values last drawn. While an airplane is held, OnFrame calls
 * Follow, which gathers the changing values into a tuple and redraws only when it differs from the
 * last one.
 */
namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>A slot of a gate: locked up to a rank, free, or with an airplane and what that does just now.</summary>
public sealed class GateInfoPlaneItem : Component
{
    private static readonly MarkerTag ItemMarker = new("Gate_Info_Plane_Item"),
        AssignedMarker = new("Gate_Info_Plane_Item_Assigned");

    [Authored]
    private SceneObject _lockState,
        _availableToAssignState,
        _assignedState,
        _boardingInfoHolder,
        _passengerArea,
        _cargoArea,
        _planeAutoCollect;

    [Authored]
    private Label _levelToUnlockText,
        _phaseText,
        _planeClassCapacity,
        _ticketPriceMultiplier,
        _cargoCapacity;

    [Authored]
    private Button _assignButton,
        _planeButton,
        _reassignButton;

    [Authored]
    private AirplanePicture _planeRarityBorder;

    [Authored]
    private Image _resourceIcon,
        _phaseIcon;

    /// <summary>For flights, out and home.</summary>
    [Authored]
    private Dictionary<eAirplaneDestination, Sprite> _planePhaseSprites;

    [Authored]
    private Caption _skipPanel;

    [Authored]
    private GateChangeInfo _reassignInfoHolder;
    /// <summary>
    /// Null while the slot is locked or free, which keeps OnFrame from following anything.
    /// </summary>
    private AirplaneData? _airplaneData;
    private GateUpgradable _gate = null!;
    private Action? _onAssign,
        _onReassign;
    /// <summary>
    /// The values last drawn. Null equals no fresh tuple, so clearing it forces the next Follow to
    /// draw.
    /// </summary>
    private (string Phase, eAirplaneAssignGateStatus Assigned, int Cargo, int? Seconds)? _shown;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public AirplaneData? GetAirplaneData() => _airplaneData;

    protected override void OnEnable()
    {
        // The callbacks are looked up at the moment of the click, so a slot can change its state
        // without subscribing again.
        Hear(_assignButton.Clicked, () => _onAssign?.Invoke());
        Hear(_reassignButton.Clicked, () => _onReassign?.Invoke());
        Hear(_planeButton.Clicked, () => OpenWindowSignal.Dispatch(PlanePhaseSkipPopup.Request(_airplaneData!.AirplaneId)));
    }

    public void SetToLockState(int levelToUnlock)
    {
        Show(_lockState);
        _levelToUnlockText.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_ITEM_GET_RANK", levelToUnlock);
    }

    public void SetToAvailableToAssignState(Action onAssign)
    {
        Show(_availableToAssignState);
        _onAssign = onAssign;
    }

    public void SetToAssignedState(int airplaneID, GateUpgradable gate, Action<int> onReassign)
    {
        // Show has to come first, since it clears the airplane that the next line stores.
        Show(_assignedState);
        var airplane = _airplaneData = FleetModel.GetAirplane(airplaneID)!;
        (_gate, _onReassign) = (gate, () => onReassign(airplaneID));
        _planeRarityBorder.Show(airplane.AirplaneType, stars: AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType));
        (_passengerArea.IsActive, _cargoArea.IsActive) = (!airplane.IsCargo, airplane.IsCargo);
        _planeAutoCollect.IsActive = !airplane.IsCargo && airplane.IsPlaneAutocollect;
        // Draws at once rather than on the next frame, so a reused row doesn't show its former
        // texts meanwhile. It needs _gate, which is set above.
        Follow(airplane);
    }

    private void Show(SceneObject state)
    {
        (_airplaneData, _shown) = (null, null);
        foreach (var each in (SceneObject[])[_lockState, _availableToAssignState, _assignedState])
            each.IsActive = each == state;
    }

    protected override void OnFrame()
    {
        if (_airplaneData != null)
            Follow(_airplaneData);
    }

    private void Follow(AirplaneData airplane)
    {
        // Value tuples compare member by member. Seconds are whole, so a countdown standing at 12
        // is drawn once and not again until it reads 11, unless another member changes. A value
        // that should refresh by itself has to be in this tuple, because changes outside it don't
        // trigger a redraw.
        var now = (
            Phase: PhaseTerm(airplane),
            airplane.AirplaneAirport.assignStatus,
            airplane.AirplaneCargoData.CargoLoaded,
            Seconds: (int?)TripClock.Of(airplane)?.Left
        );
        if (_shown == now)
            return;
        _shown = now;
        _phaseText.Text = LocalizationModel.GetLocale(now.Phase);
        // Only a flight has a picture, chosen by its direction. The dictionary needs an entry for
        // each direction flown, as its indexer throws on a missing key.
        _phaseIcon.Picture =
            airplane.Phase == eAirplaneSchedulePhase.Flight ? _planePhaseSprites[airplane.AirplaneAirport.destination] : null;
        (_skipPanel.Object.IsActive, _skipPanel.Text) = (now.Seconds != null, ((float)(now.Seconds ?? 0)).ToHumanTimeFormat());
        // The change info reports whether it has something to show for this airplane and gate; the
        // boarding info gives way to it when it does.
        _boardingInfoHolder.IsActive = !_reassignInfoHolder.Show(airplane, _gate);
        if (airplane.IsCargo)
            ShowCargo(airplane);
        else
            (_planeClassCapacity.Text, _ticketPriceMultiplier.Text) = ($"{airplane.Seats}", airplane.MultiplierText);
    }

    /// <summary>
    /// Picks the locale key for the phase. The freighter arm of TakeOff must stand before the
    /// general one, or it could not be reached. Maintenance reads as queueing when the airplane has
    /// an airport id of zero or more; with an id of -1 it falls through to pending.
    /// </summary>
    private static string PhaseTerm(AirplaneData airplane) =>
        airplane.Phase switch
        {
            eAirplaneSchedulePhase.TakeOff when airplane.IsCargo => "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_LOADING",
            eAirplaneSchedulePhase.TakeOff => "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_BOARDING",
            eAirplaneSchedulePhase.Flight => "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_FLIGHT",
            eAirplaneSchedulePhase.Landing => "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_QUEUE",
            eAirplaneSchedulePhase.Maintenance when airplane.AirplaneAirport.airportId >= 0 =>
                "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_QUEUE",
            _ => "Gates/UIKEY_GATE_INFO_WINDOW_ITEM_PHASE_PENDING",
        };

    private void ShowCargo(AirplaneData freighter)
    {
        var (airport, cargo) = (MapModel.GetAirportData(freighter.AirplaneAirport.airportId), freighter.AirplaneCargoData);
        // With a destination this reads as load over capacity, such as 40/100; without one there
        // is no cargo to name, so a dash stands here and the icon is cleared.
        _cargoCapacity.Text = airport == null ? "-" : $"{cargo.CargoLoaded}/{freighter.Capacity}";
        // A freighter whose cargo has no resource type yet shows what the destination airport
        // manufactures; after that, its own cargo decides.
        _resourceIcon.Picture =
            airport == null
                ? null
                : WarehouseModel.GetResourceIconNoShadow(
                    cargo.ResourceType == eWarehouseResourceType.None ? airport.Manufacture.ResourceType : cargo.ResourceType
                );
    }

    public void AddAvailableTutorialComponents() => _assignButton.Object.Mark(ItemMarker);

    public void AddAssignedTutorialComponents() => _planeButton.Object.Mark(AssignedMarker);
}
