using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner as the graphics card reads it, 24 bytes. Equal ones are kept once.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct MeshVertex
{
    public readonly Vector3 At;
    private readonly short _normalX,
        _normalY,
        _normalZ,
        _shine;

    /// <summary>The square root of linear light, a byte for each part; the last byte: the slot, 4 when thin, 8 for a window.</summary>
    private readonly uint _light;

    internal MeshVertex(in MeshCorner c)
    {
        At = c.At;
        (_normalX, _normalY, _normalZ, _shine) = (Share(c.Normal.X), Share(c.Normal.Y), Share(c.Normal.Z), Share(c.Shine));
        _light =
            Root(c.Light.X)
            | Root(c.Light.Y) << 8
            | Root(c.Light.Z) << 16
            | (uint)(c.Slot | (c.IsThin ? 4 : 0) | (c.IsWindow ? 8 : 0)) << 24;

        static short Share(float v) => (short)MathF.Round(Math.Clamp(v, -1, 1) * short.MaxValue);
        static uint Root(float v) => (uint)(MathF.Sqrt(Math.Clamp(v, 0, 1)) * 255 + 0.5f);
    }

    internal MeshCorner Unpack()
    {
        var root = new Vector3((byte)_light, (byte)(_light >> 8), (byte)(_light >> 16)) / 255;
        uint marks = _light >> 24;
        var normal = new Vector3(_normalX, _normalY, _normalZ) / short.MaxValue;
        return new(At, normal, root * root, (float)_shine / short.MaxValue, (byte)(marks & 3), (marks & 4) != 0, (marks & 8) != 0);
    }
}

/// <summary>A mesh as it goes to the graphics card.</summary>
public sealed class PackedMesh
{
    internal PackedMesh(ReadOnlySpan<MeshCorner> corners)
    {
        // What was built last comes first: ground is built before what lies on it, and what is drawn first hides the rest cheaply.
        Triangles = new int[corners.Length];
        var vertices = new MeshVertex[corners.Length];
        var places = new int[(int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(4, 2 * corners.Length))]; // 0: free
        int count = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var vertex = new MeshVertex(corners[Mirrored(i, corners.Length)]);
            int at = vertex.GetHashCode() & (places.Length - 1);
            while (places[at] != 0 && vertices[places[at] - 1] != vertex)
                at = (at + 1) & (places.Length - 1);
            if (places[at] == 0)
            {
                vertices[count] = vertex;
                places[at] = ++count;
            }
            Triangles[i] = places[at] - 1;
        }
        Vertices = vertices[..count];
    }

    public MeshVertex[] Vertices { get; }

    /// <summary>Three places in <see cref="Vertices"/> for each triangle.</summary>
    public int[] Triangles { get; }

    internal bool IsLike(PackedMesh other) => Vertices.SequenceEqual(other.Vertices) && Triangles.SequenceEqual(other.Triangles);

    /// <summary>The corners in the order in which they were built, as exact as the card sees them.</summary>
    public MeshCorner[] Unpack()
    {
        var corners = new MeshCorner[Triangles.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[Mirrored(i, corners.Length)] = Vertices[Triangles[i]].Unpack();
        return corners;
    }

    /// <summary>The same corner of the triangle that is as far from the end.</summary>
    private static int Mirrored(int corner, int count) => count - 3 - corner / 3 * 3 + corner % 3;
}
