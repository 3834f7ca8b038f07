namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>An airplane's picture in its frame, with name, class and level.</summary>
public sealed class PlaneDataInfo : Component
{
    [Authored]
    private AirplanePicture _rarityBg;

    [Authored]
    private PlaneClassView _classImage;

    [Authored]
    private Label _nameLabel,
        _levelLabel;

    [Authored]
    private Box _levelBg;

    public void SetData(AirplaneData plane)
    {
        _rarityBg.Show(plane.AirplaneType, stars: plane.Stars);
        _classImage.UpdateClassIcon(plane.AirplaneClass);
        (_nameLabel.Text, _levelLabel.Text) = (plane.FleetModel.GetAirplaneConfig(plane.AirplaneType)!.AirplaneName, $"{plane.Level}");
        (plane.AirplaneStarsModel.IsMaxLevel(plane.AirplaneType) ? CardsState.Max : CardsState.NotEnough).PaintBadge(_levelBg, _levelLabel);
    }
}

/// <summary>What one flight from a gate brings: cash, or so much of its airport's goods.</summary>
public sealed class PlaneDataProfit : Component
{
    [Authored]
    private Caption _profit;

    [Authored]
    private Image _gateIcon;

    [Authored]
    private Sprite _cash;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    /// <param name="isNewProfit">The airplane does not fly from there yet.</param>
    public void SetData(AirplaneData plane, int gateId, bool isNewProfit)
    {
        var gate = GatesModel.GetGateByID(gateId)!;
        var airport = MapModel.GetAirportData(gate.DestinationAirportId);
        int profit =
            plane.IsCargo ? plane.Capacity
            : isNewProfit && airport == null ? 0
            : GatesModel.GetCheckInIncome(plane, gate);
        (_gateIcon.Picture, _profit.Text) = (gate.Icon, profit.ToIdleFormat(2, 1));
        _profit.Icon =
            !plane.IsCargo ? _cash
            : airport == null ? null
            : WarehouseModel.GetResourceIconNoShadow(airport.AirportCargo.ResourceType);
    }
}

/// <summary>A fact with one icon for passenger airplanes and another for freighters.</summary>
public abstract class PlaneDataFact : Component
{
    [Authored]
    private Caption _caption;

    [Authored]
    private Sprite _passengerIcon,
        _cargoIcon;

    public void SetData(AirplaneData plane) => (_caption.Icon, _caption.Text) = (plane.IsCargo ? _cargoIcon : _passengerIcon, Of(plane));

    protected abstract string Of(AirplaneData plane);
}

/// <summary>On its tickets, or on its cargo tax.</summary>
public sealed class PlaneDataMultiplier : PlaneDataFact
{
    protected override string Of(AirplaneData plane) => plane.MultiplierText;
}

/// <summary>All the seats that it has room for, or its load.</summary>
public sealed class PlaneDataCapacity : PlaneDataFact
{
    protected override string Of(AirplaneData plane) =>
        $"{(plane.IsCargo ? plane.Capacity : plane.FacilitiesInfo.GetTotalPassengerCount())}";
}

/// <summary>An airplane, and what it brings at its gate.</summary>
public class PlaneDataDismissSection : Component
{
    [Authored]
    private PlaneDataInfo _planeInfo;

    [Authored]
    private PlaneDataProfit _planeProfit;

    [Authored]
    private PlaneDataMultiplier _planeMultipler;

    [Authored]
    private PlaneDataCapacity _planeCapacity;

    public void SetSectionData(AirplaneData plane) => Show(plane, plane.AirplaneAirport.assignedGateIndex);

    protected void Show(AirplaneData plane, int gateId)
    {
        _planeInfo.SetData(plane);
        _planeProfit.SetData(plane, gateId, isNewProfit: false);
        _planeMultipler.SetData(plane);
        _planeCapacity.SetData(plane);
    }
}

/// <summary>The same, beside what it would bring at another gate.</summary>
public sealed class PlaneDataReassignSection : PlaneDataDismissSection
{
    [Authored]
    private PlaneDataProfit _planeProfitNew;

    public void SetSectionData(AirplaneData plane, int oldGate, int newGate)
    {
        Show(plane, oldGate);
        _planeProfitNew.SetData(plane, newGate, isNewProfit: true);
    }
}
