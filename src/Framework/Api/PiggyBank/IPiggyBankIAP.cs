/*
 * Defines the purchase of a bank, by product id or by item, and gives the current product's id and
 * price, the latter as text for display and as a number.
 */
namespace Core.Api.PiggyBank.IAP;

using Core.Api.TessalySDK.IAP;
using Platform.Store;
using static Core.Api.Injection.NullObject;

public interface IPiggyBankIAP
{
    BoolEngineEvent ProcessingEvent { get; }
    ProductEvent PurchaseStateEvent { get; }
    string CurrentIAPID { get; }
    string CurrentIAPPriceString { get; }
    decimal CurrentIAPPrice { get; }
    void Purchase(string productId);
    void Purchase(PiggyBankItem item);
    Product? GetProduct(string productID);
}

public sealed class NullPiggyBankIAP : IPiggyBankIAP
{
    /// <summary>
    /// Created once, so listeners can be added to the same object, though nothing in this class
    /// raises it.
    /// </summary>
    public BoolEngineEvent ProcessingEvent { get; } = new();

    public ProductEvent PurchaseStateEvent { get; } = new();

    public string CurrentIAPID => "";

    public string CurrentIAPPriceString => "";

    public decimal CurrentIAPPrice => 0m;

    public void Purchase(string productId) => Warn(this);

    public void Purchase(PiggyBankItem item) => Warn(this);

    /// <summary>
    /// The type is spelled out because a bare default gives the compiler none to infer.
    /// </summary>
    public Product? GetProduct(string productID) => Warn<Product?>(this, default);
}
