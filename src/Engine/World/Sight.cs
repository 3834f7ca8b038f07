/*
 * Gathers what a camera draws as one array of copies plus lists of batches, each naming a mesh, a
 * look and a run of that array. Take drives it all: it empties the lists, finds the view planes,
 * then goes through heaps, passes, singles and soft things. See-through batches wait in a list of
 * their own until they can be sorted together. Shadow casters are added again in separate runs,
 * because other tests choose them. Array and lists are reused, so a result holds only until the
 * next Take.
 */
using System.Numerics;

namespace Engine;

/// <summary>Copies of one mesh that follow each other in <see cref="Sight.Copies"/> and look the same way.</summary>
public readonly record struct MeshBatch(Mesh Mesh, MaterialLook? Look, int First, int Count, DrawState? State = null);

/// <summary>What one camera sees of the stage, in the order of drawing. Kept and filled again, it makes no garbage.</summary>
public sealed class Sight
{
    private const float SoftShade = 2.5f; // metres that a thing shades around itself

    private readonly record struct Clear(MeshBatch Batch, int Queue, int Order, float Distance) : IComparable<Clear>
    {
        /// <summary>
        /// The distances are compared the other way round, so the farther one comes first: 10
        /// before 4. Sort is not stable, so full ties may come out in either order.
        /// </summary>
        public int CompareTo(Clear other) =>
            Queue != other.Queue ? Queue.CompareTo(other.Queue)
            : Order != other.Order ? Order.CompareTo(other.Order)
            : other.Distance.CompareTo(Distance);
    }

    private readonly List<MeshBatch> _first = [],
        _last = [],
        _solid = [],
        _clear = [],
        _shadows = [],
        _stillShadows = [];
    private readonly List<Clear> _toSort = [];
    private readonly Vector4[] _edges = new Vector4[6]; // planes that face inwards
    private MeshCopy[] _copies = new MeshCopy[1024];
    private int _count;
    private Vector3 _eye,
        _forward;

    /// <summary>
    /// Add may replace the array when it grows, so a span fetched before that still shows the old
    /// one.
    /// </summary>
    public ReadOnlySpan<MeshCopy> Copies => _copies.AsSpan(0, _count);

    /// <summary>Of passes that come before and after all else.</summary>
    public IReadOnlyList<MeshBatch> First => _first;
    public IReadOnlyList<MeshBatch> Last => _last;

    /// <summary>Small meshes first, so that the ground behind them is drawn last.</summary>
    public IReadOnlyList<MeshBatch> Solid => _solid;

    /// <summary>See-through things: by queue, then by order, then from back to front.</summary>
    public IReadOnlyList<MeshBatch> SeeThrough => _clear;

    /// <summary>Whatever throws shadows into the lit ground, also from outside the picture: what moves, or did so lately.
    /// </summary>
    public IReadOnlyList<MeshBatch> Shadows => _shadows;

    /// <summary>The same for what stands still.</summary>
    public IReadOnlyList<MeshBatch> StillShadows => _stillShadows;

    public void Take(Stage stage, Camera camera, in LitGround ground)
    {
        _count = 0;
        _first.Clear();
        _last.Clear();
        _solid.Clear();
        _clear.Clear();
        _shadows.Clear();
        _stillShadows.Clear();
        _toSort.Clear();
        (_eye, _forward) = (camera.Transform.Position, camera.Transform.Forward);
        // Must come before the gathering below, since IsSeen and ShadesPicture read these planes,
        // just as Distance reads the eye and direction set above.
        FindEdges(camera.View * camera.Projection);
        stage.Refresh();
        for (int i = 0; i < stage.Heaps.Count; i++)
            Take(stage.Heaps[i], camera.Mask, ground);
        for (int i = 0; i < stage.Passes.Count; i++)
            Take(stage.Heaps, stage.Passes[i], camera.Mask);
        for (int i = 0; i < stage.Singles.Count; i++)
            Take(stage, stage.Singles[i], camera.Mask, ground);
        var brush = new SoftBrush(this, camera.Transform);
        for (int i = 0; i < stage.Soft.Count; i++)
            Take(stage.Soft[i], brush, camera.Mask);
        _toSort.Sort();
        foreach (var clear in _toSort)
            _clear.Add(clear.Batch);
    }

