/*
 * Shows a current value and, behind an arrow, the next one. UpdateInfo resets running tweens,
 * stores the new values in fields, and lets SetValue write each label at once or start its
 * animation. The animations read those fields later, so they must be set first. ResetTween brings
 * both labels and the arrow back to rest, also on disable.
 */
namespace Quillmoor.Scripts.UI.Utils;

using System.Globalization;
using System.Numerics;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

/// <summary>How a value is written.</summary>
public enum VisualPattern
{
    [Description("{0}")]
    None = 0,

    [Description("x{0}")]
    PrefixX = 1,

    [Description("{0}s")]
    SuffixS = 2,
}

/// <summary>A value, and what it will be after the next upgrade. After an upgrade the one counts up, and the other goes and
/// comes back as the next.</summary>
public sealed class BaseGrowthInfo : Component
{
    [Authored]
    private Label _current;

    [Authored]
    private Image _arrow;

    [Authored]
    private Label _next;

    private float _currentOldValue,
        _currentValue,
        _nextValue,
        _startAnimDelay;
    private VisualPattern _pattern;
    private Tween? _setCurrentValue,
        _setNextValue;

    /// <param name="customValue">Shown when there is neither value.</param>
    /// <param name="startAnimDelay">Seconds.</param>
    public void UpdateInfo(
        float? currentValue,
        float? nextValue,
        string customValue = "",
        VisualPattern pattern = VisualPattern.None,
        bool animated = false,
        float startAnimDelay = 0
    )
    {
        // Comes first, so that old sequences don't fight the new ones over the same labels and
        // positions are measured at rest.
        ResetTween();
        (_currentValue, _nextValue) = (currentValue ?? 0, nextValue ?? 0);
        (_pattern, _startAnimDelay) = (pattern, startAnimDelay);
        // An animated update keeps the old value as the start of the count: from 10 to 12 the
        // label runs from 10, and only the finished count makes 12 the new start.
        if (!animated)
            _currentOldValue = _currentValue;
        _arrow.Object.IsActive = nextValue != null;
        if (currentValue == null && nextValue == null)
        {
            _current.Text = customValue;
            return;
        }
        SetValue(_current, GetPatternString(currentValue, pattern), animated, AnimateCurrentValue);
        SetValue(_next, GetPatternString(nextValue, pattern), animated, AnimateNextValue);
    }

    /// <summary>
    /// A missing value gives an empty text, which SetValue takes as the sign to hide the label. 1.5
    /// with PrefixX gives "x1.5", with a dot in any culture.
    /// </summary>
    public static string GetPatternString(float? value, VisualPattern pattern, string format = "") =>
        value is { } number ? string.Format(pattern.ToDescription(), number.ToString(format, CultureInfo.InvariantCulture)) : "";

    /// <summary>
    /// When animated, the text is not written here: the label keeps its old one until the animation
    /// changes it.
    /// </summary>
    private static void SetValue(Label label, string text, bool animated, Action animate)
    {
        label.Object.IsActive = text != "";
        if (animated && text != "")
            animate();
        else
            label.Text = text;
    }

    /// <summary>
    /// Counts evenly for one second while the label punches. The decimals follow the target:
    /// towards 2.5 the steps are written with one, towards 3 with none.
    /// </summary>
    private void AnimateCurrentValue() =>
        _setCurrentValue = new Sequence(this)
            .Wait(_startAnimDelay)
            .Append(Tween.To(_current, () => _currentOldValue, ShowCurrentValue, _currentValue, 1).With(Ease.Linear))
            .Join(_current.Transform.PunchScale(new(0.2f, 0.2f, 0), 1, 6, 0))
            .Call(() => _currentOldValue = _currentValue)
            .Unscaled();

    /// <summary>With as many decimals as the value that it counts to.</summary>
    private void ShowCurrentValue(float value) =>
        _current.Text = GetPatternString(value, _pattern, $"F{((decimal)MathF.Round(_currentValue, 2)).Scale}");

    private void AnimateNextValue()
    {
        // The distance from the next label to the arrow. With the arrow at 20 and the label at 60
        // it is -40, so the label shifts by -70 and ends at -10, 30 left of the arrow's place.
        float way = _arrow.Transform.LocalPosition.X - _next.Transform.LocalPosition.X;
        _setNextValue = new Sequence(this)
            .Wait(_startAnimDelay)
            .Append(_arrow.RectTransform.ShiftTo(new(-10, 0), 0.3f))
            .Join(_next.RectTransform.ShiftTo(new(way - 30, 0), 0.3f))
            .Join(_arrow.FadeTo(0, 0.2f))
            .Join(_next.FadeTo(0, 0.2f))
            .Wait(1)
            .Call(BringNextValue)
            .Append(_arrow.FadeTo(1, 0.5f))
            .Join(_next.FadeTo(1, 0.5f))
            .Join(_next.Transform.ScaleTo(1, 0.2f))
            .Unscaled();
    }

    /// <summary>
    /// Runs while arrow and label are faded out, so neither the jump back nor the new text is seen.
    /// Scale zero lets the label grow as it fades in.
    /// </summary>
    private void BringNextValue()
    {
        _arrow.RectTransform.Shift = _next.RectTransform.Shift = Vector2.Zero;
        _next.Text = GetPatternString(_nextValue, _pattern);
        _next.Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>Cuts short what moves; everything is back in its place.</summary>
    public void ResetTween()
    {
        _setCurrentValue?.Kill();
        _setNextValue?.Kill();
        // A killed tween stops halfway, so the rest state is written out: scale one, no shift,
        // full alpha. Different authored scales or alphas would be overwritten.
        _current.Transform.LocalScale = _next.Transform.LocalScale = Vector3.One;
        _arrow.RectTransform.Shift = _next.RectTransform.Shift = Vector2.Zero;
        _arrow.Color = _arrow.Color.WithAlpha(1);
        _next.Color = _next.Color.WithAlpha(1);
    }

    protected override void OnDisable() => ResetTween();
}
