/*
 * Holds the balances in a saved list, answers whether an amount can be paid, and announces changes
 * through events. Grants and payments end in AddCurrency or SpendCurrency, which change the
 * balance first, then raise the events, then mark the model as changed and save it. InitConfig has
 * to come before default balances are made, since they are read from the config. StartInitialize
 * ties the unlocking of tokens to the number of purchased airplanes.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.Services.CurrencyService;

/// <summary>What the player owns of each currency. Every change is told and saved.</summary>
public sealed class PlayerMoneyModel : AObservableSavable<PlayerMoneyModel, PlayerMoneyModel.PlayerCurrency>, IModel
{
    public sealed class PlayerCurrency
    {
        public const string SaveKeyConst = "PlayerCurrency";

        public List<Currency> Currencies = [];
    }

    /// <summary>With whether it comes from something that flew to the HUD.</summary>
    public readonly GameEvent<CurrencyType, bool> OnCurrencyValueChanged = new();
    public readonly GameEvent<CurrencyType, double> OnAddCurrency = new();
    public readonly GameEvent<CurrencyType, eSpendCurrencyWay, double> OnSpendCurrency = new();

    /// <summary>Dollars that were earned, and lost because the safe had no room.</summary>
    public readonly GameEvent<double> OnSafeOverflow = new();

    /// <summary>
    /// Null until InitConfig has run, and also if it was given another kind of config; starting
    /// balances are then 0.
    /// </summary>
    private CurrencyConfig? _config;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public NotEnoughCurrencySignal NotEnoughCurrencySignal { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override string SaveKey => PlayerCurrency.SaveKeyConst;

    /// <summary>Tokens are shown and can be used. It never turns false again.</summary>
    public ReactiveProperty<bool> TokensAvailable { get; } = new(false);

    public void InitConfig(IConfig config) => _config = config as CurrencyConfig;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize() => FleetModel.PurchasedAirplanesCount.OnValueChanged.Add(CheckNewAirplane);

    /// <summary>
    /// Rejects a missing record as well as one without a list, since the lookups loop over that
    /// list.
    /// </summary>
    public override bool IsConsistent(PlayerCurrency saves) => saves?.Currencies != null;

    public override void SetDefaultValues()
    {
        SaveModel = new();
        // Each real currency gets an entry, even with a starting amount of 0; the Null type gets
        // none.
        foreach (var type in Enum.GetValues<CurrencyType>().Where(type => type != CurrencyType.Null))
        {
            double amount = _config?.GetStartCurrency(type) ?? 0;
            SaveModel.Currencies.Add(new(amount, type));
            // MarkInitialBalance stands first and so runs for every type here, while Resource and
            // RealDollar are only kept out of the event.
            if (AnalyticsHelper.MarkInitialBalance(type) && type is not (CurrencyType.Resource or CurrencyType.RealDollar))
                AnalyticsModel.GetCurrency(AnalyticsHelper.EventName.initial_balance, type, amount);
        }
    }

    public double GetCurrencyAmount(CurrencyType currency) => Find(currency)?.Amount ?? 0;

    /// <summary>What costs nothing can always be paid.</summary>
    public bool CanSpend(CurrencyType currency, double amount) => GetCurrencyAmount(currency) - amount >= 0;

    /// <summary>
    /// Turns down 0 and negative amounts, which CanSpend accepts when the balance covers them.
    /// </summary>
    public bool CanSpendGreaterZero(CurrencyType currency, double amount) => amount > 0 && CanSpend(currency, amount);

    /// <summary>The part of so many dollars that the safe has room for.</summary>
    public double CheckSoftLimits(double currencyAmount, bool exceedsLimit)
    {
        // Room can be negative, as a grant may exceed the limit. With a limit of 1000 and a
        // balance of 900, a grant of 300 is cut to 100; with a balance of 1200 it is cut to 0.
        // With exceedsLimit the amount comes back whole.
        double room = DepositModel.GetSoftCurrencyLimit() - GetCurrencyAmount(CurrencyType.Soft);
        return exceedsLimit || currencyAmount <= room ? currencyAmount : Math.Max(0, room);
    }

    /// <summary>Knows no limit: ordinary grants go through <see cref="AddCurrencySignal"/>.</summary>
    public void AddCurrency(AddCurrencyParameters parameters)
    {
        // Comes before the events, so listeners that ask for the balance get the new one.
        Balance(parameters.currencyType).AddCurrency(parameters.currencyAmount);
        OnAddCurrency.Raise(parameters.currencyType, parameters.currencyAmount);
        // Holds back only the HUD event. OnAddCurrency has been raised by now, and whoever set
        // withoutNotify has to call UpdateHUDValue later.
        if (!parameters.withoutNotify)
            UpdateHUDValue(parameters.currencyType, parameters.isFromAnimation);
        SetChanged();
        SaveData();
    }

    /// <summary>
    /// Uses the default flags, so the HUD is told at once and not as part of an animation.
    /// </summary>
    public void AddCurrency(CurrencyType currency, double amount) => AddCurrency(new(currency, amount));

    /// <summary>Takes it, or all that there is.</summary>
    public void SpendCurrency(CurrencyType currency, eSpendCurrencyWay spendWay, double amount)
    {
        // Doesn't ask CanSpend first; callers that need full payment use TrySpendCurrency. The
        // event below carries the amount asked for.
        Balance(currency).SpendCurrency(amount);
        UpdateHUDValue(currency, false);
        OnSpendCurrency.Raise(currency, spendWay, amount);
        SetChanged();
        SaveData();
    }

    /// <summary>
    /// Pays in full or not at all: with a balance of 30 and a price of 50 it returns false and the
    /// 30 stay. Pass false for redirectToShop to keep a failed payment from leading to the shop.
    /// </summary>
    public bool TrySpendCurrency(CurrencyType currency, eSpendCurrencyWay spendWay, double amount, bool redirectToShop = true)
    {
        if (CanSpend(currency, amount))
        {
            SpendCurrency(currency, spendWay, amount);
            return true;
        }
        if (redirectToShop)
            RedirectToShop(currency);
        return false;
    }

    /// <summary>For the currencies that are sold there.</summary>
    public void RedirectToShop(CurrencyType missing)
    {
        // For other currencies the call ends without any signal.
        if (missing is CurrencyType.Hard or CurrencyType.Keys or CurrencyType.Token)
            NotEnoughCurrencySignal.Dispatch(missing);
    }

    public void UpdateHUDValue(CurrencyType currency, bool isFromAnimation) => OnCurrencyValueChanged.Raise(currency, isFromAnimation);

    /// <summary>
    /// The count only fits the event's signature; the check reads the fleet itself.
    /// </summary>
    public void CheckNewAirplane(int count) => CheckTokensAccessibility();

    public void CheckTokensAccessibility()
    {
        // One airplane is not enough: it takes a second one or the finished tutorial.
        if (FleetModel.PurchasedAirplanesCount > 1 || TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens))
            ForceTokensAvailable();
    }

    public void ForceTokensAvailable() => TokensAvailable.Value = true;

    /// <summary>
    /// Only looks, and gives null for a currency without an entry; Balance is the one that adds it.
    /// </summary>
    private Currency? Find(CurrencyType type)
    {
        foreach (var currency in SaveModel.Currencies)
            if (currency.Type == type)
                return currency;
        return null;
    }

    /// <summary>A currency that an older record lacks starts at 0.</summary>
    private Currency Balance(CurrencyType type)
    {
        // The new entry goes into SaveModel, so it is saved along with the change that needed it.
        if (Find(type) is not { } currency)
            SaveModel.Currencies.Add(currency = new(0, type));
        return currency;
    }
}
