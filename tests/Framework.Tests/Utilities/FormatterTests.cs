/*
 * Checks how numbers, durations and loosely typed values turn into text or typed values. Each test
 * calls the extension or the cast directly; the cast test also listens to the log, since a failed
 * cast gives a default and warnings instead of an exception.
 */
namespace Core.Utilities;

using Core.Utilities.ObjectFormatter;
using Core.Utilities.StringFormatter;
using Engine.Tests;
using Newtonsoft.Json.Linq;

public sealed class FormatterTests
{
    [Fact]
    public void Amounts_are_cut_or_rounded()
    {
        Assert.Equal(
            ("1.23K", "999", "5", "0"),
            (1234.0.ToIdleFormat(false), 999.0.ToIdleFormat(false), 5f.ToIdleFormat(false), (-3).ToIdleFormat())
        );
        // Both lie exactly halfway and go to the even digit: 1.125 to 1.12 and 1.375 to 1.38.
        Assert.Equal(("1.12K", "1.38K"), (1125.0.ToIdleFormat(true), 1375.0.ToIdleFormat(true)));
        Assert.Equal(("1K", "1.23B"), (1234.0.ToIdleFormat(false, 2, 3), 1.23456789e9.ToIdleFormat(false, 2, 3)));
        Assert.Equal(("1Aa", "1Ab", "123K"), (1e15.ToIdleFormat(false), 1e18.ToIdleFormat(false), 123456.ToIdleFormat(0)));
    }

    /// <summary>
    /// 3725 is 1 hour, 2 minutes and 5 seconds, and 90061 is 86400 + 3600 + 60 + 1; from hours on,
    /// the numbers get no leading zero.
    /// </summary>
    [Theory]
    [InlineData(0, true, "00m:00s")]
    [InlineData(0, false, "00:00")]
    [InlineData(3725, false, "1:2:5")]
    [InlineData(90061, true, "1d:1h:1m:1s")]
    public void Durations_begin_with_their_first_unit(double seconds, bool suffix, string text) =>
        Assert.Equal(text, seconds.ToHumanTimeFormat(suffix));

    private sealed record Gate(string Name, int Level);

    [Fact]
    public void Loose_values_become_what_is_needed_or_nothing()
    {
        Assert.Equal((12, 1.5f, true, "7"), (Cast<int>("12"), Cast<float>("1.5"), Cast<bool>("true"), Cast<string>(7)));
        Assert.Equal(new Gate("A", 3), Cast<Gate>(JObject.Parse("{'Name':'A','Level':3}")));
        var warnings = new List<string>();
        void Listen(LogLine line) => warnings.Add(line.Text);
        // The log's event is static and outlives the test, so the listener has to be taken off
        // again.
        Log.Written += Listen;
        Assert.Equal((0, null), (Cast<int>("abc"), Cast<Gate>("[1]", false)));
        Log.Written -= Listen;
        Assert.Equal(3, warnings.Count);

        static T? Cast<T>(object value, bool debugging = true) => ObjectFormatter.ObjectFormatter.Cast<T>(value, debugging);
    }
}
