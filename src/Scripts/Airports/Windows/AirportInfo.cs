/*
 * Fills the fact rows of an airport panel with the texts, icons and switches that its caller hands
 * in. The setters keep no values of their own: they write to the widgets and return the panel,
 * many of them through the two Write helpers, so that calls can be chained. Goods icons come from
 * a table authored on the panel, and the gate's text is made from the gate that is passed in.
 */
namespace Quillmoor.Scripts.UI.Airports;

using Quillmoor.Scripts.Common;

/// <summary>The pictures of one kind of goods.</summary>
public struct CargoResource
{
    /// <summary>
    /// The key by which SetResourceIcons finds an entry; of two with the same type, the first
    /// counts.
    /// </summary>
    public eWarehouseResourceType Type;
    public Sprite? Sprite,
        RroductionSprite;
}

/// <summary>A panel about an airport that knows no model: its screen tells it everything. This part holds the facts.</summary>
public sealed partial class AirportInfo : Component
{
    [Authored]
    private Image _infoIcon,
        _progressResourceIcon,
        _capacityResourceIcon,
        _productionResourceIcon,
        _progressFillImage;

    [Authored]
    private Label _rankLabel,
        _titleLabel,
        _ticketPrice,
        _cargoTax,
        _progressText,
        _assignedGateName;

    [Authored]
    private AirportGrowthInfo _passengersBoardingInfo,
        _ressourcesLoadingInfo,
        _capacityInfo,
        _productionInfo;

    [Authored]
    private CargoResource[] _cargoResources = [];

    [Authored]
    private SceneObject _cargoTaxGO,
        _unavailableCargoGO,
        _progressGO,
        _warning,
        _maxProgressBg,
        _maxProgressAmount,
        _assignedGate,
        _notAssignedGate;

    public AirportInfo SetTextData(string title) => Write(_titleLabel, title);

    public AirportInfo SetRankData(string rank) => Write(_rankLabel, rank);

    public AirportInfo SetTicketPrice(string price) => Write(_ticketPrice, price);

    /// <summary>
    /// The minus sign is added here, so pass the bare amount: "5" is shown as "-5".
    /// </summary>
    public AirportInfo SetCargoTax(string tax) => Write(_cargoTax, $"-{tax}");

    public AirportInfo SetPassengersFlow(string current, string next) => Write(_passengersBoardingInfo, current, next);

    public AirportInfo SetResourceIncome(string current, string next) => Write(_ressourcesLoadingInfo, current, next);

    public AirportInfo SetResourceCapacity(string current, string next) => Write(_capacityInfo, current, next);

    public AirportInfo SetResourceProduction(string current, string next) => Write(_productionInfo, current, next);

    public AirportInfo SetIcon(Picture? icon)
    {
        _infoIcon.Picture = icon;
        return this;
    }

    public AirportInfo SetResourceIcons(eWarehouseResourceType type)
    {
        // CargoResource is a struct, so a type that is not in the table gives a default entry with
        // null sprites, not an exception.
        var goods = Array.Find(_cargoResources, resource => resource.Type == type);
        _progressResourceIcon.Picture = _capacityResourceIcon.Picture = goods.Sprite;
        _productionResourceIcon.Picture = goods.RroductionSprite;
        return this;
    }

    public AirportInfo SetCargo(bool isUnlocked)
    {
        foreach (var row in (ReadOnlySpan<AirportGrowthInfo>)[_capacityInfo, _ressourcesLoadingInfo, _productionInfo])
            row.SetLockedState(isUnlocked);
        // The store's progress and the tax go together, and the notice below is their exact
        // opposite, so one side or the other is switched on.
        _progressGO.IsActive = _cargoTaxGO.IsActive = isUnlocked;
        _unavailableCargoGO.IsActive = !isUnlocked;
        return this;
    }

    /// <summary>
    /// Null means that no gate is assigned: the two objects swap, and the label is still written,
    /// with an empty name in it.
    /// </summary>
    public AirportInfo SetGate(GateUpgradable? gate)
    {
        (_assignedGate.IsActive, _notAssignedGate.IsActive) = (gate != null, gate == null);
        return Write(_assignedGateName, LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate?.Name ?? ""));
    }

    /// <summary>How full its store is.</summary>
    public AirportInfo SetProgress(int current, int next)
    {
        // The cast comes before the division to keep the fraction: 12 of 40 fills 0.3. A next of 0
        // or less counts as full and is not divided by.
        _progressFillImage.Fill = next > 0 ? (float)current / next : 1;
        // Equality is enough: 40 of 40 warns, 39 of 40 does not.
        _warning.IsActive = _maxProgressBg.IsActive = _maxProgressAmount.IsActive = current >= next;
        return Write(_progressText, $"{current.ToIdleFormat(2, 1)}/{next.ToIdleFormat(2, 1)}");
    }

    private AirportInfo Write(Label label, string text)
    {
        label.Text = text;
        return this;
    }

    private AirportInfo Write(AirportGrowthInfo row, string current, string next)
    {
        row.UpdateInfo(current, next);
        return this;
    }
}
