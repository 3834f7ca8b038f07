namespace Quillmoor.Scripts.UI.Utils;

using System.Numerics;

/// <summary>Brings something in a scroll view to its middle.</summary>
public sealed class ScrollRectMover : Component, IPointerDrag
{
    [Authored]
    private ScrollView _scrollRect;

    /// <summary>A finger that drags the view takes over.</summary>
    [Authored]
    private bool _needSkipAnimationByDrag;

    private Tween? _focus;

    public void FocusOnItem(RectTransform item) => _scrollRect.NormalizedPosition = CalculateFocusedScrollPosition(item);

    /// <param name="scrollSpeed">How many such ways it would make in a second.</param>
    public void FocusOnItemWithAnimation(RectTransform item, float scrollSpeed)
    {
        Reset();
        _focus = _scrollRect.ScrollTo(CalculateFocusedScrollPosition(item), 1 / scrollSpeed).Unscaled();
    }

    /// <summary>It stays where it has got to.</summary>
    public void Reset() => _focus?.Kill();

    /// <summary>The view's normalized position with the item in the middle, as far as the edges allow.</summary>
    public Vector2 CalculateFocusedScrollPosition(RectTransform item)
    {
        if (_scrollRect.Inside is not { } content)
            return _scrollRect.NormalizedPosition;
        var middle = content.ToLocal(item.ToWorld(new(item.Rect.Center, 0)));
        return CalculateFocusedScrollPosition(new Vector2(middle.X, middle.Y) - content.Rect.Min);
    }

    /// <param name="focusPoint">From the content's lower left corner.</param>
    public Vector2 CalculateFocusedScrollPosition(Vector2 focusPoint)
    {
        var position = _scrollRect.NormalizedPosition;
        if (_scrollRect.Inside is not { } content)
            return position;
        var scale = new Vector2(content.LocalScale.X, content.LocalScale.Y);
        var view = _scrollRect.View.Size;
        var over = content.Size * scale - view;
        var focused = Vector2.Clamp((focusPoint * scale - view / 2) / over, Vector2.Zero, Vector2.One);
        return new(
            over.X > 0 && _scrollRect.Horizontal ? focused.X : position.X,
            over.Y > 0 && _scrollRect.Vertical ? focused.Y : position.Y
        );
    }

    protected override void OnDisable() => Reset();

    bool IPointerDrag.TakesDrag(Vector2 way) => false; // the view does

    void IPointerDrag.OnDragBegin(PointerEvent e)
    {
        if (_needSkipAnimationByDrag)
            Reset();
    }

    void IPointerDrag.OnDrag(PointerEvent e) { }
}
