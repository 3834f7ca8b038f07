namespace Engine.Desktop.Tests;

public sealed class EffortTests
{
    private readonly Effort _effort = new(isSoftware: false);

    /// <returns>The number of samples and the scale that are left after so many seconds of such frames.</returns>
    private (int, float) After(double seconds, double frame)
    {
        for (double t = 0; t < seconds; t += frame)
            _effort.Tell(frame);
        return (_effort.Chosen.Samples, _effort.Chosen.Scale);
    }

    [Fact]
    public void Slow_frames_make_pictures_coarser_and_quick_ones_finer_again()
    {
        Assert.Equal((4, 1), After(60, 0.016));
        Assert.Equal((4, 1), After(0.6, 0.3)); // a scene is being loaded
        Assert.Equal((0, 1), After(3, 0.08));
        Assert.Equal((0, 1), After(60, 0.06)); // good enough, with nothing to spare
        Assert.Equal((0, 0.7f), After(5, 0.2));
        Assert.Equal((0, 0.7f), After(5, 0.016));
        Assert.Equal((0, 1), After(10, 0.016));
        Assert.Equal((4, 1), After(12, 0.016));
    }

    [Fact]
    public void A_try_that_fails_is_repeated_later_and_later()
    {
        After(3, 0.08);
        var climbs = new List<double>();
        for (double t = 0; t < 200; )
        {
            bool wasFine = _effort.Chosen.Samples == 4;
            double frame = wasFine ? 0.1 : 0.016;
            _effort.Tell(frame);
            t += frame;
            if (_effort.Chosen.Samples == 4 && !wasFine)
                climbs.Add(t);
        }
        var gaps = climbs.Zip(climbs.Skip(1), (a, b) => b - a).ToArray();
        Assert.InRange(gaps.Length, 2, 4);
        Assert.All(gaps.Zip(gaps.Skip(1)), pair => Assert.True(pair.Second > 1.6 * pair.First));
    }
}
