/*
 * Plays many random games of the festival, breaks each one off and checks that the player ends up
 * with every due reward exactly once. WorthOfRewards first measures what each reward brings in a
 * quiet game. The random games then start from the same save, gain points, claim some things in
 * ClaimSome and are left in one of three ways by BreakOff. At the end the holdings must equal
 * those from before plus the worth of what was due. The points of goals are checked along the way,
 * if the season is still the same.
 */
namespace Quillmoor.Scripts;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using static Hub;
using static Playing;

public sealed class FestivalKillTests : KillTests
{
    private const string Main = "BattlePassMainEnv";

    /// <summary>The points of the goals that were seen done, by their set and id.</summary>
    private readonly Dictionary<(long, int), int> _done = [];

    private static BattlePassModel Festival => Get<BattlePassModel>();
    private static EventMissionsModel Goals => Get<EventMissionsModel>();

    [Fact]
    public void Whoever_breaks_off_gets_each_reward_and_each_goal_once()
    {
        Start();
        Backend[Main] = RemoteLoader.BuiltInText(Main)!.Replace("\"ChapterTrigger\": 4", "\"ChapterTrigger\": 1");
        Array.ForEach(Fleet.Airplanes, airplane => Own(airplane.AirplaneType));
        Do(Get<DepositModel>().GetDepositData().UpgradeToMaxRank);
        // Enough for the pass, which costs 150. Fleet, deposit and gems are set before the save,
        // so that the measuring and the random games begin alike.
        Gems = 150;
        var airline = Play.SaveAll();
        var worth = WorthOfRewards(airline);
        int games = Soak.Rounds(3, 300);
        for (int game = 0; game < games; game++)
        {
            // The upper bound is left out, so the months are April to December, away from the
            // March in which the rewards are measured.
            var start = new DateTime(2026, Chance.Next(4, 13), 5, 9, 0, 0);
            Start(airline, start.AddDays(Chance.NextDouble() * 14));
            var season = Festival.TimeData!;
            bool hasPass = Chance.Next(2) == 0;
            if (hasPass)
                Do(() => Get<ShopManager>().Buy(BattlePassModel.BattlePasID));
            CloseAll();
            // Read after the pass is paid for and the windows are closed, so that the price does
            // not count as a loss.
            var before = Holdings.Now;
            // Half the games get fewer than 30 points and half up to 999, so both the first steps
            // and the late ones are tried.
            int given = AnyOf(Chance.Next(30), Chance.Next(1000));
            _done.Clear();
            Do(() => Festival.AddPoints(given));
            ClaimSome(Chance.Next(1, 14));
            // Kept now, because after the absence the season and its points may be gone.
            var (points, isFirstTaken) = (Festival.GetPoints(), FirstTaken());
            BreakOff(game % 3, TimeSpan.FromHours(AnyOf(1, 24, 7 * 24, 30 * 24)));
            // In the same season the goals still open are claimed too. The points must then be
            // those given plus those of each goal seen done. The assertion also updates points,
            // which decides below which steps are due.
            if (Festival.TimeData?.PreTime == season.PreTime)
            {
                CloseAll();
                NoteGoals();
                // Copied to a list first, since claiming may change the goals that are being
                // walked through.
                Do(() => Goals.ActiveMissions.ToList().ForEach(goal => Goals.AddMissionReward(goal)));
                Assert.Equal(given + _done.Values.Sum(), points = Festival.GetPoints());
            }
            // Jumps to shortly before the next season, so that this one is over and what was left
            // lying has been paid. Skipped if the absence already led that far.
            if (Now < start.AddMonths(1).AddHours(-2))
                Start(Play.Disk(), start.AddMonths(1).AddHours(-1));
            CloseAll();
            int step = Festival.StepAt(points);
            // Due are the steps reached, those of the premium track only with the pass. Whoever
            // got no further than step 1 is owed nothing for it unless he took it himself: with
            // the free one taken and the premium one not, just the free one counts.
            var due = worth.Where(r =>
                r.Key.Step <= step && (hasPass || r.Key.Track == BattlePassType.Free) && (step > 1 || isFirstTaken.HasFlag(r.Key.Track))
            );
            Assert.Equal(due.Aggregate(before, (sum, reward) => sum + reward.Value), Holdings.Now);
        }
        Tell($"{games} games");

        static BattlePassType FirstTaken() => Festival.GetRewardForStepStatus(1);
    }

    /// <summary>What each brings to a player who takes it in peace.</summary>
    private Dictionary<(int Step, BattlePassType Track), Holdings> WorthOfRewards(Dictionary<string, byte[]> airline)
    {
        Start(airline, new(2026, 3, 6));
        Do(Festival.SetPremiumPurchased);
        Do(() => Festival.AddPoints(1000));
        CloseAll();
        return Festival
            .GetRewardsToTake()
            .ToDictionary(
                reward => (reward.Step, reward.Type),
                reward =>
                {
                    // Taking one reward at a time makes the difference in holdings the worth of
                    // that one.
                    var before = Holdings.Now;
                    Do(() => Festival.TakeReward(reward.Step, reward.Type));
                    CloseAll();
                    return Holdings.Now - before;
                }
            );
    }

    private void ClaimSome(int deeds)
    {
        for (; deeds > 0; deeds--)
        {
            var goal = AnyOf([.. Goals.ActiveMissions]);
            // Half the time a waiting reward is taken, if there is one. Otherwise a goal is
            // claimed if it is done, or else brought to its target, so that a later round can
            // claim it.
            if (Chance.Next(2) == 0 && Festival.GetRewardsToTake() is [_, ..] rewards && AnyOf([.. rewards]) is var reward)
                Do(() => Festival.TakeReward(reward.Step, reward.Type));
            else if (goal.IsMissionCompleted())
                Do(() => Goals.AddMissionReward(goal));
            else
                Do(() => goal.Count(goal.MissionOptions.TargetValue));
            // Noted before and after the frames, as a goal can be done or replaced while they run.
            NoteGoals();
            Play.Frames(AnyOf(1, Chance.Next(1, 10)));
            NoteGoals();
        }
    }

    private void NoteGoals()
    {
        // The reset time tells apart goals with the same id from different sets. Seeing a goal
        // again overwrites its entry, so its points are not summed twice.
        foreach (var goal in Goals.ActiveMissions.Where(goal => goal.IsMissionCompleted()))
            _done[(Get<MissionsModel>().MissionSave.lastEventMissionsResetTime, goal.MissionID)] = goal.GetPointsReward();
    }

    /// <param name="way">Killed, closed or minimised.</param>
    private void BreakOff(int way, TimeSpan absence)
    {
        // Way 0 starts from the disk as it is, way 1 lets the game suspend first, and way 2 keeps
        // the same game and comes back to it.
        if (way == 1)
            Play.Game.Suspend();
        if (way == 2)
            ComeBackAfter(absence);
        else
            Start(Play.Disk(0), Now + absence);
    }
}
