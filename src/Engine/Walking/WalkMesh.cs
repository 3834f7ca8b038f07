using System.Numerics;

namespace Engine;

public enum PathStatus
{
    Complete,

    /// <summary>Leads as near as feet can get.</summary>
    Partial,

    /// <summary>Nobody can stand where it begins.</summary>
    Invalid,
}

/// <summary>Where characters can walk: all <see cref="WalkArea"/>s that are switched on.</summary>
public sealed class WalkMesh
{
    /// <summary>How far from a floor a path may begin.</summary>
    private const float Reach = 1;

    /// <summary>Corners settle quickly: each round moves them half as far as the one before.</summary>
    private const int Rounds = 12;

    /// <summary>Five in a frame of 60, which cost about a millisecond.</summary>
    private const float PathsPerSecond = 310;

    private readonly List<WalkArea> _areas = [];
    private readonly List<Floor> _floors = [];
    private readonly List<Passage> _passages = [];
    private long _version = -1,
        _frame = -1;
    private int _turns;

    /// <summary>Whether one more path may be looked for in this frame: of a crowd that sets off at once, some wait a moment.</summary>
    public bool TakeTurn()
    {
        if (_frame != Time.FrameCount)
            (_frame, _turns) = (Time.FrameCount, Math.Max(1, (int)(PathsPerSecond * Time.UnscaledFrame)));
        return _turns-- > 0;
    }

    internal void Add(WalkArea area)
    {
        _areas.Add(area);
        Change();
    }

    internal void Remove(WalkArea area)
    {
        _areas.Remove(area);
        Change();
    }

    internal void Change() => _version = -1;

    /// <summary>Finds out again which floors meet, when any has changed or moved.</summary>
    private void Refresh()
    {
        long version = 0;
        foreach (var area in _areas)
            version += area.Transform.Version;
        if (version == _version)
            return;
        _version = version;
        _floors.Clear();
        _passages.Clear();
        _floors.AddRange(_areas.Select(a => a.Floor).Where(f => !f.IsUseless));
        for (int a = 0; a < _floors.Count; a++)
        for (int b = a + 1; b < _floors.Count; b++)
            if (AreNear(_floors[a], _floors[b]) && Passage.Between(a, b, _floors) is { } passage)
                _passages.Add(passage);

        static bool AreNear(Floor a, Floor b) =>
            Vector3.Distance(a.Middle, b.Middle) < a.X.Length() + a.Z.Length() + b.X.Length() + b.Z.Length() + Reach;
    }

    /// <summary>The nearest place to stand on, if there is one within a distance.</summary>
    public bool TryNearest(Vector3 to, float within, out Vector3 point)
    {
        Refresh();
        int floor = NearestFloor(to, _ => true);
        point = floor < 0 ? to : _floors[floor].Nearest(to);
        return floor >= 0 && Vector3.Distance(point, to) <= within;
    }

    private int NearestFloor(Vector3 to, Predicate<int> which)
    {
        int nearest = -1;
        float least = float.MaxValue;
        for (int i = 0; i < _floors.Count; i++)
            if (which(i) && Vector3.DistanceSquared(_floors[i].Nearest(to), to) is var distance && distance < least)
                (nearest, least) = (i, distance);
        return nearest;
    }

    /// <summary>The straight legs of a way between two places.</summary>
    /// <param name="corners">Filled anew: the start, each corner, the end.</param>
    public PathStatus FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!TryNearest(from, Reach, out var start))
            return PathStatus.Invalid;
        int first = NearestFloor(start, _ => true),
            last = NearestFloor(to, _ => true);
        var came = Search(first, start, last, to);
        var status = PathStatus.Complete;
        if (last != first && came[last] == null || Vector3.Distance(_floors[last].Nearest(to), to) > Reach)
        {
            last = NearestFloor(to, f => f == first || came[f] != null);
            status = PathStatus.Partial;
        }
        var end = _floors[last].Nearest(to);
        corners.Add(start);
        AddCorners(Way(came, first, last), start, end, corners);
        corners.Add(end);
        return status;
    }

    /// <summary>For each floor the passage by which the best way comes in.</summary>
    private Passage?[] Search(int first, Vector3 start, int last, Vector3 goal)
    {
        var came = new Passage?[_floors.Count];
        var length = new float[_floors.Count];
        Array.Fill(length, float.MaxValue);
        length[first] = 0;
        var open = new PriorityQueue<int, float>([(first, 0)]);
        while (open.TryDequeue(out int floor, out _) && floor != last)
        {
            var at = came[floor]?.Middle ?? Above(start);
            foreach (var passage in _passages)
            {
                if (passage.A != floor && passage.B != floor)
                    continue;
                int next = passage.A == floor ? passage.B : passage.A;
                float way = length[floor] + Vector2.Distance(at, passage.Middle);
                if (way >= length[next])
                    continue;
                (length[next], came[next]) = (way, passage);
                open.Enqueue(next, way + Vector2.Distance(passage.Middle, Above(goal)));
            }
        }
        return came;
    }

    private static List<(Passage Through, int From)> Way(Passage?[] came, int first, int last)
    {
        var way = new List<(Passage, int)>();
        for (int floor = last; floor != first; )
        {
            var passage = came[floor]!;
            floor = passage.A == floor ? passage.B : passage.A;
            way.Insert(0, (passage, floor));
        }
        return way;
    }

    /// <summary>Pulls the way tight: each corner slides within its passage to where its neighbours are nearest.</summary>
    private void AddCorners(List<(Passage Through, int From)> way, Vector3 start, Vector3 end, List<Vector3> corners)
    {
        var points = way.Select(w => w.Through.Middle).Prepend(Above(start)).Append(Above(end)).ToArray();
        for (int round = 0; round < Rounds; round++)
        for (int i = 1; i < points.Length - 1; i++)
            points[i] = way[i - 1].Through.ShortestThrough(points[i - 1], points[i + 1]);
        for (int i = 1; i < points.Length - 1; i++)
        {
            var corner = On(_floors[way[i - 1].From], points[i]);
            var next = i < way.Count ? On(_floors[way[i].From], points[i + 1]) : end;
            if (IsCorner(corners[^1], corner, next))
                corners.Add(corner);
        }

        static Vector3 On(Floor floor, Vector2 point) => floor.Nearest(new(point.X, floor.Height(point), point.Y));
    }

    private static bool IsCorner(Vector3 before, Vector3 corner, Vector3 after)
    {
        const float straight = 0.01f;
        var way = after - before;
        float square = way.LengthSquared();
        var nearest = square > 0 ? before + way * Math.Clamp(Vector3.Dot(corner - before, way) / square, 0, 1) : before;
        return Vector3.Distance(nearest, corner) > straight;
    }

    private static Vector2 Above(Vector3 point) => new(point.X, point.Z);
}
