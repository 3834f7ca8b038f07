namespace Pilot.Players;

/// <summary>How somebody plays: a long first visit at two in the afternoon, then short ones between eight and ten at night.</summary>
/// <param name="Reckons">Buys what pays best and saves for it; the others buy the cheapest.</param>
internal sealed record Temper(string Name, int FirstMinutes, int VisitsADay, int Minutes, bool Reckons)
{
    private const double FirstHour = 14,
        Morning = 8,
        Night = 22;

    private static readonly Temper[] All =
    [
        new("optimiser", 120, 8, 10, Reckons: true),
        new("casual", 40, 4, 8, Reckons: false),
        new("visitor", 10, 4, 3, Reckons: false),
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
            var from = TimeSpan.FromHours(
                24 * (n / VisitsADay) + Morning + (Night - Morning) * (n % VisitsADay) / (VisitsADay - 1) - FirstHour
            );
            if (from > first)
                yield return (from, from + TimeSpan.FromMinutes(Minutes));
        }
    }
}
