namespace Platform.Store;

using System.Text.Json;

/// <summary>One payment. As text, it is the receipt.</summary>
internal sealed record Transaction(string Id, string ProductId, ProductType Type, DateTime Paid)
{
    public bool IsConfirmed { get; set; }

    /// <summary>A subscription renews itself until then.</summary>
    public DateTime? Cancelled { get; set; }
    internal string Receipt => JsonSerializer.Serialize(this);
}

/// <summary>What is paid and not confirmed, and what is owned for good. It reaches the disk together with all that the game
/// saves in the same frame: so goods and their confirmation count both or neither.</summary>
internal sealed class Ledger
{
    private const string File = "store/purchases.json";

    internal List<Transaction> All { get; } = Read();

    internal void Save() => Game.Current.Data.StoreAtFrameEnd(File, () => JsonSerializer.SerializeToUtf8Bytes(All));

    private static List<Transaction> Read()
    {
        try
        {
            var all = JsonSerializer.Deserialize<List<Transaction>>(Game.Current.Data.ReadText(File) ?? "[]") ?? [];
            return all.FindAll(paid => paid?.ProductId != null);
        }
        catch (JsonException e)
        {
            Log.Warning($"The store cannot read {File}: {e.Message}");
            return [];
        }
    }
}

/// <summary>What a receipt says about a subscription. A flag is none where the store cannot tell.</summary>
public sealed class SubscriptionInfo(string receipt)
{
    public static readonly TimeSpan Period = TimeSpan.FromDays(7);
    private readonly Transaction _paid = JsonSerializer.Deserialize<Transaction>(receipt)!;

    public string ProductId => _paid.ProductId;
    public DateTime PurchaseDate => _paid.Paid;
    public DateTime ExpireDate => PurchaseDate + Period * (Math.Floor(((_paid.Cancelled ?? Time.UtcNow) - PurchaseDate) / Period) + 1);
    public TimeSpan RemainingTime => IsExpired == true ? TimeSpan.Zero : ExpireDate - Time.UtcNow;
    public bool? IsSubscribed => !IsExpired;
    public bool? IsExpired => Time.UtcNow >= ExpireDate;
    public bool? IsCancelled => _paid.Cancelled != null;
    public bool? IsAutoRenewing => !IsCancelled;

    // This store has neither trials nor introductory prices.
    public bool? IsFreeTrial => false;
    public bool? IsIntroductoryPricePeriod => false;
    public TimeSpan IntroductoryPricePeriod => TimeSpan.Zero;
    public long IntroductoryPricePeriodCycles => 0;
    public string? IntroductoryPrice => null;
}
