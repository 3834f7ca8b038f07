namespace Quillmoor.Scripts.UI.Utils;

using System.Numerics;

/// <summary>A bar that is full up to its progress, from the left: of its own fill, or of a picture, which is cut there and
/// not squeezed.</summary>
public sealed class UIProgressBar : Box
{
    /// <summary>From here on another column or row of the picture begins: a place in the bar, and in the picture.</summary>
    private readonly record struct Line(float At, float In);

    /// <summary>How wide the picture's borders are, as a multiple of what its file says.</summary>
    [Authored]
    private float _borderSizes = 1;

    /// <summary>The picture's borders keep their width.</summary>
    [Authored]
    private bool _sliced = true;

    /// <summary>Both ends of the picture show in full, and what lies between them grows.</summary>
    [Authored]
    private bool _saveCorners = true;

    [Authored]
    private Picture? _image;

    public UIProgressBar() => (Fill, TakesTouches) = (Color.White.WithAlpha(0), false);

    [Authored("value")]
    public float Progress
    {
        get;
        set => Set(ref field, float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0);
    } = 0.5f;

    public Tween ProgressTo(float progress, float seconds) => Tween.To(this, () => Progress, v => Progress = v, progress, seconds);

    protected override void Build(DrawList mesh, Rect rect)
    {
        if (_image is { } picture)
            BuildPicture(mesh, rect, picture);
        else if (Progress > 0)
            base.Build(mesh, Filled(rect));
    }

    /// <summary>A drop that grows in the round end of the bar, and then along it.</summary>
    private Rect Filled(Rect rect)
    {
        float width = rect.Width * Progress,
            height = Radius > 0 ? MathF.Min(width, rect.Height) : rect.Height;
        return new(rect.X, rect.Center.Y - height / 2, width, height);
    }

    // ---- pictures

    private void BuildPicture(DrawList mesh, Rect rect, Picture picture)
    {
        if (!_sliced || picture.Border == default)
        {
            AddCells(mesh, picture, [new(rect.X, 0), new(rect.X + rect.Width * Progress, Progress)], [new(rect.Y, 0), new(rect.Top, 1)]);
            return;
        }
        var border = picture.Border * _borderSizes;
        // Borders that do not fit shrink together.
        border *= MathF.Min(1, MathF.Min(rect.Width / (border.X + border.Z), rect.Height / (border.Y + border.W)));
        var inside = picture.Inside;
        ReadOnlySpan<Line> rows =
        [
            new(rect.Y, 0),
            new(rect.Y + border.Y, inside.Y),
            new(rect.Top - border.W, inside.Top),
            new(rect.Top, 1),
        ];
        AddCells(mesh, picture, _saveCorners ? Grown(rect, border, inside) : Cut(rect, border, inside), rows);
    }

    /// <summary>All that lies left of the progress.</summary>
    private Line[] Cut(Rect rect, Vector4 border, Rect inside)
    {
        float end = rect.X + rect.Width * Progress;
        Line[] columns = [new(rect.X, 0), new(rect.X + border.X, inside.X), new(rect.Right - border.Z, inside.Right), new(rect.Right, 1)];
        for (int i = 3; i > 0; i--)
        {
            var (from, to) = (columns[i - 1], columns[i]);
            if (end < to.At)
                columns[i] = new(end, float.Lerp(from.In, to.In, Share(from.At, to.At, end)));
        }
        return columns;
    }

    /// <summary>First the left end comes into view, then the right one beside it; then the middle pushes them apart.</summary>
    private Line[] Grown(Rect rect, Vector4 border, Rect inside)
    {
        float width = rect.Width * Progress,
            left = MathF.Min(border.X, width),
            right = Math.Clamp(width - border.X, 0, border.Z),
            middle = width - left - right;
        return
        [
            new(rect.X, 0),
            new(rect.X + left, inside.X * Share(0, border.X, left)),
            new(rect.X + left + middle, inside.Right),
            new(rect.X + width, float.Lerp(inside.Right, 1, Share(0, border.Z, right))),
        ];
    }

    private static float Share(float from, float to, float value) => to > from ? Math.Clamp((value - from) / (to - from), 0, 1) : 1;

    private static void AddCells(DrawList mesh, Picture picture, ReadOnlySpan<Line> columns, ReadOnlySpan<Line> rows)
    {
        for (int i = 1; i < columns.Length; i++)
        for (int j = 1; j < rows.Length; j++)
        {
            var (left, right, lower, upper) = (columns[i - 1], columns[i], rows[j - 1], rows[j]);
            if (right.At > left.At && upper.At > lower.At)
                mesh.AddQuad(
                    picture,
                    Rect.Between(new(left.At, lower.At), new(right.At, upper.At)),
                    Rect.Between(new(left.In, lower.In), new(right.In, upper.In)),
                    Color.White,
                    Color.White
                );
        }
    }
}
