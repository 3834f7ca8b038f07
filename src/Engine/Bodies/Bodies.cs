using System.Numerics;

namespace Engine;

/// <summary>What a ray has hit first.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);

/// <summary>All bodies that are switched on: who touches whom, and what a ray hits.</summary>
public sealed class Bodies
{
    private readonly List<Collider> _all = []; // nearly sorted by where they begin along the axis
    private readonly Dictionary<(Collider, Collider), long> _touching = []; // the report that saw them last
    private readonly List<(Collider A, Collider B)> _came = [],
        _stayed = [],
        _left = [];
    private long _reports;
    private int _axis; // 0 is x, 2 is z

    internal void Add(Collider body) => _all.Add(body);

    internal void Remove(Collider body) => _all.Remove(body);

    /// <summary>The nearest body that the ray enters; what it starts in does not count.</summary>
    /// <param name="mask">One bit for each layer that can be hit.</param>
    public RayHit? Cast(Ray ray, float far = float.PositiveInfinity, int mask = ~0)
    {
        Collider? first = null;
        foreach (var body in _all)
        {
            if ((mask >> body.Object.Layer & 1) == 0 || body.Distance(ray) is var distance && !(distance < far))
                continue;
            (first, far) = (body, distance);
        }
        return first != null ? new(first, ray.At(far), far) : null;
    }

    /// <summary>Tells who has come to touch, still does, or has left.</summary>
    internal void Report()
    {
        _reports++;
        FindTouches();
        foreach (var (pair, seen) in _touching)
            if (seen != _reports)
                _left.Add(pair);
        foreach (var pair in _left)
            _touching.Remove(pair);
        Tell(_left, static c => c.Left);
        Tell(_came, static c => c.Entered);
        Tell(_stayed, static c => c.Stayed);
    }

    private void FindTouches()
    {
        if (_reports % 32 == 1)
            ChooseAxis();
        SortAlongAxis();
        for (int i = 0; i < _all.Count; i++)
        {
            var a = _all[i];
            var (min, max) = a.Bounds;
            for (int j = i + 1; j < _all.Count && _all[j].Bounds.Min[_axis] <= max[_axis]; j++)
            {
                var b = _all[j];
                var (low, high) = b.Bounds;
                bool isNear = Vector3.LessThanOrEqualAll(low, max) && Vector3.LessThanOrEqualAll(min, high);
                if (isNear && (a.Moves || b.Moves) && Collider.Touch(a, b))
                    Note(a.Woken < b.Woken ? (a, b) : (b, a));
            }
        }
    }

    private void Note((Collider, Collider) pair)
    {
        (_touching.ContainsKey(pair) ? _stayed : _came).Add(pair);
        _touching[pair] = _reports;
    }

    /// <summary>Sorts along the axis on which the colliders are spread most: in a cabin that is z, at an airport x.</summary>
    private void ChooseAxis()
    {
        Vector3 sum = default,
            squares = default;
        foreach (var body in _all)
            (sum, squares) = (sum + body.Bounds.Min, squares + body.Bounds.Min * body.Bounds.Min);
        var spread = squares * _all.Count - sum * sum;
        if (spread[2 - _axis] > 1.5f * spread[_axis]) // not for every small difference: it means sorting anew
            _axis = 2 - _axis;
    }

    /// <summary>Little changes from frame to frame, so each finds its place in a few steps.</summary>
    private void SortAlongAxis()
    {
        for (int i = 1; i < _all.Count; i++)
        {
            var body = _all[i];
            float left = body.Bounds.Min[_axis];
            int place = i;
            for (; place > 0 && _all[place - 1].Bounds.Min[_axis] > left; place--)
                _all[place] = _all[place - 1];
            _all[place] = body;
        }
    }

    /// <summary>Whoever woke first comes first.</summary>
    private static void Tell(List<(Collider A, Collider B)> pairs, Func<Collider, GameEvent<Contact>> what)
    {
        pairs.Sort(static (x, y) => (x.A.Woken, x.B.Woken).CompareTo((y.A.Woken, y.B.Woken)));
        foreach (var (a, b) in pairs)
        {
            if (a.IsAlive)
                what(a).Raise(new(a, b));
            if (b.IsAlive)
                what(b).Raise(new(b, a));
        }
        pairs.Clear();
    }
}
