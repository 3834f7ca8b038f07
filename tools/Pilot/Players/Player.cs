using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>Lives with the airline for minutes or months: looks every few seconds, buys one thing, leaves and comes back. He
/// decides from what the game shows, and gives the orders that its buttons give.</summary>
/// <param name="frame">Lets so many seconds pass in one frame.</param>
/// <param name="away">Leaves the game for that long, and returns when it is back in play.</param>
internal sealed class Player(Game game, Action<double> frame, Action<TimeSpan> away, TextWriter output)
{
    private const double Step = 0.2,
        MinutesToSave = 30;
    private const int FramesALook = 15;

    private static readonly TimeSpan LongestChapter = TimeSpan.FromDays(10);

    private readonly Diary _diary = new(output);
    private readonly DateTime _began = game.Clock.UtcNow;
    private (int Chapter, TimeSpan Since) _progress;

    private TimeSpan Age => game.Clock.UtcNow - _began;

    /// <summary>"casual 14d" or "visitor level 12".</summary>
    public void Play(string order)
    {
        var (words, now) = (Words.Split(order), Age);
        var (end, level) = words switch
        {
            [_, "level", var number] when int.TryParse(number, out int wanted) => (TimeSpan.MaxValue, wanted),
            [_, var length] => (now + Words.Duration(length), int.MaxValue),
            _ => throw new PilotException("Say who plays, and how long: play casual 14d, or play visitor level 12"),
        };
        var temper = Temper.Named(words[0]);
        _diary.WriteHead();
        while (Age < end && Level < level)
            if (temper.VisitAt(Age).From is var next && next > Age)
                Leave((next < end ? next : end) - Age);
            else
                Look(temper);
        _diary.WriteEnd(Age);
    }

    private void Leave(TimeSpan time)
    {
        away(time);
        Pass(); // he reads what he has earned
        game.Do(() =>
        {
            double earned = Get<OfflineProgressModel>().LastOfflineEarning,
                before = Cash;
            Get<OfflinePayout>().Accept();
            Habits.CloseWindows();
            _diary.CameBack(earned, Cash - before);
            Timetable.ChooseDestinations([.. Wishes.All().Where(IsUrgent).SelectMany(wish => wish.MissingGoods)]);
        });
        CheckProgress();
    }

    private void Look(Temper temper)
    {
        game.Do(() =>
        {
            foreach (var habit in Habits.All)
                habit();
            Shop(temper);
            _diary.Note(Age);
        });
        Pass();
    }

    private void Pass()
    {
        for (int i = 0; i < FramesALook; i++)
            frame(Step);
    }

    private void Shop(Temper temper)
    {
        var wishes = Wishes.All().FindAll(wish => wish.LacksOnlyCash && wish.Dollars <= Safe);
        double cash = Cash,
            withinReach = cash + Math.Max(0, Income) * MinutesToSave;
        _diary.Looked(Step * FramesALook, wishes.Exists(wish => wish.Dollars <= cash));
        var choice =
            wishes.Where(wish => wish.Dollars <= withinReach && IsUrgent(wish)).MinBy(wish => wish.Dollars)
            ?? (
                temper.Reckons
                    ? wishes.MaxBy(wish => wish.Gain / (wish.Dollars + Math.Max(0, wish.Dollars - cash)))
                    : wishes.MinBy(wish => wish.Dollars)
            );
        if (choice != null && choice.Dollars <= cash && choice.Buy())
            _diary.Bought();
    }

    /// <summary>A mission asks for it, or the safe would be full before he is back.</summary>
    private bool IsUrgent(Wish wish) =>
        Goals.Any(wish.Serves) || wish.Thing is DepositUpgradable && Safe < Income * 60 * (Age.TotalHours < 1 ? 1 : 5);

    private void CheckProgress()
    {
        if (Missions.CurrentChapterID != _progress.Chapter)
            _progress = (Missions.CurrentChapterID, Age);
        else if (Age - _progress.Since > LongestChapter)
            throw new PilotException($"Stuck in chapter {_progress.Chapter} for {LongestChapter.Days} days, on: {Diary.OpenGoals}");
    }
}
