/*
 * Pins the exact strings that the formatter makes of amounts, decimals, durations and names. Each
 * test hands in a value and compares the whole text, so a change in rounding, padding or spacing
 * shows at once. Only the test of translated timers needs content, which has to be in place before
 * the time is written.
 */
namespace Quillmoor.Scripts.Common;

using Engine.Tests;
using Newtonsoft.Json;

public sealed class TextFormatterTests
{
    /// <summary>
    /// Results are cut, not rounded: 12345 is 12.345 thousands and reads 12.34K, and 999999 stays
    /// 999.99K instead of turning into 1000K. Below 1000 the decimals go altogether, and -0.5 loses
    /// its minus sign too.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(0.5, "0")]
    [InlineData(-0.5, "0")]
    [InlineData(0.001, "0")]
    [InlineData(0.00001, "0")]
    [InlineData(12.75, "12")]
    [InlineData(999.9, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1050, "1.05K")]
    [InlineData(12345, "12.34K")]
    [InlineData(999999, "999.99K")]
    [InlineData(-1234, "-1.23K")]
    [InlineData(1e15, "1Aa")]
    [InlineData(1.5e18, "1.5Ab")]
    [InlineData(double.MaxValue, "179.76Dt")]
    public void Amounts_are_short_and_cut(double amount, string text) => Assert.Equal(text, amount.ToIdleFormat(2, 1));

    [Fact]
    public void Every_group_of_thousands_begins_at_one()
    {
        // Group 102 is 1e306, the last whole group a double can hold. Since results are cut, a
        // quotient a hair below 1 would not begin with 1 and would fail the pattern.
        for (int group = 1; group <= 102; group++)
            Assert.Matches("^1[A-Z]", double.Parse($"1e{3 * group}").ToIdleFormat(2, 1));
    }

    [Theory]
    [InlineData("3,14159", "3,14")]
    [InlineData("2.50", "2.5")]
    [InlineData("100.00", "100")]
    [InlineData("700", "700")]
    public void Decimals_are_cut_with_their_zeros(string value, string text) => Assert.Equal(text, TextFormatter.DotFormat(value, 2));

    /// <summary>
    /// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second: the float form lets its hours run on
    /// to 25, the double form splits off the day.
    /// </summary>
    [Theory]
    [InlineData(5, "00:05", "05", "0M 5S")]
    [InlineData(59.9996, "01:00", "01:00", "1M 0S")]
    [InlineData(3725, "01:02:05", "01:02:05", "1H 2M")]
    [InlineData(90061, "25:01:01", "01 01:01:01", "1D 1H")]
    public void Durations(double seconds, string countdown, string clock, string brief)
    {
        Assert.Equal(countdown, ((float)seconds).ToHumanTimeFormat());
        Assert.Equal(clock, seconds.ToHumanTimeFormat());
        Assert.Equal(brief, ((float)seconds).ToShortTimeFormat());
    }

    [Fact]
    public void What_never_ends_can_still_be_written() => Assert.NotEmpty(float.PositiveInfinity.ToHumanTimeFormat());

    [Theory]
    [InlineData(@"d'd 'hh\:mm", "1d 01:01")]
    [InlineData("{0} days", "1D 1H")]
    [InlineData("", "1D 1H")]
    [InlineData(null, "1D 1H")]
    public void A_translator_s_mistake_does_not_stop_the_timer(string? format, string text)
    {
        var said = new { Header_Timer = new { en = format } };
        using var content = new TestContent(("texts/Texts/TLE.json", JsonConvert.SerializeObject(said)));
        Assert.Equal(text, 90061f.ToTLETimeFormat());
    }

    [Fact]
    public void Names_are_taken_apart_at_their_capitals()
    {
        Assert.Equal("Headquarter Airport", TextFormatter.SplitCamelCase("HeadquarterAirport"));
        Assert.Equal("Global Map", TextFormatter.AddSpaceBetweenCapitalLetters("GlobalMap"));
    }
}
