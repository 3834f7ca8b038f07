using System.Numerics;

namespace Engine;

/// <summary>A copy and what decides whether somebody sees it.</summary>
internal struct PlacedCopy
{
    /// <summary>Frames after which a thing counts as standing, and those that one must rest besides which has stood and moved again:
    /// whenever a thing begins or ceases to stand, the shadows of all that stands are drawn anew.</summary>
    public const int LongStill = 30,
        Probation = 900;

    public MeshCopy Copy;
    public Vector4 Ball; // around all of it: middle and radius
    public int Layer; // one bit
    public int Order;
    public int Version; // of the place that it was worked out from
    public int Still; // frames since it moved or changed; less for what has shown that its rests do not last
    public bool CastsShadow;
    public bool IsHidden; // only its shadow is seen

    public PlacedCopy(Mesh mesh, in MeshCopy copy)
    {
        Copy = copy;
        Ball = new(copy.Apply(mesh.Middle), mesh.Radius * copy.Growth);
    }
}

/// <summary>All copies of one mesh that look the same way, to be drawn together.</summary>
internal sealed class MeshHeap(Stage stage, Mesh mesh, Material? material)
{
    private MeshRenderer[] _renderers = new MeshRenderer[4];
    private PlacedCopy[] _standing = new PlacedCopy[4],
        _orders = [];
    private int _count,
        _orderCount;
    private Tint? _paint;

    internal readonly Stage Stage = stage;
    internal readonly Mesh Mesh = mesh;
    internal readonly Material? Material = material;

    internal ReadOnlySpan<PlacedCopy> Standing => _standing.AsSpan(0, _count);

    /// <summary>Copies for this frame only.</summary>
    internal ReadOnlySpan<PlacedCopy> Orders => _orders.AsSpan(0, _orderCount);

    internal bool IsEmpty => _count + _orderCount == 0;

    internal int Add(MeshRenderer renderer)
    {
        if (_count == _renderers.Length)
        {
            Array.Resize(ref _renderers, 2 * _count);
            Array.Resize(ref _standing, 2 * _count);
        }
        (_renderers[_count], _standing[_count]) = (renderer, new() { Version = -1 });
        return _count++;
    }

    /// <summary>The last one takes the free place.</summary>
    internal void Remove(int place)
    {
        int last = --_count;
        if (place != last)
        {
            (_renderers[place], _standing[place]) = (_renderers[last], _standing[last]);
            _renderers[place].Moved(this, last, place);
        }
        _renderers[last] = null!;
    }

    internal void Order(in PlacedCopy copy)
    {
        if (_orderCount == _orders.Length)
            Array.Resize(ref _orders, Math.Max(8, 2 * _orderCount));
        _orders[_orderCount++] = copy;
    }

    internal void ClearOrders() => _orderCount = 0;

    /// <summary>Follows what has moved or changed since the last time.</summary>
    internal void Refresh()
    {
        var paint = Material?.Paint;
        bool isRepainted = paint != _paint;
        _paint = paint;
        for (int i = 0; i < _count; i++)
        {
            var renderer = _renderers[i];
            ref var placed = ref _standing[i];
            int version = renderer.Version;
            placed.Layer = 1 << renderer.Object.Layer;
            placed.Still++;
            if (version == placed.Version && !isRepainted)
                continue;
            var copy = new MeshCopy(renderer.Transform.World, paint ?? renderer.Tint);
            placed = new(Mesh, renderer.Floats ? copy.Afloat() : copy)
            {
                Layer = placed.Layer,
                Order = renderer.Order,
                CastsShadow = renderer.CastsShadow,
                Version = version,
                Still = placed.Still is < 0 or > PlacedCopy.LongStill ? -PlacedCopy.Probation : 0,
            };
        }
    }
}
