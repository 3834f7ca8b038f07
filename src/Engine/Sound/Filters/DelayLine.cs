using System.Numerics;

namespace Engine;

/// <summary>Remembers the last frames of a sound.</summary>
/// <param name="longest">Frames; it holds at least so many.</param>
internal sealed class DelayLine(int longest)
{
    private readonly Vector2[] _frames = new Vector2[(int)BitOperations.RoundUpToPowerOf2((uint)longest + 2)];
    private int _next;

    internal int Longest => _frames.Length - 2;

    internal void Add(Vector2 frame) => _frames[_next++ & _frames.Length - 1] = frame;

    /// <param name="ago">1: the frame added last.</param>
    internal Vector2 this[int ago] => _frames[_next - ago & _frames.Length - 1];

    /// <summary>Between two frames.</summary>
    internal Vector2 At(float ago) => Vector2.Lerp(this[(int)ago], this[(int)ago + 1], ago - (int)ago);

    internal void Clear() => Array.Clear(_frames);
}