    private void Take(MeshHeap heap, int mask, in LitGround ground)
    {
        // A heap without a material goes on; only one whose material is no longer alive is
        // dropped.
        if (heap.IsEmpty || heap.Material is { IsAlive: false })
            return;
        var look = heap.Material?.Look;
        if (look is { IsClear: true })
        {
            // Each see-through copy becomes a batch of its own, so that copies of different meshes
            // can be sorted among each other by distance.
            mask &= heap.Stage.ClearLayers;
            foreach (ref readonly var placed in heap.Standing)
                TakeClear(heap.Mesh, look, placed, mask);
            return;
        }
        // Kept apart from mask, which the shadows below use in full: a copy on a layer outside
        // SolidLayers is not drawn here but can still cast.
        int first = _count,
            seen = mask & heap.Stage.SolidLayers;
        TakeSeen(heap.Standing, seen);
        TakeSeen(heap.Orders, seen);
        if (_count > first)
            _solid.Add(new(heap.Mesh, look, first, _count - first));
        // Without a look the heap still casts; with one, it must be Lit.
        if (look is { Kind: not MaterialKind.Lit })
            return;
        // A batch is one unbroken run, so casters are added anew even if they were just added as
        // seen.
        first = _count;
        TakeCasting(heap.Standing, mask, ground, still: true);
        if (_count > first)
            _stillShadows.Add(new(heap.Mesh, look, first, _count - first));
        first = _count;
        TakeCasting(heap.Standing, mask, ground, still: false);
        TakeCasting(heap.Orders, mask, ground, still: false);
        if (_count > first)
            _shadows.Add(new(heap.Mesh, look, first, _count - first));
    }

    private void Take(IReadOnlyList<MeshHeap> heaps, DrawPass pass, int mask)
    {
        var batches = pass.Moment switch
        {
            PassMoment.BeforeSolid => _first,
            PassMoment.AfterSeeThrough => _last,
            _ => _solid,
        };
        for (int i = 0; i < heaps.Count; i++)
        {
            var heap = heaps[i];
            int queue = heap.Material?.Queue ?? Material.SolidQueue,
                first = _count;
            // Both ends of the range belong to the pass; a heap without a material counts as
            // SolidQueue.
            if (queue < pass.FromQueue || queue > pass.ToQueue)
                continue;
            TakeSeen(heap.Standing, mask & pass.Layers);
            TakeSeen(heap.Orders, mask & pass.Layers);
            // Repaints only the run this pass has just added, so copies gathered earlier keep
            // their colours.
            if (pass.Instead?.Paint is { } paint)
                foreach (ref var copy in _copies.AsSpan(first, _count - first))
                    copy = copy.In(paint);
            if (_count > first)
                batches.Add(new(heap.Mesh, (pass.Instead ?? heap.Material)?.Look, first, _count - first, pass.State));
        }
    }

    private void Take(Stage stage, in SingleCopy single, int mask, in LitGround ground)
    {
        var (mesh, placed, look) = single;
        if (look.IsClear)
            TakeClear(mesh, look, placed, mask & stage.ClearLayers);
        else if (IsSeen(placed, mask & stage.SolidLayers))
            _solid.Add(new(mesh, look, Add(placed.Copy), 1));
        // A single that is both seen and casting is added twice, and its shadow goes with the
        // moving ones, however long it has stood.
        if (look is { IsClear: false, Kind: MaterialKind.Lit } && IsCasting(placed, mask, ground))
            _shadows.Add(new(mesh, look, Add(placed.Copy), 1));
    }

    private void Take(SoftRenderer soft, in SoftBrush brush, int mask)
    {
        // The shift binds tighter than the &. Layer is a number here, whereas in a PlacedCopy it
        // is already a bit mask.
        if ((1 << soft.Object.Layer & mask) == 0)
            return;
        int first = _count;
        soft.Draw(brush);
        // The whole drawing is sorted as one, by its middle.
        if (_count > first)
            _toSort.Add(new(new(SoftBrush.Sheet, SoftBrush.Look, first, _count - first), soft.Queue, soft.Order, Distance(soft.Middle)));
    }

    private void TakeSeen(ReadOnlySpan<PlacedCopy> copies, int mask)
    {
        foreach (ref readonly var placed in copies)
            if (IsSeen(placed, mask))
                Add(placed.Copy);
    }

