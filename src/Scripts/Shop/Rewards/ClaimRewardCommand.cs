/*
 * Turns a list of rewards into changes of the player's models and into windows. Execute walks the
 * list once: ApplyReward settles money, builders, ads and the pass on the spot, while suitcases
 * and cards go both into OwedRewards, which is saved, and into a queue kept in memory.
 * CheckNextStep then takes one at a time from that queue and passes itself on as the callback of
 * the window it opens; after a suitcase without a window it goes on at once. The command stays
 * retained until the queue is empty.
 */
namespace Quillmoor.Scripts;

using Newtonsoft.Json;
using static AnalyticsHelper;

/// <summary>One reward to give, and how.</summary>
public sealed class RewardInfo(RewardRemoteData rewardRemoteData)
{
    public RewardRemoteData RewardRemoteData = rewardRemoteData;

    /// <summary>Where instant cash sets off.</summary>
    [JsonIgnore]
    public RectTransform? StartFlyRect;

    /// <summary>Money flies to the HUD.</summary>
    public bool DisplayEffects = true;

    /// <summary>Off, it is skipped.</summary>
    public bool AddReward = true;

    /// <summary>Cards are not shown.</summary>
    public bool Instant;
    /// <summary>
    /// Heeded for suitcases alone: the box opens without a window, and the next reward does not
    /// wait for it.
    /// </summary>
    public bool NoWindowSuitcase;
    public OpenLootBoxCommand.OpenSource SourceLootbox;
    public PlaneCardsOpenSource SourceCard;
    /// <summary>
    /// Names the event in the reports of items too, not just in those of currency.
    /// </summary>
    public EventName SourceCurrency;

    /// <summary>Of a festival's suitcase without a window: its step.</summary>
    public string? SourceID;

    /// <summary>In place of the usual reports; that of the first reward runs, once.</summary>
    [JsonIgnore]
    public Action? AnalyticsAction;
}

/// <param name="OnCompletedClaim">When the last one has been shown.</param>
public sealed record ClaimRewardOptions(List<RewardInfo> RewardInfoList, Action? OnCompletedClaim = null);

/// <summary>Gives rewards. Whoever sends it saves in the same frame that they were taken.</summary>
public sealed class ClaimRewardSignal : Signal<ClaimRewardOptions>;

/// <summary>Gives at once what only changes a number. Suitcases and cards follow one another, and are owed until their turn.</summary>
public sealed class ClaimRewardCommand : Command
{
    /// <summary>
    /// Holds the same instances as OwedRewards, in the order of the list, because Remove finds each
    /// of them again by reference.
    /// </summary>
    private readonly Queue<RewardInfo> _actionQueue = [];

    [Inject]
    public ClaimRewardOptions Data { get; set; }

