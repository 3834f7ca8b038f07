/*
 * Shows an airplane's trophy points as numbers and a bar, in a plain view and in a HUD panel that
 * follows the selected airplane. The panel redraws when the selection or the points change, and
 * both paths end in UpdateDynamicData. That compares the next reward with the remembered one to
 * tell a passed step from mere progress. Progress moves the bar; a passed step plays a
 * celebration, whose last act is a forced UpdateDynamicData that settles the panel. A running
 * sequence is killed before the panel is drawn anew.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>An airplane's trophy points, between the step behind it and the next one.</summary>
public class AirplaneTrophyView : Component
{
    [Authored]
    protected Label Points,
        PointsTarget,
        NextStep;

    [Authored]
    protected Label? PreviousStep;

    [Authored]
    protected UIProgressBar ProgressSlider;

    [Inject]
    public AirplaneTrophyService AirplaneTrophyService { get; set; }

    public void Initialize(AirplaneData airplane)
    {
        AirplaneTrophyService.GetReward(airplane.AirplaneType, out _, out var next);
        SetPoints(airplane, next!);
        ProgressSlider.Progress = AirplaneTrophyService.GetNormalizedProgress(airplane.AirplaneType);
    }

    protected void SetPoints(AirplaneData airplane, AirplaneTrophyItem next)
    {
        (Points.Text, PointsTarget.Text) = (
            airplane.AirplaneTrophySave.currentProgress.ToIdleFormat(2, 1),
            $"/{next.PointsRequired.ToIdleFormat(2, 1)}"
        );
        // The step behind is taken to be one less, so this relies on steps being numbered without
        // gaps.
        NextStep.Text = $"{next.Step}";
        PreviousStep?.Text = $"{next.Step - 1}";
    }
}

/// <summary>The same in the HUD, for the airplane that is visited, if that has a road. A tap opens all of it.</summary>
public sealed class AirplaneTrophyPanel : AirplaneTrophyView
{
    public enum State
    {
        Normal = 0,
        Claim = 1,
        Max = 2,
    }

    private const float StarTime = 0.3f;

    [Authored]
    private SceneObject _container,
        _badge,
        _activeState;

    [Authored]
    private Label _rewardCount;

    [Authored]
    private Button _button;

    [Authored]
    private CanvasGroup _sliderGroup,
        _claimGroup,
        _maxGroup;

    [Authored]
    private RectTransform _previous;

    [Authored]
    private Transform _count,
        _star;

    /// <summary>Lights the bar while it fills.</summary>
    [Authored]
    private Graphic _glow;

    /// <summary>
    /// Null while the selected airplane has no rewards on a road; the container is hidden then.
    /// </summary>
    private AirplaneData? _airplane;
    /// <summary>
    /// What the bar was last heading for. UpdateDynamicData needs the old value to notice that a
    /// step was passed.
    /// </summary>
    private AirplaneTrophyItem? _nextReward;
    private Sequence? _sequence;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public State CurrentState { get; private set; }

    protected override void OnEnable()
    {
        Hear(AirplaneTrophyService.TrophyPointsChange, OnTrophyPointsChanged);
        Hear(_button.Clicked, OnClicked);
        Hear(FleetModel.SelectedAirplaneId.OnValueChanged, OnSelectedAirplaneChanged);
        // Draws the airplane that is already selected, without waiting for a change.
        OnSelectedAirplaneChanged(FleetModel.SelectedAirplaneId);
    }

    private void OnSelectedAirplaneChanged(int id)
    {
        // Has to stop even if the panel gets hidden: a celebration's callbacks hold the former
        // airplane and would draw it over the new one.
        _sequence?.Kill();
        // The id is also the number of the airplane's type, hence the cast.
        _airplane = AirplaneTrophyService.GetTrophyRoadInfo((eAirplaneType)id)?.Rewards.Any() == true ? FleetModel.GetAirplane(id) : null;
        if (_container.IsActive = _airplane != null)
            UpdateDynamicData(_airplane!, force: true);
    }

    private void OnTrophyPointsChanged(eAirplaneType type)
    {
        // Points that arrive during a celebration are skipped, because its closing update reads
        // them afresh. On a finished road the update is forced, so no further celebration starts.
        if (_airplane?.AirplaneType == type && CurrentState != State.Claim)
            UpdateDynamicData(_airplane, force: CurrentState == State.Max);
    }

    private void UpdateDynamicData(AirplaneData airplane, bool force)
    {
        _sequence?.Kill();
        var (type, before) = (airplane.AirplaneType, _nextReward);
        int waiting = AirplaneTrophyService.GetAvailableStepsWithReward(type);
        (_rewardCount.Text, _badge.IsActive, _activeState.IsActive) = ($"{waiting}", waiting > 0, waiting > 0);
        AirplaneTrophyService.GetReward(type, out _, out _nextReward);

        // Claim is tested before Max, so a step that also completes the road is celebrated first,
        // and the forced update afterwards brings Max. Rewards are compared as objects, not by
        // step number.
        CurrentState =
            !force && _nextReward != before ? State.Claim
            : AirplaneTrophyService.IsTrophyRoadComplete(type) ? State.Max
            : State.Normal;
        (_sliderGroup.Alpha, _claimGroup.Alpha, _maxGroup.Alpha) = CurrentState == State.Max ? (0, 0, 1) : (1, 0, 0);
        (_previous.LocalScale, _count.LocalScale, _star.Object.IsActive) = (Vector3.One, Vector3.One, false);
        // The celebration gets the reward just passed, since the bar must first fill up to that
        // one; _nextReward is already the one after it.
        if (CurrentState == State.Claim)
            _sequence = CelebrateStep(airplane, before!);
        else if (force || CurrentState == State.Max)
            Initialize(airplane);
        else
            _sequence = Advance(airplane, _nextReward!, AirplaneTrophyService.GetNormalizedProgress(type));
    }

    private Sequence Advance(AirplaneData airplane, AirplaneTrophyItem next, float progress)
    {
        SetPoints(airplane, next);
        var bar = (RectTransform)ProgressSlider.Transform;
        (_star.Object.IsActive, _star.LocalScale) = (true, Vector3.Zero);
        // Puts the star at the end of the filled part, before the bar moves. On a bar from 0 to
        // 200 with progress 0.25 that is 50.
        _star.Position = bar.ToWorld(new(float.Lerp(bar.Rect.X, bar.Rect.Right, ProgressSlider.Progress), bar.Rect.Center.Y, 0));
        _glow.Color = _glow.Color.WithAlpha(0);
        // The appended stages take 0.12 + 0.2 + 0.1 + 0.1 = 0.52 seconds. The star is inserted at
        // 0, so it flies alongside them and is switched off after 0.3.
        return new Sequence(this)
            .Append(_previous.ScaleTo(1.25f, 0.12f))
            .Join(_count.ScaleTo(1.1f, 0.12f))
            .Append(ProgressSlider.ProgressTo(progress, 0.2f))
            .Join(_glow.FadeTo(0.6f, 0.1f))
            .Append(_glow.FadeTo(0, 0.1f))
            .Append(_previous.ScaleTo(1, 0.1f))
            .Join(_count.ScaleTo(1, 0.08f))
            .Insert(0, _star.PunchScale(new(2), StarTime, 0, 0))
            .Insert(0, _star.MoveTo(_previous.ToWorld(new(_previous.Rect.Center, 0)), StarTime))
            .Insert(StarTime, () => _star.Object.IsActive = false);
    }

    /// <summary>
    /// Fills the bar to the end and swaps it for the claim group. Initialize then sets the new
    /// step's numbers while the bar is faded out, so nobody sees it jump back. The forced update
    /// comes last: it ends the Claim state, and changes of points are followed again.
    /// </summary>
    private Sequence CelebrateStep(AirplaneData airplane, AirplaneTrophyItem passed) =>
        Advance(airplane, passed, 1)
            .Append(_sliderGroup.FadeTo(0, 0.1f))
            .Join(_claimGroup.FadeTo(1, 0.1f))
            .Call(() => Initialize(airplane))
            .Wait(2)
            .Append(_claimGroup.FadeTo(0, 0.1f))
            .Join(_sliderGroup.FadeTo(1, 0.1f))
            .Call(() => UpdateDynamicData(airplane, force: true));

    private void OnClicked() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(AirplaneTrophyWindow),
                WindowOptions = new AirplaneTrophyOptions(_airplane!),
                QueueOptions = QueueOptions.ForceQueued,
            }
        );
}
