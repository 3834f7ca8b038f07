using System.Numerics;

namespace Engine;

/// <summary>Shows a model in the picture beside it, as photographed: with a clear ground, just fitting in.</summary>
[Requires(typeof(Image))]
public sealed class Portrait : Component
{
    /// <summary>An airplane climbs to the right, and shows its face and the top of its wings.</summary>
    private static readonly Vector3 Climbing = new(-7, 134, -33);

    private Vector2 _size;
    private bool _isOutdated;

    [Authored]
    public Model? Model
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The own colours of this copy.</summary>
    [Authored]
    public Tint Tint
    {
        get;
        set => Set(ref field, value);
    } = Tint.None;

    /// <summary>How the model stands before the camera, which looks along z.</summary>
    [Authored]
    public Vector3 Pose
    {
        get;
        set => Set(ref field, value);
    } = Climbing;

    /// <summary>For as long as the caller keeps the picture, portraits of that model and size have it at once.</summary>
    public static Picture TakeAhead(Model model, Vector2 pixels) => Take(model, Tint.None, Climbing, pixels);

    /// <summary>Layouts are not exact to the last digit, which must not make another picture.</summary>
    private static CameraPicture Take(Model model, Tint tint, Vector3 pose, Vector2 pixels) =>
        Studio.Take(new(model, tint, pose, (int)MathF.Ceiling(pixels.X - 0.01f), (int)MathF.Ceiling(pixels.Y - 0.01f)));

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _isOutdated = true;
        if (IsOn)
            Take();
    }

    protected override void OnEnable()
    {
        ((RectTransform)Transform).Resized += Take;
        Hear(Game.Current.Interface.Rescaled, Take);
        Take();
    }

    protected override void OnDisable() => ((RectTransform)Transform).Resized -= Take;

    private void Take()
    {
        var rect = (RectTransform)Transform;
        // What is still growing would keep a tiny picture: on a screen it counts as unscaled, and a sign in the world gets a pixel for
        // each unit, or as many as it ever had.
        var size =
            Object.GetAbove<Canvas>()?.Top.PixelsPerUnit > 0
                ? rect.Size * Game.Current.Interface.PixelsPerUnit
                : Vector2.Max(Vector2.Max(Game.Current.Interface.AreaOf(rect).Size, rect.Size), _size);
        if ((size == _size && !_isOutdated) || size.X < 1 || size.Y < 1)
            return;
        var image = Get<Image>()!;
        var picture = Model == null ? null : Take(Model, Tint, Pose, size);
        if (!_isOutdated && picture is { IsDrawn: false })
            picture.Before = image.Picture as CameraPicture;
        image.Picture = picture;
        (_size, _isOutdated) = (size, false);
    }
}
