namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Keeps a panel as high as the layout beside it asks: it grows at once, and shrinks smoothly.</summary>
public sealed class CustomContentFitter : Component
{
    [Authored]
    private Layout _layout;

    /// <summary>Seconds that shrinking takes.</summary>
    [Authored]
    private float _timeToAdjust = 0.367f;

    private float _wanted = -1;
    private Tween? _resize;

    private RectTransform Rect => (RectTransform)Transform;

    protected override void OnDisable() => _wanted = -1;

    protected override void OnSettle()
    {
        float wanted = _layout.MeasureHeight(Rect.Size.X);
        if (wanted == _wanted)
            return;
        _wanted = wanted;
        if (wanted >= Rect.Size.Y)
            SetHeightFast(wanted);
        else
            SetHeightSmooth(wanted);
    }

    public void SetHeightFast(float height)
    {
        _resize?.Kill();
        Rect.SetSize(height: height);
    }

    public void SetHeightSmooth(float height)
    {
        SetHeightFast(Rect.Size.Y);
        _resize = Tween.To(this, () => Rect.Size.Y, h => Rect.SetSize(height: h), height, _timeToAdjust).With(Ease.OutQuad);
    }
}

/// <summary>A column whose children stand higher by a head, and at least so high that the first one is not below its edge.</summary>
public sealed class VerticalOEGroup : Column
{
    private const int HeadOffset = 316;

    protected override void Arrange(System.Numerics.Vector2 size)
    {
        base.Arrange(size);
        if (Items is not [var first, ..] items)
            return;
        float missing = MathF.Max(0, Padding.Upper + first.Size.Y * (1 - first.Pivot.Y) - HeadOffset);
        foreach (var item in items)
            item.Shift = new(0, HeadOffset + (item == first ? missing : (int)missing));
    }
}

/// <summary>A sign of what is still to come, which testers can switch off and on.</summary>
public sealed class ComingSoonHider : Component
{
    [Inject]
    public ComingSoonHiderSignal ComingSoonHiderSignal { get; set; }

    protected override void OnStart() => Hear(ComingSoonHiderSignal, () => Object.IsActive = !Object.IsActive);
}
