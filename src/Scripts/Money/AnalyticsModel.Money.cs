namespace Quillmoor.Scripts.Analytics;

using global::Core.Enums;
using Quillmoor.Scripts.Core.Extensions;
using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    public static string GetCurrencyName(CurrencyType currency) => currency.ToDescription();

    public static string GetGateName(int gateId) => $"gate_{gateId + 1}";

    public static string GetAirportName(string airportShortName) => $"airport_{airportShortName}";

    /// <summary>Numbers count from 1: "seat_4".</summary>
    public static string GetItemName(ItemName itemName, object? id) =>
        id is int or Enum ? $"{itemName}_{Convert.ToInt32(id) + 1}" : $"{itemName}{id}";

    /// <summary>Where tickets were sold, as far as the player could see.</summary>
    public static EventName GetTicketsSource(eSceneType shown) =>
        shown == eSceneType.HeadquarterAirport ? EventName.offscreen : EventName.tickets_income;

    /// <returns>Whether this is the first time on this device that this currency or resource begins.</returns>
    public static bool MarkInitialBalance(Enum value)
    {
        string key = $"{nameof(AnalyticsHelper)}.{value}";
        if (Game.Current.Settings.GetInt(key) > 0)
            return false;
        Game.Current.Settings.Set(key, 1);
        return true;
    }
}

