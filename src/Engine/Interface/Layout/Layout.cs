using System.Numerics;

namespace Engine;

/// <summary>Gives the children of its object their sizes and places. Switched off, it leaves them where they are.</summary>
[Requires(typeof(RectTransform))]
public abstract class Layout : Component, IMeasured
{
    private readonly List<RectTransform> _items = [];

    /// <summary>Room between the edge and the children.</summary>
    [Authored]
    public Sides Padding
    {
        get;
        set => Set(ref field, value);
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The children that take room.</summary>
    protected List<RectTransform> Items
    {
        get
        {
            _items.Clear();
            foreach (var child in Transform.Below)
                if (child is RectTransform { IsFree: false, Object: { IsActive: true, IsDoomed: false } } item && !IsMissing(item))
                    _items.Add(item);
            return _items;
        }
    }

    /// <summary>A picture that is not there takes no room, nor does a text without letters that has no width of its own.</summary>
    private static bool IsMissing(RectTransform item) =>
        item.Object.Get<Image>() is { Picture: null } || !item.IsWide && item.Grow == 0 && item.Object.Get<Label>() is { Text: "" };

    public abstract Wish MeasureWidth();

    public abstract float MeasureHeight(float width);

    protected internal abstract void Arrange(Vector2 size);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        if (Owner != null)
            RectTransform.ChildrenChanged();
    }

    protected override void OnEnable() => Changed();

    protected override void OnDisable()
    {
        if (Object.IsActiveInScene && RectTransform.IsUnsettled) // whoever switches it on and off wants the places
            Arrange(RectTransform.Size);
        RectTransform.WishChanged();
    }
}

/// <summary>Overrules what an object's content asks for. Below 0: does not.</summary>
[Requires(typeof(RectTransform))]
public sealed class LayoutElement : Component
{
    [Authored]
    public float MinWidth
    {
        get;
        set => Set(ref field, value);
    } = -1;

    [Authored]
    public float MinHeight
    {
        get;
        set => Set(ref field, value);
    } = -1;

    [Authored]
    public float PreferredWidth
    {
        get;
        set => Set(ref field, value);
    } = -1;

    [Authored]
    public float PreferredHeight
    {
        get;
        set => Set(ref field, value);
    } = -1;

    internal Wish OverWidth(Wish wish)
    {
        float best = MathF.Max(PreferredWidth >= 0 ? PreferredWidth : wish.Best, MinWidth);
        return wish with { Best = best, Least = MathF.Min(MinWidth >= 0 ? MinWidth : wish.Least, best) };
    }

    internal float OverHeight(float height) => MathF.Max(PreferredHeight >= 0 ? PreferredHeight : height, MinHeight);

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        (Owner?.Transform as RectTransform)?.WishChanged();
    }

    protected override void OnEnable() => ((RectTransform)Transform).WishChanged();

    protected override void OnDisable() => ((RectTransform)Transform).WishChanged();
}
