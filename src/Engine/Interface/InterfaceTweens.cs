/*
 * Starts tweens on interface properties: each method hands Tween.To the owner, a getter, a setter,
 * the goal and the seconds. Values go in through the properties, so whatever their setters do
 * happens on each step.
 */
using System.Numerics;

namespace Engine;

/// <summary>What the interface changes most over time. Each call starts a tween that belongs to what it changes.</summary>
public static class InterfaceTweens
{
    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(group, () => group.Alpha, v => group.Alpha = v, alpha, seconds);

    /// <summary>
    /// Only alpha is replaced, in the colour as it is at that moment, and Graphic.Color does not
    /// rebuild the mesh for that.
    /// </summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tween.To(graphic, () => graphic.Color.A, v => graphic.Color = graphic.Color.WithAlpha(v), alpha, seconds);

    /// <summary>
    /// Unlike a fade, each changed value makes the image rebuild; Image.Fill clamps to 0 to 1.
    /// </summary>
    public static Tween FillTo(this Image image, float fill, float seconds) =>
        Tween.To(image, () => image.Fill, v => image.Fill = v, fill, seconds);

    public static Tween ScrollTo(this ScrollView view, Vector2 normalizedPosition, float seconds) =>
        Tween.To(view, () => view.NormalizedPosition, v => view.NormalizedPosition = v, normalizedPosition, seconds);

    public static Tween ShiftTo(this RectTransform rect, Vector2 shift, float seconds) =>
        Tween.To(rect, () => rect.Shift, v => rect.Shift = v, shift, seconds);

    public static Tween SqueezeTo(this RectTransform rect, float squeeze, float seconds) =>
        Tween.To(rect, () => rect.Squeeze, v => rect.Squeeze = v, squeeze, seconds);
}
