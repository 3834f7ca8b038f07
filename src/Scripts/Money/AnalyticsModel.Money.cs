/*
 * Reports what the player gains, as currency or as warehouse resource. The public methods collect
 * the details into a Gain and pass it to SendGain, which picks the event: hc_get for Hard, Keys
 * and Token, sc_get with further fields for the rest. They differ in where the state of safe and
 * booster comes from: one GetCurrency overload takes it from the caller, while the other goes
 * through GetCurrencyProductionLine, which looks it up at the moment of the call. The helper half
 * supplies names and remembers which initial balances were already marked.
 */
namespace Quillmoor.Scripts.Analytics;

using System.ComponentModel;
using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    /// <summary>
    /// A Description attribute on the enum member wins; without one, the name comes from
    /// VerifyField.
    /// </summary>
    public static string GetCurrencyName(CurrencyType currency) =>
        Marks<CurrencyType, DescriptionAttribute>.Of(currency)?.Description ?? VerifyField(currency);

    /// <summary>Where tickets were sold, as far as the player could see.</summary>
    public static EventName GetTicketsSource(eSceneType shown) =>
        shown == eSceneType.HeadquarterAirport ? EventName.offscreen : EventName.tickets_income;

    /// <returns>Whether this is the first time on this device that this currency or resource begins.</returns>
    public static bool MarkInitialBalance(Enum value)
    {
        // CurrencyType.Hard gives the key "AnalyticsHelper.Hard". The first call stores 1 under
        // it, so asking also marks, and a second call returns false.
        string key = $"{nameof(AnalyticsHelper)}.{value}";
        if (Game.Current.Settings.GetInt(key) > 0)
            return false;
        Game.Current.Settings.Set(key, 1);
        return true;
    }
}

// What the player gets.
public sealed partial class AnalyticsModel
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    /// <summary>
    /// Uses the state of safe and booster at the time of the call, so it suits gains that are
    /// credited right now. Mission completion stays unset.
    /// </summary>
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

    /// <summary>
    /// Either a currency or a resource is expected. With both, the resource gives the name, while
    /// the currency still decides which event is sent.
    /// </summary>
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
        // An initial balance is reported with safe and booster both false, and neither model is
        // asked.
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

    /// <summary>
    /// Bundles what the public methods gather, so that SendGain has one parameter for it. Null
    /// means that a detail does not apply to this gain.
    /// </summary>
    private readonly record struct Gain(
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
        // The fields that both events share. The resource names the gain if there is one, then the
        // currency; with neither, CurrencyType.Null does.
        ReadOnlySpan<(string, EventValue)> common =
        [
            ("source_type", VerifyField(gain.Source)),
            ("source_id", gain.SourceId),
            ("currency_name", gain.Resource != null ? VerifyField(gain.Resource) : GetCurrencyName(gain.Currency ?? CurrencyType.Null)),
            ("quantity", gain.Quantity),
            ("Date_time", GetCurrentTime()),
        ];
        // These three go out with the common fields alone, so the states of safe and booster are
        // dropped. The balance properties are refreshed after the event.
        if (gain.Currency is CurrencyType.Hard or CurrencyType.Keys or CurrencyType.Token)
        {
            Send(EventName.hc_get, common);
            UpdateBalanceUserProperties();
            return;
        }
        // Three outcomes: null for a gain without a resource, false for an initial balance without
        // asking the warehouse, otherwise whether that resource's store is full now.
        bool? isStoreFull = gain.Resource is { } resource
            ? gain.Source != EventName.initial_balance && WarehouseResourcesModel.IsWarehouseFull(resource)
            : null;
        Send(
            EventName.sc_get,
            common,
            ("number_of_stacks", VerifyField(gain.Stacks)),
            ("avg_collect_time", VerifyField(gain.CollectTime)),
            ("production_line", gain.ProductionLine),
            ("multiplier_is_active", isBoosted),
            ("safe_deposit_full", isSafeFull),
            ("resource_deposit_full", VerifyField(isStoreFull)),
            ("mission_completed", VerifyField(gain.MissionCompleted))
        );
    }

    /// <summary>
    /// Without a facility the field stays null, and GetFacilityName is not called.
    /// </summary>
    private static string? NameOf((eFacilityType Type, int? Index)? facility) =>
        facility is { } known ? GetFacilityName(known.Type, known.Index) : null;

    public void RewardUnlocked(EventName source, string rewardId) =>
        Send(EventName.reward_unlocked, ("reward_source", $"{source}"), ("reward_id", rewardId));
}
