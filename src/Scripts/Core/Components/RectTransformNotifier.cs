/*
 * Passes the rectangle's Resized event on as authored events while the component is enabled, and
 * raises two more on enabling and disabling.
 */
namespace Core.Scripts;

using System.Numerics;

/// <summary>Tells content files when its rectangle comes, goes and changes its size.</summary>
public sealed class RectTransformNotifier : Component
{
    [Authored]
    public readonly GameEvent OnEnableCall = new(),
        OnDisableCall = new();

    [Authored]
    public readonly GameEvent<float> OnRectWidthChange = new(),
        OnRectHeightChange = new();

    [Authored]
    public readonly GameEvent<Vector2> OnRectSizeChange = new();

    /// <summary>
    /// The cast throws on an object whose Transform is not a RectTransform.
    /// </summary>
    private RectTransform Rect => (RectTransform)Transform;

    protected override void OnEnable()
    {
        // Paired with the removal in OnDisable; without that, enabling again would report each
        // resize twice.
        Rect.Resized += OnResized;
        OnEnableCall.Raise();
    }

    protected override void OnDisable()
    {
        Rect.Resized -= OnResized;
        OnDisableCall.Raise();
    }

    private void OnResized()
    {
        var size = Rect.Size;
        OnRectWidthChange.Raise(size.X);
        OnRectHeightChange.Raise(size.Y);
        OnRectSizeChange.Raise(size);
    }
}
