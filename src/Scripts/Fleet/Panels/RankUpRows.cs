namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;
using static FormattableString;

/// <summary>A value that counts to what the new level makes of it, and the difference.</summary>
public abstract class AirplaneDetailsRankUpMultiplier : Component
{
    [Authored]
    private Label _currentText,
        _profitText;

    private float _currentValue,
        _nextValue;

    public void SetData(float current, float next) =>
        (_currentValue, _nextValue, _currentText.Text, _profitText.Text) = (current, next, Value(current), Gain(next - current));

    public void ShowAnimation() =>
        Tween.To(this, () => _currentValue, value => _currentText.Text = Value(value), _nextValue, 0.35f).With(Ease.Linear);

    protected abstract string Value(float value);

    protected abstract string Gain(float difference);
}

/// <summary>The ticket's multiplier.</summary>
public sealed class AirplaneRankUpRegularMultiplier : AirplaneDetailsRankUpMultiplier
{
    protected override string Value(float value) => Invariant($"x{value:F2}");

    protected override string Gain(float difference) => Invariant($"+{difference:F2}");
}

/// <summary>A freighter's load.</summary>
public sealed class AirplaneRankUpCargoCapacityMultiplier : AirplaneDetailsRankUpMultiplier
{
    protected override string Value(float value) => value.ToIdleFormat(2, 1);

    protected override string Gain(float difference) => Invariant($"+{difference}");
}

/// <summary>A freighter's flight time.</summary>
public sealed class AirplaneRankUpCargoDurationMultiplier : AirplaneDetailsRankUpMultiplier
{
    protected override string Value(float value) => $"{value.ToIdleFormat(2, 1)}s";

    protected override string Gain(float difference) => Invariant($"-{MathF.Abs(difference)}s");
}

/// <summary>A facility that comes along to the new level.</summary>
public sealed class AirplaneDetailsFacilityRankUpItem : Component
{
    [Authored]
    private SceneObject _content;

    [Authored]
    private Image _facilityIconImage;

    public AirplaneDetailsFacilityRankUpItem SetData(FacilityData facility)
    {
        (_facilityIconImage.Picture, _content.IsActive) = (facility.AdditionalFacilityIcon, false);
        return this;
    }

    public void Show()
    {
        (_content.IsActive, _content.Transform.LocalScale) = (true, Vector3.Zero);
        _content.Transform.ScaleTo(1, 0.25f).With(Ease.OutBack);
    }
}

/// <summary>The old level's cards drain away, the level changes, and those for the next one come.</summary>
public sealed class RankUpCardsDetails : Component
{
    [Authored]
    private UIProgressBar _progressBarImage;

    [Authored]
    private Label _countText,
        _currentLevelText;

    [Authored]
    private SceneObject _maxLevelText,
        _upgradeArrow,
        _cards;

    [Authored]
    private Transform _levelContainerImage;

    [Authored]
    private Particles _sparks;

    private (int Held, int Needed) _before;

    /// <param name="cards">None at the highest level.</param>
    public void Show(int level, (int Held, int Needed)? cards, bool withAnimation)
    {
        var old = _before;
        _before = cards ?? default;
        if (!withAnimation)
        {
            ShowLevel(level, cards);
            ShowCards(cards, 0);
            return;
        }

        new Sequence(this)
            .Append(_progressBarImage.ProgressTo(0, 0.4f))
            .Join(Tween.To(this, () => (float)old.Held, left => _countText.Text = $"{(int)left}/{old.Needed}", 0, 0.4f).With(Ease.Linear))
            .Call(() => ShowLevel(level, cards))
            .Call(() => _sparks.Play())
            .Append(_levelContainerImage.PunchScale(new(0.3f, 0.3f, 0), 0.5f, 2, 1))
            .Call(() => ShowCards(cards, 0.5f));
    }

    private void ShowLevel(int level, (int Held, int Needed)? cards)
    {
        (_currentLevelText.Text, _upgradeArrow.IsActive) = ($"{level}", cards?.Held >= cards?.Needed);
        AirplaneLooks.PaintBar(_progressBarImage, _countText, _upgradeArrow.IsActive);
    }

    private void ShowCards((int Held, int Needed)? cards, float seconds)
    {
        _maxLevelText.IsActive = cards == null;
        _countText.Object.IsActive = _cards.IsActive = _progressBarImage.Object.IsActive = cards != null;
        var (held, needed) = cards ?? default;
        _countText.Text = $"{held}/{needed}";
        if (seconds > 0)
            _progressBarImage.ProgressTo(AirplaneLooks.Share(held, needed), seconds);
        else
            _progressBarImage.Progress = AirplaneLooks.Share(held, needed);
    }
}
