using System.Numerics;

namespace Engine;

/// <summary>Keeps its rectangle over the whole window, though the canvas is only a column in it: shades, grounds, rays.</summary>
[Requires(typeof(RectTransform))]
public sealed class Cover : Component
{
    private (int, Vector2) _known;

    protected override void OnEnable()
    {
        _known = default;
        ((RectTransform)Transform).IsFree = true;
        Spread();
    }

    protected override void OnLateFrame() => Spread();

    private void Spread()
    {
        var window = Game.Current.Screen.Size;
        if (Transform.Parent is not RectTransform parent || _known == (parent.Version, window))
            return;
        _known = (parent.Version, window);
        Vector3 low = parent.ToLocal(Vector3.Zero),
            high = parent.ToLocal(new(window, 0));
        var rect = (RectTransform)Transform;
        rect.Anchor = Anchor.Center;
        rect.SizeDelta = new Vector2(high.X - low.X, high.Y - low.Y);
        rect.LocalPosition = (low + high) / 2;
    }
}
