/*
 * Adds, clears and fills up the player's currencies and warehouse resources, and sets the rank of
 * the safe that limits soft currency. Soft currency is the special case: adding goes through
 * FillSafe once the limit is reached, while the other currencies are simply added. Clearing a
 * currency goes through Spend, which keeps to the balance. Changes of the safe's rank end in
 * RaiseSafe, which brings its capacity and the deposit model up to date.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;

// Money goes straight into the purse, without flying there.
public sealed partial class SceneCheatService
{
    private const string Currencies = "Currencies",
        Soft = "Player Soft",
        Hard = "Player Hard",
        Keys = "Player Keys",
        Tokens = "Player Tokens";

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public SafeDepositOverflow SafeDepositOverflow { get; set; }

    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    /// <summary>
    /// Cash and Limit ask the models at every use, so they are right again straight after money is
    /// spent or the safe is raised.
    /// </summary>
    private double Cash => PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft);
    private double Limit => DepositModel.GetSoftCurrencyLimit();

    [
        CheatGroup(Currencies, Currencies),
        CheatMethod("money_addSoft", "Max Out Limit And Add Currencies", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void MaxOutLimitAndAddCurrencies()
    {
        // The limit has to rise before the money comes, since FillSafe fills only up to the limit
        // it finds. The other way round, the safe would be full for its old rank only.
        MaxOutSoftLimit();
        Array.ForEach(Enum.GetValues<eWarehouseResourceType>(), WarehouseModel.UpdateMaxLevel);
        MaxOutCurrencies();
    }

    [
        CheatGroup(Currencies, Currencies),
        CheatMethod("money_addSoft", "Max Out Currencies", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void MaxOutCurrencies()
    {
        // Soft currency ends at its limit, or stays as it is when already above it. The three
        // below are added on top of what the player has, so a second press adds them again.
        FillSafe();
        AddHardCurrency(1_000_000);
        AddKeysCurrency(1_000_000);
        AddTokensCurrency(9_000_000);
        foreach (var type in Enum.GetValues<eWarehouseResourceType>())
            AddResourceSignal.Dispatch(new() { ResourceType = type, Amount = int.MaxValue });
    }

    [
        CheatGroup(Currencies, Currencies),
        CheatMethod("money_addSoft", "Clear Currencies", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearCurrencies()
    {
        // Goes through all values of the enumeration, so a currency added there is cleared here
        // without a change.
        foreach (var currency in Enum.GetValues<CurrencyType>())
            Spend(currency);
        foreach (var type in Enum.GetValues<eWarehouseResourceType>())
            WarehouseResourcesModel.SpendResource(type, WarehouseResourcesModel.GetResourceAmount(type));
    }

    [CheatGroup(Soft, Soft), CheatMethod("money_addSoft", "Add Soft", Operation), CheatColorScheme(CheatColorSchemes.GreenAndWhite)]
    public void AddSoftCurrency(double amount = 10000000)
    {
        // With a limit of 50,000 and 45,000 in the safe, adding 10,000 fills it to 50,000 exactly;
        // with 20,000 in it the sum is 30,000 and is added as it is. Cash already above the limit
        // is left alone by FillSafe. The second condition matters for a negative amount, which
        // then changes nothing while cash is above the limit.
        if (Cash + amount >= Limit)
            FillSafe();
        else if (Cash <= Limit)
            PlayerMoneyModel.AddCurrency(CurrencyType.Soft, amount);
        // Sent whichever branch ran, even when the balance has not changed.
        SafeDepositOverflow.Dispatch();
    }

    /// <summary>The safe ends one rank below that number, and full.</summary>
    [
        CheatGroup("Deposit Limit Level", "Deposit Limit Level"),
        CheatMethod("set_deposit_limit", "Deposit Limit Level", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void SetDepositLevel(double level = 2)
    {
        // Starts again from a reset safe because RaiseTo only climbs: without the reset, a level
        // lower than the present one would change nothing. The safe is marked as purchased and
        // gets its first capacity before it is raised.
        var safe = DepositModel.GetDepositData();
        safe.ResetDepositLevelForCheats();
        safe.SetPurchased();
        safe.CalculateStartCapacity();
        // Level 2 asks for rank 1, and 2.5 is rounded up to 3 and asks for rank 2. A level above
        // the number of ranks is first cut down to it; at 0 the target is -1 and no step is taken.
        RaiseSafe((int)Math.Ceiling(Math.Min(level, safe.Ranks)) - 1);
        // Comes after the raise, so that Limit is already that of the new rank.
        FillSafe();
        SafeDepositOverflow.Dispatch();
    }

    /// <summary>
    /// An amount left at its default of 0 clears everything, as it does for the other currencies'
    /// clear buttons; a positive one takes that much, or the balance if that is smaller.
    /// </summary>
    [CheatGroup(Soft, Soft), CheatMethod("money_clearSoft", "Clear Soft", Operation)]
    public void ClearSoftCurrency(double amount = 0) => Spend(CurrencyType.Soft, amount);

    /// <summary>
    /// The number of ranks serves as an upper bound: RaiseTo stops by itself at the last rank, and
    /// does nothing if the safe is already there.
    /// </summary>
    [
        CheatGroup(Soft, Soft),
        CheatMethod("money_deposit_limit", "Max Out Soft Limit", Operation),
        CheatColorScheme(CheatColorSchemes.GreenAndWhite)
    ]
    public void MaxOutSoftLimit() => RaiseSafe(DepositModel.GetDepositData().Ranks);

    [
        CheatGroup(Soft, Soft),
        CheatMethod("clear money sc", "Clear All Soft Currency", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearSC() => Spend(CurrencyType.Soft);

    [CheatGroup(Hard, Hard), CheatMethod("money_addHard", "Add Hard", Operation), CheatColorScheme(CheatColorSchemes.GreenAndWhite)]
    public void AddHardCurrency(double amount = 5000) => PlayerMoneyModel.AddCurrency(CurrencyType.Hard, amount);

    [CheatGroup(Hard, Hard), CheatMethod("money_clearHard", "Clear Hard", Operation)]
    public void ClearHardCurrency(double amount = 0) => Spend(CurrencyType.Hard, amount);

    [
        CheatGroup(Hard, Hard),
        CheatMethod("clear money hc", "Clear All Hard Currency", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearHC() => Spend(CurrencyType.Hard);

    [CheatGroup(Keys, Keys), CheatMethod("money_addKeys", "Add Keys", Operation), CheatColorScheme(CheatColorSchemes.GreenAndWhite)]
    public void AddKeysCurrency(double amount = 5000) => PlayerMoneyModel.AddCurrency(CurrencyType.Keys, amount);

    [CheatGroup(Keys, Keys), CheatMethod("money_clearKeys", "Clear Keys", Operation)]
    public void ClearKeysCurrency(double amount = 0) => Spend(CurrencyType.Keys, amount);

    [CheatGroup(Keys, Keys), CheatMethod("clear money keys", "Clear All Keys", Operation), CheatColorScheme(CheatColorSchemes.RedAndWhite)]
    public void ClearKeys() => Spend(CurrencyType.Keys);

    [CheatGroup(Tokens, Tokens), CheatMethod("money_addTokens", "Add Tokens", Operation), CheatColorScheme(CheatColorSchemes.GreenAndWhite)]
    public void AddTokensCurrency(double amount = 5000) => PlayerMoneyModel.AddCurrency(CurrencyType.Token, amount);

    [CheatGroup(Tokens, Tokens), CheatMethod("money_clearTokens", "Clear Tokens", Operation)]
    public void ClearTokensCurrency(double amount = 0) => Spend(CurrencyType.Token, amount);

    [
        CheatGroup(Tokens, Tokens),
        CheatMethod("clear money keys", "Clear All Tokens", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearTokens() => Spend(CurrencyType.Token);

    private void RaiseSafe(int rank)
    {
        // RaiseTo finishes each construction on its way, so no building time is left over. The
        // capacity is worked out after the rank has changed, and the deposit model is told last,
        // when the safe's data are complete.
        var safe = DepositModel.GetDepositData();
        safe.RaiseTo(rank);
        safe.CalculateStartCapacity();
        DepositModel.OnDepositBoxUpgraded(safe);
    }

    /// <summary>To its limit; what is above it stays.</summary>
    private void FillSafe()
    {
        // Emptying and refilling a safe that holds more than its limit would take the surplus
        // away.
        if (Cash > Limit)
            return;
        // Emptied first because the whole limit is added next: with 30,000 of 50,000 in the safe,
        // adding alone would end at 80,000. The spending is marked Auto, unlike the clear buttons,
        // which use Manually.
        Spend(CurrencyType.Soft, way: eSpendCurrencyWay.Auto);
        PlayerMoneyModel.AddCurrency(CurrencyType.Soft, Limit);
    }

    /// <summary>No amount means all. Never more than there is: missions and reports count what is spent.</summary>
    private void Spend(CurrencyType currency, double amount = 0, eSpendCurrencyWay way = eSpendCurrencyWay.Manually)
    {
        // A balance of zero or less matches nothing, so no spending is reported. From a balance of
        // 200, an amount of 300 takes 200, an amount of 50 takes 50, and 0 or a negative amount
        // takes all 200.
        if (PlayerMoneyModel.GetCurrencyAmount(currency) is > 0 and var balance)
            PlayerMoneyModel.SpendCurrency(currency, way, amount > 0 ? Math.Min(amount, balance) : balance);
    }
}
