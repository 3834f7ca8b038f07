/*
 * Feeds 20 seconds of sound with a 1000 Hz sine to the loudness meter and compares the reading,
 * within 0.12. When the second half is silent the result must stay at -23, where a plain average
 * would read about 3 lower.
 */
using System.Numerics;

namespace Engine.Tests.Sound;

public sealed class LoudnessTests
{
    /// <summary>The cases by which broadcasters check their meters.</summary>
    [Theory]
    [InlineData(48000, -23, -23, 0)]
    [InlineData(32000, -33, -33, 0)]
    [InlineData(48000, -23, -23, 0.5)] // followed by silence
    public void A_tone_is_as_loud_as_the_standard_says(int rate, double level, double expected, double silence)
    {
        var meter = new Loudness(rate);
        var sound = new Vector2[rate * 20];
        for (int i = 0; i < sound.Length * (1 - silence); i++)
            sound[i] = new(MathF.Pow(10, (float)level / 20) * MathF.Sin(MathF.Tau * 1000 * i / rate));
        meter.Hear(sound);
        Assert.Equal(expected, meter.Value, 0.12);
    }
}
