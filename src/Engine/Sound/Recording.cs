using System.Numerics;

namespace Engine;

/// <summary>Sound as it is kept in memory: pairs of 16-bit samples, left and right.</summary>
internal sealed class Recording
{
    internal const float Scale = 1f / 32768;

    private int _written;

    internal Recording(int frames) => Samples = new short[(frames + 4) * 2];

    internal Recording(ReadOnlySpan<Vector2> sound)
        : this(sound.Length) => Write(sound);

    /// <summary>One silent frame stands before the first and three after the last, for who looks at the neighbours of a sample.</summary>
    internal short[] Samples { get; }

    internal void Write(ReadOnlySpan<Vector2> sound)
    {
        foreach (var frame in sound)
        {
            Samples[_written * 2 + 2] = Round(frame.X);
            Samples[_written * 2 + 3] = Round(frame.Y);
            _written++;
        }
    }

    private static short Round(float sample) => (short)Math.Clamp(MathF.Round(sample / Scale), short.MinValue, short.MaxValue);
}