// What the player gets and spends.
public sealed partial class AnalyticsModel
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    public void GetCurrency(
        EventName sourceType,
        CurrencyType currencyType,
        double quantity,
        string? sourceId = null,
        int? numberOfStacks = null,
        float? avgCollectTime = null,
        (eFacilityType Type, int? Index)? itemFacility = null,
        eWarehouseResourceType? resourceType = null
    ) =>
        GetCurrencyProductionLine(
            sourceType,
            quantity,
            currencyType,
            resourceType,
            sourceId,
            numberOfStacks,
            avgCollectTime,
            NameOf(itemFacility)
        );

    /// <summary>For what was gathered over some time: the caller knows how safe and booster stood.</summary>
    public void GetCurrency(
        EventName sourceType,
        CurrencyType currencyType,
        double quantity,
        bool isSafeDepositFull,
        bool isMultiplierActive,
        string? sourceId,
        int? numberOfStacks = null,
        float? avgCollectTime = null,
        (eFacilityType Type, int? Index)? itemFacility = null,
        eWarehouseResourceType? resourceType = null
    ) =>
        SendGain(
            new(sourceType, quantity, currencyType, resourceType, sourceId, numberOfStacks, avgCollectTime, NameOf(itemFacility), null),
            isSafeDepositFull,
            isMultiplierActive
        );

    public void GetCurrencyProductionLine(
        EventName sourceType,
        double quantity,
        CurrencyType? currencyType,
        eWarehouseResourceType? resourceType = null,
        string? sourceId = null,
        int? numberOfStacks = null,
        float? avgCollectTime = null,
        string? itemProductionLine = null,
        bool? missionCompleted = null
    )
    {
        bool isPlaying = sourceType != EventName.initial_balance;
        SendGain(
            new(
                sourceType,
                quantity,
                currencyType,
                resourceType,
                sourceId,
                numberOfStacks,
                avgCollectTime,
                itemProductionLine,
                missionCompleted
            ),
            isPlaying && DepositModel.IsSafeDepositFull(),
            isPlaying && RevenueBoosterModel.IsBoosterWorks()
        );
    }

    private sealed record Gain(
        EventName Source,
        double Quantity,
        CurrencyType? Currency,
        eWarehouseResourceType? Resource,
        string? SourceId,
        int? Stacks,
        float? CollectTime,
        string? ProductionLine,
        bool? MissionCompleted
    );

    private void SendGain(Gain gain, bool isSafeFull, bool isBoosted)
    {
        (string, object)[] common =
        [
            ("source_type", $"{gain.Source}"),
            ("source_id", $"{gain.SourceId}"),
            ("currency_name", gain.Resource?.ToString() ?? GetCurrencyName(gain.Currency ?? CurrencyType.Null)),
            ("quantity", gain.Quantity),
            ("Date_time", $"{TimeManager.CurrentDateTime:s}"),
        ];
        if (gain.Currency is CurrencyType.Hard or CurrencyType.Keys or CurrencyType.Token)
        {
            Send(EventName.hc_get, common);
            return;
        }
        bool? isStoreFull = gain.Resource is { } resource
            ? gain.Source != EventName.initial_balance && WarehouseResourcesModel.IsWarehouseFull(resource)
            : null;
        Send(
            EventName.sc_get,
            [
                .. common,
                ("number_of_stacks", $"{gain.Stacks}"),
                ("avg_collect_time", $"{gain.CollectTime}"),
                ("production_line", $"{gain.ProductionLine}"),
                ("multiplier_is_active", isBoosted),
                ("safe_deposit_full", isSafeFull),
                ("resource_deposit_full", $"{isStoreFull}"),
                ("mission_completed", $"{gain.MissionCompleted}"),
            ]
        );
    }

    private static string? NameOf((eFacilityType Type, int? Index)? facility) =>
        facility is { } known ? $"{known.Type}{(known.Index is { } index ? $"_{index + 1}" : "")}".ToLowerInvariant() : null;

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
    )
    {
        SendSpending(
            EventName.sc_spend,
            transactionId,
            itemType,
            itemName,
            quantity,
            currencyName,
            cost,
            currentScreen,
            itemCategory,
            itemProductionLine,
            itemLevel
        );
        GetItem(
            EventName.sc_spend,
            itemType,
            quantity,
            transactionId,
            itemCategory,
            itemProductionLine,
            itemName,
            itemLevel,
            constructionTime
        );
    }

    public void SpendCurrency(
        string transactionId,
        ItemType itemType,
        (ItemName Name, object? Id) itemName,
        double quantity,
        string currencyName,
        double cost,
        ScreenType? currentScreen,
        ItemCategory? itemCategory,
        string? itemProductionLine,
        int? itemLevel = null,
        float? constructionTime = null
    ) =>
        SpendCurrency(
            transactionId,
            itemType,
            GetItemName(itemName.Name, itemName.Id),
            quantity,
            currencyName,
            cost,
            currentScreen,
            itemCategory,
            itemProductionLine,
            itemLevel,
            constructionTime
        );

    public void SpendHardCurrency(
        string transactionId,
        ItemType itemType,
        (ItemName Name, int? Id) itemName,
        double quantity,
        CurrencyType currencyType,
        double cost,
        ScreenType? currentScreen,
        ItemCategory? itemCategory,
        string? itemProductionLine = null,
        int? itemLevel = null
    )
    {
        string item = GetItemName(itemName.Name, itemName.Id);
        SendSpending(
            EventName.hc_spend,
            transactionId,
            itemType,
            item,
            quantity,
            GetCurrencyName(currencyType),
            cost,
            currentScreen,
            itemCategory,
            itemProductionLine,
            itemLevel
        );
        GetItem(EventName.hc_spend, itemType, quantity, transactionId, itemCategory, itemProductionLine, item, itemLevel);
    }

    private void SendSpending(
        EventName name,
        string transactionId,
        ItemType type,
        string item,
        double quantity,
        string currency,
        double cost,
        ScreenType? screen,
        ItemCategory? category,
        string? productionLine,
        int? level
    ) =>
        Send(
            name,
            ("transaction_id", transactionId),
            ("current_screen", $"{screen}"),
            ("item_type", $"{type}"),
            ("item_category", $"{category}"),
            ("item_production_line", $"{productionLine}"),
            ("item_name", item),
            ("item_level", $"{level}"),
            ("quantity", quantity),
            ("currency_name", currency),
            ("cost", cost)
        );

    public void GetItem(
        EventName sourceType,
        ItemType itemType,
        double quantity,
        string? sourceId,
        ItemCategory? itemCategory,
        string? productionLine,
        string? itemName,
        int? itemLevel,
        float? constructionTime = null
    ) =>
        Send(
            EventName.item_get,
            ("source_type", $"{sourceType}"),
            ("source_id", $"{sourceId}"),
            ("item_type", $"{itemType}"),
            ("item_category", $"{itemCategory}"),
            ("item_production_line", $"{productionLine}"),
            ("item_name", $"{itemName}"),
            ("item_level", $"{itemLevel}"),
            ("quantity", quantity),
            ("construction_time", $"{constructionTime?.Round()}")
        );

    public void RewardUnlocked(EventName source, string rewardId) =>
        Send(EventName.reward_unlocked, ("reward_source", $"{source}"), ("reward_id", rewardId));
}
