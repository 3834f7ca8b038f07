namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>A bar that counts up from what the player had by what he has got.</summary>
public class UISlotProgress : Component
{
    /// <summary>Seconds between two ticks, however fast it counts.</summary>
    private const float TickRest = 0.05f;

    [Authored]
    protected Label CountText;

    [Authored]
    protected UIProgressBar ProgressMask;

    [Authored]
    private Graphic _glowImage;

    /// <summary>What stands before the bar.</summary>
    [Authored]
    private Transform _iconPoint;

    private double _startItems,
        _addedItems,
        _maxItems;
    private bool _hasLimit;
    private Action? _onFull;

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    /// <param name="limit">What it fills towards; 0, and it stays full.</param>
    public void SetResourcesProgress(double current, double added, double limit) => Set(current, added, limit, false, null);

    /// <param name="onFull">Called once, as soon as the count is at its target.</param>
    public void SetCardsProgress(int current, int maximum, int added, Action onFull) => Set(current, added, maximum, true, onFull);

    private void Set(double start, double added, double most, bool hasLimit, Action? onFull)
    {
        (_startItems, _addedItems, _maxItems, _hasLimit, _onFull) = (Math.Floor(start), Math.Floor(added), most, hasLimit, onFull);
        Show(0);
    }

    public Tween CountUp(float seconds)
    {
        var (counted, lastTick) = (0.0, float.MinValue);
        return Tween.To(this, () => 0f, Step, 1, seconds).With(Ease.Linear);

        void Step(float part)
        {
            double count = Math.Ceiling(part * _addedItems);
            if (count != counted && (part - lastTick) * seconds > TickRest)
            {
                lastTick = part;
                SoundServicesModel.PlaySound(Sounds.Cards_Countup);
                Punch(ProgressMask.Transform, 0.1f);
                Punch(_iconPoint, 0.25f);
            }
            counted = count;
            _glowImage.Color = Color.White.WithAlpha(part < 1 ? Math.Clamp(0.4f - (part - lastTick) * seconds * 4, 0, 1) : 0);
            if (_addedItems > 0)
                Show(part);
        }
    }

    private static void Punch(Transform thing, float force)
    {
        Game.Current.Tweens.Kill(thing);
        thing.LocalScale = Vector3.One;
        thing.PunchScale(new(force, force, 0), 0.3f, 2, 1).Unscaled();
    }

    private void Show(float part)
    {
        double count = _startItems + Math.Ceiling(part * _addedItems);
        ProgressMask.Progress = _maxItems > 0 ? (float)Math.Min(1, (_startItems + part * _addedItems) / _maxItems) : 1;
        CountText.Text = _hasLimit ? $"{count}/{_maxItems}" : count.ToIdleFormat(2, 1);
        if (count < _maxItems || _onFull is not { } onFull)
            return;
        _onFull = null;
        onFull();
    }

    public Tween PunchCardsProgress(float seconds) => Transform.PunchScale(new(0.1f, 0.1f, 0), seconds, 4);
}

/// <summary>The bar of an airplane's cards: with its level or a lock, and an arrow when it can rise.</summary>
public sealed class UISlotProgressCard : UISlotProgress
{
    [Authored]
    private Box _levelContainerImage;

    [Authored]
    private Label _levelText;

    [Authored]
    private SceneObject _lockIcon;

    [Authored]
    private SceneObject _canUpgradeArrow;

    [Authored]
    private SceneObject _maxLevelProgressBar;

    /// <param name="state">Locked: the airplane is still to be found, and its level says nothing.</param>
    public void SetLevel(int level, CardsState state)
    {
        state.PaintBadge(_levelContainerImage, _levelText);
        _lockIcon.IsActive = state == CardsState.Locked;
        _levelText.Text = _lockIcon.IsActive ? "" : $"{level}";
        AirplaneLooks.PaintBar(ProgressMask, CountText, state == CardsState.Enough);
    }

    public void SetMaxProgress() => (_maxLevelProgressBar.IsActive, CountText.Text) = (true, "");

    public void ShowArrow()
    {
        _canUpgradeArrow.IsActive = true;
        _canUpgradeArrow.Transform.LocalScale = Vector3.Zero;
        _canUpgradeArrow.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).Unscaled();
    }
}
