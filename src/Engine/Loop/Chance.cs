namespace Engine;

/// <summary>A stream of chance. The same seed gives the same game. Rules and looks draw from separate streams,
/// so that a new sparkle changes nobody's income.</summary>
public sealed class Chance(int seed)
{
    private readonly Random _random = new(seed);

    /// <summary>A whole number from min up to, not including, max; min itself when both are equal.</summary>
    public int Next(int min, int max) => max <= min ? min : _random.Next(min, max);

    public int Next(int max) => Next(0, max);

    /// <summary>From 0 to 1.</summary>
    public float Next() => _random.NextSingle();

    public float Next(float max) => Next() * max;

    public float Next(float min, float max) => min + Next() * (max - min);

    public T Of<T>(IReadOnlyList<T> list) => list[Next(list.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int j = Next(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
