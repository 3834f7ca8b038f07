/*
 * Shortcuts for transforms, rectangles and graphics: listing or destroying direct children, and
 * setting one edge or the alpha while the rest keeps its value.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;

public static class TransformExtension
{
    /// <summary>The direct children; without inactive ones, those that show in the scene.</summary>
    public static IEnumerable<Transform> GetChilds(this Transform transform, bool includeInactive = false) =>
        transform.Children.Where(child => includeInactive || child.Object.IsActiveInScene).ToArray();

    /// <summary>At once, not at the end of the frame.</summary>
    public static void DestroyChildrenNow(this Transform transform)
    {
        // The copy keeps the loop off the live child list, which destroying at once would change.
        foreach (var child in transform.Children.ToArray())
            child.Object.DestroyNow();
    }

    public static void DestroyChildrenWith<T>(this Transform transform)
        where T : class
    {
        // Looks at direct children only, and an inactive one goes too.
        foreach (var child in transform.Children)
            if (child.Object.TryGet<T>(out _))
                child.Object.Destroy();
    }
}

public static class RectTransformExtension
{
    public static void SetLeft(this RectTransform rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };

    /// <summary>
    /// The inset counts inwards while OffsetMax grows outwards, so 10 is stored as -10.
    /// </summary>
    public static void SetRight(this RectTransform rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };

    public static void SetTop(this RectTransform rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };

    public static void SetBottom(this RectTransform rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };

    /// <summary>
    /// Allows var (min, max, position, size) = rt; all four are Vector2, so a swapped order still
    /// compiles.
    /// </summary>
    public static void Deconstruct(
        this RectTransform rt,
        out Vector2 anchorMin,
        out Vector2 anchorMax,
        out Vector2 anchoredPosition,
        out Vector2 sizeDelta
    ) => (anchorMin, anchorMax, anchoredPosition, sizeDelta) = (rt.AnchorMin, rt.AnchorMax, rt.AnchoredPosition, rt.SizeDelta);
}

public static class ImageExtension
{
    public static void SetAlpha(this Graphic img, float alpha) => img.Color = img.Color.WithAlpha(alpha);
}
