namespace Quillmoor.Scripts.Services.CurrencyService;

/// <summary>One balance. Nobody owes anything: it stops at 0.</summary>
public sealed class Currency(double amount, CurrencyType type)
{
    public double Amount { get; private set; } = amount;

    public CurrencyType Type { get; } = type;

    public void AddCurrency(double value)
    {
        if (!double.IsNaN(value))
            Amount = Math.Clamp(Amount + value, 0, double.MaxValue);
    }

    public void SpendCurrency(double value) => AddCurrency(-value);
}
