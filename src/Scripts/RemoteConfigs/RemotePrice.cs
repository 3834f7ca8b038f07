namespace Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>One part of what it costs to open something: an amount of a currency or of goods.</summary>
public abstract class RemotePrice<TAmount>
    where TAmount : System.Numerics.ISignedNumber<TAmount>
{
    protected abstract (string? Name, TAmount Amount) Written { get; }

    /// <param name="count">-1 when it is no currency.</param>
    public bool TryGetCurrency(out CurrencyType currency, out TAmount count) => TryGet(out currency, out count);

    /// <param name="count">-1 when it is no goods.</param>
    public bool TryGetResource(out eWarehouseResourceType resource, out TAmount count) => TryGet(out resource, out count);

    /// <summary>Amounts are kept in single precision, like all prices.</summary>
    public void AddTo(IDictionary<CurrencyType, double> currencies, IDictionary<eWarehouseResourceType, double> resources)
    {
        if (TryGetCurrency(out var currency, out var amount))
            currencies[currency] = float.CreateSaturating(amount);
        if (TryGetResource(out var resource, out amount))
            resources[resource] = float.CreateSaturating(amount);
    }

    private bool TryGet<TKind>(out TKind kind, out TAmount count)
        where TKind : struct, Enum
    {
        bool isKnown = Enum.TryParse(Written.Name, out kind);
        count = isKnown ? Written.Amount : TAmount.NegativeOne;
        return isKnown;
    }
}

/// <summary>The form in which gates and airports write it.</summary>
public abstract class RemoteBuildingPrice : RemotePrice<int>
{
    public string? CurrencyType;
    public int Amount;

    protected override (string?, int) Written => (CurrencyType, Amount);
}
