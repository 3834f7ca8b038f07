namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

// What steps cost, how long they take and what experience they are worth.
public partial class UpgradableData
{
    private Formula _upgradeTimerFormula = new();
    private UpgradePrice _upgradePrice = new(null);
    private Formula? _levelUpPrice;
    private float[] _rankMultipliers = [];

    public void SetUpgradeData(Formula upgradeTime, UpgradePrice upgradePrice, Formula? levelPrice) =>
        (_upgradeTimerFormula, _upgradePrice, _levelUpPrice) = (upgradeTime, upgradePrice, levelPrice);

    // ---- ranks

    public (double Amount, CurrencyType Currency) Prices => (GetPriceByRank(CurrencyType.Soft, CurrentRank), CurrencyType.Soft);

    /// <summary>Good to some seven digits.</summary>
    public virtual double GetPriceByRank(CurrencyType currency, int rank) => PriceFormula(currency)?.GetValueFloat(rank) ?? 0;

    public virtual T? GetPriceByRank<T>(CurrencyType currency, int rank) =>
        PriceFormula(currency) is { } formula ? formula.GetValue<T>(rank) : default;

    /// <summary>A new object each time, which the caller may change.</summary>
    public virtual UpgradePriceValues GetPriceByRank(int rank, bool canSkipResources) =>
        new(At(_upgradePrice.Currencies, rank), At(_upgradePrice.Resources, rank));

    private Formula? PriceFormula(CurrencyType currency) => _upgradePrice.Currencies?.GetValueOrDefault(currency);

    private static Dictionary<T, double>? At<T>(IReadOnlyDictionary<T, Formula>? formulas, int rank)
        where T : notnull => formulas?.ToDictionary(pair => pair.Key, pair => (double)pair.Value.GetValueFloat(rank));

    /// <summary>Goods are asked only of those who can fetch them, and a price once shown without them stays so until it is paid.</summary>
    protected bool WaiveResources() =>
        SaveData.SkipResources = SaveData.SkipResources || !FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);

    public bool CanUpgradeByCurrency(PlayerMoneyModel money) => Covers(money, GetPriceByRank(CurrentRank, true));

    public bool CanUpgrade(PlayerMoneyModel money, WarehouseResourcesModel stock)
    {
        var price = GetPriceByRank(CurrentRank, true);
        return Covers(money, price) && (price.Resources?.All(need => stock.CanSpend(need.Key, need.Value)) ?? true);
    }

    private static bool Covers(PlayerMoneyModel money, UpgradePriceValues price) =>
        price.Currencies?.All(need => money.CanSpend(need.Key, need.Value)) ?? true;

    // ---- levels

    private bool HasNextLevel => _rankMultipliers.Length > 0 && !IsMaxRank && !IsMaxLevelProgress;

    public float GetRankMultiplier(int currentRank) => IsMaxRank ? 0 : MultiplierOf(currentRank);

    public double GetPriceByNextLevel() => HasNextLevel ? LevelPrice(CurrentRank, CurrentLevelProgress + 1) : 0;

    /// <summary>None when no level can be bought.</summary>
    public UpgradePriceValues? GetPriceValuesByNextLevel() =>
        HasNextLevel ? GetPriceValuesByForRankLevel(CurrentRank, CurrentLevelProgress + 1) : null;

    public UpgradePriceValues GetPriceValuesByForRankLevel(int rank, int level) =>
        new(new Dictionary<CurrencyType, double> { [CurrencyType.Soft] = LevelPrice(rank, level).RoundDownL() });

    private float LevelPrice(int rank, int level) => MultiplierOf(rank) * (_levelUpPrice?.GetValueFloat(level) ?? 0);

    private float MultiplierOf(int rank) =>
        _rankMultipliers.Length == 0 ? 0 : _rankMultipliers[Math.Clamp(rank - 1, 0, _rankMultipliers.Length - 1)];

    // ---- times, in seconds

    public virtual float TimeBuilding => WithPercent(_timeBuilding, ManagersModelIAP.ConstructionTime);

    public virtual float UpgradeTime => GetUpgradeTime();

    public float GetUpgradeTime() => IsMaxRank ? 0 : GetUpgradeTimeForRank(CurrentRank + 1);

    public float GetUpgradeTimeForRank(int rank) => WithPercent(ValueAt(_upgradeTimerFormula, rank), ManagersModelIAP.RankUpTime);

    public virtual float TimeSlider()
    {
        var save = SaveData;
        if (save.TotalTimeBuilding == 0)
            save.TotalTimeBuilding = PurchaseType == ePurchaseType.Building ? TimeBuilding : UpgradeTime;
        return save.TotalTimeBuilding == 0 ? 1 : 1 - save.CurrentTimeBuilding / save.TotalTimeBuilding;
    }

    /// <summary>With a manager's bonus: -20 takes a fifth off.</summary>
    public static float WithPercent(float seconds, int percent) => seconds + seconds * percent / 100;

    /// <summary>The price is worked out only for the one kind of formula that reads it: incomes ask every second.</summary>
    private float ValueAt(Formula formula, int rank) =>
        formula.GetValueFloat(rank, formula.FormulaType == FormulaType.ExponentialRatio ? GetPriceByRank(CurrencyType.Soft, rank) : 0);

    // ---- experience

    /// <summary>Of all steps that were paid for on the way to a rank, the present one unless another is named.</summary>
    public virtual int GetCurrentUpgradesExperience(float xpRatio, int? rank = null)
    {
        double sum = 0;
        for (int step = _isAvailableFromStart ? 1 : 0; step < (rank ?? CurrentRank); step++)
            sum += GetExperienceForRank(xpRatio, step);
        return (int)sum;
    }

    public virtual int GetExperienceForRank(float xpRatio, int rank) =>
        ((float)GetPriceByRank(CurrencyType.Soft, rank) * xpRatio).RoundUp();
}
