namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>What the player owns of each currency. Observers are told of every change.</summary>
public sealed class PlayerMoneyModel : Observable<PlayerMoneyModel>
{
    private readonly Dictionary<CurrencyType, double> _amounts = [];

    public double GetCurrencyAmount(CurrencyType currency) => _amounts.GetValueOrDefault(currency);

    /// <summary>What costs nothing can always be paid.</summary>
    public bool CanSpend(CurrencyType currency, double amount) => GetCurrencyAmount(currency) - amount >= 0;

    public bool CanSpendGreaterZero(CurrencyType currency, double amount) => amount > 0 && CanSpend(currency, amount);

    /// <param name="amount">Below 0 it is spent; nobody owes anything.</param>
    public void AddCurrency(CurrencyType currency, double amount)
    {
        _amounts[currency] = Math.Max(0, GetCurrencyAmount(currency) + amount);
        SetChanged();
    }
}
