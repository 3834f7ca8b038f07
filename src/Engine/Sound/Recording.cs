using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Sound as it is kept in memory: pairs of 16-bit samples, left and right.</summary>
internal sealed class Recording
{
    internal const float Scale = 1f / 32768;

    private int _written;

    internal Recording(int frames) => Samples = new short[(frames + 4) * 2];

    internal Recording(ReadOnlySpan<Vector2> sound)
        : this(sound.Length) => Write(sound);

    /// <summary>One silent frame stands before the first and three after the last, for whoever looks at a sample's neighbours.</summary>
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

    /// <summary>The sound at a place between its frames, in parts of 2^32: on a smooth curve through the two before and the two
    /// behind. How much each of them counts depends on the share of the way between the inner ones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Vector2 At(long place)
    {
        var share = Vector256.Create((uint)place * (1f / (1L << 32)));
        var four = Vector128.LoadUnsafe(ref MemoryMarshal.GetArrayDataReference(Samples), (nuint)(place >> 32) * 2);
        var weights =
            (
                (
                    Vector256.Create(-0.5f, -0.5f, 1.5f, 1.5f, -1.5f, -1.5f, 0.5f, 0.5f) * share
                    + Vector256.Create(1, 1, -2.5f, -2.5f, 2, 2, -0.5f, -0.5f)
                ) * share
                + Vector256.Create(-0.5f, -0.5f, 0, 0, 0.5f, 0.5f, 0, 0)
            ) * share
            + Vector256.Create(0f, 0, 1, 1, 0, 0, 0, 0);
        var parts = Vector256.ConvertToSingle(Vector256.WidenLower(four.ToVector256Unsafe())) * weights;
        var pairs = parts.GetLower() + parts.GetUpper();
        return (pairs + Vector128.Shuffle(pairs, Vector128.Create(2, 3, 0, 1))).AsVector2() * Scale;
    }

    private static short Round(float sample) => (short)Math.Clamp(MathF.Round(sample / Scale), short.MinValue, short.MaxValue);
}
