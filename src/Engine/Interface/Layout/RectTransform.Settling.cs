using System.Numerics;

namespace Engine;

/// <summary>What a rectangle would like to measure in one direction.</summary>
/// <param name="Least">It can do with less than its best, but not with less than this.</param>
/// <param name="Grow">Its share of room that is left over.</param>
public readonly record struct Wish(float Least, float Best, float Grow = 0);

/// <summary>A component whose content has a size: a text, a picture, a row.</summary>
public interface IMeasured
{
    Wish MeasureWidth();

    float MeasureHeight(float width);
}

// How sizes come about. A parent gives its children their sizes: a row, column or grid by what they wish, any other parent
// by their anchors. Changes only leave marks upwards; the work is done when somebody asks, or at the end of the frame.
public sealed partial class RectTransform
{
    private (float? X, float? Y) _asked;
    private float _grow;
    private bool _isFree,
        _mustArrange = true, // the children's sizes and places
        _mustLookBelow = true; // something further below must arrange
    private Wish? _width;
    private float _height,
        _heightFor = -1; // the width to which the height belongs

    /// <summary>In a row or column: the share that it takes of the room left over.</summary>
    [Authored("grow")]
    public float Grow
    {
        get => _grow;
        set
        {
            _grow = value;
            WishChanged();
        }
    }

    /// <summary>Rows, columns and grids leave it alone: it keeps to its anchors.</summary>
    [Authored("free")]
    public bool IsFree
    {
        get => _isFree;
        set
        {
            _isFree = value;
            WishChanged();
        }
    }

    /// <summary>Its size is another one than in the last frame. Told when everything has settled.</summary>
    public event Action? Resized;

    private Layout? Arranger
    {
        get
        {
            foreach (var part in Object.Parts)
                if (part is Layout { Enabled: true } layout)
                    return layout;
            return null;
        }
    }

    private bool WishesForChildren => Arranger != null || (!IsHigh && Object.Get<ScrollView>() != null);

    // ---- marks

    private void Ask(float? width, float? height)
    {
        if (_asked == (width, height))
            return;
        _asked = (width, height);
        _sizeDelta = new(width ?? _sizeDelta.X, height ?? _sizeDelta.Y);
        if (Parent is not RectTransform)
            Resize(_sizeDelta);
        WishChanged();
    }

    /// <summary>The content has another size, or the rectangle itself is to have one.</summary>
    public void WishChanged()
    {
        for (var r = this; ; )
        {
            (r._width, r._heightFor) = (null, -1);
            if (r.Parent is not RectTransform parent)
                return;
            parent.MustArrange();
            if (!parent.WishesForChildren)
                return;
            r = parent;
        }
    }

    protected internal override void ChildrenChanged()
    {
        MustArrange();
        _mustLookBelow = true;
        if (WishesForChildren)
            WishChanged();
    }

    private void MustArrange()
    {
        _mustArrange = true;
        for (var r = Parent as RectTransform; r is { _mustLookBelow: false }; r = r.Parent as RectTransform)
            r._mustLookBelow = true;
    }

    // ---- wishes

    /// <summary>What the content would like.</summary>
    public float PreferredWidth => Over(new Wish(0, Measured?.MeasureWidth().Best ?? 0)).Best;

    /// <summary>The same, at the present width.</summary>
    public float PreferredHeight => OverHeight(Measured?.MeasureHeight(Size.X) ?? 0);

    internal Wish WidthWish => _width ??= MeasureWidth();

    private Wish MeasureWidth()
    {
        var wish =
            _asked.X is { } asked ? new(asked, asked)
            : Measured is { } content ? content.MeasureWidth()
            : new Wish(_sizeDelta.X, _sizeDelta.X);
        return Over(wish with { Grow = _grow });
    }

    private Wish Over(Wish wish) => Object.Get<LayoutElement>() is { Enabled: true } element ? element.OverWidth(wish) : wish;

    private float OverHeight(float height) =>
        Object.Get<LayoutElement>() is { Enabled: true } element ? element.OverHeight(height) : height;

    internal float HeightFor(float width)
    {
        if (_heightFor == width)
            return _height;
        _height = OverHeight(_asked.Y ?? Measured?.MeasureHeight(width) ?? _sizeDelta.Y);
        _heightFor = width;
        return _height;
    }

    internal bool IsWide => _asked.X != null;
    internal bool IsHigh => _asked.Y != null;

    private IMeasured? Measured
    {
        get
        {
            if (Arranger is { } layout)
                return layout;
            foreach (var part in Object.Parts)
                if (part is IMeasured measured and not Layout && part.Enabled)
                    return measured;
            return null;
        }
    }

    // ---- settling

    /// <summary>Makes sure that the own size and place hold, and those of everything above.</summary>
    protected override void Settle()
    {
        if (Parent is not RectTransform parent)
            return;
        parent.Settle();
        if (parent._mustArrange)
            parent.Arrange();
    }

    /// <summary>Settles everything below.</summary>
    internal void SettleBelow()
    {
        if (_mustArrange)
            Arrange();
        if (!_mustLookBelow)
            return;
        _mustLookBelow = false;
        foreach (var child in Below)
            if (child is RectTransform r && r.Object.IsActive)
                r.SettleBelow();
    }

    /// <summary>The children's places are still to be worked out.</summary>
    internal bool IsUnsettled => _mustArrange;

    private void Arrange()
    {
        _mustArrange = false;
        var layout = Arranger;
        foreach (var child in Below)
            if (child is RectTransform r && (layout == null || r._isFree))
                r.FollowAnchors(_size);
        layout?.Arrange(_size);
    }

    private void FollowAnchors(Vector2 parent)
    {
        var between = (_anchorMax - _anchorMin) * parent;
        if (_asked.X == null && _anchorMin.X == _anchorMax.X)
            _sizeDelta.X = WidthWish.Best;
        if (_asked.Y == null && _anchorMin.Y == _anchorMax.Y)
            _sizeDelta.Y = HeightFor(between.X + _sizeDelta.X);
        Resize(between + _sizeDelta);
    }

    /// <summary>A layout gives it a place, measured from the parent's lower left corner.</summary>
    internal void Place(Rect at)
    {
        var parent = ((RectTransform)Parent!)._size;
        _sizeDelta = at.Size - (_anchorMax - _anchorMin) * parent;
        Resize(at.Size);
        var position = at.Min + at.Size * _pivot - (_anchorMin + (_anchorMax - _anchorMin) * _pivot) * parent;
        if (Vector2.DistanceSquared(position, _position) < 1e-6f)
            return;
        _position = position;
        Stale();
    }

    private void Resize(Vector2 size)
    {
        if (_size == size)
            return;
        _size = size;
        Stale();
        MustArrange();
        if (Resized != null)
            Game.Current.Interface.TellResized(this);
    }

    internal void CallResized() => Resized?.Invoke();
}
