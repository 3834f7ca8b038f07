/*
 * Plays chapters of missions and checks the levels, keys, airplanes and suitcases they bring.
 * FinishChapter completes and claims missions until the chapter's own reward can be claimed but
 * leaves that to the test, which moves on with ClaimChapterReward. Some tests first change the
 * mission tables or the save, and then use a restart or RecheckCurrentChapterSavesSignal to see
 * how the game adapts its progress. Such changes have to come before the restart or signal that is
 * to notice them.
 */
namespace Quillmoor.Scripts;

using static Hub;

/// <summary>Tests that play missions, with short ways through them.</summary>
public abstract class MissionTests : HubTests
{
    protected MissionTests() => Play.Frames(3);

    protected static MissionsModel Model => Playing.Get<MissionsModel>();
    protected static MissionsConfig Tables => Model.GetMissionsConfig();
    protected static AccountLevelModel Account => Playing.Get<AccountLevelModel>();
    protected static double Keys => Money.GetCurrencyAmount(CurrencyType.Keys);
    protected static int Suitcases => Playing.Get<LootBoxModel>().TotalOpenedLootBoxes;

    /// <summary>
    /// ToList makes a copy, so missions may leave or join the active ones while the loop runs.
    /// </summary>
    protected static void FinishRunning() => Model.ActiveMissions.ToList().ForEach(Model.CompleteMissionByCheats);

    /// <summary>Up to its suitcase, which stays shut.</summary>
    protected void FinishChapter() =>
        Play.Until(() =>
        {
            FinishRunning();
            Model.ActiveMissions.ToList().ForEach(mission => Model.Claim(mission));
            return Model.CanClaimChapterReward;
        });

    protected void Restart()
    {
        Play.Restart();
        Play.Frames(3);
    }
}

public sealed class ChapterTests : MissionTests
{
    [Fact]
    public void Each_chapter_reaches_its_level_exactly_and_the_generic_ones_repeat()
    {
        var played = new List<int>();
        for (int number = 1; number <= 35; number++)
        {
            var chapter = Model.CurrentActiveChapter!;
            Assert.Equal(number, chapter.Sequence.GlobalNumber);
            FinishChapter();
            // Zero experience at the highest level of the chapter means that its missions add up
            // exactly, with nothing missing or left over.
            Assert.Equal((chapter.Config.MaxPlayerLevel, 0L), (Account.CurrentLevel, Account.CurrentLevelExperience));
            played.Add(chapter.Sequence.Id);
            Assert.True(Model.ClaimChapterReward(silently: true));
            Assert.False(Model.ClaimChapterReward(silently: true));
        }
        // Chapters 1 to 32 come once, and then 30 to 32 repeat. Their ids go back while
        // GlobalNumber counts on to 35.
        Assert.Equal([.. Enumerable.Range(1, 32), 30, 31, 32], played);
        Assert.All(Fleet.Airplanes, airplane => Assert.True(airplane.IsPurchased, $"{airplane.AirplaneType}"));
    }

