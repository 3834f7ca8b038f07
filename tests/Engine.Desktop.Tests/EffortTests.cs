namespace Engine.Desktop.Tests;

public sealed class EffortTests
{
    private readonly Effort _effort = new(isSoftware: false);

    /// <returns>The number of samples and the scale that are left after so many seconds of such frames.</returns>
    private (int, float) After(double seconds, double work)
    {
        for (double t = 0; t < seconds; )
            t += Frame(work);
        return (_effort.Chosen.Samples, _effort.Chosen.Scale);
    }

    /// <returns>How long it lasts on a display of 60 Hz.</returns>
    private double Frame(double work)
    {
        double seconds = Math.Ceiling(work * 60) / 60;
        _effort.Tell(seconds, work, 60);
        return seconds;
    }

    [Fact]
    public void Slow_frames_make_pictures_coarser_and_quick_ones_finer_again()
    {
        Assert.Equal((4, 1), After(60, 0.012));
        Assert.Equal((4, 1), After(0.1, 0.1)); // one hitch
        Assert.Equal((0, 1), After(3, 0.02));
        Assert.Equal((0, 1), After(60, 0.013)); // good enough, with nothing to spare
        Assert.Equal((0, 0.7f), After(5, 0.04));
        Assert.Equal((0, 0.7f), After(5, 0.005));
        Assert.Equal((0, 1), After(10, 0.005));
        Assert.Equal((4, 1), After(12, 0.005));
    }

    [Fact]
    public void A_try_that_fails_is_repeated_later_and_later()
    {
        After(3, 0.02);
        var climbs = new List<double>();
        for (double t = 0; t < 200; )
        {
            bool wasFine = _effort.Chosen.Samples == 4;
            t += Frame(wasFine ? 0.02 : 0.005);
            if (_effort.Chosen.Samples == 4 && !wasFine)
                climbs.Add(t);
        }
        var gaps = climbs.Zip(climbs.Skip(1), (a, b) => b - a).ToArray();
        Assert.InRange(gaps.Length, 2, 4);
        Assert.All(gaps.Zip(gaps.Skip(1)), pair => Assert.True(pair.Second > 1.6 * pair.First));
    }
}
