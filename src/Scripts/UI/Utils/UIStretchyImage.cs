namespace Quillmoor.Scripts.UI.Utils;

/// <summary>A picture in its own proportions that covers the height of its rectangle, running out on the right, or else the
/// width, placed about the pivot.</summary>
public sealed class UIStretchyImage : Graphic
{
    [Authored("picture")]
    public Picture? sprite
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    protected override void Build(DrawList mesh, Rect rect)
    {
        if (sprite is not { } picture)
            return;
        float aspect = picture.Size.X / picture.Size.Y;
        var at = new Rect(rect.X, rect.Y, aspect * rect.Height, rect.Height);
        if (at.Width <= rect.Width)
        {
            float height = rect.Width / aspect;
            at = new(rect.X, -height * RectTransform.Pivot.Y, rect.Width, height);
        }
        mesh.AddQuad(picture, at, new(0, 0, 1, 1), Color.White, Color.White);
    }
}
