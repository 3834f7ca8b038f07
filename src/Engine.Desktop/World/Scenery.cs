using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Meshes and their copies on the graphics card.</summary>
internal sealed unsafe class Scenery : IDisposable
{
    /// <summary>What new meshes may take of a frame, in milliseconds. So a new scene appears without a halt.</summary>
    private const double LongestUpload = 6;
    private const int FramesToForget = 300;

    private readonly List<MeshOnCard> _meshes = [];
    private readonly Stopwatch _upload = new();
    private uint _copies,
        _scene,
        _nothing;
    private int _frames;

    public Scenery()
    {
        fixed (
            uint* copies = &_copies,
                scene = &_scene,
                nothing = &_nothing
        )
        {
            Gl.GenBuffers(1, copies);
            Gl.GenBuffers(1, scene);
            Gl.GenVertexArrays(1, nothing);
        }
    }

    public Sight Sight { get; } = new();

    /// <summary>Brings to the card what <see cref="Sight"/> has taken.</summary>
    /// <param name="isWhole">All of it, however long it takes.</param>
    public void Prepare(bool isWhole)
    {
        _upload.Restart();
        Prepare(Sight.Solid, isWhole);
        Prepare(Sight.SeeThrough, isWhole);
        Prepare(Sight.Shadows, isWhole);
        Prepare(Sight.StillShadows, isWhole);
        Gl.BindBuffer(Gl.ArrayBuffer, _copies);
        fixed (MeshCopy* copies = Sight.Copies)
            Gl.BufferData(Gl.ArrayBuffer, (nint)Sight.Copies.Length * sizeof(MeshCopy), copies, Gl.Stream);
        if (++_frames % FramesToForget == 0)
            Forget();
    }

    private void Prepare(IReadOnlyList<MeshBatch> batches, bool isWhole)
    {
        for (int i = 0; i < batches.Count; i++)
        {
            if (!isWhole && _upload.Elapsed.TotalMilliseconds > LongestUpload)
                return;
            if (batches[i].Mesh.Slot == null)
                _meshes.Add(new(batches[i].Mesh));
        }
    }

    /// <summary>Frees what nobody can show any more.</summary>
    private void Forget()
    {
        for (int i = _meshes.Count - 1; i >= 0; i--)
            if (_meshes[i].IsForgotten)
            {
                _meshes[i].Drop();
                _meshes.RemoveAt(i);
            }
    }

    /// <summary>Values of the picture that is drawn next.</summary>
    public void Tell(in SceneValues scene)
    {
        Gl.BindBuffer(Gl.UniformBuffer, _scene);
        fixed (void* at = &scene)
            Gl.BufferData(Gl.UniformBuffer, sizeof(SceneValues), at, Gl.Stream);
        Gl.BindBufferBase(Gl.UniformBuffer, 0, _scene);
        Gl.BindBuffer(Gl.ArrayBuffer, _copies);
    }

    public void Draw(IReadOnlyList<MeshBatch> batches)
    {
        for (int i = 0; i < batches.Count; i++)
            Draw(batches[i]);
    }

    /// <summary>Stays the same while everything does that stands still.</summary>
    public int StillMark(in LitGround ground)
    {
        var mark = new HashCode();
        mark.Add(ground.FromSun);
        for (int i = 0; i < Sight.StillShadows.Count; i++)
        {
            var batch = Sight.StillShadows[i];
            mark.Add(batch.Mesh.Slot);
            mark.AddBytes(MemoryMarshal.AsBytes(Sight.Copies.Slice(batch.First, batch.Count)));
        }
        return mark.ToHashCode();
    }

    public void Draw(in MeshBatch batch)
    {
        if (batch.Mesh.Slot is MeshOnCard mesh)
            mesh.Draw(batch.First, batch.Count);
    }

    /// <summary>One triangle over the whole target, for programs with whole.vs.</summary>
    public void DrawWhole()
    {
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Gl.Enable(Gl.CullFace);
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes)
            mesh.Drop();
        fixed (
            uint* copies = &_copies,
                scene = &_scene,
                nothing = &_nothing
        )
        {
            Gl.DeleteBuffers(1, copies);
            Gl.DeleteBuffers(1, scene);
            Gl.DeleteVertexArrays(1, nothing);
        }
    }
}
