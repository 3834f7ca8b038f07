/*
 * Times the mixing of one second of sound from 20 looping sources, once with a low-pass and once
 * with a reverb on each. Both go through the private Measure, which makes the noise, starts the
 * sources and mixes once before the clock runs. The limits of 30 and 60 ms are 3 and 6 percent of
 * a core.
 */
using System.Numerics;

namespace Benchmarks;

/// <summary>A second of the busiest sound there is, for a thread that has a second for it: 10 ms are one hundredth of a core.</summary>
internal static class SoundMixing
{
    internal static void Measure(Table table)
    {
        Measure(table, "A second of sound: 16 effects and 4 tracks, a low-pass each", 30, () => new LowPassFilter { Cutoff = 2000 });
        Measure(table, "A second of sound: 16 effects and 4 tracks, a room each", 60, () => new ReverbFilter());
    }

    private static void Measure(Table table, string name, double limit, Func<SoundFilter> filter) =>
        table.InGame(game =>
        {
            var noise = new Vector2[Mixer.Rate];
            for (int i = 0; i < noise.Length; i++)
                noise[i] = new(game.LookChance.Next(-0.1f, 0.1f), game.LookChance.Next(-0.1f, 0.1f));
            for (int i = 0; i < 20; i++)
            {
                var source = new SceneObject("Source").Add<AudioSource>();
                // The last four play at a rate of 32,000 instead of the mixer's. Pitches run from
                // 1 to 1.19, and the factory gives each source a filter of its own.
                source.Clip = new(noise, rate: i < 16 ? Mixer.Rate : 32000);
                (source.Loops, source.Pitch, source.Filters) = (true, 1 + i * 0.01f, [filter()]);
                source.Play();
            }
            var sound = new Vector2[Mixer.Rate];
            game.Sound.Mix(sound);
            game.Frame(1 / 60.0);
            table.Measure(name, limit, () => game.Sound.Mix(sound), isGarbageFree: true);
        });
}
