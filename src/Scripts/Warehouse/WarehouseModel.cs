/*
 * Ties the configured stores to their saved progress, sells their upgrades and keeps derived
 * values current. InitConfig and InitSaves must come before StartInitialize, which binds a record
 * to each store and listens to its events. TryUpgrade takes the payment and starts the step, and
 * OnScheduleUpdate moves running builds on. The store's events then lead back here, where goods,
 * times and the warehouse level are brought up to date, told to listeners and saved.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using static AnalyticsHelper;

/// <summary>The warehouse's stores, one for each resource, and their upgrades.</summary>
public sealed class WarehouseModel : ASavable<WarehouseSaveData>, IModel
{
    /// <summary>
    /// Raised once the goods and times of the stores have been recalculated, so listeners read
    /// fresh values.
    /// </summary>
    public readonly GameEvent OnWarehouseCapacityUpgraded = new();
    public readonly GameEvent OnWarehouseLevelUpgraded = new();

    /// <summary>
    /// While this is null, GetUpgradeRequiredResource answers None, and ranks ask for no goods.
    /// </summary>
    private WarehouseResourcesRequiredConfig? _resourcesRequired;
    private List<WarehouseItemUpgradable> _items = [];

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public Cashier Cashier { get; set; }

    public override string SaveKey => WarehouseSaveData.SaveKeyConst;

    public WarehouseConfig? WarehouseConfig { get; private set; }

    /// <summary>One more for each rank of any store.</summary>
    public int Level => SaveModel.warehouseLevel;

    public void InitConfig(IConfig config)
    {
        // A config of another type leaves null here and an empty store list. Lookups then answer
        // with 0, an empty name or no picture.
        WarehouseConfig = config as WarehouseConfig;
        _items = [.. WarehouseConfig?.AsEnumerable() ?? []];
    }

    public void SetResourcesRequiredConfig(IConfig config) => _resourcesRequired = config as WarehouseResourcesRequiredConfig;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        // Rank times contain the managers' bonus, so a change of bonus makes the times of the
        // whole list stale.
        ManagersModelIAP.BonusesChanged.Add(() => _items.ForEach(CalculateUpgradeTime));
        // Handlers are added after Bind, so what a store raises while its record is attached does
        // not count as an upgrade or cause a save.
        foreach (var item in _items)
        {
            Bind(item);
            item.OnUpgraded.Add(OnCapacityGrown);
            item.OnUpgradeStateChanged.Add(OnStateChanged);
        }
    }

    private void Bind(WarehouseItemUpgradable item)
    {
        var saved = SaveModel.itemsSaves.Find(save => save.ResourceType == item.ResourceType);
        // A store without a record, as in a new game or after a store was added to the config,
        // gets a fresh one. It joins the save list below, after its defaults are set.
        var record = saved ?? new(item.ResourceType);
        item.SetSaveData(record);
        if (saved == null)
        {
            item.SetDefaultValues();
            SaveModel.itemsSaves.Add(record);
        }
        // The order counts: capacity is built from the record's rank and level, and the time from
        // the capacity.
        item.CheckStartExtendedUpgradeSystem();
        item.CalculateStartCapacity();
        CalculateUpgradeTime(item);
    }

    public void OnScheduleUpdate(float deltaTime)
    {
        foreach (var item in _items)
            if (item.UpgradeState == eUpgradeState.InProgress)
                item.BuildingTick(deltaTime);
    }

    // ---- stores

    public IReadOnlyList<WarehouseItemUpgradable> GetWarehouseItemsList() => _items;

    /// <summary>
    /// Null without a config or for a resource that has no store; the getters below rely on that
    /// for their fallbacks.
    /// </summary>
    public WarehouseItemUpgradable? GetWarehouseItems(eWarehouseResourceType resource) => WarehouseConfig?[resource];

    public int GetResourceCapacity(eWarehouseResourceType resource) => GetWarehouseItems(resource)?.CurrentCapacity ?? 0;

    public string GetResourceName(eWarehouseResourceType resource) => GetWarehouseItems(resource)?.Name ?? "";

    public Picture? GetResourceIcon(eWarehouseResourceType resource) => GetWarehouseItems(resource)?.Icon;

    public Picture? GetResourceIconNoShadow(eWarehouseResourceType resource) => GetWarehouseItems(resource)?.IconNoShadow;

    // ---- upgrades

    public eWarehouseResourceType GetUpgradeRequiredResource(WarehouseItemUpgradable item, int rank) =>
        _resourcesRequired?.GetRequiredResourceByLevel(item.ResourceType, rank) ?? eWarehouseResourceType.None;

    /// <summary>For the step from this rank to the next.</summary>
    public (eWarehouseResourceType Type, int Amount) GetRequiredResourcesForRank(WarehouseItemUpgradable item, int rank) =>
        WarehouseResourcesModel.AmountWorth(GetUpgradeRequiredResource(item, rank + 1), item.GetResourceUpgradeCostByFormula(rank));

    public void CalculateUpgradeRequiredResource(WarehouseItemUpgradable item)
    {
        // At rank 3 the kind of goods is looked up for rank 4, while the cost formula is given 3.
        var (type, amount) = GetRequiredResourcesForRank(item, item.CurrentRank);
        item.SetRequiredResourceData(type, amount);
    }

    public void SetUpgradeRequiredResources()
    {
        // Stores whose next step is not a rank keep the requirement they had.
        foreach (var item in _items.Where(StorageRules.IsRankNext))
            CalculateUpgradeRequiredResource(item);
    }

    /// <summary>All that the next step costs; none at the last rank.</summary>
    public UpgradePriceValues? GetUpgradePrice(WarehouseItemUpgradable item) =>
        item.IsMaxRank ? null : Cashier.Price(item.GetUpgradePrice(), item.IsMaxLevelProgress ? item.GetResourceRequirements() : null);

    /// <summary>The player's order: pays for the next level, or for the next rank and sets a builder to work.</summary>
    public bool TryUpgrade(WarehouseItemUpgradable item)
    {
        // Read once before anything changes, because the upgrade itself may alter the level
        // progress that decides between rank and level.
        bool isRank = item.IsMaxLevelProgress;
        // Must come before the payment, or the player could pay for a rank that cannot start.
        if (isRank && !BuildersModel.CanStartRank(item))
            return false;
        if (
            !Cashier.TryPay(
                GetUpgradePrice(item),
                item,
                StorageRules.Receipt(item, (ItemName.warehouse, (int)item.ResourceType), ScreenType.warehouse_tab, ItemCategory.warehouse)
            )
        )
            return false;
        if (isRank)
        {
            // This begins the rank; the warehouse level rises later, when the store reports the
            // state Finished.
            item.Upgrade();
            BuildersModel.UseBuilder(item);
        }
        else
            item.UpgradeLevel();
        SaveData();
        return true;
    }

    /// <summary>For testers.</summary>
    public void UpdateMaxLevel(eWarehouseResourceType resource)
    {
        var item = GetWarehouseItems(resource);
        // SetMaxCapacity computes from the highest rank directly, so it does not have to wait for
        // UpgradeToMaxRank.
        item?.SetMaxCapacity();
        item?.UpgradeToMaxRank();
    }

    /// <summary>
    /// Neither saves nor tells anyone; OnStateChanged does both after calling it.
    /// </summary>
    public void UpdateWarehouseLevel() => SaveModel.warehouseLevel++;

    private void CalculateUpgradeTime(WarehouseItemUpgradable item)
    {
        float time = item.GetUpgradeTime();
        // RankUpTime is a percentage added to the base time: 600 seconds with -20 become 480. The
        // store then clamps the result to its own limits.
        item.SetCalculatedUpgradeTime(time + time * ManagersModelIAP.RankUpTime / 100);
    }

    /// <summary>
    /// Refreshes the whole list, not just the store that grew. Listeners are told after the
    /// recalculation, and the save comes last.
    /// </summary>
    private void OnCapacityGrown(UpgradableData store)
    {
        SetUpgradeRequiredResources();
        _items.ForEach(CalculateUpgradeTime);
        OnWarehouseCapacityUpgraded.Raise();
        SaveData();
    }

    private void OnStateChanged(eUpgradeState state, bool wasSkipped)
    {
        // Other states, such as the start of a build, do not raise the level. A skipped build
        // counts like one that ran its time.
        if (state != eUpgradeState.Finished)
            return;
        UpdateWarehouseLevel();
        OnWarehouseLevelUpgraded.Raise();
        SaveData();
    }
}
