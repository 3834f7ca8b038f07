namespace Engine;

/// <summary>Shows in the picture beside it what a camera sees, as finely as the window does. The camera works only meanwhile.</summary>
[Requires(typeof(Image))]
public sealed class CameraView : Component
{
    [Authored]
    public Camera Camera { get; set; } = null!;

    protected override void OnEnable()
    {
        ((RectTransform)Transform).Resized += Open;
        Hear(Game.Current.Interface.Rescaled, Open);
        Open();
        Camera.Enabled = true;
    }

    protected override void OnDisable()
    {
        ((RectTransform)Transform).Resized -= Open;
        if (Camera.Alive() is { } camera)
            camera.Enabled = false;
    }

    private void Open()
    {
        var area = Game.Current.Interface.AreaOf((RectTransform)Transform);
        int width = (int)MathF.Ceiling(area.Width),
            height = (int)MathF.Ceiling(area.Height);
        if (width < 1 || height < 1 || Camera.Target?.Size == new System.Numerics.Vector2(width, height))
            return;
        Camera.Target = new(width, height);
        Get<Image>()!.Picture = Camera.Target;
    }
}
