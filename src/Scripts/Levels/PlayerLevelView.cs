/*
 * Shows the account's level and a bar for the way to the next one. A change in either model only
 * sets _isStale, and OnLateFrame then writes the texts and moves the bar once, however many
 * changes came before it. MoveExperienceSlider compares _levelOfBar with the current level to
 * choose between a plain move and a bar that fills up and starts again. A tap opens the trophy
 * road window or, with the simple setting, a panel that closes by itself.
 */
namespace Quillmoor.Scripts.UI.HUD;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.Trophy;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The player's level, and the way to the next one. A tap opens the trophy road, or shows the numbers for a moment.</summary>
public sealed class PlayerLevelView : Component, IObserver<AccountLevelModel>, IObserver<GlobalExperienceModel>
{
    private const float TimeToHidePanel = 1.5f,
        PanelTime = 0.25f;

    [Authored]
    private Label _levelText,
        _experienceText;

    [Authored]
    private SceneObject _experiencePanel;

    [Authored]
    private UIProgressBar _fillImage;

    private Tween? _sliderTween;
    /// <summary>
    /// Seconds for a whole move of the bar. The counter time of a flying experience effect replaces
    /// it, and stays in force for later moves.
    /// </summary>
    private float _animationTime = 0.5f;
    private int? _levelOfBar;
    private bool _isStale;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public UpdateLastFlyingEffectSignal UpdateLastFlyingEffectSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override void OnEnable()
    {
        // With no level remembered, the next update sets the bar directly, so levels gained while
        // the view was off do not play as a refill.
        _levelOfBar = null;
        this.Observe(AccountLevelModel);
        this.Observe(GlobalExperienceModel);
        Hear(UpdateLastFlyingEffectSignal, UpdateAnimationTime);
    }

    public void OnObjectChanged(AccountLevelModel model) => _isStale = true;

    public void OnObjectChanged(GlobalExperienceModel model) => _isStale = true;

    /// <summary>Level and experience change one after the other; only both together make sense.</summary>
    protected override void OnLateFrame()
    {
        if (!_isStale)
            return;
        // Cleared before the work, so a change reported during the update marks the view again
        // instead of being lost.
        _isStale = false;
        _levelText.Text = $"{AccountLevelModel.CurrentLevel}";
        _experienceText.Text = AccountLevelModel.IsMaxLevel
            ? LocalizationModel.GetLocale("Common/UIKEY_COMMON_MAX").ToUpperInvariant()
            : $"{AccountLevelModel.CurrentLevelExperience.ToIdleFormat(2, 1)}/{GlobalExperienceModel.GetNextLevelExperience().ToIdleFormat(2, 1)}";
        MoveExperienceSlider(GlobalExperienceModel.ShareOfLevel);
        // Stored only after the bar has been set going, because MoveExperienceSlider needs the
        // level from before.
        _levelOfBar = AccountLevelModel.CurrentLevel;
    }

    /// <summary>
    /// The first value after OnEnable is set without a tween. On an unchanged level with a target
    /// no lower than the bar, or at the highest level, the bar goes straight there. Otherwise it
    /// fills up first: from 0.8 on level 4 to 0.3 on level 5 it runs to 1, drops to 0 and climbs to
    /// 0.3, with half the time for each run.
    /// </summary>
    private void MoveExperienceSlider(float target)
    {
        // Two tweens would pull the same bar to different places.
        _sliderTween?.Kill();
        if (_levelOfBar == null)
            _fillImage.Progress = target;
        else if (AccountLevelModel.IsMaxLevel || _levelOfBar == AccountLevelModel.CurrentLevel && target >= _fillImage.Progress)
            _sliderTween = FillTo(target, _animationTime);
        else
            _sliderTween = FillTo(1, _animationTime / 2).OnComplete(() => Refill(target));
    }

    private void Refill(float target)
    {
        _fillImage.Progress = 0;
        _sliderTween = FillTo(target, _animationTime / 2);
    }

    private Tween FillTo(float share, float seconds) => _fillImage.ProgressTo(share, seconds);

    private void UpdateAnimationTime(LastFlyingEffectParameters effect)
    {
        if (effect.Type == eUIEffectType.FlyingRowExperience)
            _animationTime = effect.TakeCounterTime;
    }

    /// <summary>
    /// A tap while the panel is already up does nothing, so its time is not started again.
    /// </summary>
    public void OnClickButton()
    {
        if (!GlobalExperienceModel.ExperienceConfig.UseSimpleTrophyRoad)
            OpenWindowSignal.Dispatch(new() { Type = typeof(TrophyRoadWindow), QueueOptions = QueueOptions.Force });
        else if (!_experiencePanel.IsActive)
            Run(ShowExperiencePanel());
    }

    private IEnumerator<Wait> ShowExperiencePanel()
    {
        SoundServicesModel.PlaySound(Sounds.XPBarOpening);
        _experiencePanel.IsActive = true;
        _experiencePanel.Transform.LocalScale = Vector3.Zero;
        _experiencePanel.Transform.ScaleTo(1, PanelTime).With(Ease.OutBack);
        yield return Wait.Seconds(TimeToHidePanel);
        SoundServicesModel.PlaySound(Sounds.XPBarClosing);
        // Waits until the panel has shrunk, since switching it off earlier would cut the closing
        // short.
        yield return _experiencePanel.Transform.ScaleTo(0, PanelTime).With(Ease.InBack);
        _experiencePanel.IsActive = false;
    }

    /// <summary>
    /// A panel left active when the view goes off in mid-show would make OnClickButton ignore later
    /// taps.
    /// </summary>
    protected override void OnDisable() => _experiencePanel.IsActive = false;
}
