/*
 * Turns a request for one suitcase into rewards. Execute settles the id, lets Roll turn the chosen
 * slots into a list of results without giving anything, asks for the window, and then has Grant
 * hand the results over one by one. That order matters: the window's options need the holdings
 * from before the gains, and the closing report needs what Grant writes into the cards. Roll fills
 * _candidates and _undrawn anew, and the card slots of that run share them, so an earlier draw
 * narrows a later one.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>Opens one suitcase: draws what is in its next filling, gives it and saves, all in one frame. What is shown
/// afterwards is already the player's.</summary>
public sealed class OpenLootBoxCommand : Command
{
    public enum OpenSource
    {
        Undefined,
        Shop,
        Missions,
        BattlePass,
        PostBattlePass,
        WelcomeBack,
    }

    /// <summary>
    /// OnCompleted has two routes: with a window it travels in the window's options, and with
    /// InstantNoWindow Execute calls it as its last step.
    /// </summary>
    public sealed record Options(int LootBoxID, OpenSource OpenSource = OpenSource.Undefined, Action? OnCompleted = null)
    {
        /// <summary>A filling in place of the suitcase's own next one; -1 for none.</summary>
        public int OverrideVariation { get; init; } = -1;
        public int TleStepID { get; init; } = -1;
        public bool InstantNoWindow { get; init; }

        /// <summary>For the analytics, in place of the suitcase's own source.</summary>
        public string? Source { get; init; }
        public string? SourceId { get; init; }
    }

    /// <summary>The airplanes that this suitcase may yield, and those of them that no slot has drawn yet.</summary>
    private List<AirplaneData> _candidates = [],
        _undrawn = [];

    [Inject]
    public Options Data { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public LootBoxPresenter Presenter { get; set; }

    public override void Execute()
    {
        // Comes first because it may swap Data, and the steps below take the id from there.
        ReplaceUnknownChest();
        var chest = LootBoxModel.GetChestData(Data.LootBoxID);
        // Read once, so that the choice of slots and the choice of how to save agree.
        bool isLesson = LootBoxModel.IsCargoLessonActive;
        // The id ties the later reports of currencies and cards to this opening.
        string gachaId = AnalyticsModel.GachaOpen(chest, Data);
        var results = Roll(isLesson ? LootBoxModel.GetChestSlotsForCargoFeatureTutorial() : ChooseSlots());
        LootBoxModel.DetectOpenedFromWindow();
        // Must stay ahead of Grant: Show records the holdings, and the bars would otherwise begin
        // at balances that already contain the gains.
        if (!Data.InstantNoWindow)
            Show(results);
        foreach (var result in results)
            Grant(result, chest, gachaId);
        if (chest is { Type: eLootBoxTypes.Free, Source: not eLootBoxSources.RewardVideo })
            AnalyticsModel.ReadyRewardedVideo(eAdsPlaceholderType.RVSuitcase, "suitcase");
        // The lesson takes its slots from the tutorial and not from the suitcase's filling, so
        // OpenChestAndUpdateSave is left out for it.
        if (isLesson)
            LootBoxModel.SetChanged();
        else
            LootBoxModel.OpenChestAndUpdateSave(Data.LootBoxID);
        // Follows the grants because RemainingCardsCount is filled in by Grant.
        AnalyticsModel.GachaGet(
            gachaId,
            results
                .Select(r => r.Card)
                .OfType<CalculatedCard>()
                .Select(c => (c.PlaneCardID, c.Count, c.RemainingCardsCount, c.ConvertedToTokens > 0))
        );
        if (Data.InstantNoWindow)
            Data.OnCompleted?.Invoke();
    }

    /// <summary>Another table may promise a suitcase that this one lacks. It is paid or marked as taken by now, so one must come.</summary>
    private void ReplaceUnknownChest()
    {
        // A suitcase without steps counts as unknown. The copy changes the id alone, so the
        // override, the sources and OnCompleted stay as they were asked for.
        if (LootBoxModel.StepsOf(Data.LootBoxID).Count > 0)
            return;
        Log.Warning($"There is no suitcase {Data.LootBoxID}: a basic one stands in.");
        Data = Data with { LootBoxID = LootBoxModel.GetChestIdByType(eLootBoxTypes.Basic) };
    }

    /// <summary>Experience has no card: the level's own bar shows it.</summary>
    private void Show(List<CalculatedSlot> results) =>
        Presenter.Show<LootBoxOpenWindow>(
            new LootBoxOpenWindowOptions
            {
                LootBoxID = Data.LootBoxID,
                CalculatedReward = results.FindAll(slot => slot.Resource is null or { ResourceID: eResourceType.Currency }),
                BeforeOpen = HoldingsBeforeOpen.Of(PlayerMoneyModel, FleetModel),
                OnCompleted = Data.OnCompleted,
            }
        );

    /// <summary>The suitcase's own filling also stands in for one that the table has lost.</summary>
    private List<VariationSlot> ChooseSlots() =>
        LootBoxModel.GetSlotsByVariationID(Data.OverrideVariation) is { Count: > 0 } named
            ? named
            : LootBoxModel.GetChestVariationSlots(Data.LootBoxID);

    // ---- drawing

    private List<CalculatedSlot> Roll(List<VariationSlot> slots)
    {
        // A listed type for which the fleet has no airplane drops out here.
        _candidates =
        [
            .. LootBoxModel.GetPlaneWhiteList(Data.LootBoxID).Select(type => FleetModel.GetAirplane(type)).OfType<AirplaneData>(),
        ];
        // A list of its own: RollCards takes airplanes out of it, while _candidates must stay
        // whole for the fallbacks.
        _undrawn = [.. _candidates];
        // Slots are rolled in their order, and those that yield null are left out, so there may be
        // fewer results than slots.
        return
        [
            .. slots
                .Select(slot => slot.RewardType == eLootBoxRewardType.AirplaneCards ? RollCards(slot.Card) : RollResource(slot.Resource))
                .OfType<CalculatedSlot>(),
        ];
    }

    /// <summary>
    /// The amount follows the account level. Tokens that are not yet available, and amounts of zero
    /// or less, give null, and the slot vanishes from the opening.
    /// </summary>
    private CalculatedSlot? RollResource(SlotRewardResource slot)
    {
        float amount = slot.CountFormula.GetValueFloat(AccountLevelModel.CurrentLevel);
        bool isLocked = slot.CurrencyType == CurrencyType.Token && !PlayerMoneyModel.TokensAvailable;
        return isLocked || amount <= 0 ? null : new(null, new(slot.ResourceID, slot.CurrencyType, amount));
    }

    /// <summary>
    /// Looks for an airplane in widening circles: the one that the slot names, or an undrawn one of
    /// the right rarity that fits the rule; then a candidate of that rarity, drawn before or not;
    /// then any candidate. With two rare airplanes listed and three rare slots without a further
    /// rule, the first two slots take one each, and the third repeats one of them.
    /// </summary>
    private CalculatedSlot? RollCards(SlotRewardCard slot)
    {
        bool HasRarity(AirplaneData plane) => RarityOf(plane) == slot.Rarity;
        var wanted =
            slot.RandomType == eLootBoxRandomTypes.ContentList
                ? FleetModel.GetAirplane(slot.PlaneCardID)
                : Draw(_undrawn.FindAll(plane => HasRarity(plane) && Fits(plane.AirplaneHeaderData, slot.RandomType)));
        // Null comes out when the slot's own choice fails and there are no candidates at all.
        if ((wanted ?? Draw(_candidates.FindAll(HasRarity)) ?? Draw(_candidates)) is not { } airplane)
            return null;
        _undrawn.Remove(airplane);
        // The rarity is asked of the airplane itself, since a named one or the last fallback may
        // differ from slot.Rarity.
        var (type, rarity) = (airplane.AirplaneType, RarityOf(airplane));
        // Spare means at the top level, or owned with enough cards in hand for all upgrades left.
        // The slot's own cards do not count: if 100 are needed, 95 in hand and 10 drawn stay
        // cards, while 100 in hand turn the 10 into tokens.
        bool isSpare =
            AirplaneStarsModel.IsMaxLevel(type)
            || airplane.IsPurchased
                && airplane.AirplaneHeaderData.currentCardsToUnlock >= AirplaneStarsModel.GetCardsValueForAllNextUpgrades(type);
        int tokens = isSpare ? CalculatedCard.TokensFor(slot.Count, LootBoxModel.GetRarityCardConversionMultiplier(rarity)) : 0;
        return new(new(type, rarity, type.GetPlaneClass(), slot.Count) { ConvertedToTokens = tokens }, null);
    }

    /// <summary>
    /// Sorts by ownership and cards. A locked airplane with 3 cards is InProgress and Found; with
    /// none it is NotFound; a purchased one without cards is Unlocked and Found. Other rules let
    /// everything through.
    /// </summary>
    private static bool Fits(AirplaneHeaderSave airplane, eLootBoxRandomTypes rule)
    {
        bool isOwned = airplane.purchaseType == ePurchaseType.Purchased,
            hasCards = airplane.currentCardsToUnlock > 0;
        bool isFound = hasCards || airplane.purchaseType != ePurchaseType.Locked;
        return rule switch
        {
            eLootBoxRandomTypes.Unlocked => isOwned,
            eLootBoxRandomTypes.InProgress => hasCards && !isOwned,
            eLootBoxRandomTypes.Found => isFound,
            eLootBoxRandomTypes.NotFound => !isFound,
            _ => true,
        };
    }

    private eRarityType RarityOf(AirplaneData airplane) => AirplaneStarsModel.GetPlaneRarity(airplane.AirplaneType);

    /// <summary>
    /// Null for an empty list is what lets the ?? chain in RollCards move on to its next circle.
    /// </summary>
    private static AirplaneData? Draw(List<AirplaneData> airplanes) => airplanes.Count > 0 ? Game.Current.Chance.Of(airplanes) : null;

    // ---- giving

    private void Grant(CalculatedSlot result, LootBoxChest chest, string gachaId)
    {
        // The first match wins, so converted cards must stand before plain ones: they still carry
        // a Card and would otherwise be added to the fleet. Cards whose conversion came to 0
        // tokens are added as cards. A currency of type Null matches no case and gives nothing.
        switch (result)
        {
            case { Card.ConvertedToTokens: > 0 and var tokens }:
                AddCurrencySignal.Dispatch(new(CurrencyType.Token, tokens));
                AnalyticsModel.GetCurrency(EventName.gacha_reward, CurrencyType.Token, tokens, $"{Data.LootBoxID}");
                break;
            case { Card: { } cards }:
                FleetModel.AddAirplaneUnlockCards(cards.PlaneCardID, cards.Count, out int remaining);
                cards.RemainingCardsCount = remaining;
                break;
            // For soft currency the report takes the amount from CheckSoftLimits, while the signal
            // carries the drawn amount.
            case {
                Resource: { ResourceID: eResourceType.Currency, CurrencyType: not CurrencyType.Null and var currency, Count: var amount }
            }:
                AnalyticsModel.GachaCurrency(
                    gachaId,
                    chest,
                    currency,
                    currency == CurrencyType.Soft ? PlayerMoneyModel.CheckSoftLimits(amount, false) : amount
                );
                AddCurrencySignal.Dispatch(new(currency, amount));
                break;
            // The cast drops the fraction: 12.7 becomes 12.
            case { Resource: { ResourceID: eResourceType.Experience, Count: var amount } }:
                GlobalExperienceModel.SetExperience((long)amount);
                break;
        }
    }
}
