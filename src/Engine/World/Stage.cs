using System.Numerics;

namespace Engine;

/// <summary>Everything that can be seen in the world, besides the cameras.</summary>
public sealed class Stage
{
    private const int LongIdle = 600;

    private readonly List<MeshHeap> _heaps = []; // small meshes first: large ones lie behind them
    private readonly Dictionary<(Mesh, Material), MeshHeap> _special = [];
    private readonly List<SingleCopy> _singles = [];
    private readonly List<Sky> _skies = [];
    private bool _isRefreshed;
    private int _frames;

    /// <summary>What all materials know: "_TimeOfDay" tints those that have "_TIMEOFDAY_ON" on.</summary>
    public ShaderValues Globals { get; } = new();

    /// <summary>Layers that cameras draw by themselves, if their own mask has them: solid things and see-through ones.
    /// What is left out here is seen only through <see cref="Passes"/>.</summary>
    public int SolidLayers { get; set; } = ~0;

    public int ClearLayers { get; set; } = ~0;

    /// <summary>Each at its moment, in this order.</summary>
    public List<DrawPass> Passes { get; } = [];

    /// <summary>The shadows of clouds in this frame, as the shaders want them; see <see cref="CloudShadows"/>.</summary>
    public Vector4 Clouds { get; internal set; }

    /// <summary>What lamps keep bright at night.</summary>
    public LitRoom LitRoom { get; set; }

    internal IReadOnlyList<MeshHeap> Heaps => _heaps;
    internal IReadOnlyList<SingleCopy> Singles => _singles;
    internal List<Sky> Skies => _skies;

    /// <summary>Everything made of flat shapes.</summary>
    internal List<SoftRenderer> Soft { get; } = [];

    /// <summary>Shows a mesh in this frame only, with the material as it is now.</summary>
    /// <param name="at">From the mesh's own space into the world.</param>
    public void Draw(Mesh mesh, in Matrix4x4 at, Material? material = null, Tint? tint = null, int layer = 0, bool castsShadow = true)
    {
        var copy = new PlacedCopy(mesh, new MeshCopy(at, material?.Paint ?? tint ?? Tint.None))
        {
            Layer = 1 << layer,
            CastsShadow = castsShadow,
        };
        if (material == null)
            HeapOf(mesh, null).Order(copy);
        else
            _singles.Add(new(mesh, copy, material.Look));
    }

    /// <summary>Throws a mesh's shadow in this frame, without showing what throws it.</summary>
    public void DrawShadow(Mesh mesh, in Matrix4x4 at, int layer = 0) =>
        HeapOf(mesh, null)
            .Order(
                new(mesh, new MeshCopy(at, Tint.None))
                {
                    Layer = 1 << layer,
                    CastsShadow = true,
                    IsHidden = true,
                }
            );

    /// <summary>The light that a camera sees by.</summary>
    public Sky? SkyOf(Camera camera) => camera.Get<Sky>() ?? _skies.FindLast(s => s.Get<Camera>() == null);

    /// <summary>A frame begins: what was drawn for the last one is over.</summary>
    internal void Clear()
    {
        if (++_frames % LongIdle == 0)
            DropEmpty(); // before it forgets who was drawn until now
        _singles.Clear();
        Clouds = default;
        foreach (var heap in _heaps)
            heap.ClearOrders();
        _isRefreshed = false;
    }

    /// <summary>Works out where everything is, once a frame.</summary>
    internal void Refresh()
    {
        if (_isRefreshed)
            return;
        _isRefreshed = true;
        foreach (var heap in _heaps)
            heap.Refresh();
    }

    internal MeshHeap HeapOf(Mesh mesh, Material? material)
    {
        var known = material == null ? mesh.Heap : _special.GetValueOrDefault((mesh, material));
        return known?.Stage == this ? known : NewHeap(mesh, material);
    }

    /// <summary>On its own, because what it looks for would cost garbage at every call.</summary>
    private MeshHeap NewHeap(Mesh mesh, Material? material)
    {
        var heap = new MeshHeap(this, mesh, material);
        if (material == null)
            mesh.Heap = heap;
        else
            _special[(mesh, material)] = heap;
        int place = _heaps.FindIndex(h => h.Mesh.Radius > mesh.Radius);
        _heaps.Insert(place < 0 ? _heaps.Count : place, heap);
        return heap;
    }

    /// <summary>Lets go of meshes that nobody shows any more.</summary>
    internal void DropEmpty()
    {
        foreach (var heap in _heaps)
            if (!heap.IsEmpty)
                continue;
            else if (heap.Material == null)
                heap.Mesh.Heap = null;
            else
                _special.Remove((heap.Mesh, heap.Material));
        _heaps.RemoveAll(h => h.IsEmpty);
    }
}

/// <summary>A copy with a look of its own moment.</summary>
internal readonly record struct SingleCopy(Mesh Mesh, PlacedCopy Placed, MaterialLook Look);
