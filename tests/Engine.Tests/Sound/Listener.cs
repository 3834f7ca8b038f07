/*
 * Runs a test game in step with its mixer and collects what was mixed. Seconds advances the game
 * by one frame of a block's length and then, if somebody listens, mixes one block, so that game
 * time and sound stay equally long. Heard hands over the collection and forgets it, so two reads
 * never overlap.
 */
using System.Numerics;

namespace Engine.Tests.Sound;

/// <summary>A game whose frames last one block of sound, with or without somebody who hears it.</summary>
public sealed class Listener : IDisposable
{
    private readonly TestGame _test = new();
    private readonly bool _isThere;
    private readonly List<Vector2> _heard = [];

    public Listener(bool isThere)
    {
        _isThere = isThere;
        if (isThere)
            Game.Sound.Mix(new Vector2[Mixer.Block]);
    }

    public Game Game => _test.Game;
    public List<string> Errors => _test.Errors;

    /// <summary>All since the last look.</summary>
    public Vector2[] Heard
    {
        get
        {
            var heard = _heard.ToArray();
            _heard.Clear();
            return heard;
        }
    }

    public static AudioSource Source(AudioClip clip)
    {
        var source = new SceneObject("Source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    public void Seconds(double seconds)
    {
        var block = new Vector2[Mixer.Block];
        // Time is rounded to whole blocks, so it may be off by up to half a block.
        for (int i = 0; i < Math.Round(seconds * Mixer.Rate / Mixer.Block); i++)
        {
            _test.Frames(1, (double)Mixer.Block / Mixer.Rate);
            if (!_isThere)
                continue;
            Game.Sound.Mix(block);
            _heard.AddRange(block);
        }
    }

    /// <summary>An even tone with a soft beginning and end.</summary>
    public static AudioClip Tone(float seconds, float frequency = 200, float volume = 0.5f, int rate = Mixer.Rate)
    {
        var sound = new Vector2[(int)(seconds * rate)];
        // The volume climbs over the first 500 samples and falls over the last: sample 0 is 0,
        // sample 250 has half its height.
        for (int i = 0; i < sound.Length; i++)
            sound[i] = new(volume * MathF.Sin(MathF.Tau * frequency * i / rate) * Math.Min(1, Math.Min(i, sound.Length - i) / 500f));
        return new(sound, rate);
    }

    public void Dispose() => _test.Dispose();
}
