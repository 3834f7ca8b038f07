namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The stars of the airplane that is visited, and its way to the next one.</summary>
public sealed class AirplaneStarsPanel : Component
{
    [Authored]
    private List<Image> _activeStarsList = [];

    [Authored]
    private UIProgressBar? _starSlider;

    [Authored]
    private Particles? _sliderCircles,
        _newLevelVFX;

    /// <summary>Copied onto a new star.</summary>
    [Authored]
    private StarHighlightEffect? _highlight;

    private Tween? _sliderTween;

    /// <param name="experience">From 0 to 1.</param>
    public void ShowStarsWithSlider(float stars, float experience, bool animateSlider)
    {
        foreach (var (index, star) in _activeStarsList.Index())
            (star.Object.IsActive, star.Fill) = (index < (int)stars, 1);
        _sliderTween?.Kill();
        if (_starSlider is not { } slider)
            return;
        if (stars >= AirplaneStarsModel.MaxAirplaneStars)
            experience = 1;

        if (animateSlider)
            MoveSlider(slider, experience);
        else
            slider.Progress = experience;
    }

    /// <summary>A lower value means a new star: the bar runs full first.</summary>
    private void MoveSlider(UIProgressBar slider, float value)
    {
        _sliderCircles?.Play();
        _sliderTween =
            value >= slider.Progress
                ? slider.ProgressTo(value, 0.5f)
                : new Sequence(this)
                    .Append(slider.ProgressTo(1, 0.25f))
                    .Append(Tween.To(slider, () => 0f, share => slider.Progress = share, value, 0.25f));
    }

    /// <summary>Above five they count from one again.</summary>
    public void ShowStars(float stars)
    {
        foreach (var star in _activeStarsList.Take((int)stars - (stars >= 6 ? 5 : 0)))
            (star.Object.IsActive, star.Fill) = (true, 1);
    }

    /// <summary>That star, counted from one, falls into its place.</summary>
    public void NewLevelAnimation(int level)
    {
        if (_activeStarsList.ElementAtOrDefault(level - 1) is not { } star)
            return;

        (star.Transform.LocalScale, star.Color) = (new Vector3(4), star.Color.WithAlpha(0.25f));
        new Sequence(this)
            .Wait(0.15f)
            .Append(star.Transform.ScaleTo(1, 0.5f).With(Ease.Linear))
            .Join(star.FadeTo(1, 0.5f))
            .Call(() => Sparkle(star.Transform))
            .Append(star.Transform.PunchRotation(new(0, 0, 13), 0.8f, 12, 1))
            .OnEnd(() => (star.Transform.LocalScale, star.Color) = (Vector3.One, star.Color.WithAlpha(1)));
    }

    private void Sparkle(Transform star)
    {
        _newLevelVFX?.Transform.Position = star.Position;
        _newLevelVFX?.Play();
        _highlight?.Copy(star);
    }

    /// <summary>Where that star, counted from one, stands, lit or not.</summary>
    public Transform GetCurrentStarTransform(int level) => _activeStarsList[Math.Clamp(level, 1, _activeStarsList.Count) - 1].Transform;

    public void Reset() => _activeStarsList.ForEach(star => (star.Object.IsActive, star.Fill) = (false, 0));
}

/// <summary>Takes its neighbours' place for a moment to show that tickets bring more now.</summary>
public sealed class AirplaneTicketBonusPanel : Component
{
    private const float Step = 0.3f;

    [Authored]
    private Label _ticketMultiplier;

    [Authored]
    private CanvasGroup _panelCanvasGroup;

    [Authored]
    private List<CanvasGroup> _additionalPanels = [];

    private float _currentBonus;
    private Tween? _sequence;

    public void InitBonus(float bonus) => Show(bonus, Color.White);

    public void SetNewBonus(float bonus)
    {
        if (bonus == _currentBonus)
            return;

        Reset();
        _sequence = new Sequence(this)
            .Wait(3)
            .Append(Tween.To(this, () => 0f, Mix, 1, Step))
            .Wait(1)
            .Append(_ticketMultiplier.Transform.ScaleTo(new Vector3(1, 2, 1), Step))
            .Call(() => Show(bonus, Color.Parse("#47D79C")))
            .Append(_ticketMultiplier.Transform.ScaleTo(1, Step))
            .Wait(1)
            .Append(Tween.To(this, () => 1f, Mix, 0, Step))
            .Unscaled()
            .OnComplete(Reset);
    }

    private void Show(float bonus, Color color) =>
        (_currentBonus, _ticketMultiplier.Text, _ticketMultiplier.Color) = (bonus, FormattableString.Invariant($"x{bonus}"), color);

    private void Mix(float share)
    {
        _panelCanvasGroup.Alpha = share;
        _additionalPanels.ForEach(panel => panel.Alpha = 1 - share);
    }

    public void Reset()
    {
        _sequence?.Kill();
        (_sequence, _ticketMultiplier.Transform.LocalScale, _ticketMultiplier.Color) = (null, Vector3.One, Color.White);
        Mix(0);
    }
}

/// <summary>A light that fades, and is gone.</summary>
public sealed class StarHighlightEffect : Component
{
    [Authored]
    private Image _image;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _duration = 0.6f;

    protected override void OnStart()
    {
        _image.Color = _image.Color.WithAlpha(1);
        _image.FadeTo(0, _duration).OnComplete(Object.Destroy);
    }
}
