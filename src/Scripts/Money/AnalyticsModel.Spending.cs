/*
 * Reports purchases and other goods that reach the player. SpendCurrency and SpendHardCurrency
 * pack the goods into a Goods record and call Spend, which sends the event for the money and then
 * passes the same record to the private GetItem for the event of the goods. The public GetItem
 * enters at that second step, since nothing was paid. InGameWarning stands apart and reports a
 * purchase that lacked a currency or a resource.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

// What the player spends. Each purchase is told twice under one transaction: as money that leaves, and as goods that come.
public sealed partial class AnalyticsModel
{
    /// <summary>
    /// Carries one set of goods through both events, so that type, name, level and quantity agree
    /// in them. ConstructionTime appears only in item_get.
    /// </summary>
    private readonly record struct Goods(
        ItemType Type,
        string? Name,
        double Quantity,
        ItemCategory? Category,
        string? ProductionLine,
        int? Level,
        float? ConstructionTime = null
    );

    /// <summary>
    /// Takes the currency as finished text, so the caller does the naming. SpendHardCurrency takes
    /// the enum and names it through GetCurrencyName.
    /// </summary>
    public void SpendCurrency(
        string transactionId,
        ItemType itemType,
        string itemName,
        double quantity,
        string currencyName,
        double cost,
        ScreenType? currentScreen,
        ItemCategory? itemCategory,
        string? itemProductionLine,
        int? itemLevel = null,
        float? constructionTime = null
    ) =>
        Spend(
            EventName.sc_spend,
            transactionId,
            new(itemType, itemName, quantity, itemCategory, itemProductionLine, itemLevel, constructionTime),
            currencyName,
            cost,
            currentScreen
        );

    public void SpendHardCurrency(
        string transactionId,
        ItemType itemType,
        string itemName,
        double quantity,
        CurrencyType currencyType,
        double cost,
        ScreenType? currentScreen,
        ItemCategory? itemCategory,
        string? itemProductionLine = null,
        int? itemLevel = null
    )
    {
        // No construction time is given here, so item_get carries an empty text for it.
        Spend(
            EventName.hc_spend,
            transactionId,
            new(itemType, itemName, quantity, itemCategory, itemProductionLine, itemLevel),
            GetCurrencyName(currencyType),
            cost,
            currentScreen
        );
        // Follows the events, as it does for gains in SendGain. SpendCurrency has no such step.
        UpdateBalanceUserProperties();
    }

    /// <summary>Goods that were not bought.</summary>
    public void GetItem(
        EventName sourceType,
        ItemType itemType,
        double quantity,
        string? sourceId,
        ItemCategory? itemCategory,
        string? productionLine,
        string? itemName,
        int? itemLevel
    ) => GetItem(sourceType, sourceId, new(itemType, itemName, quantity, itemCategory, productionLine, itemLevel));

    /// <summary>The player wanted something and lacks one thing for it.</summary>
    public void InGameWarning(
        string transactionId,
        ItemCategory category,
        ItemType type,
        (ItemName Name, int? Id) item,
        CurrencyType? currency,
        eWarehouseResourceType? resource
    ) =>
        Send(
            EventName.warning_resources,
            ("transaction_id", transactionId),
            ("item_category", $"{category}"),
            ("item_type", $"{type}"),
            ("item_name", GetItemName(item.Name, item.Id)),
            ("missing_resource", currency is { } missing ? GetCurrencyName(missing) : $"{resource}")
        );

    /// <summary>
    /// The two events are joined by the transaction: its id is transaction_id here and source_id in
    /// item_get, whose source_type is the name of this event, such as sc_spend.
    /// </summary>
    private void Spend(EventName name, string transactionId, Goods goods, string currency, double cost, ScreenType? screen)
    {
        Send(
            name,
            ("transaction_id", transactionId),
            ("current_screen", VerifyField(screen)),
            ("item_type", VerifyField(goods.Type)),
            ("item_category", VerifyField(goods.Category)),
            ("item_production_line", goods.ProductionLine),
            ("item_name", goods.Name),
            ("item_level", VerifyField(goods.Level)),
            ("quantity", goods.Quantity),
            ("currency_name", currency),
            ("cost", cost)
        );
        GetItem(name, transactionId, goods);
    }

    /// <summary>
    /// For a purchase the source is the spending event and its transaction; for other goods it is
    /// what the caller of the public overload names.
    /// </summary>
    private void GetItem(EventName sourceType, string? sourceId, Goods goods)
    {
        // Construction time is sent as whole seconds, with halves rounded away from zero: 2.5
        // becomes "3", where the default rounding would give 2. No time gives an empty text.
        Send(
            EventName.item_get,
            ("source_type", VerifyField(sourceType)),
            ("source_id", sourceId),
            ("item_type", VerifyField(goods.Type)),
            ("item_category", VerifyField(goods.Category)),
            ("item_production_line", goods.ProductionLine),
            ("item_name", goods.Name),
            ("item_level", VerifyField(goods.Level)),
            ("quantity", goods.Quantity),
            (
                "construction_time",
                goods.ConstructionTime is { } seconds ? $"{(int)MathF.Round(seconds, MidpointRounding.AwayFromZero)}" : ""
            )
        );
        // Runs after each item whatever its type, so callers need not refresh the builders
        // property for goods reported here.
        UpdateBuildersUserProperty();
    }
}
