using System.Runtime.CompilerServices;

namespace Engine.Desktop;

/// <summary>A mesh in the memory of the graphics card.</summary>
internal sealed unsafe class MeshOnCard
{
    private readonly WeakReference<Mesh> _mesh;
    private uint _array,
        _vertices,
        _triangles;
    private readonly int _count;

    /// <summary>Brings a mesh to the card and leaves a note of it in the mesh.</summary>
    public MeshOnCard(Mesh mesh)
    {
        _mesh = new(mesh);
        mesh.Slot = this;
        _count = mesh.Packed.Triangles.Length;
        fixed (uint* id = &_array)
            Gl.GenVertexArrays(1, id);
        Gl.BindVertexArray(_array);
        _vertices = Fill(Gl.ArrayBuffer, mesh.Packed.Vertices);
        _triangles = Fill(Gl.IndexBuffer, mesh.Packed.Triangles);
        int size = sizeof(MeshVertex);
        Input(0, 3, Gl.Float, 0, size, 0, 0);
        Input(1, 4, Gl.Short, 1, size, 12, 0);
        Input(2, 4, Gl.UnsignedByte, 1, size, 20, 0);
        for (uint i = 3; i < 9; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribDivisor(i, 1);
        }
    }

    /// <summary>Nobody can draw it any more.</summary>
    public bool IsForgotten => !_mesh.TryGetTarget(out _);

    /// <summary>Draws copies that stand in the bound buffer of copies.</summary>
    public void Draw(int first, int count)
    {
        int size = sizeof(MeshCopy);
        nint at = (nint)first * size;
        Gl.BindVertexArray(_array);
        for (uint i = 0; i < 3; i++)
            Gl.VertexAttribPointer(3 + i, 4, Gl.Float, 0, size, at + 16 * (nint)i);
        for (uint i = 0; i < 3; i++)
            Gl.VertexAttribPointer(6 + i, 4, Gl.UnsignedByte, 1, size, at + 48 + 4 * (nint)i);
        Gl.DrawElementsInstanced(Gl.Triangles, _count, Gl.UnsignedInt, 0, count);
    }

    public void Drop()
    {
        fixed (
            uint* array = &_array,
                vertices = &_vertices,
                triangles = &_triangles
        )
        {
            Gl.DeleteVertexArrays(1, array);
            Gl.DeleteBuffers(1, vertices);
            Gl.DeleteBuffers(1, triangles);
        }
        if (_mesh.TryGetTarget(out var mesh))
            mesh.Slot = null;
    }

    private static uint Fill<T>(uint kind, T[] data)
        where T : unmanaged
    {
        uint id;
        Gl.GenBuffers(1, &id);
        Gl.BindBuffer(kind, id);
        fixed (T* at = data)
            Gl.BufferData(kind, (nint)data.Length * Unsafe.SizeOf<T>(), at, Gl.Static);
        return id;
    }

    private static void Input(uint place, int parts, uint type, byte isShare, int step, nint from, uint perCopy)
    {
        Gl.EnableVertexAttribArray(place);
        Gl.VertexAttribPointer(place, parts, type, isShare, step, from);
        Gl.VertexAttribDivisor(place, perCopy);
    }
}