    private void TakeCasting(ReadOnlySpan<PlacedCopy> copies, int mask, in LitGround ground, bool still)
    {
        // Reads as (Still > LongStill) == still, so a standing copy passes in just one of the two
        // calls that Take makes for a heap.
        foreach (ref readonly var placed in copies)
            if (placed.Still > PlacedCopy.LongStill == still && IsCasting(placed, mask, ground))
                Add(placed.Copy);
    }

    /// <summary>
    /// Neither IsHidden nor the plain view test is asked, so a hidden copy or one outside the
    /// picture can still throw its shadow into it.
    /// </summary>
    private bool IsCasting(in PlacedCopy placed, int mask, in LitGround ground) =>
        placed.CastsShadow && (placed.Layer & mask) != 0 && ShadesPicture(placed.Ball, ground);

    private void TakeClear(Mesh mesh, MaterialLook look, in PlacedCopy placed, int mask)
    {
        if (!IsSeen(placed, mask))
            return;
        float distance = Distance(new(placed.Ball.X, placed.Ball.Y, placed.Ball.Z));
        _toSort.Add(new(new(mesh, look, Add(placed.Copy), 1), look.Queue, placed.Order, distance));
    }

    /// <summary>
    /// Depth along the view direction, not the straight distance: looking along (0, 0, 1), a point
    /// at (3, 0, 4) from the eye gives 4, not 5. Behind the eye it is negative.
    /// </summary>
    private float Distance(Vector3 at) => Vector3.Dot(at - _eye, _forward);

    /// <summary>
    /// Returns the index of the new copy, which callers use as First of a batch. A full array
    /// doubles: the copy after 1024 others makes it 2048 long and gets index 1024.
    /// </summary>
    internal int Add(in MeshCopy copy)
    {
        if (_count == _copies.Length)
            Array.Resize(ref _copies, 2 * _count);
        _copies[_count] = copy;
        return _count++;
    }

    private bool IsSeen(in PlacedCopy placed, int mask)
    {
        if (placed.IsHidden || (placed.Layer & mask) == 0)
            return false;
        // Ball holds the middle in X, Y, Z and the radius in W. With W set to 1 the dot product is
        // the distance to the plane: at radius 2, -1.5 still counts as seen and -2.5 does not.
        var middle = placed.Ball with { W = 1 };
        foreach (ref readonly var edge in _edges.AsSpan())
            if (Vector4.Dot(edge, middle) < -placed.Ball.W)
                return false;
        return true;
    }

    /// <summary>Whether its shadow, or the soft shade around it, can fall on something in the picture.</summary>
    private bool ShadesPicture(Vector4 ball, in LitGround ground)
    {
        if (!ground.Touches(ball))
            return false;
        // The foot lies away from the sun, where the middle has sunk by Y + W and the ball's top
        // reaches y = 0. With Y = 3, W = 1 and ToSun.Y = 0.5 that is 8 times ToSun, down to y =
        // -1.
        Vector4 top = ball with { W = 1 },
            foot = top - new Vector4(ground.ToSun * MathF.Max(0, (ball.Y + ball.W) / ground.ToSun.Y), 0);
        float reach = -ball.W - SoftShade;
        // Both ends must lie beyond the same plane, as only then is the whole line between them
        // outside. Ends beyond different planes may have the picture between them.
        foreach (ref readonly var edge in _edges.AsSpan())
            if (Vector4.Dot(edge, top) < reach && Vector4.Dot(edge, foot) < reach)
                return false;
        return true;
    }

    private void FindEdges(in Matrix4x4 m)
    {
        // Points are row vectors, so each clip coordinate is a dot product with a column of the
        // matrix. Inside, x and y run from -w to w, which gives w + x and w - x, but z runs from 0
        // to w, so z is a plane by itself.
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41),
            y = new(m.M12, m.M22, m.M32, m.M42),
            z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        (_edges[0], _edges[1], _edges[2]) = (w + x, w - x, w + y);
        (_edges[3], _edges[4], _edges[5]) = (w - y, z, w - z);
        // Dividing by the length of the normal makes the dot products true distances, which can be
        // compared with radii and SoftShade.
        foreach (ref var edge in _edges.AsSpan())
            edge /= new Vector3(edge.X, edge.Y, edge.Z).Length();
    }
}
