/*
 * Slides a bar and its texts towards the next step of the season. The shown value is the model's
 * points less _flying, the points already earned whose particles are still on their way. A caller
 * announces points with AwaitPoints before the model gets them, and releases them with
 * UpdatePoints on arrival. Each opening forgets what was in flight and jumps to the real total.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The next step and the way there. It slides after the season's points, but waits for those that are still flying to it.</summary>
public sealed class BattlePassStepProgress : Component
{
    private const float AnimationTime = 0.3f;

    [Authored]
    private UIProgressBar _stepProgress;

    [Authored]
    private Label _stepProgressCounter,
        _stepProgressIndex,
        _next;

    private float _shown;
    private int _flying;
    private Tween? _sliderTween,
        _punch;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Authored]
    public Transform SliderIconTransform { get; private set; }

    protected override void OnEnable()
    {
        Hear(BattlePassModel.OnTlePointsChanged, MoveSlider);
        (_flying, SliderIconTransform.LocalScale) = (0, Vector3.One);
        Show(BattlePassModel.GetPoints());
    }

    protected override void OnDisable()
    {
        _sliderTween?.Kill();
        _punch?.Kill();
    }

    /// <summary>So many points are about to be earned, and count here with <see cref="UpdatePoints"/>.</summary>
    public void AwaitPoints(int points) => _flying += points;

    public void UpdatePoints(int points)
    {
        // Points that took off before the bar was last enabled are no longer counted, as OnEnable
        // set _flying to 0. Without the floor their arrival would make it negative and push the
        // bar past the real total.
        _flying = Math.Max(0, _flying - points);
        MoveSlider();
    }

    public void PunchAnimation()
    {
        _punch?.Kill();
        // A punch killed halfway leaves the icon at an odd scale, and the next would start from
        // there.
        SliderIconTransform.LocalScale = Vector3.One;
        _punch = SliderIconTransform.PunchScale(new(0.2f, 0.2f, 0), AnimationTime, 2).Unscaled();
    }

    private void MoveSlider()
    {
        // With 230 points in the model and 30 in flight the bar heads for 200. It takes 0.3
        // seconds within a step and 0.6 when the target lies in another.
        int target = BattlePassModel.GetPoints() - _flying;
        bool passesStep = BattlePassModel.StepAt(target) != BattlePassModel.StepAt((int)_shown);
        _sliderTween?.Kill();
        _sliderTween = Tween.To(this, () => _shown, Show, target, passesStep ? 2 * AnimationTime : AnimationTime).Unscaled();
    }

    private void Show(float points)
    {
        _shown = points;
        int whole = (int)Math.Round(points),
            step = BattlePassModel.StepAt(whole);
        bool isLast = BattlePassModel.IsStepLast(step);
        var (fraction, span, gained) = BattlePassModel.ProgressAt(whole);
        // The texts use whole points, while the bar adds the rounded-off rest to move smoothly:
        // 40.3 points with a span of 10 add 0.03. The floor of 1 keeps a span of 0 from dividing.
        _stepProgress.Progress = isLast ? 1 : fraction + (points - whole) / Math.Max(1, span);
        _stepProgressCounter.Text = $"{gained}/{span}";
        _stepProgressIndex.Text = $"{(isLast ? step : step + 1)}";
        _next.Text = LocalizationModel.GetLocale(isLast ? "Event/COMPLETE" : "Event/NEXT_REWARD");
    }
}
