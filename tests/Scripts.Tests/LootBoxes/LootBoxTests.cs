/*
 * Checks what suitcases give, when they may be opened and how their fillings are chosen. The tests
 * mostly dispatch instant openings without a window and then read balances, cards and
 * LootBoxModel, so the results must be there as soon as Dispatch returns. Gains are measured as
 * the difference between a reading before and one after. Tests about time move the game's clock
 * and let frames pass before they look again.
 */
namespace Quillmoor.Scripts;

using static eAirplaneType;
using static Hub;

public sealed class LootBoxTests : HubTests
{
    private const int Free = 0,
        Basic = 1,
        Medium = 2,
        Video = 5;

    private static LootBoxModel Model => Playing.Get<LootBoxModel>();
    private static int Cards => Fleet.Airplanes.Sum(airplane => airplane.GetUnlockCards());
    private static double Tokens => Money.GetCurrencyAmount(CurrencyType.Token);

    private static void Open(int chest) => Playing.Get<OpenLootBoxSignal>().Dispatch(new(chest) { InstantNoWindow = true });

    private static LootBoxShopInfo InShop(int chest) => Model.GetShopChests().Single(info => info.Chest.ChestID == chest);

    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 20)]
    [InlineData(2, 53)]
    [InlineData(3, 128)]
    [InlineData(4, 1)]
    [InlineData(5, 14)]
    public void NoSuitcaseIsEmpty(int chest, int leastCards)
    {
        Array.ForEach(Fleet.Airplanes, airplane => Own(airplane.AirplaneType));
        // Each opening is measured from a fresh count, so the minimum holds for every single one
        // and not just for their average.
        for (int i = 0; i < 3; i++)
        {
            int before = Cards;
            Open(chest);
            Assert.InRange(Cards - before, leastCards, 200);
        }
    }

    [Fact]
    public void An_unknown_suitcase_comes_as_a_basic_one_and_holds_up_no_other_reward()
    {
        static RewardInfo Suitcase(int chest) =>
            new(new() { ResourceType = eStoreResourceType.Suitcase, LootBoxType = (eLootBoxTypes)chest }) { NoWindowSuitcase = true };
        Array.ForEach(Fleet.Airplanes, airplane => Own(airplane.AirplaneType));
        var (before, isClaimed) = (Cards, false);
        Playing.Get<ClaimRewardSignal>().Dispatch(new([Suitcase(99), Suitcase(Basic)], () => isClaimed = true));
        Assert.Equal((true, 2), (isClaimed, Model.TotalOpenedLootBoxes));
        // NoSuitcaseIsEmpty expects at least 20 cards of a basic suitcase, so the two together are
        // held to 40.
        Assert.InRange(Cards - before, 40, 100);
    }

    [Fact]
    public void Timer_and_daily_limits_hold_over_a_restart_and_begin_anew_each_day()
    {
        Assert.Equal((0, 6), (InShop(Free).CanUnlockTime, Model.GetChestLimit(Free)));
        Open(Video);
        Assert.True(Model.GetIsRvChestWathed());
        Open(Free);
        // The free suitcase is ready 4 * 3600 = 14,400 seconds after its opening. The time is
        // noted before the restart, so a countdown begun anew by the restart would not match.
        long ready = TimeManager.CurrentTimeStamp + 4 * 3600;
        Play.Restart();
        Assert.Equal((ready, false, 2), (InShop(Free).CanUnlockTime, Model.GetIsRvChestWathed(), Model.TotalOpenedLootBoxes));
        // The limit is already reached when a pass begins: first through the opening above, later
        // through the one that ended the pass before. A day later it takes some frames to lift,
        // hence the wait.
        for (int day = 0; day < 3; day++)
        {
            Assert.True(InShop(Video).IsLimitReached);
            Play.SetClock(TimeSpan.FromDays(1));
            Play.Until(() => !InShop(Video).IsLimitReached);
            Open(Video);
        }
    }

    [Fact]
    public void The_countdown_of_a_daily_limit_ends_when_the_limit_does()
    {
        Open(Video);
        // The clock goes to 60 seconds before the end and then 61 further, one past it. The range
        // from 58 to 60 leaves room for the time that the two frames take.
        Play.SetClock(TimeSpan.FromSeconds(Model.SecondsUntilReady(InShop(Video)) - 60));
        Play.Frames(2);
        Assert.True(InShop(Video).IsLimitReached);
        Assert.InRange(Model.SecondsUntilReady(InShop(Video)), 58, 60);
        Play.SetClock(TimeSpan.FromSeconds(61));
        Play.Frames(2);
        Assert.False(InShop(Video).IsLimitReached);
    }

    [Fact]
    public void Cards_that_name_no_airplane_go_to_one()
    {
        int before = Cards;
        // The empty PlaneCard makes the reward count as Random. With an amount of 1 the sum over
        // the fleet must rise by exactly one, whichever airplane receives the card.
        var reward = new RewardRemoteData
        {
            ResourceType = eStoreResourceType.Cards,
            Amount = 1,
            PlaneCard = new(),
        };
        Playing.Get<ClaimRewardSignal>().Dispatch(new([new(reward) { Instant = true }]));
        Assert.Equal(
            (CardRewardsTypes.Random, before + 1),
            (
                new StepReward { RewardRemoteData = reward }
                    .CardsData
                    .RewardType,
                Cards
            )
        );
    }

    [Fact]
    public void A_filling_that_the_table_has_lost_is_not_opened()
    {
        // Reading the slots of a chest whose saved filling is 999 must still yield some. For the
        // medium chest, CheckVariationsUpdates has to replace the saved 101 with 105.
        Model.GetSave(Basic).CurrentVariations = [999];
        Assert.NotEmpty(Model.GetChestVariationSlots(Basic));
        Model.GetSave(Medium).OriginalVariations = Model.GetSave(Medium).CurrentVariations = [101];
        Model.CheckVariationsUpdates();
        Assert.Equal([105], Model.GetSave(Medium).CurrentVariations);
    }

    [Fact]
    public void Cargo_brings_its_sequence_once_and_its_cards_only_with_a_freighter()
    {
        ReachLevel(6, withFreighter: false);
        Assert.DoesNotContain(Airplane100, Model.GetPlaneWhiteList(Basic));
        Assert.Equal([104, 104, 104], Model.GetSave(Basic).CurrentVariations);
        // Three openings use up the three queued 104s. Only then is the freighter among the
        // airplanes that may get cards, and sequence 103 follows.
        for (int i = 0; i < 3; i++)
            Open(Basic);
        Assert.Contains(Airplane100, Model.GetPlaneWhiteList(Basic));
        Assert.Equal(103, Model.GetSave(Basic).CurrentSequence);
    }

    /// <summary>
    /// At 30 keys each, 29 keys buy none and 95 buy three with 5 left over. A billion keys stop at
    /// the cap of 100.
    /// </summary>
    [Theory]
    [InlineData(29, 0)]
    [InlineData(95, 3)]
    [InlineData(1e9, 100)]
    public void Keys_pay_for_so_many_suitcases(double keys, int suitcases) =>
        Assert.Equal(suitcases, Model.HowManyChestsUserCanBuyWithKeys(keys));

    [Fact]
    public void Cards_that_no_airplane_can_use_become_tokens()
    {
        var stars = Playing.Get<AirplaneStarsModel>();
        // Every airplane gets the cards for all its remaining upgrades beforehand, so further ones
        // have no use. The card count then stays as it is while the tokens rise by 5 + 4 + 4 = 13.
        foreach (var airplane in Fleet.Airplanes)
            Own(airplane.AirplaneType).AddUnlockCards(stars.GetCardsValueForAllNextUpgrades(airplane.AirplaneType));
        var (cards, tokens) = (Cards, Tokens);
        Open(Video);
        Assert.Equal((cards, tokens + 5 + 4 + 4), (Cards, Tokens));
    }

    [Theory]
    [InlineData(30, 10, 0)]
    [InlineData(3, 3, 0)]
    [InlineData(0, 0, 5)]
    public void Promised_cards_stop_at_what_the_airplane_needs(int missing, int cards, double tokens)
    {
        // Leaves the airplane short by the given number of cards. Of ten promised, a shortage of
        // 30 takes all ten and one of 3 takes three, without tokens for the other seven. Only when
        // nothing is missing do 5 tokens come instead.
        Fleet[Airplane1].AddUnlockCards(Playing.Get<AirplaneStarsModel>().GetCardsValueForAllNextUpgrades(Airplane1) - missing);
        int before = Cards;
        Playing
            .Get<OpenCardRewardsSignal>()
            .Dispatch(
                new(
                    [
                        new()
                        {
                            RewardType = CardRewardsTypes.SpecificID,
                            PlaneID = Airplane1,
                            Amount = 10,
                        },
                    ],
                    Instant: true
                )
            );
        Assert.Equal((cards, tokens), (Cards - before, Tokens));
    }
}
