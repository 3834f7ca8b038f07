using System.Numerics;

namespace Engine;

/// <summary>Something flat that is seen, touched, or both. It is built once, in units of its own rectangle, and again when
/// it or its size changes; to move, turn, tint and fade it costs nothing.</summary>
[Requires(typeof(RectTransform))]
public abstract class Graphic : Component
{
    private readonly DrawList _mesh = new(room: 1);
    private Color _color = Color.White;
    private Rect _builtFor,
        _bounds;
    private WindowPlace _lastPlace;
    private bool _isStale = true;

    [Authored]
    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value)
                return;
            bool rebuild = !IsTinted && _color.WithAlpha(value.A) != value;
            _color = value;
            if (rebuild)
                Redraw();
        }
    }

    /// <summary>Laid over the colour by the control that it belongs to.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Drawn in the colours of what is disabled.</summary>
    internal bool IsOff
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    }

    /// <summary>A touch on it goes no further: to its own object, or the nearest above that handles it.</summary>
    [Authored("touches")]
    public bool TakesTouches { get; set; } = true;

    /// <summary>Held by the clips and masks above it; off, it shows beyond them, like a hint at the edge of a list.</summary>
    [Authored("masked")]
    public bool IsMasked { get; set; } = true;

    /// <summary>It was built anew.</summary>
    public event Action? Rebuilt;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The colour is laid over the finished graphic. If not, Build uses it, and only its opacity is laid over.</summary>
    protected virtual bool IsTinted => true;

    /// <summary>Adds the pieces, in units of the rectangle, whose pivot is at 0, 0.</summary>
    protected abstract void Build(DrawList mesh, Rect rect);

    /// <summary>Something that Build uses has changed.</summary>
    public void Redraw() => _isStale = true;

    /// <summary>Whether a touch on a window point within its rectangle counts.</summary>
    protected internal virtual bool IsHit(Vector2 windowPoint)
    {
        foreach (var part in Object.Parts)
            if (part is ITouchFilter filter && part.IsOn && !filter.Takes(windowPoint))
                return false;
        return true;
    }

    /// <summary>Where it can be touched: buttons that are drawn small have room for a finger.</summary>
    internal Rect TouchRect
    {
        get
        {
            const float Finger = 72;
            var rect = RectTransform.Unpressed(RectTransform.RectAtRest);
            if (rect.Width >= Finger && rect.Height >= Finger || Get<Button>() == null)
                return rect;
            var missing = Vector2.Max(Vector2.Zero, new Vector2(Finger) - rect.Size);
            return new(rect.Min - missing / 2, rect.Size + missing);
        }
    }

    protected override void OnEnable() => Redraw();

    internal void Draw(DrawList into, in WindowPlace place, float alpha, Rect clip)
    {
        var rect = RectTransform.RectAtRest;
        if (_isStale || rect != _builtFor)
            Rebuild(rect);
        if (_mesh.Count == 0 || _color.A * alpha <= 0 || !place.Around(_bounds).Overlaps(clip))
            return;
        var tint = (IsTinted ? _color : Color.White.WithAlpha(_color.A)) * Tint;
        into.Append(_mesh, place, tint.WithAlpha(tint.A * alpha), place.IsStill(_lastPlace));
        _lastPlace = place;
    }

    private void Rebuild(Rect rect)
    {
        (_isStale, _builtFor) = (false, rect);
        _mesh.Clear();
        try
        {
            Build(_mesh, rect);
            foreach (var part in Object.Parts)
                if (part is MeshChange { Enabled: true } change)
                    change.Change(_mesh, rect);
            Rebuilt?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
        _bounds = _mesh.Bounds;
    }
}

/// <summary>Lets some touches pass through the graphic beside it, as if it had a hole.</summary>
public interface ITouchFilter
{
    bool Takes(Vector2 windowPoint);
}

/// <summary>Changes the finished pieces of the graphic beside it, each time that is built.</summary>
public abstract class MeshChange : Component
{
    protected internal abstract void Change(DrawList mesh, Rect rect);

    protected void Redraw() => Get<Graphic>()?.Redraw();

    protected override void OnEnable() => Redraw();

    protected override void OnDisable() => Redraw();
}