    [Fact]
    public void The_first_chapter_is_finished_by_flying_and_buying()
    {
        Assert.Equal([1, 2, 3], Model.ActiveMissions.Select(m => m.MissionID));
        Assert.False(Model.ClaimAll());
        Assign(eAirplaneType.Airplane1);
        var rows = Fleet[eAirplaneType.Airplane1].Facilities.Where(f => f.FacilityType == eFacilityType.Seats).ToList();
        // The purchases are made at once: all upgrades in two rows of seats, then the third row
        // itself. The flight takes time, so the wait below keeps claiming until chapter 2 has
        // begun.
        foreach (var seat in rows.Take(2).SelectMany(row => row.Upgrades))
            seat.Upgrade();
        rows[2].SetFacilityState(ePurchaseType.Purchased);
        Play.Until(() => Model.ClaimAll() && Model.CurrentChapterID == 2);
        Assert.Equal((2, 20.0), (Account.CurrentLevel, Keys));
        Assert.True(Fleet[eAirplaneType.Airplane2].IsPurchased);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void A_claim_that_the_game_stops_in_is_paid_once(int frames, bool moneyHasArrived)
    {
        for (int claimed = 1; claimed <= 4; claimed++)
        {
            var mission = Model.ActiveMissions[0];
            mission.MissionConfig!.Reward.Tokens.Amount = 7;
            mission.CompleteMission();
            // The empty callback leaves the reward unpaid when the game stops, and the restart has
            // to make up for it. With AddMissionReward it is paid already and must not come again.
            // Both ways, four claims make 4 * 5 = 20 keys and 4 * 7 = 28 tokens.
            Assert.True(Model.Claim(mission, moneyHasArrived ? Model.AddMissionReward : _ => { }));
            Assert.False(Model.Claim(mission));
            Play.Frames(frames);
            Restart();
            Assert.Equal((claimed * 5.0, claimed * 7.0), (Keys, Money.GetCurrencyAmount(CurrencyType.Token)));
            Assert.Equal(claimed, Model.ClaimedMissionsCount);
        }
        Assert.Equal((2, 0L, true), (Account.CurrentLevel, Account.CurrentLevelExperience, Model.CanClaimChapterReward));
    }

    [Fact]
    public void The_suitcase_waits_for_rewards_that_never_arrive_only_for_a_while()
    {
        Play.Until(() =>
        {
            FinishRunning();
            // The callback drops every reward, so the chapter's suitcase is refused at first.
            // Within five seconds the game books the 20 keys itself and lets the suitcase be
            // claimed.
            Model.ActiveMissions.ToList().ForEach(mission => Model.Claim(mission, _ => { }));
            return Model.CurrentActiveChapter!.IsCompleted;
        });
        Assert.False(Model.ClaimChapterReward());
        Play.Seconds(5);
        Assert.Equal((2, 20.0, true), (Account.CurrentLevel, Keys, Model.CanClaimChapterReward));
    }

    [Fact]
    public void A_mission_without_row_or_target_pays_only_its_experience()
    {
        FinishChapter();
        // One mission loses its row and another is pointed at gate 99. The first chapter brings 20
        // keys and the second only 15 more, yet level 3 is still reached exactly.
        Tables.FullMissionsList.RemoveAll(row => row.ID == 202);
        Tables.GetMissionDuplicateById(201)!.GateConditions[0] = new(eMissionGateConditionType.Hardcoded, 99);
        Model.ClaimChapterReward(silently: true);
        FinishChapter();
        Assert.Equal((3, 0L, 35.0), (Account.CurrentLevel, Account.CurrentLevelExperience, Keys));
    }

    [Fact]
    public void Chapters_that_a_jump_leaves_behind_give_their_suitcases_once()
    {
        FinishChapter();
        Model.ClaimChapterReward(silently: true);
        ReachLevel(7);
        // The first restart hands out what the jump skipped, and the second must add nothing.
        // Chapters 1 to 6 make six suitcases.
        Restart();
        Restart();
        Assert.Equal((7, 6), (Model.CurrentChapterID, Suitcases));
        Assert.All(
            [eAirplaneType.Airplane3, eAirplaneType.Airplane4, eAirplaneType.Airplane100],
            type => Assert.True(Fleet[type].IsPurchased)
        );
        FinishChapter();
        Model.ClaimChapterReward(silently: true);
        Assert.Equal((8, 8), (Model.CurrentChapterID, Model.CurrentActiveChapter!.Sequence.GlobalNumber));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(5, 5)]
    [InlineData(30, 30)]
    public void A_chapter_that_the_table_has_lost_gives_way_to_that_of_the_level(int level, int chapter)
    {
        ReachLevel(level);
        // No chapter has the id 77, so the restart has to choose one by the account's level.
        Model.MissionSave.sequence!.Id = 77;
        Restart();
        Assert.Equal(chapter, Model.CurrentChapterID);
    }

    [Theory]
    [InlineData(2, 7.5f, true)]
    [InlineData(2, 9, false)]
    [InlineData(3, 4, true)]
    public void A_milestone_begins_anew_only_when_its_target_has_changed(int id, float parameter, bool isKept)
    {
        // The row with this id stands at index id - 1. It is replaced by a copy with another
        // target, which the recheck compares with the saved mission. That mission then either
        // stays among the current ones or goes back to the queue, never both.
        Tables.FullMissionsList[id - 1] = Tables.FullMissionsList[id - 1] with { ParameterX = parameter };
        Playing.Get<RecheckCurrentChapterSavesSignal>().Dispatch();
        Assert.Equal(isKept, Model.MissionSave.currentMissions.Exists(mission => mission.id == id));
        Assert.Equal(!isKept, Model.MissionSave.sequence!.GroupQueue.Contains(id));
    }

    [Fact]
    public void A_chapter_whose_levels_change_reopens_missions_so_that_it_can_reach_them()
    {
        FinishChapter();
        Model.ClaimChapterReward(silently: true);
        FinishChapter();
        // All missions of the chapter are claimed by now, but its end has moved up to level 5. The
        // recheck must queue all five again, so that their experience can lead there.
        Tables.GetSequenceData(2)!.MaxPlayerLevel = 5;
        Playing.Get<RecheckCurrentChapterSavesSignal>().Dispatch();
        Assert.Equal([205, 204, 203, 202, 201], Model.MissionSave.sequence!.GroupQueue);
        FinishChapter();
        Assert.Equal((5, 2), (Account.CurrentLevel, Model.MissionSave.completedChaptersNumber));
    }

    [Fact]
    public void No_chapter_asks_for_what_only_its_end_brings()
    {
        int level = 1;
        foreach (var chapter in Tables.MissionsSequences)
        {
            Assert.Equal(level, chapter.MinPlayerLevel);
            Assert.Distinct(chapter.Variations);
            Assert.NotEmpty(Playing.Get<LootBoxModel>().GetSlotsByVariationID(chapter.SuitcaseVariationId));
            // Has to run before the chapter is played, because CanBeDoneAt asks the running game
            // what is purchased at this moment.
            Assert.All(chapter.Variations, id => Assert.True(CanBeDoneAt(level, Tables.GetMissionDuplicateById(id)), $"mission {id}"));
            FinishChapter();
            Model.ClaimChapterReward(silently: true);
            level = chapter.MaxPlayerLevel;
        }
    }

    /// <summary>
    /// A missing row does not match the pattern and so counts as impossible, as do the four types
    /// listed. A gate, airport or airplane matters only where the row fixes one. A target of total
    /// stars may be no higher than the most that the airliners owned now can reach together.
    /// </summary>
    private static bool CanBeDoneAt(int level, MissionDuplicateConfig? row) =>
        row
            is {
                MissionType: not (
                    eMissionType.ReachPlayerLevel
                    or eMissionType.UnlockAirport
                    or eMissionType.CollectKeys
                    or eMissionType.ReachRankForPlane
                )
            }
        && (row.FixedGate is not { } gate || Gate(gate.GateId).RequiredAccountLevel <= level)
        && (row.FixedAirport is not { } airport || Map.GetAirportData(airport.AirportId)!.PurchaseType == ePurchaseType.Purchased)
        && (row.FixedAirplane is not { } airplane || Fleet[airplane.AirplaneType].IsPurchased)
        && (row.MissionType != eMissionType.GatherResourceToHQ || Model.StartConditions.CanMissionStart(row.MissionType))
        && (
            row.MissionType != eMissionType.ReachTotalStars
            || row.ParameterX <= AirplaneStarsModel.MaxAirplaneStars * Playing.Get<MissionTargets>().OwnedAirliners.Count()
        );
}
