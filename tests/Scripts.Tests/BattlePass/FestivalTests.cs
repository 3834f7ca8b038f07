/*
 * Checks the festival at chosen local times: its states, goals, rewards and pass, what is paid
 * after its end, and its windows. The season of these tests starts on 5 March 2026 at 10:00, ends
 * after 14 days and is gone after 16. ComeAt kills the game and starts another from its disk,
 * while StayUntil moves the clock of the one that runs. Both work on _play, which ComeAt replaces,
 * so models have to be fetched anew afterwards. Changes to _backend take effect with the next
 * ComeAt.
 */
namespace Quillmoor.Scripts;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using static Hub;
using static Playing;

public sealed class FestivalTests : IDisposable
{
    private const string Main = "BattlePassMainEnv",
        Road = "BattlePassRoadmapEnv";
    private const int Visit = 101;

    private static readonly DateTime Start = new(2026, 3, 5, 10, 0, 0),
        End = Start.AddDays(14),
        Post = Start.AddDays(16);

    private readonly Dictionary<string, string> _backend = [];
    /// <summary>
    /// This first game knows nothing of _backend; it just supplies the disk for the first ComeAt.
    /// </summary>
    private PlayingAgain _play = new() { FrameRate = 4 };

    /// <summary>
    /// With the trigger at 1 instead of 4, a fresh save is far enough for the festival.
    /// </summary>
    public FestivalTests() => _backend[Main] = RemoteLoader.BuiltInText(Main)!.Replace("\"ChapterTrigger\": 4", "\"ChapterTrigger\": 1");

    private static BattlePassModel Festival => Get<BattlePassModel>();
    private static EventMissionsModel Goals => Get<EventMissionsModel>();
    private static double Keys => Money.GetCurrencyAmount(CurrencyType.Keys);

    public void Dispose()
    {
        // ComeAt comes through here too, so an error in any of a test's games fails it, not just
        // one in the last.
        _play.Dispose();
        Assert.Empty(_play.Errors);
    }

    /// <summary>Kills the game, and starts another one at that local time.</summary>
    private void ComeAt(DateTime time)
    {
        // The disk has to be taken before the game is disposed.
        var disk = _play.Disk();
        Dispose();
        _play = new(disk, backend: _backend, startsAt: time) { FrameRate = 4 };
        _play.Frames(2);
    }

    private void StayUntil(DateTime time)
    {
        // SetClock takes a distance, not a time, so the present time is subtracted.
        _play.SetClock(time - TimeManager.CurrentDateTime);
        _play.Frames();
    }

    private void Do(Action action) => _play.Do(action);

    /// <summary>
    /// The visit is done by being there, so it can be claimed without counting anything. It has to
    /// be among the active goals, which means during the festival.
    /// </summary>
    private void ClaimVisit() => Do(() => Goals.AddMissionReward(Goals.GetActiveMissionById(Visit)!));

    [Fact]
    public void Each_state_comes_at_its_second_and_the_window_goes_with_the_festival()
    {
        ComeAt(Start.AddHours(-2));
        foreach (
            var (moment, before, after) in new[]
            {
                (Start, TleStatus.PreEvent, TleStatus.Event),
                (End, TleStatus.Event, TleStatus.PostEvent),
                (Post, TleStatus.PostEvent, TleStatus.Disabled),
            }
        )
        {
            // One second before the moment the old state must still hold; two seconds later, and
            // so one past it, the new one must.
            StayUntil(moment.AddSeconds(-1));
            Assert.Equal(before, Festival.Status);
            _play.Seconds(2);
            Assert.Equal(after, Festival.Status);
            // Goals exist only while the festival itself runs, not before it or in the days after.
            Assert.Equal(after == TleStatus.Event ? 6 : 0, Goals.ActiveMissions.Count);
            Do(() =>
                Get<OpenWindowSignal>()
                    .Dispatch(after == TleStatus.Event ? TleBattlePassWindow.Request() : new() { Type = typeof(TlePostEventPopup) })
            );
            _play.Seconds(1);
            Assert.Equal(after == TleStatus.Event, Get<WindowsModel>().IsWindowOpened(typeof(TleBattlePassWindow)));
        }
    }

