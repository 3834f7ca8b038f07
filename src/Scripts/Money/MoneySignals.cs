namespace Quillmoor.Scripts;

public enum eSpendCurrencyWay
{
    Auto = 0,
    Manually = 1,
}

/// <summary>A grant of money.</summary>
public sealed class AddCurrencyParameters(
    CurrencyType currencyType,
    double currencyAmount,
    bool isFromAnimation = false,
    bool withoutNotify = false,
    bool exceedsLimit = false
)
{
    public CurrencyType currencyType = currencyType;

    /// <summary>After the dispatch: what the safe had room for.</summary>
    public double currencyAmount = currencyAmount;

    public bool isFromAnimation = isFromAnimation;

    /// <summary>The HUD is told later, when what flies to it has arrived.</summary>
    public bool withoutNotify = withoutNotify;

    /// <summary>Dollars may go beyond what the safe holds.</summary>
    public bool exceedsLimit = exceedsLimit;
}

/// <summary>A change of money with a word on why.</summary>
/// <param name="Step">Below 0 it is spent.</param>
public record struct CurrencyNotificationInfo(
    CurrencyType CurrencyType,
    double Step,
    string Notification,
    eSpendCurrencyWay SpendCurrencyWay = eSpendCurrencyWay.Auto
);

/// <summary>The only way in which money is given.</summary>
public sealed class AddCurrencySignal : Signal<AddCurrencyParameters>
{
    private readonly AddCurrencyParameters _earnings = new(CurrencyType.Soft, 0);

    /// <summary>For tickets and cabins, which pay many times in a second: all of them use the same grant.</summary>
    public void DispatchEarnings(double dollars)
    {
        _earnings.currencyAmount = dollars;
        Dispatch(_earnings);
    }
}

/// <summary>Gives or takes money, and shows a notice for each change.</summary>
public sealed class PlayerMoneyChange : Signal<CurrencyNotificationInfo[]>;

/// <summary>The player wanted to pay with more of a currency than they own, and the shop sells it.</summary>
public sealed class NotEnoughCurrencySignal : Signal<CurrencyType>;

/// <summary>Something has changed that the income per minute depends on.</summary>
public sealed class TotalIncomeUpdateRequestSignal : Signal;
