using System.Numerics;

namespace Engine;

/// <summary>Children beside each other, from the left. They keep their own heights unless the row stretches them.</summary>
public sealed class Row : Layout
{
    private float[] _widths = [];

    [Authored]
    public float Gap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children stand in room that nobody takes.</summary>
    [Authored]
    public Anchor Align
    {
        get;
        set => Set(ref field, value);
    } = Anchor.Left;

    /// <summary>Children without a height of their own get the row's.</summary>
    [Authored]
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    }

    public override Wish MeasureWidth()
    {
        var items = Items;
        float around = Padding.Size.X + Gap * Math.Max(0, items.Count - 1);
        var sum = new Wish(around, around);
        foreach (var item in items)
        {
            var wish = item.WidthWish;
            sum = new(sum.Least + wish.Least + item.Margin.Size.X, sum.Best + wish.Best + item.Margin.Size.X);
        }
        return sum;
    }

    public override float MeasureHeight(float width)
    {
        var items = Items;
        Share(items, width);
        float highest = 0;
        for (int i = 0; i < items.Count; i++)
            highest = MathF.Max(highest, items[i].HeightFor(_widths[i]) + items[i].Margin.Size.Y);
        return highest + Padding.Size.Y;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var items = Items;
        float left = Share(items, size.X),
            x = Padding.Left + left * (Align.AcrossWidth() ?? 0),
            room = size.Y - Padding.Size.Y;
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            var margin = item.Margin;
            float inner = room - margin.Size.Y,
                height = Stretches && !item.IsHigh ? inner : item.HeightFor(_widths[i]),
                y = Padding.Lower + margin.Lower + (inner - height) * (Align.AcrossHeight() ?? 0.5f);
            item.Place(new(x + margin.Left, y, _widths[i], height));
            x += _widths[i] + margin.Size.X + Gap;
        }
    }

    /// <summary>Finds the children's widths. Gives what is left over.</summary>
    private float Share(List<RectTransform> items, float width)
    {
        if (_widths.Length < items.Count)
            _widths = new float[items.Count];
        float room = width - Padding.Size.X - Gap * Math.Max(0, items.Count - 1);
        for (int i = 0; i < items.Count; i++)
            room -= items[i].Margin.Size.X;
        return Sharing.Share(items, _widths, room);
    }
}

/// <summary>Children below each other, from the top. Those without a width of their own get the column's.</summary>
public class Column : Layout
{
    [Authored]
    public float Gap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children stand in room that nobody takes.</summary>
    [Authored]
    public Anchor Align
    {
        get;
        set => Set(ref field, value);
    } = Anchor.TopLeft;

    /// <summary>Off: children are as wide as their content.</summary>
    [Authored]
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    } = true;

    public override Wish MeasureWidth()
    {
        var widest = new Wish(0, 0);
        foreach (var item in Items)
        {
            var wish = item.WidthWish;
            float margin = item.Margin.Size.X;
            widest = new(MathF.Max(widest.Least, wish.Least + margin), MathF.Max(widest.Best, wish.Best + margin));
        }
        return new(widest.Least + Padding.Size.X, widest.Best + Padding.Size.X);
    }

    public override float MeasureHeight(float width)
    {
        var items = Items;
        float sum = Padding.Size.Y + Gap * Math.Max(0, items.Count - 1);
        foreach (var item in items)
            sum += item.HeightFor(WidthOf(item, width)) + item.Margin.Size.Y;
        return sum;
    }

    private float WidthOf(RectTransform item, float width)
    {
        float room = width - Padding.Size.X - item.Margin.Size.X;
        return Stretches && !item.IsWide ? room : MathF.Min(item.WidthWish.Best, MathF.Max(room, item.WidthWish.Least));
    }

    protected internal override void Arrange(Vector2 size)
    {
        float left = size.Y - MeasureHeight(size.X),
            grow = 0;
        var items = Items; // measuring used the same list
        foreach (var item in items)
            grow += item.Grow;
        float y = size.Y - Padding.Upper;
        if (grow == 0)
            y -= left * (1 - (Align.AcrossHeight() ?? 1));
        foreach (var item in items)
        {
            var margin = item.Margin;
            float width = WidthOf(item, size.X),
                height = item.HeightFor(width) + (grow > 0 ? left * item.Grow / grow : 0),
                room = size.X - Padding.Size.X - margin.Size.X;
            float x = Padding.Left + margin.Left + (room - width) * (Align.AcrossWidth() ?? 0.5f);
            item.Place(new(x, y - margin.Upper - height, width, height));
            y -= height + margin.Size.Y + Gap;
        }
    }
}

internal static class Sharing
{
    /// <summary>Divides a width: to each its best; what is left by their shares of growth, what is missing by what they can
    /// do without.</summary>
    /// <returns>What is left over; below 0: they do not fit.</returns>
    internal static float Share(List<RectTransform> items, float[] widths, float room)
    {
        float best = 0,
            least = 0,
            grow = 0;
        for (int i = 0; i < items.Count; i++)
        {
            var wish = items[i].WidthWish;
            (best, least, grow) = (best + wish.Best, least + wish.Least, grow + wish.Grow);
        }
        float left = room - best,
            give = left < 0 && best > least ? MathF.Min(1, -left / (best - least)) : 0;
        for (int i = 0; i < items.Count; i++)
        {
            var wish = items[i].WidthWish;
            widths[i] = wish.Best - give * (wish.Best - wish.Least) + (left > 0 && grow > 0 ? left * wish.Grow / grow : 0);
        }
        return left > 0 && grow > 0 ? 0 : left + give * (best - least);
    }
}
