/*
 * Describes what the player gains and spends, and the opening of the shop. An economy transaction
 * holds lists of TransactionData, and adding two transactions joins their lists without merging
 * equal entries.
 */
namespace Framework.DataPlatform.EventPayloads.Economy;

public sealed record EconomyTransactionPayload(
    IReadOnlyCollection<TransactionData> Received,
    IReadOnlyCollection<TransactionData> Spent,
    string Source,
    Dictionary<string, string> SourceContext
) : NamedPayload
{
    /// <summary>Both as one; where they differ, the first holds.</summary>
    public static EconomyTransactionPayload operator +(EconomyTransactionPayload a, EconomyTransactionPayload b) =>
        new(
            [.. a.Received, .. b.Received],
            [.. a.Spent, .. b.Spent],
            a.Source,
            a.SourceContext.Concat(b.SourceContext).DistinctBy(entry => entry.Key).ToDictionary()
        );
}

/// <summary>Two are equal when they speak of the same thing, whatever the amount.</summary>
public sealed record TransactionData(double Amount, string Type, Dictionary<string, string>? Context)
{
    /// <summary>
    /// Declared by hand to replace the init-only property of the record, so that ReplaceContext can
    /// change it later.
    /// </summary>
    public Dictionary<string, string>? Context { get; private set; } = Context;

    public void ReplaceContext(Dictionary<string, string>? context) => Context = context;

    /// <summary>
    /// 5 and 9 of type "Gold" are equal if their contexts hold the same pairs, in whatever order. A
    /// null context equals another null but not an empty one.
    /// </summary>
    public bool Equals(TransactionData? other) =>
        other != null
        && Type == other.Type
        && (Context == null || other.Context == null ? Context == other.Context : Context.ToHashSet().SetEquals(other.Context));

    /// <summary>
    /// Leaves out Amount, since equal entries may differ in it, and Context, so that ReplaceContext
    /// does not change the hash of an entry already in a set.
    /// </summary>
    public override int GetHashCode() => Type.GetHashCode();
}

public sealed record PremiumCurrencyGainedPayload(double Amount) : NamedPayload;

public sealed record PremiumCurrencySpentPayload(double Amount, int Sink, ISpendContext? GameContext) : NamedPayload;

public sealed record ShopOpenedPayload : NamedPayload;

public interface ISpendContext;
