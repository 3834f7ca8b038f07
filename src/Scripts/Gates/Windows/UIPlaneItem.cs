namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.Common;
using static FormattableString;

/// <summary>What all cards of an airplane say about it.</summary>
public static class AirplaneFacts
{
    extension(AirplaneData airplane)
    {
        private AirplaneCargoConfig? Hold => airplane.IsCargo ? airplane.FleetModel.GetAirplaneCargoConfig(airplane.AirplaneType) : null;

        /// <summary>Seats, or units of cargo.</summary>
        public int Capacity => airplane.Hold?.GetPlaneCapacity(airplane.Level) ?? airplane.Seats;

        /// <summary>Of its tickets, or of its cargo tax.</summary>
        public string MultiplierText =>
            Invariant(
                $"x{(airplane.Hold is { } hold ? MathF.Round(hold.GetCargoTax(airplane.Level), 1) : airplane.GetTicketMultiplier()):0.##}"
            );
    }
}

/// <summary>An airplane's card: its picture, what it carries, and on its stub its gate or when it leaves that.</summary>
public sealed class UIPlaneItem : Component
{
    [Authored]
    private AirplanePicture _frameImage;

    [Authored]
    private SceneObject _passengersInfoHolder,
        _cargoInfoHolder,
        _planeAutocollect,
        _gateInfoHolder;

    [Authored]
    private Caption _passengersCount,
        _ticketMultiplier,
        _cargoCapacity,
        _taxMultiplier;

    [Authored]
    private Label _planeName,
        _assignedGateName;

    [Authored]
    private GateChangeInfo _reassignInfoHolder;
    private AirplaneData _airplane = null!;
    private GateUpgradable? _currentGate;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    public void Init(AirplaneData airplane, GateUpgradable? gate)
    {
        (_airplane, _currentGate) = (airplane, gate);
        _frameImage.Show(airplane.AirplaneType, stars: AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType));
        _planeName.Text = FleetModel.GetAirplaneConfig(airplane.AirplaneType)!.AirplaneName;
        _planeAutocollect.IsActive = !airplane.IsCargo && airplane.IsPlaneAutocollect;
        (_passengersInfoHolder.IsActive, _cargoInfoHolder.IsActive) = (!airplane.IsCargo, airplane.IsCargo);
        _passengersCount.Text = _cargoCapacity.Text = $"{airplane.Capacity}";
        _ticketMultiplier.Text = _taxMultiplier.Text = airplane.MultiplierText;
        _reassignInfoHolder.Object.IsActive = _gateInfoHolder.IsActive = false;
    }

    public void CheckAssignState() => _reassignInfoHolder.Show(_airplane, _currentGate);

    public void ShowGateAssignment(bool show)
    {
        _gateInfoHolder.IsActive = show;
        _assignedGateName.Text = GatesModel.GetGateByID(_airplane.AirplaneAirport.GateIndexInProcess) is { } gate
            ? LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate.Name)
            : "";
    }
}

/// <summary>Counts down until an airplane that is on its way leaves its gate or comes to its new one.</summary>
public sealed class GateChangeInfo : Component
{
    [Authored]
    private Image _dismissedIcon,
        _reassignedIcon,
        _reassighedFromGateIcon;

    [Authored]
    private Label? _reassignText;

    [Authored]
    private Label _reassignTimer;
    private AirplaneData? _airplane;
    private double _nextWriting;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    /// <param name="gate">From where it is seen.</param>
    /// <returns>Whether a change is under way; else it hides.</returns>
    public bool Show(AirplaneData airplane, GateUpgradable? gate)
    {
        var route = airplane.AirplaneAirport;
        if (!(Object.IsActive = route.PlaneInProcessOfChangingGate))
            return false;
        bool isDismissed = route.assignStatus == eAirplaneAssignGateStatus.DismissedFromGate,
            comes = !isDismissed && route.assignedGateIndex == gate?.ID;
        (_dismissedIcon.Object.IsActive, _reassignedIcon.Object.IsActive, _reassighedFromGateIcon.Object.IsActive) = (
            isDismissed,
            comes,
            !isDismissed && !comes
        );
        _reassighedFromGateIcon.Picture = GatesModel.GetGateByID(route.assignedGateIndex)?.TransferIcon;
        _reassignText?.Text = LocalizationModel.GetLocale(
            isDismissed ? "Gates/UIKEY_GATE_ASSIGN_UNASSIGNED_IN"
            : comes ? "Gates/UIKEY_GATE_ASSIGN_REASSIGNED_IN"
            : "Gates/UIKEY_GATE_ASSIGN_DISMISSED_IN"
        );
        Write(_airplane = airplane);
        return true;
    }

    protected override void OnFrame()
    {
        if (_airplane?.AirplaneAirport.PlaneInProcessOfChangingGate != true)
            Object.IsActive = false;
        else if (Time.Now >= _nextWriting)
            Write(_airplane);
    }

    private void Write(AirplaneData airplane) =>
        (_reassignTimer.Text, _nextWriting) = (TripClock.UntilReturn(airplane).ToHumanTimeFormat(), Time.Now + 1);
}
