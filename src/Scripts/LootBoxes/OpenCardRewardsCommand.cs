/*
 * Turns promised card rewards into cards for an airplane or into tokens, shows them and books
 * them. Execute first calculates all results, then hands them to the presenter, and only then
 * grants, saves once and reports. That order matters: the window needs the holdings from before
 * the grant, and the last report needs the CardsRemaining that Grant fills in.
 */
namespace Quillmoor.Scripts;

using System.ComponentModel;

/// <summary>Who gives cards without a suitcase.</summary>
public enum PlaneCardsOpenSource
{
    [Description("undefined")]
    Undefined,

    [Description("tle_progression")]
    TLE,

    [Description("tlo_offer")]
    TLO,

    [Description("welcome_back_popup")]
    WelcomeBack,

    [Description("Shop")]
    Shop,
}

/// <param name="Instant">Nothing is shown.</param>
public sealed record OpenCardRewardsOptions(
    List<CardRewardsData> Rewards,
    PlaneCardsOpenSource Source = PlaneCardsOpenSource.Undefined,
    bool Instant = false,
    Action? OnCompleted = null
);

/// <summary>Gives promised cards: draws their airplane, and turns them into tokens when it has all that it will ever need.</summary>
public sealed class OpenCardRewardsCommand : Command
{
    [Inject]
    public OpenCardRewardsOptions Data { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public LootBoxPresenter Presenter { get; set; }

    public override void Execute()
    {
        var results = Data.Rewards.ConvertAll(Calculate);
        string gachaId = AnalyticsModel.GachaOpen(Data.Source);
        // Here the callback runs before anything is granted, so it must not count on the new cards
        // or tokens.
        if (Data.Instant)
            Data.OnCompleted?.Invoke();
        else
            Presenter.Show<CardRewardsWindow>(
                new CardRewardsWindowOptions
                {
                    CalculatedReward = results.ConvertAll(result => result.AsSlot()),
                    BeforeOpen = HoldingsBeforeOpen.Of(PlayerMoneyModel, FleetModel),
                    OnCompleted = Data.OnCompleted,
                }
            );
        results.ForEach(Grant);
        // One save after the last grant writes all rewards of the command together.
        SavesManager.SaveAllData();
        AnalyticsModel.GachaGet(
            gachaId,
            results.Select(r => (r.CalculatedPlane, r.CalculatedCardsCount, r.CardsRemaining, r.Converted > 0))
        );
    }

    private CalculatedReward Calculate(CardRewardsData reward)
    {
        var type = ChooseAirplane(reward);
        var (airplane, rarity) = (FleetModel.GetAirplane(type)!, RarityOf(type));
        // Cards the airplane can still use: those for all its further upgrades, less those already
        // held. It falls below zero when more are held than needed, which counts as none.
        int usable = AirplaneStarsModel.IsMaxLevel(type)
            ? 0
            : AirplaneStarsModel.GetCardsValueForAllNextUpgrades(type) - airplane.AirplaneHeaderData.currentCardsToUnlock;
        // A reward becomes cards or tokens, never both. With 50 needed, 45 held and 8 promised,
        // usable is 5, so 5 cards are given and no tokens.
        if (usable > 0)
            return new(reward, type, rarity, Math.Min(usable, reward.Amount), 0);
        // Here the whole amount is converted. The rates come from the card rewards config, not
        // from LootBoxModel, and a rarity without an entry has rate 0.
        float rate = ConfigsHolderModel.GetCardRewardsConfig().RarityCardToKeysMultiplers.GetValueOrDefault(rarity);
        return new(reward, type, rarity, 0, CalculatedCard.TokensFor(reward.Amount, rate));
    }

    /// <summary>Where no airplane fits a wish, the wish is widened: first the class, then the rarity.</summary>
    private eAirplaneType ChooseAirplane(CardRewardsData reward)
    {
        // Asked without a chest id, so the exception for Missions suitcases does not apply here.
        bool withCargo = LootBoxModel.IsDropCargoPlanes();
        var all = FleetModel
            .Airplanes.Select(plane => plane.AirplaneType)
            .Where(type => withCargo || type.GetPlaneClass() != eAirplaneClass.Cargo)
            .ToList();
        var ofRarity = all.FindAll(type => RarityOf(type) == reward.RarityType);
        // SpecificID takes the airplane as named, past both the cargo filter and the rarity. The
        // others pass their lists from the narrowest to the widest.
        return reward.RewardType switch
        {
            CardRewardsTypes.SpecificID => reward.PlaneID,
            CardRewardsTypes.Random => Draw(all),
            CardRewardsTypes.RarityRandom => Draw(ofRarity, all),
            CardRewardsTypes.RarityClassRandom => Draw(
                ofRarity.FindAll(type => type.GetPlaneClass() == reward.AirplaneClass),
                ofRarity,
                all
            ),
            _ => default,
        };
    }

    /// <summary>
    /// Draws from the first list that has anything in it. If all are empty, First throws, so the
    /// last list should be the one least likely to be empty.
    /// </summary>
    private static eAirplaneType Draw(params List<eAirplaneType>[] choices) =>
        Game.Current.Chance.Of(choices.First(choice => choice.Count > 0));

    private eRarityType RarityOf(eAirplaneType type) => AirplaneStarsModel.GetPlaneRarity(type);

    private void Grant(CalculatedReward result)
    {
        // Converted decides the path alone: tokens are paid and the method ends before any cards
        // are added.
        if (result.Converted > 0)
        {
            AddCurrencySignal.Dispatch(new(CurrencyType.Token, result.Converted));
            AnalyticsModel.GetCurrency(AnalyticsHelper.EventName.plane_cards_reward, CurrencyType.Token, result.Converted, "cards_only");
            return;
        }
        FleetModel.AddAirplaneUnlockCards(result.CalculatedPlane, result.CalculatedCardsCount, out int remaining);
        // Kept on the result because Execute reports it after all grants are done.
        result.CardsRemaining = remaining;
    }
}