    /// <summary>
    /// An unclaimed visit is paid once its day or the festival is over. After 1 hour it still waits
    /// with 0 points; after 25 its 10 points are there and a new visit waits. 15 days lead to 20
    /// March, between the end and the last day, and 32 to 6 April, in the next season.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 10, false)] // claimed: its mark came with its points
    [InlineData(false, 1, 0, true)]
    [InlineData(true, 25, 10, true)] // the next day has a visit of its own
    [InlineData(false, 25, 10, true)]
    [InlineData(false, 15 * 24, 10, false)] // the festival ended while the game was closed
    [InlineData(false, 32 * 24, 0, true)] // it does not count for the next season
    public void A_goal_pays_once_across_a_kill(bool isClaimed, int hoursAway, int points, bool canBeClaimed)
    {
        ComeAt(Start.AddHours(1));
        if (isClaimed)
            ClaimVisit();
        ComeAt(Start.AddHours(1 + hoursAway));
        // The second start an hour later would show a goal that is paid again at each start.
        ComeAt(Start.AddHours(2 + hoursAway));
        Assert.Equal((points, canBeClaimed), (Festival.GetPoints(), Goals.CountUncollectedRewradMissions() > 0));
    }

    [Fact]
    public void New_goals_come_at_the_hour_of_the_start_but_not_with_the_end()
    {
        // This is 06:29:24 on the day before the end. New goals must come at 10:00, the hour of
        // the start, and not a day after the player came.
        ComeAt(End.AddHours(-27.51));
        StayUntil(End.AddDays(-1).AddSeconds(-1));
        Assert.Equal(0, Festival.GetPoints());
        _play.Seconds(1.5);
        // The first visit was paid when its day ended, and the new one waits.
        Assert.Equal((10, 1), (Festival.GetPoints(), Goals.CountUncollectedRewradMissions()));
        StayUntil(End.AddSeconds(-1));
        _play.Seconds(3);
        // The end pays the second visit as well, which makes 10 + 10.
        Assert.Equal((20, TleStatus.PostEvent), (Festival.GetPoints(), Festival.Status));
    }

    [Fact]
    public void Skip_and_pass_are_paid_and_a_reward_is_taken_once()
    {
        ComeAt(Start.AddHours(1));
        Gems = 200;
        // Refused because the step is not reached yet; the premium one below is refused because
        // the pass is not bought.
        Do(() => Assert.False(Festival.TakeReward(2, BattlePassType.Free)));
        Do(() => Assert.True(Festival.TrySkipStep()));
        Do(() => Assert.False(Festival.TakeReward(2, BattlePassType.Premium)));
        // The skip costs 30 gems, 200 - 30 = 170. The pass then costs 150, which leaves 20, and
        // adds the premium rewards of the steps already reached, so 3 become 6.
        Assert.Equal((170, 3, 3), (Gems, Festival.GetCurrentStepIndex(), Festival.CountRewardsToTake(true)));
        Do(() => Get<ShopManager>().Buy(BattlePassModel.BattlePasID));
        Assert.Equal((20, 6, 3), (Gems, Festival.CountRewardsToTake(true), Festival.CountRewardsToTake(false)));
        double keys = Keys;
        Do(() => Festival.TakeReward(2, BattlePassType.Premium));
        // After the kill the reward must still count as taken: its 30 keys are there, 5 rewards
        // are left and a second try is refused.
        ComeAt(Start.AddHours(1));
        Do(() => Assert.False(Festival.TakeReward(2, BattlePassType.Premium)));
        Assert.Equal((keys + 30, 5), (Keys, Festival.CountRewardsToTake(true)));
        // The pass belongs to one season, so it is for sale again in the next.
        ComeAt(Start.AddMonths(1).AddHours(1));
        Assert.True(Festival.CanPurchasePremium);
    }

    [Theory]
    [InlineData(10, 0, 0)] // he has only looked in
    [InlineData(45, 50, 10)]
    public void What_was_left_comes_once_with_the_next_season(int points, int tokens, int gems)
    {
        ComeAt(Start.AddHours(1));
        Do(() => Festival.AddPoints(points));
        var before = (Tokens: Money.GetCurrencyAmount(CurrencyType.Token), Gems);
        // Comes back twice, before and after the next season begins, so a payment made at both
        // starts would show in the sums.
        ComeAt(Start.AddMonths(1).AddHours(-1));
        ComeAt(Start.AddMonths(1).AddHours(1));
        Assert.Equal(
            (before.Tokens + tokens, before.Gems + gems, 0),
            (Money.GetCurrencyAmount(CurrencyType.Token), Gems, Festival.GetPoints())
        );
    }

    [Fact]
    public void After_the_end_what_waits_for_its_window_is_owed()
    {
        ComeAt(End.AddHours(1));
        Do(() => Festival.AddPoints(1000));
        var left = Festival.GetRewardsToTake();
        // Claims everything at once and is killed right after, while the rewards that need a
        // window of their own still wait for it.
        Do(() => Get<CollectPostTleRewardsSignal>().Dispatch(new(left, null)));
        double gems = Gems;
        ComeAt(End.AddHours(1));
        Assert.Equal((4, 0), (Get<OwedRewards>().Count, Festival.CountRewardsToTake(true))); // of three suitcases and two sets of cards, one was open
        // The list is from before the kill, and claiming it again must bring no more gems.
        Do(() => Get<CollectPostTleRewardsSignal>().Dispatch(new(left, null)));
        Assert.Equal(gems, Gems);
    }

