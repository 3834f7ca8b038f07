namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Utils;

/// <summary>An airplane's cards against those that bring it, or its next level.</summary>
public sealed class UIProgressCardDetails : Component
{
    [Authored]
    private UIProgressBar _progressBarImage;

    [Authored]
    private Box _levelContainerImage;

    [Authored]
    private Label _currentLevelText,
        _currentProgressText;

    [Authored]
    private SceneObject _lockIcon,
        _canUpgradeArrow,
        _maxLevelText,
        _card;

    [Authored]
    private Particles _sparks;

    private Sequence? _sequence;

    public void SetLockedState(int cards, int needed)
    {
        ResetTween();
        SetBadge(CardsState.Locked, 0);
        SetProgress(cards, needed, cards >= needed);
        if (cards > 0)
            _currentProgressText.Color = Color.Parse("navy");
    }

    public void SetUnlockedState(int cards, int needed, int level, bool isRankUp, bool enoughTokens)
    {
        ResetTween();
        var state = enoughTokens && cards >= needed ? CardsState.Enough : CardsState.NotEnough;
        if (isRankUp)
        {
            ShowRankUpAnimation(
                cards,
                needed,
                () => SetBadge(state, level),
                () => SetProgress(cards, needed, cards >= needed, animated: true)
            );
            return;
        }
        SetBadge(state, level);
        SetProgress(cards, needed, state == CardsState.Enough);
    }

    public void SetUnlockedMaxState(int cards, int needed, int level, bool isRankUp)
    {
        ResetTween();
        if (isRankUp)
            ShowRankUpAnimation(cards, needed, () => SetBadge(CardsState.Max, level), () => { });
        else
            SetBadge(CardsState.Max, level);
    }

    /// <summary>The bar drains, the badge changes and pops, and then the rest follows.</summary>
    private void ShowRankUpAnimation(int cards, int needed, Action whenDrained, Action atEnd)
    {
        var badge = _levelContainerImage.Transform;
        _sequence = new Sequence(this)
            .Append(_progressBarImage.ProgressTo(0, 0.3f))
            .Join(Tween.To(this, () => (float)cards, left => SetProgressText((int)left, needed), 0, 0.3f).With(Ease.Linear))
            .Call(whenDrained)
            .Call(() => _sparks.Play())
            .Append(badge.ScaleTo(1.4f, 0.1f))
            .Wait(0.5f)
            .Append(badge.ScaleTo(0.9f, 0.1f))
            .Append(badge.ScaleTo(1, 0.1f))
            .Call(atEnd);
    }

    private void SetBadge(CardsState state, int level)
    {
        bool isLocked = state == CardsState.Locked,
            isMax = state == CardsState.Max;
        state.PaintBadge(_levelContainerImage, _currentLevelText);
        (_currentLevelText.Text, _currentLevelText.Object.IsActive, _lockIcon.IsActive) = ($"{level}", !isLocked, isLocked);
        (_canUpgradeArrow.IsActive, _maxLevelText.IsActive) = (state == CardsState.Enough, isMax);
        _progressBarImage.Object.IsActive = _currentProgressText.Object.IsActive = _card.IsActive = !isMax;
    }

    private void SetProgress(int cards, int needed, bool isEnough, bool animated = false)
    {
        SetProgressText(cards, needed);
        AirplaneLooks.PaintBar(_progressBarImage, _currentProgressText, isEnough);
        if (animated)
            _progressBarImage.ProgressTo(AirplaneLooks.Share(cards, needed), 0.4f);
        else
            _progressBarImage.Progress = AirplaneLooks.Share(cards, needed);
    }

    private void SetProgressText(int cards, int needed) => _currentProgressText.Text = $"{cards}/{needed}";

    public void ResetTween()
    {
        _sequence?.Kill();
        Game.Current.Tweens.Kill(_progressBarImage);
        _levelContainerImage.Transform.LocalScale = Vector3.One;
    }

    protected override void OnDisable() => ResetTween();
}
