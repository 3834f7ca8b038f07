/*
 * Lays children out in a grid of equal cells, filled left to right and then downwards. The width
 * comes first: it fixes the column count, then the cell, then the number of lines and so the
 * height. Arranging repeats these steps for the final size and places each child, so measured and
 * arranged heights agree for the same width.
 */
using System.Numerics;

namespace Engine;

/// <summary>Children in equal cells, from the upper left, line by line.</summary>
public sealed class Grid : Layout
{
    /// <summary>Cells in a line; 0: as many as fit.</summary>
    [Authored]
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A width of 0 shares the room among the columns; a height of 0 takes that of the highest child.</summary>
    [Authored]
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public Vector2 Gap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where lines stand that do not fill the width.</summary>
    [Authored]
    public Anchor Align
    {
        get;
        set => Set(ref field, value);
    } = Anchor.TopLeft;

    /// <summary>
    /// A line of n cells has only n - 1 gaps, so one gap is added before dividing; 0.01 keeps
    /// rounding from losing a column that just fits. Cells of 100 with gaps of 10 in 320: 330.01 /
    /// 110 gives 3.
    /// </summary>
    private int CountIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Size.X + Gap.X + 0.01f) / MathF.Max(1, Cell.X + Gap.X)));

    public override Wish MeasureWidth()
    {
        var items = Items;
        float widest = Cell.X;
        if (widest == 0)
            foreach (var item in items)
                widest = MathF.Max(widest, item.WidthWish.Best);
        int count = Columns > 0 ? Columns : Math.Max(1, items.Count);
        float width = count * (widest + Gap.X) - Gap.X + Padding.Size.X;
        // Only a fixed cell width with fixed columns sets a least width; otherwise cells can
        // shrink or lines wrap.
        return new(Cell.X > 0 && Columns > 0 ? width : 0, width);
    }

    private Vector2 CellIn(float width)
    {
        int count = CountIn(width);
        var cell = Cell;
        if (cell.X == 0)
            cell.X = (width - Padding.Size.X - Gap.X * (count - 1)) / count;
        // Needs the final cell width, since a child's height may depend on it.
        if (cell.Y == 0)
            foreach (var item in Items)
                cell.Y = MathF.Max(cell.Y, item.HeightFor(cell.X));
        return cell;
    }

    public override float MeasureHeight(float width)
    {
        // Rounds up: 7 children in 3 columns make 3 lines.
        int count = CountIn(width),
            lines = (Items.Count + count - 1) / count;
        return lines == 0 ? Padding.Size.Y : lines * (CellIn(width).Y + Gap.Y) - Gap.Y + Padding.Size.Y;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var cell = CellIn(size.X);
        int columns = CountIn(size.X);
        float left = size.Y - MeasureHeight(size.X);
        var items = Items; // measuring used the same list
        // Y points up, so spare height lowers the start: not at all for top, by half for middle,
        // fully for bottom.
        float top = size.Y - Padding.Upper - left * (1 - (Align.AcrossHeight() ?? 1));
        for (int i = 0; i < items.Count; i++)
        {
            // A short last line is aligned by its own count.
            int line = i / columns,
                inLine = Math.Min(columns, items.Count - line * columns);
            float room = size.X - Padding.Size.X - inLine * (cell.X + Gap.X) + Gap.X,
                x = Padding.Left + room * (Align.AcrossWidth() ?? 0) + i % columns * (cell.X + Gap.X),
                y = top - line * (cell.Y + Gap.Y) - cell.Y;
            items[i].Place(new(x, y, cell.X, cell.Y));
        }
    }
}
