using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A corner as the graphics card gets it: window pixels, place in the texture, colour times opacity.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct Corner(Vector2 At, Vector2 In, uint Color)
{
    public static Corner Between(in Corner a, in Corner b, float share) =>
        new(Vector2.Lerp(a.At, b.At, share), Vector2.Lerp(a.In, b.In, share), a.Color == b.Color ? a.Color : Mix(a.Color, b.Color, share));

    private static uint Mix(uint a, uint b, float share)
    {
        uint mixed = 0;
        for (int bit = 0; bit < 32; bit += 8)
            mixed |= (uint)float.Lerp((a >> bit) & 255, (b >> bit) & 255, share) << bit;
        return mixed;
    }
}

/// <summary>The four-cornered pieces of one frame, written down first and sent in one go.</summary>
internal sealed unsafe class Quads : IDisposable
{
    /// <summary>As many as can be numbered with 16 bits.</summary>
    public const int OnePage = 65536 / 4;

    private readonly List<(uint Array, uint Buffer)> _pages = [];
    private readonly uint _indices;
    private Corner[] _corners = new Corner[4 * 1024];

    public Quads()
    {
        var indices = new ushort[6 * OnePage];
        for (int i = 0; i < OnePage; i++)
        for (int k = 0; k < 6; k++)
            indices[6 * i + k] = (ushort)(4 * i + "012023"[k] - '0');
        fixed (ushort* data = indices)
            _indices = Rlgl.LoadVertexBufferElement(data, 2 * indices.Length, false);
    }

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>Counter-clockwise from the lower left.</summary>
    public void Add(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        if (4 * Count == _corners.Length)
            Array.Resize(ref _corners, 2 * _corners.Length);
        var to = _corners.AsSpan(4 * Count++, 4);
        (to[0], to[1], to[2], to[3]) = (a, b, c, d);
    }

    public void Send()
    {
        for (int page = 0; page * OnePage < Count; page++)
        {
            if (page == _pages.Count)
                _pages.Add(NewPage());
            int first = page * OnePage,
                count = Math.Min(Count - first, OnePage);
            fixed (Corner* data = &_corners[4 * first])
                Rlgl.UpdateVertexBuffer(_pages[page].Buffer, data, 4 * count * sizeof(Corner), 0);
        }
    }

    /// <summary>With the shader and textures of the moment.</summary>
    public void Draw(int first, int count)
    {
        while (count > 0)
        {
            int at = first % OnePage,
                now = Math.Min(count, OnePage - at);
            Rlgl.EnableVertexArray(_pages[first / OnePage].Array);
            Rlgl.DrawVertexArrayElements(6 * at, 6 * now, null);
            first += now;
            count -= now;
        }
    }

    private (uint, uint) NewPage()
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint buffer = Rlgl.LoadVertexBuffer(null, 4 * OnePage * sizeof(Corner), true);
        Attribute(0, 2, Rlgl.FLOAT, false, 0);
        Attribute(1, 2, Rlgl.FLOAT, false, 8);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, 16);
        Rlgl.EnableVertexBufferElement(_indices);
        Rlgl.DisableVertexArray();
        return (array, buffer);

        static void Attribute(uint number, int parts, int type, bool isShare, int offset)
        {
            Rlgl.SetVertexAttribute(number, parts, type, isShare, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(number);
        }
    }

    public void Dispose()
    {
        foreach (var (array, buffer) in _pages)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(buffer);
        }
        Rlgl.UnloadVertexBuffer(_indices);
    }
}
