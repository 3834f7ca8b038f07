/*
 * Turns remote data into the safe's boxes and into the ratios and formulas behind its prices,
 * times and capacities. SetRemoteConfig goes by the type of the data: deposit data sets the ratios
 * and fills the authored boxes, while ranks data is applied to those same boxes. DepositModel
 * multiplies the ratios by the capacity to get prices. A second config tells which resource each
 * rank needs.
 */
namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>The safe's boxes, and how their prices and times follow from what they hold.</summary>
public sealed class DepositConfig : Asset, IConfig
{
    private Dictionary<CurrencyType, float> _depositUpgradePriceRatio = [];
    private float _levelUpgradeRatio;
    /// <summary>
    /// Stands in for a currency that the table lacks. At 0.005, a rank bought at a capacity of
    /// 10,000 costs about 50.
    /// </summary>
    private float _defaultUpgradeRatio = 0.005f;
    private Formula _resourceCostFormula = new();

    [Authored]
    public List<DepositUpgradable> DepositBoxes { get; private set; } = [];

    public Formula TimeToUnlockRatioFormula { get; private set; } = new();

    /// <summary>The box that players upgrade.</summary>
    public DepositUpgradable? GetDepositData() => DepositBoxes.FirstOrDefault();

    /// <summary>Asked for every coin that comes in.</summary>
    public double GetCurrentDepositCapacity()
    {
        // A plain loop spares the delegate calls of Sum, which matters at this frequency.
        double sum = 0;
        foreach (var box in DepositBoxes)
            sum += box.CurrentCapacity;
        return sum.RoundToNearestTenDouble();
    }

    /// <summary>
    /// Summed first and rounded afterwards, like the current capacity, so that the two figures
    /// compare.
    /// </summary>
    public double GetNextDepositCapacity() => DepositBoxes.Sum(box => box.GetNextDepositCapacity()).RoundToNearestTenDouble();

    /// <summary>
    /// Levels share one ratio whatever the currency; ranks look theirs up by currency.
    /// </summary>
    public float GetDepositUpgradeRatio(CurrencyType currency, eUpgradeStatus status) =>
        status == eUpgradeStatus.Level ? _levelUpgradeRatio : _depositUpgradePriceRatio.GetValueOrDefault(currency, _defaultUpgradeRatio);

    public float GetDepositResourceUpgradeCostByFormula(int rank) => _resourceCostFormula.GetValueFloat(rank, 0);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // The pattern needs at least one row and uses the first. An empty list matches neither
        // branch and changes nothing.
        if (data is RemoteDepositeData { Data: [var item, ..] })
            SetDepositData(item);
        else if (data is RemoteRanksInfo ranks)
            ranks.ApplyTo(DepositBoxes);
    }

    private void SetDepositData(RemoteDepositeItem item)
    {
        _defaultUpgradeRatio = item.DefaultUpgradeRatio;
        _depositUpgradePriceRatio = item.DepositupgradeRatio;
        _levelUpgradeRatio = item.LevelUpgradeRatio;
        _resourceCostFormula = item.ResourceCostFormula.ParseRuntimeFormula();
        TimeToUnlockRatioFormula = item.TimeToUnlockRatio.ParseRuntimeFormula();
        // Boxes and rows pair up by position, and Zip stops at the shorter list: with 2 boxes and
        // 1 row, the second box keeps its values.
        foreach (var (box, row) in DepositBoxes.Zip(item.DepositeBoxes))
        {
            box.SetDepositData(
                row.MaxUnlockTime,
                item.CapacityRatioPerRank.ParseRuntimeFormula(),
                item.CapacityRatioPerLevel.ParseRuntimeFormula()
            );
            box.SetData(
                "Deposit/UIKEY_DEPOSIT_HEADER",
                row.MaxLevels,
                "Deposit/UIKEY_DEPOSIT_DESCRIPTION",
                row.AvailableFromStart,
                row.PurchaseType,
                0,
                true
            );
            // Its real prices and times come from the ratios above.
            box.SetUpgradeData(new(), UpgradePrice.InCash(new()), null);
        }
    }
}

/// <summary>Which goods each rank of the safe needs.</summary>
public sealed class DepositResourcesRequiredConfig : IConfig
{
    private readonly List<DepositResourcesRequiredItem> _resourcesRequiredList = [];

    /// <summary>
    /// The first row for a level wins, and a level without a row needs no resource.
    /// </summary>
    public eWarehouseResourceType GetRequiredResourceByLevel(int level) =>
        _resourcesRequiredList.Find(row => row.Level == level)?.ResourceType ?? eWarehouseResourceType.None;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteDepositResourcesRequired { Data: { } rows })
            _resourcesRequiredList.AddRange(rows);
    }
}
