/*
 * Fills the shared construction window with what is special to airports. The base class calls the
 * overrides: UpdateStaticData writes portrait, name, price and goods, and UpdateDynamicData picks
 * the header and one of three states that the base provides. Costs come from the airport,
 * permission and experience from MapModel, and the start of building goes out as a signal.
 */
namespace Quillmoor.Scripts.UI.GlobalMap;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>An airport that is still to be built.</summary>
[AnalyticsScreen(ScreenType.airport_constraction)]
public sealed class AirportUnlockWindow : BaseConstructionWindow<AirportUpgradable>
{
    [Authored]
    private Caption _header,
        _ticketPrice,
        _resourceImage;

    [Authored]
    private Portrait _airportPreviewImage;

    [Authored]
    private Label _airportNameText,
        _resourceName;

    [Authored]
    private SceneObject _resource;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AirportStartBuildSignal AirportStartBuildSignal { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    protected override GateUpgradable.Requirements UnlockRequirements => Upgradable.GetUnlockRequirements();

    protected override void UpdateStaticData()
    {
        var goods = Upgradable.AirportCargo.ResourceType;
        _airportPreviewImage.Model = AirportViews.Of(Upgradable);
        _airportNameText.Text = Upgradable.Name;
        _ticketPrice.Text = Upgradable.BaseTicketPrice.ToIdleFormat(2, 1);
        // Needs both a player who has cargo and an airport that has goods. Otherwise the row is
        // hidden, and no icon or name is looked up for it.
        _resource.IsActive = CargoModel.IsCargoUnlocked() && goods != eWarehouseResourceType.None;
        if (_resource.IsActive)
            (_resourceImage.Icon, _resourceName.Text) = (
                WarehouseModel.GetResourceIconNoShadow(goods),
                goods.GetLocale().FirstCharToUpper()
            );
    }

    protected override void UpdateDynamicData()
    {
        bool isBuilding = Upgradable.PurchaseType == ePurchaseType.Building;
        _header.Text = LocalizationModel.GetLocale(
            isBuilding ? "Airports/UIKEY_AIRPORT_CONSTRUCTION_UNLOCKING_HEADER" : "Airports/UIKEY_AIRPORT_CONSTRUCTION_UNLOCK_HEADER"
        );
        // The purchase type is checked before the time, because an airport for sale has no
        // construction running and no time left would look like a finished one. Of those being
        // built, 5 seconds left shows the timer state and 0 the completed one.
        if (!isBuilding)
            SetAvailableState();
        else if (Upgradable.CurrentTimeBuilding > 0)
            SetBuildingState();
        else
            SetBuildedState();
    }

    protected override bool CanBuild() => MapModel.CanBuild(Upgradable);

    /// <summary>
    /// Nothing is changed here directly; whoever handles the signal starts the construction.
    /// </summary>
    protected override void StartBuild() => AirportStartBuildSignal.Dispatch(Upgradable, ScreenType.airport_tab);

    /// <summary>
    /// Rounds up, so a part of a point counts as a whole one: 12.2 becomes 13.
    /// </summary>
    protected override int GetExperience() => (int)MathF.Ceiling(MapModel.GetAirportExperience(Upgradable, true));

    /// <summary>
    /// The ID is handed over as it stands. AnalyticsHelper.GetItemName adds 1 when it makes a name,
    /// giving airport_4 for ID 3, so it must not be raised here.
    /// </summary>
    public override void GetAnalyticData(
        out AnalyticsHelper.ItemCategory category,
        out AnalyticsHelper.ItemType type,
        out (AnalyticsHelper.ItemName Name, int? Id) item
    ) =>
        (category, type, item) = (
            AnalyticsHelper.ItemCategory.airport,
            AnalyticsHelper.ItemType.unlock,
            (AnalyticsHelper.ItemName.airport, Upgradable.ID)
        );
}
