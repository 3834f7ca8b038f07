using Quillmoor.Scripts;
using static Pilot.Players.Sight;
using static Quillmoor.Scripts.CurrencyType;

namespace Pilot.Players;

/// <summary>What the table of chapters does not show: the first minutes, builders, festivals and presents.</summary>
internal sealed class Review
{
    private static readonly TimeSpan Beginning = TimeSpan.FromMinutes(10);

    private readonly SortedDictionary<int, TimeSpan> _builders = [],
        _levels = [];
    private readonly SortedDictionary<DateTime, int> _lastStepOnDay = [];
    private double _firstWait,
        _firstLessons;

    public Review() => Visits = new(Ledger);

    public Ledger Ledger { get; } = new();
    public Visits Visits { get; }
    public Steps Steps { get; } = new();

    public void Waited(TimeSpan age, double seconds) => _firstWait = Math.Max(_firstWait, age <= Beginning ? seconds : 0);

    public void Studied(TimeSpan age, double seconds) => _firstLessons += age <= Beginning ? seconds : 0;

    public void Note(TimeSpan age, DateTime now)
    {
        _builders.TryAdd(Builders.TotalBuildersCount, age);
        _levels.TryAdd(Level, age);
        var festival = Get<BattlePassModel>();
        if (festival is { Status: TleStatus.Event, TimeData: { } season } && festival.IsStepLast(festival.GetCurrentStepIndex()))
            _lastStepOnDay.TryAdd(season.StartTime, (now - season.StartTime).Days + 1);
    }

    public IEnumerable<string> Lines(TimeSpan age)
    {
        _levels.TryAdd(Level, age);
        yield return $"Days of levels: {string.Join(", ", _levels.Where(level => level.Key is 6 or 8 || level.Key % 10 is 0 or 2).Select(level => $"{level.Key} on {level.Value.TotalDays:0.0#}"))}";
        yield return $"First ten minutes: longest wait {_firstWait:0} s, in lessons {_firstLessons:0} s";
        if (_builders.Count > 1)
            yield return $"Builders: {string.Join(", ", _builders.Skip(1).Select(hired => $"{hired.Key} after {Diary.Text(hired.Value)}"))}";
        if (_lastStepOnDay.Count > 0)
            yield return $"Festivals: last step on day {string.Join(" and ", _lastStepOnDay.Values)}; with their suitcases they brought {Festival(Hard)} gems, {Festival(Token)} tokens, {Festival(Keys)} keys";
        foreach (string line in Visits.Lines())
            yield return line;
        yield return Steps.Line;
        yield return $"Guests: {Shares(nameof(Habits.GreetGuest))}. Gifts: {Shares(nameof(Habits.TakeGift))}";
        if (age.TotalDays >= 1)
            yield return $"Gems a day: {Ledger.Total(Hard) / age.TotalDays:0.0}";
    }

    private double Festival(CurrencyType currency) => Ledger.From(nameof(Habits.Celebrate), currency);

    private string Shares(string habit) =>
        $"{Ledger.ShareOf(habit, Soft) * 100:0.0} % of dollars, {Ledger.ShareOf(habit, Hard) * 100:0} % of gems, {Ledger.ShareOf(habit, Token) * 100:0} % of tokens";
}
