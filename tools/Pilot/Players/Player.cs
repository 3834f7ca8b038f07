using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>Lives with the airline for minutes or months: looks every few seconds, buys one thing, leaves and comes back. He
/// decides from what the game shows, and gives the orders that its buttons give.</summary>
/// <param name="frame">Lets so many seconds pass in one frame.</param>
/// <param name="away">Leaves the game for that long, and returns when it is back in play.</param>
internal sealed class Player(Game game, Action<double> frame, Action<TimeSpan> away, TextWriter output)
{
    private const double Step = 0.2;
    private const int FramesALook = 15;

    private static readonly TimeSpan LongestChapter = TimeSpan.FromDays(10);

    private readonly Diary _diary = new(output);
    private readonly DateTime _began = game.Clock.UtcNow;
    private (int Chapter, TimeSpan Since) _progress;

    private TimeSpan Age => game.Clock.UtcNow - _began;
    private Ledger Ledger => _diary.Review.Ledger;
    private bool IsInLesson => game.Options.HasTutorials && Get<TutorialService>().Current != null;

    /// <summary>The time that this takes counts as spent in a lesson.</summary>
    public void Study(Action step)
    {
        var before = Age;
        step();
        _diary.Review.Studied(Age, (Age - before).TotalSeconds);
    }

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
        game.Do(Ledger.Watch);
        _diary.WriteHead();
        while (Age < end && Level < level)
            if (temper.VisitAt(Age).From is var next && next > Age)
                Leave((next < end ? next : end) - Age);
            else if (IsInLesson) // nothing but what is lit can be touched
                Pass();
            else
                Look(temper);
        _diary.WriteEnd(Age);
    }

    private void Leave(TimeSpan time)
    {
        game.Do(Timetable.ChooseDestinations);
        game.Do(() => _diary.Review.Visits.End(Age));
        _diary.Left();
        away(time);
        game.Do(Ledger.Watch);
        Pass(); // he reads what he has earned
        game.Do(() => Get<OfflinePayout>().Accept());
        game.Do(() => _diary.Review.Visits.Begin(Age));
        CheckProgress();
    }

    private void Look(Temper temper)
    {
        game.Do(() =>
        {
            foreach (var habit in Habits.All)
                Ledger.Book(habit);
            if (temper.WatchesVideos)
                Habits.WatchVideo();
            Shop(temper);
            _diary.Note(Age);
            _diary.Review.Note(Age, game.Clock.UtcNow);
        });
        Pass();
    }

    private void Pass()
    {
        for (int i = 0; i < FramesALook; i++)
        {
            frame(Step);
            if (IsInLesson)
                _diary.Review.Studied(Age, Step);
        }
    }

    private void Shop(Temper temper)
    {
        var wishes = Wishes.All(hoursInSafe: Age.TotalHours < 1 ? 1 : 6).FindAll(wish => wish.Dollars <= Safe && !wish.MissingGoods.Any());
        bool canAfford = wishes.Exists(wish => wish is { CanBegin: true, IsSpare: false } && wish.Dollars <= Cash),
            buys = Choice.Of(wishes, temper) is { } choice && choice.Dollars <= Cash && _diary.Review.Steps.Buy(choice);
        if (buys)
            _diary.Bought();
        _diary.Looked(Age, Step * FramesALook, canAfford || buys);
    }

    private void CheckProgress()
    {
        if (Missions.CurrentChapterID != _progress.Chapter)
            _progress = (Missions.CurrentChapterID, Age);
        else if (Age - _progress.Since > LongestChapter)
            throw new PilotException($"Stuck in chapter {_progress.Chapter} for {LongestChapter.Days} days, on: {Diary.OpenGoals}");
    }
}
