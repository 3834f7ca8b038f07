using System.Numerics;

namespace Engine;

/// <summary>Hands values from one thread to one other. Neither ever waits, and nothing becomes garbage.</summary>
/// <param name="room">For so many at once; a power of two.</param>
internal sealed class Mailbox<T>(int room)
{
    private readonly T[] _letters = new T[(int)BitOperations.RoundUpToPowerOf2((uint)room)];
    private int _posted,
        _taken;

    /// <returns>Whether there was room.</returns>
    internal bool Post(in T letter)
    {
        if (_posted - Volatile.Read(ref _taken) == _letters.Length)
            return false;
        _letters[_posted & _letters.Length - 1] = letter;
        Volatile.Write(ref _posted, _posted + 1);
        return true;
    }

    internal bool Take(out T letter)
    {
        letter = _letters[_taken & _letters.Length - 1];
        if (_taken == Volatile.Read(ref _posted))
            return false;
        Volatile.Write(ref _taken, _taken + 1);
        return true;
    }
}
