/*
 * Lets a tester change airports from a cheat page. The slider only stores an ID, and the buttons
 * then act through Change, which turns that ID into airports, keeps those that fit the button's
 * condition, alters them and saves the map. The goods slider likewise only stores a fraction,
 * which reaches the storages when its own button is pressed.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Global Map": acts on the airport that its slider has chosen, at first on all.</summary>
[CheatClass("Global Map"), CheatContext(GameplayContextKey)]
public sealed class GlobalMapCheatService
{
    /// <summary>
    /// Stands for no single airport. It is the first entry of AirportIDs, and Change relies on that
    /// place when it skips one entry.
    /// </summary>
    private const int AllAirportsId = -1;
    private const string Selector = "Selector",
        Airports = "Airports",
        Goods = "Resources";

    private readonly GameEvent _onAirportIDChange = new();
    private int _selectedAirportID = AllAirportsId;
    /// <summary>
    /// A share of each airport's own capacity, not a number of goods, so one setting suits airports
    /// of different sizes.
    /// </summary>
    private float _resourcesCount = 0.5f;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    /// <summary>
    /// Built on first use and then kept, so the map must know its airports by then. Home is left
    /// out; airports 7 and 3 give [-1, 3, 7].
    /// </summary>
    private List<int> AirportIDs =>
        field ??= [AllAirportsId, .. MapModel.AirportsList.Where(airport => !airport.IsHeadquarter).Select(airport => airport.ID).Order()];

    /// <summary>
    /// An ID for which the map has no airport also reads as "All airports".
    /// </summary>
    [
        CheatGroup(Selector, Selector),
        CheatMethod("draw_airport_id", "Selected airport ID : ", DataGetter),
        CheatQuickAccess,
        CheatDependencies("draw_airport_id_updater")
    ]
    public string DrawAirportID() =>
        _selectedAirportID != AllAirportsId && MapModel.GetAirportData(_selectedAirportID) is { } airport
            ? $"{airport.Name} [{airport.ShortName}]"
            : "All airports";

    /// <summary>
    /// Adds or removes the page's callback, depending on subscribe; SelectAirportID raises the
    /// event that calls it.
    /// </summary>
    [CheatGroup(Selector, Selector), CheatMethod("draw_airport_id_updater", "", Listener)]
    public void DrawAirportIdUpdater(Action callback, bool subscribe) => _onAirportIDChange.Listen(callback, subscribe);

    [
        CheatGroup(Selector, Selector),
        CheatMethod("select_airport_id", "Select airport ID", Range),
        CheatQuickAccess,
        CheatDependencies("get_airport_id_norm")
    ]
    public void SelectAirportID(float value)
    {
        // Stored before the event is raised, because listeners read the new choice back through
        // DrawAirportID.
        _selectedAirportID = CheatSliders.Pick(AirportIDs, value);
        _onAirportIDChange.Raise();
    }

    /// <summary>
    /// The way back from ID to slider position. It must use the same list as SelectAirportID, or
    /// the handle would jump to another airport.
    /// </summary>
    [CheatGroup(Selector, Selector), CheatMethod("get_airport_id_norm", "Select airport ID", DataGetter), HideCheatView]
    public float GetAirportIdNormalizedRange() => CheatSliders.PositionOf(AirportIDs, _selectedAirportID);

    /// <summary>
    /// Locked airports fit too, so no account level is asked for here. Those already building or
    /// purchased are left alone.
    /// </summary>
    [CheatGroup(Airports, Airports), CheatMethod("airports_build", "Start build selected airport(s)", Operation)]
    public void BuildSelectedAirports() =>
        Change(
            airport => airport.PurchaseType is ePurchaseType.Locked or ePurchaseType.AvailableToPurchase,
            airport => airport.SetBuilding()
        );

    /// <summary>Five seconds remain.</summary>
    [CheatGroup(Airports, Airports), CheatMethod("airports_build", "Skip building selected airport(s)", Operation)]
    public void SkipBuildSelectedAirports() =>
        Change(
            airport => airport is { PurchaseType: ePurchaseType.Building, CurrentTimeBuilding: > 0 },
            airport => airport.BuildingTick(airport.CurrentTimeBuilding - 5)
        );

    /// <summary>
    /// Takes airports in any state but purchased, so a running construction is cut short as well.
    /// </summary>
    [CheatGroup(Airports, Airports), CheatMethod("airports_purchase", "Purchase selected airport(s)", Operation)]
    public void PurchaseSelectedAirports() => Change(airport => !IsPurchased(airport), airport => airport.SetPurchased());

    /// <summary>
    /// One rank per press, counted from each airport's own rank: with all selected, ranks 1 and 3
    /// are raised to 2 and 4.
    /// </summary>
    [CheatGroup(Airports, Airports), CheatMethod("airports_upgrade", "Upgrade selected airport(s)", Operation)]
    public void UpgradeSelectedAirports() => Change(IsPurchased, airport => airport.RaiseTo(airport.CurrentRank + 1));

    /// <summary>
    /// The condition lets all selected airports through, whether purchased or not.
    /// </summary>
    [CheatGroup("Ranks", "Ranks"), CheatMethod("airports_set_rank", "Set selected airport(s) rank", Operation)]
    public void SetSelectedAirportsRank(int rank = 1) => Change(_ => true, airport => CheatRanks.SetUpgradableRank(airport, rank));

    [
        CheatGroup(Goods, Goods),
        CheatMethod("select_resources_count", "Set resources num (zero - max)", Range),
        CheatQuickAccess,
        CheatDependencies("get_resources_count")
    ]
    public void SelectResourcesCount(float value) => _resourcesCount = value;

    [CheatGroup(Goods, Goods), CheatMethod("get_resources_count", "Resources count (zero - max)", DataGetter), HideCheatView]
    public float GetNormalizedResourcesCount() => _resourcesCount;

    /// <summary>
    /// While cargo is locked it only logs an error: nothing is changed and nothing saved.
    /// </summary>
    [CheatGroup(Goods, Goods), CheatMethod("airports_resources", "Set resources for selected airport(s)", Operation)]
    public void SerResourcesCount()
    {
        if (CargoModel.IsCargoUnlocked())
            Change(IsPurchased, AddResourcesToAirport);
        else
            Log.Error("You need to unlock the cargo feature!");
    }

    private void AddResourcesToAirport(AirportUpgradable airport)
    {
        var works = airport.Manufacture;
        // Empties the storage first, since the next call adds to what is there. Without this,
        // repeated presses would pile goods up instead of setting an amount.
        works.TakeGeneratedResource(works.StorageCapacity);
        // A capacity of 40 at 0.5 gives 20. Halves round to the even number, so 25 at 0.5 is 12.5
        // and gives 12.
        works.AddGeneratedResource((int)MathF.Round(Math.Clamp(_resourcesCount, 0, 1) * works.StorageCapacity));
    }

    private static bool IsPurchased(AirportUpgradable airport) => airport.PurchaseType == ePurchaseType.Purchased;

    /// <summary>
    /// The common path of all buttons that change airports. The condition is tested on each airport
    /// just before its change, and the map is saved once at the end, even if none fitted.
    /// </summary>
    private void Change(Func<AirportUpgradable, bool> fits, Action<AirportUpgradable> change)
    {
        var chosen = _selectedAirportID == AllAirportsId ? AirportIDs.Skip(1) : [_selectedAirportID];
        // OfType drops IDs without an airport, so neither the condition nor the change ever gets
        // null.
        foreach (var airport in chosen.Select(MapModel.GetAirportData).OfType<AirportUpgradable>().Where(fits))
            change(airport);
        MapModel.SaveData();
    }
}
