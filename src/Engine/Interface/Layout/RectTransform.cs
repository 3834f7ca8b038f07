using System.Numerics;

namespace Engine;

/// <summary>The place of a flat thing: a rectangle held to its parent's rectangle by two anchors.
/// Lengths are interface units, y up. Asking for a size or place settles the layout it depends on.</summary>
public sealed partial class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f),
        _anchorMax = new(0.5f),
        _pivot = new(0.5f),
        _position,
        _sizeDelta = new(100),
        _size = new(100),
        _shift;
    private Sides _margin;
    private float _depth,
        _squeeze = 1;

    /// <summary>Sets both anchors and the pivot.</summary>
    [Authored("anchor")]
    public Anchor Anchor
    {
        set
        {
            float? x = value.AcrossWidth(),
                y = value.AcrossHeight();
            // A length that followed the parent means nothing on its own, nor the other way round.
            if (x == null || _anchorMin.X != _anchorMax.X)
                Width = x == null ? 0 : null;
            if (y == null || _anchorMin.Y != _anchorMax.Y)
                Height = y == null ? 0 : null;
            AnchorMin = new(x ?? 0, y ?? 0);
            AnchorMax = new(x ?? 1, y ?? 1);
            Pivot = new(x ?? 0.5f, y ?? 0.5f);
        }
    }

    /// <summary>Shares of the parent's rectangle to which the lower left corner keeps its distance.</summary>
    [Authored("anchorMin")]
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    /// <summary>The same for the upper right corner.</summary>
    [Authored("anchorMax")]
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>The point, as a share of the own rectangle, that is placed, turned about and scaled from.</summary>
    [Authored("pivot")]
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value)
                return;
            _pivot = value;
            Stale();
        }
    }

    /// <summary>Size beyond the distance of the anchors; with both anchors in one point, the size itself.
    /// What nobody has set follows from the content, if that has a size of its own.</summary>
    [Authored("size")]
    public Vector2 SizeDelta
    {
        get
        {
            Settle();
            return _sizeDelta;
        }
        set => Ask(value.X, value.Y);
    }

    /// <summary>As in <see cref="SizeDelta"/>; none: as wide as the content.</summary>
    [Authored("width")]
    public float? Width
    {
        set => Ask(value, _asked.Y);
    }

    [Authored("height")]
    public float? Height
    {
        set => Ask(_asked.X, value);
    }

    /// <summary>Distance from the sides that it is anchored to; in a row or column, from its neighbours.</summary>
    [Authored("margin")]
    public Sides Margin
    {
        get => _margin;
        set
        {
            _margin = value;
            var (low, high) = (new Vector2(value.Left, value.Lower), new Vector2(value.Right, value.Upper));
            var stretched = _anchorMax - _anchorMin; // 0 or 1 for each direction
            if (stretched != Vector2.Zero)
                Ask(stretched.X > 0 ? -value.Size.X : _asked.X, stretched.Y > 0 ? -value.Size.Y : _asked.Y);
            AnchoredPosition = low * (Vector2.One - _pivot) - high * _pivot;
            WishChanged();
        }
    }

    /// <summary>Place of the pivot, measured from the anchors.</summary>
    [Authored("position")]
    public Vector2 AnchoredPosition
    {
        get
        {
            Settle();
            return _position;
        }
        set
        {
            if (_position == value)
                return;
            _position = value;
            Stale();
        }
    }

    /// <summary>Distance of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - _sizeDelta * _pivot;
        set
        {
            var grow = OffsetMin - value;
            SizeDelta = _sizeDelta + grow;
            AnchoredPosition = _position - grow * (Vector2.One - _pivot);
        }
    }

    /// <summary>Distance of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var grow = value - OffsetMax;
            SizeDelta = _sizeDelta + grow;
            AnchoredPosition = _position + grow * _pivot;
        }
    }

    public Vector2 Size
    {
        get
        {
            Settle();
            return _size;
        }
    }

    /// <summary>The own rectangle, measured from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return RectAtRest;
        }
    }

    internal Rect RectAtRest => new(-_size * _pivot, _size);

    /// <summary>Sets one or both lengths, whatever the anchors.</summary>
    public void SetSize(float? width = null, float? height = null)
    {
        var between = Size - _sizeDelta;
        Ask(width - between.X ?? _asked.X, height - between.Y ?? _asked.Y);
    }

    /// <summary>Moves what is seen, but not the place that layouts and anchors know: a pressed button, a number that slides away.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set
        {
            if (_shift == value)
                return;
            _shift = value;
            Stale();
        }
    }

    /// <summary>The same for the size, about the middle.</summary>
    public float Squeeze
    {
        get => _squeeze;
        set
        {
            if (_squeeze == value)
                return;
            _squeeze = value;
            Stale();
        }
    }

    private protected override float SeenScale => _squeeze;

    /// <summary>Where a finger finds the rectangle, however far that has given way under it.</summary>
    internal Rect Unpressed(Rect rect)
    {
        var middle = RectAtRest.Center;
        return new(middle + (rect.Min - middle - _shift) / _squeeze, rect.Size / _squeeze);
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Settle();
            return new(AnchorPoint + _position, _depth);
        }
        set
        {
            if (_depth != value.Z)
            {
                _depth = value.Z;
                Stale();
            }
            Settle();
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    private protected override Vector3 PlaceAtRest
    {
        get
        {
            var place = new Vector3(AnchorPoint + _position + _shift, _depth);
            return _squeeze == 1
                ? place
                : place + (1 - _squeeze) * Vector3.Transform(LocalScale * new Vector3(RectAtRest.Center, 0), LocalRotation);
        }
    }

    public override void SetParent(Transform? parent, bool keepWorld = true)
    {
        bool worked = CanvasGroup.LetsWork(Object);
        base.SetParent(parent, keepWorld);
        if (CanvasGroup.LetsWork(Object) != worked)
            CanvasGroup.ShowControls(Object);
    }

    internal override void TakePlace(Transform from)
    {
        base.TakePlace(from);
        if (from is not RectTransform r)
            return;
        (_anchorMin, _anchorMax, _pivot, _position, _depth) = (r._anchorMin, r._anchorMax, r._pivot, r._position, r._depth);
        (_sizeDelta, _size, _asked, _margin, _grow, _isFree) = (r._sizeDelta, r._size, r._asked, r._margin, r._grow, r._isFree);
    }

    /// <summary>Corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var world = World;
        var r = RectAtRest;
        corners[0] = Vector3.Transform(new(r.X, r.Y, 0), world);
        corners[1] = Vector3.Transform(new(r.X, r.Top, 0), world);
        corners[2] = Vector3.Transform(new(r.Right, r.Top, 0), world);
        corners[3] = Vector3.Transform(new(r.Right, r.Y, 0), world);
    }

    /// <summary>From the parent's pivot to the point between the anchors that belongs to the own pivot.</summary>
    private Vector2 AnchorPoint =>
        Parent is RectTransform p ? (_anchorMin + (_anchorMax - _anchorMin) * _pivot - p._pivot) * p._size : Vector2.Zero;

    private void Set(ref Vector2 anchor, Vector2 value)
    {
        if (anchor == value)
            return;
        anchor = value;
        Stale();
        WishChanged();
    }
}
