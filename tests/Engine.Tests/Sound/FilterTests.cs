/*
 * Plays a one-second tone through a sound filter and compares its loudness with that of the same
 * tone unfiltered. Hear makes a new game for each measurement, so that nothing left over from one
 * filter reaches the next. Check divides both results by the plain loudness, so its bounds are
 * ratios: 1 means unchanged.
 */
namespace Engine.Tests.Sound;

public sealed class FilterTests
{
    /// <summary>Loudness of a tone of a second, and of the tenth of a second half a second after its end.</summary>
    private static (double During, double After) Hear(SoundFilter? filter, float frequency)
    {
        using var test = new Listener(isThere: true);
        var source = Listener.Source(Listener.Tone(1, frequency));
        source.Filters = filter == null ? [] : [filter];
        source.Play();
        test.Seconds(1.5);
        // Reading Heard also empties it, so the second average below covers just the last tenth of
        // a second.
        var during = test.Heard.Take(Mixer.Rate).Average(f => f.LengthSquared());
        test.Seconds(0.1);
        return (Math.Sqrt(during), Math.Sqrt(test.Heard.Average(f => f.LengthSquared())));
    }

    [Fact]
    public void Each_filter_does_what_it_is_called()
    {
        var (plain, silence) = Hear(null, 400);
        Assert.Equal(0, silence);
        Check(new LowPassFilter { Cutoff = 1000 }, 400, 0.95, 1.05);
        Check(new LowPassFilter { Cutoff = 1000 }, 8000, 0, 0.03);
        Check(new LowPassFilter { Cutoff = 1000, Resonance = 4 }, 1000, 2, 4);
        Check(new HighPassFilter { Cutoff = 1000 }, 8000, 0.95, 1.05);
        Check(new HighPassFilter { Cutoff = 1000 }, 100, 0, 0.03);
        Check(new DistortionFilter { Level = 0.9f }, 400, 1.5, 3);
        Check(new ChorusFilter(), 400, 0.2, 2);
        Check(new EchoFilter { Delay = 600, DryMix = 0.5f }, 400, 0.5, 1.2, rings: true);
        Check(new ReverbFilter { DecayTime = 3, DryLevel = -600 }, 400, 0.4, 1, rings: true);
        // Direct sound and room are both turned down to -10000, and the bounds of 0 and 0 allow no
        // remainder.
        Check(
            new ReverbFilter
            {
                DecayTime = 0.2f,
                DryLevel = -10000,
                Room = -10000,
            },
            400,
            0,
            0
        );

        void Check(SoundFilter filter, float frequency, double least, double most, bool rings = false)
        {
            var (during, after) = Hear(filter, frequency);
            Assert.InRange(during / plain, least, most);
            // Without rings, what is left may be at most 0.5 percent of the plain tone.
            Assert.Equal(rings, after / plain > 0.005);
        }
    }
}