    /// <summary>
    /// Each row spoils one thing: a date that cannot be read, a reset time of zero, a gap in the
    /// steps, and points that fall from one step to the next.
    /// </summary>
    [Theory]
    [InlineData(Main, "\"05/03-10:00:00\"", "\"5 March\"")]
    [InlineData(Main, "\"TimeToResetMissions\": 1440", "\"TimeToResetMissions\": 0")]
    [InlineData(Road, "\"Step\": 7,", "\"Step\": 70,")]
    [InlineData(Road, "\"PointsRequired\": 175", "\"PointsRequired\": 5")]
    public void Broken_tables_cost_only_the_festival(string key, string sound, string broken)
    {
        // The constructor puts only the main table into _backend, so the other one is taken from
        // the built-in text.
        _backend[key] = (_backend.GetValueOrDefault(key) ?? RemoteLoader.BuiltInText(key)!).Replace(sound, broken);
        ComeAt(Start.AddHours(1));
        Assert.False(Festival.TleActive);
        // The ordinary missions must go on without the festival.
        Assert.NotEmpty(Get<MissionsModel>().ActiveMissions);
    }

    [Fact]
    public void The_preview_stacks_like_rewards_and_puts_the_final_kind_second()
    {
        static StepReward Of(
            eStoreResourceType kind,
            int amount,
            CurrencyType? currency = null,
            eLootBoxTypes suitcase = eLootBoxTypes.Large
        ) =>
            new()
            {
                RewardRemoteData = new()
                {
                    ResourceType = kind,
                    Amount = amount,
                    CurrencyType = currency,
                    LootBoxType = suitcase,
                },
            };
        const eStoreResourceType Cash = eStoreResourceType.Currency;
        var preview = new SortRewardsBattlePassCommand().Preview([
            new(),
            Of(eStoreResourceType.Materials, 7),
            Of(Cash, 100, CurrencyType.Hard),
            Of(Cash, 9, CurrencyType.Keys),
            Of(eStoreResourceType.Suitcase, 1),
            Of(Cash, 50, CurrencyType.Hard),
            Of(Cash, 1000, CurrencyType.Soft),
        ]);
        // Like rewards are summed, so 100 and 50 of the hard currency make 150. The 1000 of the
        // final reward stands in the middle, the suitcase comes first, and keys and materials find
        // no place among the three. The empty step adds nothing.
        Assert.Equal([1, 1000, 150], preview.Select(stack => stack.Amount));

        var suitcases = new SortRewardsBattlePassCommand().Preview([
            Of(eStoreResourceType.Suitcase, 3, suitcase: eLootBoxTypes.Medium),
            Of(eStoreResourceType.Suitcase, 1),
        ]);
        // Suitcases of different types are not like rewards, so 3 and 1 stay apart, with the final
        // one second.
        Assert.Equal([3, 1], suitcases.Select(stack => stack.Amount));
    }

    [Fact]
    public void The_shop_calls_for_the_pass_until_it_was_seen_there()
    {
        ComeAt(Start.AddHours(1));
        var badge = _play
            .Game.Scenes.Kept.FindAll<StoreButtonNotification>(false)
            .Single()
            .Object.AllBelow<Label>()
            .First(l => l.Name == "Count");
        // The count may include other calls too, so it is compared with itself: seeing the shop
        // must lower it by one.
        int before = int.Parse(badge.Text);
        Do(() => Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(ShopWindow), QueueOptions = QueueOptions.Force }));
        _play.Seconds(1);
        Assert.Equal(before - 1, int.Parse(badge.Text));
    }

    [Fact]
    public void A_notch_makes_room_above_the_festivals_header()
    {
        ComeAt(Start.AddHours(1));
        // The usable area begins at the bottom and is 1254 of 1334 high, which leaves a notch of
        // 80 at the top. It is set before the window opens, so the header is laid out with it.
        _play.Game.Screen.Resize(new(750, 1334), new(0, 0, 750, 1254));
        _play.Seconds(1);
        Do(() => Get<OpenWindowSignal>().Dispatch(TleBattlePassWindow.Request()));
        _play.Seconds(1);
        var head = _play
            .Game.Scenes.Kept.FindAll<TleBattlePassWindow>(false)
            .Single()
            .Object.AllBelow<RectTransform>()
            .First(r => r.Name == "HeaderElement");
        Assert.Equal(530, head.Rect.Height);
    }
}
