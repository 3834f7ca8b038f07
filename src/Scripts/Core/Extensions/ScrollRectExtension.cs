namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;

public static class ScrollRectExtension
{
    /// <summary>The upright box around a rectangle, as another one sees it; empty without the rectangle.</summary>
    public static Rect TransformBoundsTo(this RectTransform? source, Transform target)
    {
        if (source == null)
            return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        source.GetWorldCorners(corners);
        Vector2 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (var corner in corners)
        {
            var at = target.ToLocal(corner).exToV2xy();
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }
        return Rect.Between(min, max);
    }

    /// <summary>A way in the view's units as a share of how far it can scroll.</summary>
    /// <param name="axis">0: sideways, 1: up and down.</param>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, int axis, float distance)
    {
        var view = scrollRect.View;
        float over = (scrollRect.Inside.TransformBoundsTo(view).Size - view.Size)[axis];
        return over > 0 ? distance / over : 0;
    }

    /// <summary>Brings something to the middle of the view, as far as the edges allow.</summary>
    /// <param name="axis">0: sideways, 1: up and down.</param>
    public static void ScrollToCenter(this ScrollView scrollRect, RectTransform target, int axis = 1)
    {
        var view = scrollRect.View;
        var way = view.Rect.Center - target.TransformBoundsTo(view).Center;
        if (axis == 0)
            scrollRect.HorizontalPosition = Moved(scrollRect.HorizontalPosition, way.X);
        else
            scrollRect.VerticalPosition = Moved(scrollRect.VerticalPosition, way.Y);

        float Moved(float position, float distance) =>
            System.Math.Clamp(position - scrollRect.NormalizeScrollDistance(axis, distance), 0, 1);
    }
}