    [Inject]
    public OwedRewards OwedRewards { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    [Inject]
    public OpenLootBoxSignal OpenLootBoxSignal { get; set; }

    [Inject]
    public OpenCardRewardsSignal OpenCardRewardsSignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    public override void Execute()
    {
        // A window may answer long after Execute has returned, so the command has to outlive it;
        // CheckNextStep releases it.
        Retain();
        Data.RewardInfoList.FindAll(info => info.AddReward).ForEach(ApplyReward);
        // Read from the unfiltered list, so the report runs even when the first reward has
        // AddReward off. An empty list reports nothing and goes straight to the completion
        // callback.
        Data.RewardInfoList.FirstOrDefault()?.AnalyticsAction?.Invoke();
        CheckNextStep();
    }

    private void ApplyReward(RewardInfo info)
    {
        var reward = info.RewardRemoteData;
        switch (reward.ResourceType)
        {
            case eStoreResourceType.Currency:
                // The extra is dropped while IsGemDoubleReward holds: 100 with an extra of 20 pays
                // 120 without it and 100 with it.
                int extra = StoreModel.IsGemDoubleReward() ? 0 : reward.ExtraAmount ?? 0;
                Pay(info, reward.CurrencyType ?? CurrencyType.Null, (reward.Amount ?? 0) + extra, exceedsLimit: false);
                break;
            case eStoreResourceType.InstantCash:
                ReportItem(info, ItemCategory.time_rush);
                Pay(info, CurrencyType.Soft, InstantCashModel.GetInstantCashForCurrentIncome(reward.RentalTime ?? 0), exceedsLimit: true);
                break;
            case eStoreResourceType.Suitcase or eStoreResourceType.Cards or eStoreResourceType.CardsCargo:
                // Saved as owed before any window opens, so that leaving midway keeps it for the
                // next start. The return below skips AddMaterials, because CheckNextStep adds the
                // goods when the turn comes.
                OwedRewards.Add(info);
                _actionQueue.Enqueue(info);
                return;
            case eStoreResourceType.Builder:
                Hire(reward);
                ReportItem(info, ItemCategory.builders);
                break;
            case eStoreResourceType.RemoveAds:
                AdvertisingModel.SetNoAdsPurchaseState(eNoAdsPurchaseState.Purchased);
                ReportItem(info, ItemCategory.ads, ItemName.ads_disable);
                break;
            case eStoreResourceType.Battlepass:
                BattlePassModel.SetPremiumPurchased();
                break;
            // Reached by managers' bonuses, by a reward without a kind, and by Materials, whose
            // goods are added after the switch.
            default:
                ManagersModelIAP.StartInitialize();
                break;
        }
        if (info.DisplayEffects || reward.ResourceType is not (eStoreResourceType.Currency or eStoreResourceType.InstantCash))
            AddMaterials(reward);
    }

    /// <summary>
    /// Instant cash alone passes exceedsLimit as true, so the flag also decides whether the flight
    /// starts at StartFlyRect.
    /// </summary>
    private void Pay(RewardInfo info, CurrencyType currency, int amount, bool exceedsLimit)
    {
        AddCurrencySignal.Dispatch(new(currency, amount, isFromAnimation: true, exceedsLimit: exceedsLimit));
        if (info.AnalyticsAction == null)
            AnalyticsModel.GetCurrency(info.SourceCurrency, currency, amount, info.SourceID);
        if (!info.DisplayEffects)
            return;
        // A currency that has no effect linked to it flies as dollars.
        var effect = currency.GetLinkedAttribute()?.GetValue<eUIEffectType>() ?? eUIEffectType.FlyingDollar;
        FlyToPlayerHUDEffectSignal.Dispatch(new(effect, exceedsLimit ? info.StartFlyRect : null, 0.1f, new(Sounds.GemsRewardShort), null));
    }

    private void Hire(RewardRemoteData reward)
    {
        // An ID that fits a builder sold in the shop hires that builder. Otherwise it becomes a
        // rental, with hours turned into seconds: 2 gives 7200, and a missing time gives 0.
        if (
            BuildersModel.BuildersConfig.BuildersInfo.FirstOrDefault(row => row.AvailableInShop && Assortment.IsCalled(row, reward.ID)) is
            { } builder
        )
            BuildersModel.HireBuilder(builder);
        else
            BuildersModel.HireRentalBuilder((reward.RentalTime ?? 0) * 3600f);
    }

    private void AddMaterials(RewardRemoteData reward)
    {
        if (reward.MaterialsType is { } goods and not eWarehouseResourceType.None)
            AddResourceSignal.Dispatch(
                new()
                {
                    ResourceType = goods,
                    Amount = reward.Amount ?? 0,
                    IgnoreThreshold = true,
                    SourceType = EventName.iap,
                }
            );
    }

    private void CheckNextStep()
    {
        // Also ends a list that had nothing to open, since the first call then finds the queue
        // empty.
        if (!_actionQueue.TryDequeue(out var info))
        {
            Data.OnCompletedClaim?.Invoke();
            Release();
            return;
        }
        // Struck off before the opening is sent, not when the window closes; otherwise leaving
        // during the window would bring the same reward again at the next start.
        OwedRewards.Remove(info);
        ReportItem(info, ItemCategory.gacha);
        AddMaterials(info.RewardRemoteData);
        if (info.RewardRemoteData.ResourceType == eStoreResourceType.Suitcase)
            OpenSuitcase(info);
        else
            OpenCards(info);
    }

    private void OpenSuitcase(RewardInfo info)
    {
        var opening = new OpenLootBoxCommand.Options((int)(info.RewardRemoteData.LootBoxType ?? default), info.SourceLootbox);
        if (!info.NoWindowSuitcase)
        {
            OpenLootBoxSignal.Dispatch(opening with { OnCompleted = CheckNextStep });
            return;
        }
        // A SourceID of 7 gives step 7; null, or text that is not a number, gives -1.
        OpenLootBoxSignal.Dispatch(
            opening with
            {
                InstantNoWindow = true,
                TleStepID = int.TryParse(info.SourceID, out int step) ? step : -1,
            }
        );
        // No callback went with the opening, so the queue has to be moved on here or the command
        // would never be released.
        CheckNextStep();
    }

    private void OpenCards(RewardInfo info) =>
        OpenCardRewardsSignal.Dispatch(new([info.RewardRemoteData.AsCards()], info.SourceCard, info.Instant, CheckNextStep));

    private void ReportItem(RewardInfo info, ItemCategory category, ItemName? name = null)
    {
        // Silent when the sender brought its own report, or the same reward would be reported
        // twice.
        if (info.AnalyticsAction == null)
            AnalyticsModel.GetItem(info.SourceCurrency, ItemType.consumable, 1, info.SourceID, category, null, $"{name}", null);
    }
}
