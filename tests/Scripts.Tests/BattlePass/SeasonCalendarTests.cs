/*
 * Checks which state a season is in at a given moment, when its four dates carry a day and a month
 * but no year. Each row gives the days and a moment; StatusAt makes a season of them, asks the
 * calendar for the one that holds at that moment and then asks that one for its state. Null stands
 * for no season.
 */
namespace Quillmoor.Scripts;

using System.Globalization;

public sealed class SeasonCalendarTests
{
    private static TleStatus? StatusAt(string days, string now)
    {
        string[] at = [.. days.Split(' ').Select(day => $"{day}-10:00:00")];
        var time = DateTime.Parse(now, CultureInfo.InvariantCulture);
        return SeasonCalendar
            .SeasonAt(
                new()
                {
                    PreTime = at[0],
                    StartTime = at[1],
                    EndTime = at[2],
                    PostTime = at[3],
                },
                time
            )
            ?.StatusAt(time);
    }

    /// <summary>
    /// The moment a phase ends still belongs to it: 05/03 at 10:00:00 is PreEvent and 21/03 at
    /// 10:00:00 is PostEvent, while one second later there is nothing. The very first moment, 04/03
    /// at 10:00:00, counts as Disabled.
    /// </summary>
    [Theory]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-04 09:59:59", null)]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-04 10:00:00", TleStatus.Disabled)]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-05 10:00:00", TleStatus.PreEvent)]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-19 10:00:00", TleStatus.Event)]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-21 10:00:00", TleStatus.PostEvent)]
    [InlineData("04/03 05/03 19/03 21/03", "2026-03-21 10:00:01", null)]
    [InlineData("30/12 02/01 10/01 12/01", "2026-12-31", TleStatus.PreEvent)] // New Year in each of its three gaps
    [InlineData("30/12 02/01 10/01 12/01", "2027-01-05", TleStatus.Event)]
    [InlineData("20/11 21/11 10/02 12/02", "2026-11-25", TleStatus.Event)]
    [InlineData("20/11 21/11 10/02 12/02", "2027-02-11", TleStatus.PostEvent)]
    [InlineData("18/12 19/12 30/12 03/01", "2027-01-02", TleStatus.PostEvent)]
    [InlineData("14/02 15/02 29/02 02/03", "2028-02-29 09:00", TleStatus.Event)]
    [InlineData("14/02 15/02 29/02 02/03", "2027-02-28 11:00", TleStatus.PostEvent)]
    [InlineData("04/03 31/02 19/03 21/03", "2026-03-10", null)] // cannot be read
    [InlineData("06/03 05/03 19/03 21/03", "2026-08-01", null)] // out of order: it would last all year
    public void The_state_is_that_of_the_calendar(string days, string now, TleStatus? expected) =>
        Assert.Equal(expected, StatusAt(days, now));
}
