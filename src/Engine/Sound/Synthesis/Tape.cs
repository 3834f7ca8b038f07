using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Keeps the notes of one performance. They are many megabytes for a second or two: given back at once, they do not swell
/// the program.</summary>
internal sealed unsafe class Tape(int length) : IDisposable
{
    private readonly void* _start = NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(Vector2));

    internal Span<Vector2> Sound => new(_start, length);

    public void Dispose() => NativeMemory.Free(_start);
}
