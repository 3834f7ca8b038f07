using System.Numerics;

namespace Engine;

/// <summary>A place that a <see cref="Spotlight"/> leaves open: window pixels, and the radius of its corners in units.</summary>
/// <param name="IsOnlySeen">No touch passes there.</param>
public readonly record struct LitPlace(Rect Window, float Radius, bool IsOnlySeen = false);

/// <summary>Dark all over, but for some places; only there do touches pass. They must not overlap.</summary>
public sealed class Spotlight : Graphic
{
    private readonly List<LitPlace> _places = [];

    /// <summary>Else the places are only seen.</summary>
    public bool LetsThrough { get; set; } = true;
    public IReadOnlyList<LitPlace> Places => _places;

    /// <summary>Every frame, where what is lit may move.</summary>
    public void Light(params ReadOnlySpan<LitPlace> places)
    {
        if (places.SequenceEqual(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_places)))
            return;
        _places.Clear();
        _places.AddRange(places);
        Redraw();
    }

    protected internal override bool IsHit(Vector2 windowPoint) =>
        !LetsThrough || !_places.Exists(p => !p.IsOnlySeen && p.Window.Contains(windowPoint));

    protected override void Build(DrawList mesh, Rect rect)
    {
        List<Rect> dark = [rect];
        var box = new BoxMesh(mesh, rect, Color.White);
        foreach (var place in _places)
        {
            var lit = Local(place.Window);
            dark = dark.SelectMany(d => Around(d, lit)).ToList();
            float radius = MathF.Min(place.Radius, MathF.Min(lit.Width, lit.Height) / 2);
            if (radius > 0)
                box.Around(lit, radius);
        }
        foreach (var part in dark)
            box.Plain(part);
    }

    private Rect Local(Rect window)
    {
        Vector3 low = RectTransform.ToLocal(new(window.Min, 0)),
            high = RectTransform.ToLocal(new(window.Max, 0));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>What is left of a rectangle when another one is cut out.</summary>
    private static IEnumerable<Rect> Around(Rect all, Rect hole)
    {
        hole = all.Shared(hole);
        if (hole.IsEmpty)
            return [all];
        return new Rect[]
        {
            new(all.X, all.Y, all.Width, hole.Y - all.Y),
            new(all.X, hole.Top, all.Width, all.Top - hole.Top),
            new(all.X, hole.Y, hole.X - all.X, hole.Height),
            new(hole.Right, hole.Y, all.Right - hole.Right, hole.Height),
        }.Where(r => !r.IsEmpty);
    }
}
