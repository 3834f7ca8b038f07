namespace Quillmoor.Scripts.Models;

using System.Globalization;
using Platform.Store;

/// <summary>What the player has bought.</summary>
public sealed class StoreSave
{
    public const string SaveKeyConst = "StoreSaveData";

    /// <summary>How often, by the product's id.</summary>
    public Dictionary<string, int> PurchasedItems = [];

    /// <summary>Payments at the platform's store whose goods were given, the latest last.</summary>
    public List<string> Transactions = [];
}

/// <summary>The catalogue, and how often each of its products was bought.</summary>
public sealed class StoreModel : AObservableSavable<StoreModel, StoreSave>, IModel
{
    private const int RememberedTransactions = 50;
    private const string NoPrice = "BUY";

    public readonly GameEvent<string> OnNewPurchase = new();

    public override string SaveKey => StoreSave.SaveKeyConst;
    public ShopConfig Config { get; private set; } = new();

    public void InitConfig(IConfig config) => Config = config as ShopConfig ?? new();

    public void InitSaves()
    {
        InitializeSaves();
        SaveModel.PurchasedItems ??= [];
        SaveModel.Transactions ??= [];
    }

    /// <summary>Saved in this frame, and so together with the payment.</summary>
    public void AddToHistory(string productId)
    {
        SaveModel.PurchasedItems[productId] = GetPurchasedCount(productId) + 1;
        SaveData();
        OnNewPurchase.Raise(productId);
        SetChanged();
    }

    public bool WasDelivered(string transactionId) => SaveModel.Transactions.Contains(transactionId);

    public void MarkDelivered(string transactionId)
    {
        SaveModel.Transactions = [.. SaveModel.Transactions.Append(transactionId).TakeLast(RememberedTransactions)];
        SaveData();
    }

    public bool ContainsInHistory(string productId) => SaveModel.PurchasedItems.ContainsKey(productId);

    public int GetPurchasedCount(string productId) => SaveModel.PurchasedItems.GetValueOrDefault(productId);

    public bool IsSoldOut(APurchase product) => product.IsLimited && GetPurchasedCount(product.ID) >= product.CustomData.Limit.Amount;

    public bool IsFirst() => SaveModel.PurchasedItems.Count == 0;

    public bool IsGemPurchased() => Config.GemPacks.Exists(pack => GetPurchasedCount(pack.ID) > 0);

    /// <summary>Some pack was bought twice, which ends the bonus on all.</summary>
    public bool IsGemDoubleReward() => Config.GemPacks.Exists(pack => GetPurchasedCount(pack.ID) > 1);

    public static string GetNormalizedIAPPrice(Product? product) =>
        product == null ? NoPrice : string.Create(CultureInfo.InvariantCulture, $"{product.CurrencyCode} {product.Price}");

    /// <summary>The price that is struck through.</summary>
    public static string GetDoubleNormalizedIAPPrice(Product? product, int multiplier) =>
        product == null
            ? NoPrice
            : string.Create(CultureInfo.InvariantCulture, $"{product.CurrencyCode}{Math.Ceiling(product.Price * multiplier):0.00}");
}
