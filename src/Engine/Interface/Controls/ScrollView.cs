using System.Numerics;

namespace Engine;

/// <summary>Shows a part of something larger. Dragging moves it on with a swing and back from beyond its edges.
/// Switched off, it stays where it is.</summary>
[Requires(typeof(Clip)), Requires(typeof(TouchArea))]
public sealed class ScrollView : Component, IPointerDrag, IPointerWheel, IMeasured
{
    private const float WheelStep = 120,
        Slowing = 2, // of a thrown list, a second
        Return = 12; // the share of the way back from beyond an edge, a second

    private Vector2 _speed, // units a second
        _start,
        _pressedAt;
    private Vector2? _home;
    private bool _isHeld;
    private Tween? _way;

    [Authored]
    public RectTransform? Content { get; set; }

    /// <summary>Left out: the own rectangle.</summary>
    [Authored]
    public RectTransform? Viewport { get; set; }

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public bool HasInertia { get; set; } = true;

    /// <summary>Off: the content stops hard at its edges.</summary>
    [Authored]
    public bool IsElastic { get; set; } = true;

    /// <summary>The position has changed; see <see cref="NormalizedPosition"/>.</summary>
    [Authored]
    public GameEvent<Vector2> Scrolled { get; } = new();

    /// <summary>What the content is seen through.</summary>
    public RectTransform View => Viewport.Alive() ?? (RectTransform)Transform;

    /// <summary>What moves: the content, or else the first child.</summary>
    public RectTransform? Inside => Content.Alive() ?? (Transform.Children.Count > 0 ? Transform.Children[0] as RectTransform : null);

    /// <summary>0 left and below, 1 right and above.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (low, over) = Place();
            return new(over.X > 0 ? -low.X / over.X : 0, over.Y > 0 ? -low.Y / over.Y : 1);
        }
        set
        {
            StopMoving();
            var over = Place().Over;
            MoveWithin(-over * value, over);
        }
    }

    /// <summary>From 1 above to 0 below.</summary>
    public float VerticalPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = new(NormalizedPosition.X, value);
    }

    public float HorizontalPosition
    {
        get => NormalizedPosition.X;
        set => NormalizedPosition = new(value, NormalizedPosition.Y);
    }

    /// <summary>Brings something in the content to the middle, as far as the edges allow; ends when a finger takes over.</summary>
    public void ScrollTo(RectTransform item, float seconds = 0)
    {
        StopMoving();
        var view = View;
        var middle = view.ToLocal(item.ToWorld(new(item.Rect.Center, 0)));
        var (low, over) = Place();
        var wanted = low + view.Rect.Center - new Vector2(middle.X, middle.Y);
        var end = wanted + Gap(wanted, over);
        if (seconds <= 0)
            MoveTo(end);
        else
            _way = Tween.To(this, () => Place().Low, MoveTo, end, seconds).Unscaled();
    }

    /// <summary>Back to where its content stood at first, whatever has been put into it since.</summary>
    public void Rewind()
    {
        StopMoving();
        if (_home is { } home && Inside is { } content)
            content.AnchoredPosition = home;
    }

    Wish IMeasured.MeasureWidth() => new(0, Inside?.WidthWish.Best ?? 0);

    float IMeasured.MeasureHeight(float width) =>
        Inside is { } content ? content.HeightFor(Horizontal ? content.WidthWish.Best : width) : 0;

    public void StopMoving()
    {
        _speed = default;
        _way?.Kill();
        _way = null;
    }

    /// <summary>The content's lower left corner, from the view's; and by how much the content is larger.</summary>
    private (Vector2 Low, Vector2 Over) Place()
    {
        if (Inside is not { } content)
            return default;
        var view = View;
        var rect = content.Rect;
        Vector3 low = view.ToLocal(content.ToWorld(new(rect.Min, 0))),
            high = view.ToLocal(content.ToWorld(new(rect.Max, 0)));
        return (new Vector2(low.X, low.Y) - view.Rect.Min, new Vector2(high.X - low.X, high.Y - low.Y) - view.Size);
    }

    private void MoveTo(Vector2 low)
    {
        var way = low - Place().Low;
        way *= new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        if (way == Vector2.Zero || Inside is not { } content)
            return;
        content.AnchoredPosition += way;
        Scrolled.Raise(NormalizedPosition);
    }

    private void MoveWithin(Vector2 low, Vector2 over) => MoveTo(low + Gap(low, over));

    /// <summary>How far the content would have to move to show no gap at an edge.</summary>
    private static Vector2 Gap(Vector2 low, Vector2 over)
    {
        var end = new Vector2(over.X > 0 ? Math.Clamp(low.X, -over.X, 0) : 0, over.Y > 0 ? Math.Clamp(low.Y, -over.Y, 0) : -over.Y); // short lists hang from the upper left
        return end - low;
    }

    // ---- fingers

    private Vector2 Local(Vector2 windowPoint) => Game.Current.Interface.ToLocal(View, windowPoint) ?? _pressedAt;

    bool IPointerDrag.TakesDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    void IPointerDrag.OnDragPress(PointerEvent e) => StopMoving();

    void IPointerDrag.OnDragBegin(PointerEvent e) => (_isHeld, _start, _pressedAt) = (true, Place().Low, Local(e.PressedAt));

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        var before = Place();
        var low = _start + Local(e.Position) - _pressedAt;
        var gap = Gap(low, before.Over);
        MoveTo(IsElastic ? low + gap - Stretched(gap, View.Size) : low + gap);
        if (Game.Current.Clock.UnscaledFrame is > 0 and var seconds)
            _speed = Vector2.Lerp(_speed, (Place().Low - before.Low) / seconds, 0.5f);
    }

    /// <summary>The further beyond the edge, the less it follows.</summary>
    private static Vector2 Stretched(Vector2 gap, Vector2 view)
    {
        var far = Vector2.Abs(gap);
        return gap * 0.55f * view / Vector2.Max(view + 0.55f * far, Vector2.One);
    }

    void IPointerDrag.OnDragEnd(PointerEvent e)
    {
        _isHeld = false;
        if (!HasInertia || e.Moved == Vector2.Zero)
            _speed = default;
    }

    void IPointerWheel.OnWheel(PointerEvent e)
    {
        StopMoving();
        var (low, over) = Place();
        low += (Vertical ? -Vector2.UnitY : Vector2.UnitX) * e.Wheel * WheelStep;
        MoveWithin(low, over);
    }

    protected override void OnWake() => _home = Inside?.AnchoredPosition;

    protected override void OnLateFrame()
    {
        if (_isHeld || _way is { IsOver: false })
            return;
        float seconds = Game.Current.Clock.UnscaledFrame;
        var (low, over) = Place();
        var gap = Gap(low, over);
        if (gap.LengthSquared() < 0.25f && _speed.LengthSquared() < 100)
        {
            _speed = default;
            if (gap != Vector2.Zero)
                MoveTo(low + gap);
            return;
        }
        bool isBeyond = gap != Vector2.Zero;
        _speed *= MathF.Exp(-(isBeyond ? 2 * Return : Slowing) * seconds);
        low += _speed * seconds + gap * (IsElastic ? 1 - MathF.Exp(-Return * seconds) : 1);
        if (IsElastic)
            MoveTo(low);
        else
            MoveWithin(low, over);
    }

    protected override void OnDisable()
    {
        _isHeld = false;
        StopMoving();
    }
}
