using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>A line for each chapter that a player ends, and one for the moment at which he stops.</summary>
internal sealed class Diary(TextWriter output)
{
    private TimeSpan _chapterBegan;
    private int _chapter,
        _purchases;
    private double _waited,
        _longestWait;

    public Review Review { get; } = new();

    public void Bought() => _purchases++;

    public void Looked(TimeSpan age, double seconds, bool canAffordSomething)
    {
        _waited = canAffordSomething ? 0 : _waited + seconds;
        _longestWait = Math.Max(_longestWait, _waited);
        Review.Waited(age, _waited);
    }

    public void Left() => _waited = 0;

    public void WriteHead() =>
        output.WriteLine("   day level airplanes gates builders  income    cash purchases longest wait  lost chapter took");

    public void Note(TimeSpan age)
    {
        if (Missions.CurrentChapterID == _chapter)
            return;
        if (_chapter > 0)
        {
            Write(age, Text(age - _chapterBegan));
            (_chapterBegan, _longestWait) = (age, 0);
        }
        _chapter = Missions.CurrentChapterID;
    }

    public static string OpenGoals =>
        string.Join(", ", Goals.Select(goal => $"{goal.MissionType} {goal.MissionOptions.CurrentValue}/{goal.MissionOptions.TargetValue}"));

    public void WriteEnd(TimeSpan age)
    {
        Write(age);
        output.WriteLine($"He works on: {OpenGoals}");
        foreach (string line in Review.Lines(age))
            output.WriteLine(line);
    }

    private void Write(TimeSpan age, string chapter = "") =>
        output.WriteLine(
            $"{age.TotalDays, 6:0.00} {Level, 5} {Owned.Count(), 9} {Gates.GetPurchasedGates().Count, 5} {Builders.TotalBuildersCount, 8} {Short(Income), 7} {Short(Cash), 7} "
                + $"{_purchases, 9} {_longestWait, 10:0} s {Review.Ledger.LostShare * 100, 3:0} % {chapter, 12}"
        );

    private static string Short(double amount) =>
        amount switch
        {
            < 1e3 => $"{amount:0}",
            < 1e6 => $"{amount / 1e3:0.0}K",
            < 1e9 => $"{amount / 1e6:0.0}M",
            _ => $"{amount / 1e9:0.0}B",
        };

    public static string Text(TimeSpan time) =>
        time.TotalHours switch
        {
            < 2 => $"{time.TotalMinutes:0.0} min",
            < 48 => $"{time.TotalHours:0.0} h",
            _ => $"{time.TotalDays:0.0} d",
        };
}
