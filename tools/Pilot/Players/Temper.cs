namespace Pilot.Players;

/// <summary>How somebody plays: a long first visit at two in the afternoon, then short ones between eight and ten at night.</summary>
/// <param name="Hours">Of the day, at which he comes for so many <paramref name="Minutes"/>.</param>
/// <param name="Reckons">Buys what pays best and saves for it; the others buy the cheapest.</param>
/// <param name="WatchesVideos">Begins each visit with a video that doubles what he earns.</param>
internal sealed record Temper(string Name, int FirstMinutes, int[] Hours, int Minutes, bool Reckons, bool WatchesVideos = false)
{
    private const double FirstHour = 14;

    private static readonly Temper[] All =
    [
        new("optimiser", 120, [8, 10, 12, 14, 16, 18, 20, 22], 10, Reckons: true),
        new("casual", 40, [8, 13, 19, 22], 8, Reckons: false),
        new("watcher", 40, [8, 13, 19, 22], 8, Reckons: false, WatchesVideos: true),
        new("evening", 180, [8, 13, 19, 22], 8, Reckons: false),
        new("visitor", 10, [8, 13, 19, 22], 3, Reckons: false),
    ];

    public static Temper Named(string name) =>
        All.FirstOrDefault(temper => temper.Name == name)
        ?? throw new PilotException($"There is no player \"{name}\"; there is {string.Join(", ", All.Select(t => t.Name))}.");

    /// <summary>The visit that is under way at that age of the airline, or else the next one.</summary>
    public (TimeSpan From, TimeSpan To) VisitAt(TimeSpan age) => Visits().First(visit => visit.To > age);

    private IEnumerable<(TimeSpan From, TimeSpan To)> Visits()
    {
        var first = TimeSpan.FromMinutes(FirstMinutes);
        yield return (TimeSpan.Zero, first);
        for (int n = 0; ; n++)
        {
            var from = TimeSpan.FromHours(24 * (n / Hours.Length) + Hours[n % Hours.Length] - FirstHour);
            if (from > first)
                yield return (from, from + TimeSpan.FromMinutes(Minutes));
        }
    }
}
