using System.Numerics;

namespace Engine;

/// <summary>The place of a flat thing: a rectangle held to its parent's rectangle by two anchors.
/// Lengths are interface units, y up. Asking for a size or place settles the layout it depends on.</summary>
public class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f),
        _anchorMax = new(0.5f),
        _pivot = new(0.5f),
        _position,
        _sizeDelta = new(100);
    private Vector2 _shift;
    private float _depth;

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
        set => Set(ref _pivot, value);
    }

    /// <summary>Place of the pivot, measured from the anchors.</summary>
    [Authored("position")]
    public Vector2 AnchoredPosition
    {
        get => _position;
        set => Set(ref _position, value);
    }

    /// <summary>Size beyond the distance of the anchors; with both anchors in one point, the size itself.</summary>
    [Authored("size")]
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    /// <summary>Distance of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _position - _sizeDelta * _pivot;
        set
        {
            var grow = OffsetMin - value;
            SizeDelta += grow;
            AnchoredPosition -= grow * (Vector2.One - _pivot);
        }
    }

    /// <summary>Distance of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _position + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var grow = value - OffsetMax;
            SizeDelta += grow;
            AnchoredPosition += grow * _pivot;
        }
    }

    public virtual Vector2 Size => (_anchorMax - _anchorMin) * ParentSize + _sizeDelta;

    /// <summary>The own rectangle, measured from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-size * _pivot, size);
        }
    }

    /// <summary>Sets one or both lengths, whatever the anchors.</summary>
    public void SetSize(float? width = null, float? height = null)
    {
        var now = Size;
        SizeDelta += new Vector2((width ?? now.X) - now.X, (height ?? now.Y) - now.Y);
    }

    /// <summary>Moves what is seen, but not the place that layouts, anchors and tweens know: a pressed button.</summary>
    internal Vector2 Shift
    {
        get => _shift;
        set => Set(ref _shift, value);
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + _position + _shift, _depth);
        set
        {
            if (_depth != value.Z)
            {
                _depth = value.Z;
                Stale();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint - _shift;
        }
    }

    internal override void TakePlace(Transform from)
    {
        base.TakePlace(from);
        if (from is RectTransform r)
            (_anchorMin, _anchorMax, _pivot, _position, _sizeDelta, _depth) = (
                r._anchorMin,
                r._anchorMax,
                r._pivot,
                r._position,
                r._sizeDelta,
                r._depth
            );
    }

    /// <summary>Corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var r = Rect;
        var world = World;
        corners[0] = Vector3.Transform(new(r.X, r.Y, 0), world);
        corners[1] = Vector3.Transform(new(r.X, r.Top, 0), world);
        corners[2] = Vector3.Transform(new(r.Right, r.Top, 0), world);
        corners[3] = Vector3.Transform(new(r.Right, r.Y, 0), world);
    }

    private Vector2 ParentSize => Parent is RectTransform p ? p.Size : Vector2.Zero;

    /// <summary>From the parent's pivot to the point between the anchors that belongs to the own pivot.</summary>
    private Vector2 AnchorPoint =>
        Parent is RectTransform p ? (_anchorMin + (_anchorMax - _anchorMin) * _pivot - p.Pivot) * p.Size : Vector2.Zero;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Stale();
    }
}
