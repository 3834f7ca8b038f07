using System.Numerics;

namespace Engine;

/// <summary>One of the many pieces of an effect.</summary>
public struct Particle
{
    /// <summary>In the world, or around the emitter when <see cref="Particles.MovesAlong"/>.</summary>
    public Vector3 At;
    public Vector3 Speed;
    public Color Color;

    /// <summary>Seconds.</summary>
    public float Age,
        Life;

    /// <summary>Metres at its birth.</summary>
    public float Size;

    /// <summary>Degrees, and degrees a second.</summary>
    public float Turn,
        Spin;

    /// <summary>How much of its life is over, 0 to 1.</summary>
    public readonly float Share => Life > 0 ? MathF.Min(1, Age / Life) : 1;
}

/// <summary>Many particles born at one moment, once or again and again.</summary>
public sealed record Burst
{
    /// <summary>Seconds after the effect began.</summary>
    [Authored]
    public float Time { get; init; }

    [Authored]
    public int Count { get; init; } = 10;

    [Authored]
    public int Cycles { get; init; } = 1;

    [Authored]
    public float Interval { get; init; } = 0.5f;

    /// <summary>How many are born between two moments of the effect.</summary>
    internal int Between(float from, float to)
    {
        int count = 0;
        for (int i = 0; i < Cycles; i++)
            if (Time + i * Interval is var at && at >= from && at < to)
                count += Count;
        return count;
    }
}
