namespace Quillmoor.Scripts.UI.LevelProgress;

/// <summary>A slider that glows while it moves.</summary>
public sealed class AnimatedSliderItem : Component
{
    [Authored]
    private Slider _slider;

    [Authored]
    private CanvasGroup _glow;

    private Sequence? _sequence;

    public void SetValue(float normalizedValue) => _slider.NormalizedValue = normalizedValue;

    /// <param name="sequence">The move becomes its next step.</param>
    public Sequence SetNewLevelWithAnim(float normalizedValue, Sequence? sequence = null)
    {
        if (_sequence != sequence)
            _sequence?.Kill();
        return _sequence = MoveSlider(normalizedValue, sequence ?? new(this));
    }

    public Sequence MoveSlider(float fillValue, Sequence sequence)
    {
        Reset();
        return sequence
            .Call(() => _glow.Object.IsActive = true)
            .Append(Tween.To(_slider, () => _slider.NormalizedValue, SetValue, fillValue, 0.2f))
            .Join(_glow.FadeTo(0.6f, 0.1f))
            .Append(_glow.FadeTo(0, 0.1f));
    }

    public void Reset() => (_glow.Alpha, _glow.Object.IsActive) = (0, false);

    protected override void OnDisable()
    {
        _sequence?.Kill();
        _sequence = null;
        Reset();
    }
}
