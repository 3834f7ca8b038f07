using System.Numerics;

namespace Engine;

/// <summary>A value between two ends, shown by a fill, a handle or both. As a progress bar it is not interactable.</summary>
public sealed class Slider : Control, IPointerPress, IPointerDrag
{
    private float _value,
        _min,
        _max = 1;

    /// <summary>Grows with the value from the left, or from below.</summary>
    [Authored]
    public RectTransform? Fill { get; set; }

    /// <summary>A paler fill behind it: up to where the value will come.</summary>
    [Authored]
    public RectTransform? Gain { get; set; }

    /// <summary>What will be added to the value, shown by <see cref="Gain"/>.</summary>
    [Authored]
    public float Coming
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Its middle stands at the value.</summary>
    [Authored]
    public RectTransform? Handle { get; set; }

    [Authored]
    public bool IsVertical { get; set; }

    [Authored]
    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
        }
    }

    [Authored]
    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
        }
    }

    /// <summary>Whole numbers only.</summary>
    [Authored("whole")]
    public bool IsWhole { get; set; }

    [Authored]
    public float Value
    {
        get => _value;
        set
        {
            if (Take(value) && IsInUse)
                Changed.Raise(_value);
        }
    }

    [Authored]
    public GameEvent<float> Changed { get; } = new();

    /// <summary>0 to 1.</summary>
    public float NormalizedValue
    {
        get => _max > _min ? (_value - _min) / (_max - _min) : 0;
        set => Value = _min + value * (_max - _min);
    }

    /// <summary>Without telling anybody.</summary>
    public void SetSilently(float value) => Take(value);

    private bool Take(float value)
    {
        value = Math.Clamp(IsWhole ? MathF.Round(value) : value, _min, MathF.Max(_min, _max));
        bool isNew = value != _value;
        _value = value;
        Show();
        return isNew;
    }

    protected internal override void Show()
    {
        float share = NormalizedValue;
        Fit(Fill, share);
        Fit(Gain, _max > _min ? Math.Clamp((_value + Coming - _min) / (_max - _min), 0, 1) : 0);
        TurnOff(Fill);
        TurnOff(Handle);
        if (Handle is not { } handle)
            return;
        handle.AnchorMin = IsVertical ? new(handle.AnchorMin.X, share) : new(share, handle.AnchorMin.Y);
        handle.AnchorMax = IsVertical ? new(handle.AnchorMax.X, share) : new(share, handle.AnchorMax.Y);
    }

    /// <summary>Only what the player could move otherwise: a progress bar never looks disabled.</summary>
    private void TurnOff(RectTransform? part)
    {
        if (Interactable && part?.Object.Get<Box>() is { } box)
            box.IsOff = !CanvasGroup.LetsWork(Object);
    }

    private void Fit(RectTransform? fill, float share)
    {
        if (fill != null)
            fill.AnchorMax = IsVertical ? new(fill.AnchorMax.X, share) : new(share, fill.AnchorMax.Y);
    }

    void IPointerPress.OnPress(PointerEvent e) => Follow(e);

    bool IPointerDrag.TakesDrag(Vector2 way) => IsWorking && IsVertical == MathF.Abs(way.Y) > MathF.Abs(way.X);

    void IPointerDrag.OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        var track = (Handle ?? Fill)?.Parent as RectTransform ?? RectTransform;
        if (!IsWorking || Game.Current.Interface.ToLocal(track, e.Position) is not { } point)
            return;
        var share = (point - track.Rect.Min) / track.Size;
        NormalizedValue = Math.Clamp(IsVertical ? share.Y : share.X, 0, 1);
    }
}
