/*
 * Keeps the safe: limits the dollars a player can hold, prices the next level or rank, and carries
 * out the upgrade. InitConfig and InitSaves have to come before StartInitialize, which joins the
 * boxes to their save records and subscribes to upgrades and manager bonuses. A player's order
 * goes through TryUpgrade, which checks for a builder, takes payment and then upgrades. The
 * figures build on one another: capacity gives the price, and the soft price of a rank gives its
 * time. Managers change the limit and the time, but not the price.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Extensions;
using static AnalyticsHelper;

/// <summary>The safe: how many dollars the player can hold, and what more room costs.</summary>
public sealed class DepositModel : AObservableSavable<DepositModel, DepositSavesData>, IModel
{
    private DepositResourcesRequiredConfig? _resourcesRequired;
    private bool _isListening;

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public Cashier Cashier { get; set; }

    public override string SaveKey => DepositSavesData.SaveKeyConst;

    public DepositConfig DepositConfig { get; private set; } = new();

    public List<DepositUpgradable> DepositBoxes => DepositConfig.DepositBoxes;

    /// <summary>
    /// Needs at least one box: the indexer throws on an empty list, where
    /// DepositConfig.GetDepositData gives null.
    /// </summary>
    public DepositUpgradable GetDepositData() => DepositBoxes[0];

    /// <summary>
    /// Null or a config of another type leaves a fresh DepositConfig, which has no boxes until it
    /// is filled.
    /// </summary>
    public void InitConfig(IConfig config) => DepositConfig = config as DepositConfig ?? new();

    public void SetResourcesRequiredConfig(IConfig config) => _resourcesRequired = config as DepositResourcesRequiredConfig;

    public void InitSaves()
    {
        Register();
        // Without a save the model starts from a new one, and Bind adds a record for each box it
        // doesn't find there.
        if (!LoadSave())
            SaveModel = new();
    }

    /// <summary>Runs twice: only the second time are the managers known who shorten its times.</summary>
    public void StartInitialize()
    {
        DepositBoxes.ForEach(Bind);
        // Binding is repeated on each run, but the handlers and the save timer are registered
        // once. A second subscription would handle each upgrade twice.
        if (_isListening)
            return;
        _isListening = true;
        DepositBoxes.ForEach(box => box.OnUpgraded.Add(OnDepositBoxUpgraded));
        ManagersModelIAP.BonusesChanged.Add(OnManagersChanged);
        RegisterSaveByTimer();
    }

    /// <summary>
    /// Manager bonuses enter both the rank time and the limit, so the box gets its time anew and
    /// the observers are told.
    /// </summary>
    private void OnManagersChanged()
    {
        GetDepositData().SetCalculatedUpgradeTime(GetDepositUpgradeTime());
        SetChanged();
    }

    public override void SetDefaultValues() => DepositBoxes.ForEach(box => box.SetDefaultValues());

    /// <summary>
    /// Matches box and record by Index, not by place in the list, so progress survives a new order
    /// of the boxes. A box without a record gets a new one and its default values, and the record
    /// joins those to be saved.
    /// </summary>
    private void Bind(DepositUpgradable box)
    {
        var saved = SaveModel.saves.Find(save => save.Index == box.Index);
        var record = saved ?? new(box.Index);
        box.SetDepositSaveData(record);
        if (saved == null)
        {
            box.SetDefaultValues();
            SaveModel.saves.Add(record);
        }
        box.CheckStartExtendedUpgradeSystem();
        box.CalculateStartCapacity(false);
        // Comes last, because the time is worked out from the first box's rank and the capacity,
        // which the steps above set up.
        box.SetCalculatedUpgradeTime(GetDepositUpgradeTime());
    }

    public void OnScheduleUpdate(float deltaTime)
    {
        foreach (var box in DepositBoxes)
            if (box.UpgradeState == eUpgradeState.InProgress)
                box.BuildingTick(deltaTime);
    }

    // ---- room

    /// <summary>Without what managers add.</summary>
    public double GetSoftCurrencyLimitClear() => DepositConfig.GetCurrentDepositCapacity();

    public double GetSoftCurrencyLimit() => WithManagers(GetSoftCurrencyLimitClear());

    public double GetNextSoftCurrencyLimit() => WithManagers(DepositConfig.GetNextDepositCapacity());

    /// <summary>
    /// Exactly at the limit counts as full, and the limit includes the managers' share.
    /// </summary>
    public bool IsSafeDepositFull() => GetSoftCurrencyLimit() <= PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft);

    /// <summary>What a view says before it gives so many dollars: nothing when there is room for them.</summary>
    public string WarningFor(double dollars)
    {
        // Asking about the largest possible sum yields the room that is left. With room for 500, a
        // gift of 800 gets a warning that names 500; with no room at all the text is NO_ROOM.
        double room = PlayerMoneyModel.CheckSoftLimits(double.MaxValue, exceedsLimit: false);
        return dollars <= room ? ""
            : room <= 0 ? LocalizationModel.GetLocale("Deposit/NO_ROOM")
            : LocalizationModel.GetLocale("OfflineReward/UIKEY_OFFLINE_REWARD_PREWARNING_TITLE", room.ToIdleFormat(2, 1));
    }

    /// <summary>
    /// The bonus is in percent: a capacity of 1,000 with a bonus of 20 gives 1,200.
    /// </summary>
    private double WithManagers(double capacity) => capacity + capacity * ManagersModelIAP.DepositCapacity / 100;

    // ---- prices and times

    /// <summary>Of the next step, level or rank: a share of what the safe holds.</summary>
    public double GetDepositUpgradePrice(CurrencyType currency) =>
        GetDepositUpgradePriceByCapacity(
            currency,
            GetDepositData().IsMaxLevelProgress ? eUpgradeStatus.Rank : eUpgradeStatus.Level,
            GetSoftCurrencyLimitClear()
        );

    /// <summary>
    /// The ratio is a plain factor, not a percentage: 0.5 at a capacity of 2,000 gives 1,000.
    /// </summary>
    public double GetDepositUpgradePriceByCapacity(CurrencyType currency, eUpgradeStatus status, double capacity) =>
        (DepositConfig.GetDepositUpgradeRatio(currency, status) * capacity).RoundD();

    /// <summary>Seconds of the next rank.</summary>
    public float GetDepositUpgradeTime()
    {
        // The time belongs to the rank to come, so a box at rank 2 asks for the time of rank 3.
        float time = GetDepositUpgradeTimeForRank(GetDepositData().CurrentRank + 1);
        // The bonus is a signed percentage: -20 turns 100 seconds into 80, and 0 leaves them as
        // they are.
        return time + time * ManagersModelIAP.RankUpTime / 100;
    }

    public float GetDepositUpgradeTimeForRank(int rank) => GetDepositUpgradeTimeForRankCapacity(rank, GetSoftCurrencyLimitClear());

    /// <summary>
    /// Works from the soft price of a rank even while the next step is only a level, so the time is
    /// known before the levels are complete.
    /// </summary>
    public float GetDepositUpgradeTimeForRankCapacity(int rank, double capacity) =>
        StorageRules.RankTime(
            DepositConfig.TimeToUnlockRatioFormula,
            rank,
            GetDepositUpgradePriceByCapacity(CurrencyType.Soft, eUpgradeStatus.Rank, capacity)
        );

    /// <summary>
    /// None both when no resources config has been set and when it has no row for the rank.
    /// </summary>
    public eWarehouseResourceType GetUpgradeRequiredResource(int rank) =>
        _resourcesRequired?.GetRequiredResourceByLevel(rank) ?? eWarehouseResourceType.None;

    /// <summary>For the step from this rank to the next.</summary>
    public (eWarehouseResourceType Type, int Amount) CalculateUpgradeRequiredResourceByRank(int rank) =>
        WarehouseResourcesModel.AmountWorth(
            GetUpgradeRequiredResource(rank + 1),
            DepositConfig.GetDepositResourceUpgradeCostByFormula(rank)
        );

    public void CalculateUpgradeRequiredResource(DepositUpgradable box)
    {
        // The kind of goods is looked up under the next rank, the amount under the current one. At
        // rank 3, the row for 4 gives the kind and the formula is given 3.
        var (type, amount) = CalculateUpgradeRequiredResourceByRank(box.CurrentRank);
        box.SetRequiredResourceData(type, amount);
    }

    public void SetUpgradeRequiredResources()
    {
        foreach (var box in DepositBoxes.Where(StorageRules.IsRankNext))
            CalculateUpgradeRequiredResource(box);
    }

    // ---- upgrades

    /// <summary>All that the next step costs; none at the last rank.</summary>
    public UpgradePriceValues? GetUpgradePrice() =>
        GetDepositData() is { IsMaxRank: false } box
            ? Cashier.Price(GetDepositUpgradePrice(CurrencyType.Soft), box.IsMaxLevelProgress ? box.GetResourceRequirements() : null)
            : null;

    /// <summary>The player's order: pays for the next level, or for the next rank and sets a builder to work.</summary>
    public bool TryUpgrade()
    {
        var box = GetDepositData();
        // Read once, before anything is upgraded, so that the builder check and the upgrade after
        // payment concern the same step.
        bool isRank = box.IsMaxLevelProgress;
        // Checked before payment, so a player isn't charged for a rank that no builder can start.
        // Levels need no builder.
        if (isRank && !BuildersModel.CanStartRank(box))
            return false;
        if (
            !Cashier.TryPay(
                GetUpgradePrice(),
                box,
                StorageRules.Receipt(box, (ItemName.deposit, box.Index), ScreenType.deposit_tab, ItemCategory.deposit)
            )
        )
            return false;
        if (isRank)
        {
            UpgradeDepositBoxRank();
            BuildersModel.UseBuilder(box);
        }
        else
            UpgradeDepositBoxLevel();
        return true;
    }

    /// <summary>
    /// Saves at once, unlike UpgradeDepositBoxLevel, which reports the change without calling
    /// SaveData itself.
    /// </summary>
    public void UpgradeDepositBoxRank()
    {
        GetDepositData().Upgrade();
        SetChanged();
        SaveData();
    }

    public void UpgradeDepositBoxLevel()
    {
        GetDepositData().UpgradeLevel();
        SetChanged();
    }

    public void OnDepositBoxUpgraded(UpgradableData data)
    {
        // One upgrade can change the total capacity, on which the times depend, so all boxes get
        // theirs again. The required goods are set next, before observers are told and the result
        // is saved.
        DepositBoxes.ForEach(box => box.SetCalculatedUpgradeTime(GetDepositUpgradeTime()));
        SetUpgradeRequiredResources();
        SetChanged();
        SaveData();
    }
}
