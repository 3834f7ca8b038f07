using System.Numerics;

namespace Engine;

/// <summary>Sound that can be played. Its length is known at once; it is made when somebody is there to hear it.</summary>
public sealed class AudioClip : Asset
{
    internal AudioClip() { }

    /// <summary>One that is ready.</summary>
    internal AudioClip(ReadOnlySpan<Vector2> sound, int rate = Mixer.Rate) => (Samples, Rate, Recording) = (sound.Length, rate, new(sound));

    /// <summary>Samples of a second, of each side.</summary>
    [Authored]
    public int Rate { get; private set; } = Mixer.Rate;

    public int Samples { get; private set; }

    public float Length => (float)Samples / Rate;

    internal Recording? Recording { get; set; }

    internal Recording Make() => new(Samples);
}
