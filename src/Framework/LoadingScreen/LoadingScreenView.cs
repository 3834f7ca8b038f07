namespace Core.LoadingScreen;

using Core.Utilities.Impl;

/// <summary>Covers everything while the program starts. One bar jumps to each step; the other eases after it, so that
/// nothing ever looks stuck. Each of its parts may be missing.</summary>
public sealed class LoadingScreenView : Component
{
    [Authored]
    public bool LoadOnStart { get; set; } = true;

    /// <summary>Off: it stays until somebody asks it to go.</summary>
    [Authored]
    public bool HideScreenAuto { get; set; } = true;

    [Authored]
    private CanvasGroup? _canvasGroup;

    /// <summary>Jumps.</summary>
    [Authored]
    private Slider? _loadingProgress;

    /// <summary>Eases.</summary>
    [Authored]
    private Slider? _animateProgress;

    [Authored]
    private float _hideTime = 1.25f;

    [Authored]
    private float _beforeHideTime = 0.5f;

    [Authored]
    private Label[] _loadingStageText = [];

    /// <summary>In their order, each for an equal part of the way.</summary>
    [Authored]
    private string[] _loadingStageNames = [];

    private Routine? _animatedSliderCoroutine;

    public void Initialize(int maxValue)
    {
        foreach (var bar in new[] { _loadingProgress, _animateProgress }.OfType<Slider>())
            (bar.Min, bar.Max, bar.Value) = (0, Math.Max(maxValue - 1, 1), 0);
        if (_canvasGroup != null)
            _canvasGroup.Alpha = 1;
    }

    public void UpdateStaticSlider(float value)
    {
        if (_loadingProgress == null)
            return;
        _loadingProgress.Value = value;
        ShowStage((int)MathF.Ceiling(value / _loadingProgress.Max * _loadingStageNames.Length) - 1);
    }

    private void ShowStage(int stage)
    {
        if (_loadingStageNames.Length == 0)
            return;
        foreach (var label in _loadingStageText)
            label.Text = _loadingStageNames[Math.Clamp(stage, 0, _loadingStageNames.Length - 1)];
    }

    public void UpdateAnimatedSlider(float value)
    {
        _animatedSliderCoroutine?.Stop();
        if (_animateProgress != null)
            _animatedSliderCoroutine = Run(Ease(_animateProgress, value));
    }

    /// <summary>The longer the way, the faster: some two seconds for many steps, longer for one.</summary>
    private static IEnumerator<Wait> Ease(Slider bar, float target)
    {
        float way = MathF.Abs(target - bar.Value);
        float speed =
            way
            * (
                way >= 3 ? 0.5f
                : way >= 1 ? 0.25f
                : 0.1f
            );
        while (true)
        {
            float left = target - bar.Value,
                step = speed * Time.Frame;
            bar.Value = MathF.Abs(left) <= step ? target : bar.Value + MathF.CopySign(step, left);
            yield return Wait.Frame;
        }
    }

    /// <summary>Runs to the end, then fades and lets touches through. A long frame on the way to the next scene takes nothing of that.</summary>
    public void HideLoadingScreen()
    {
        if (_loadingProgress != null)
            _loadingProgress.Value = _loadingProgress.Max;
        ShowStage(int.MaxValue);
        _animatedSliderCoroutine?.Stop();
        if (_animateProgress is { } bar)
            Tween.To(bar, () => bar.Value, v => bar.Value = v, bar.Max, _hideTime * 0.5f).SetManualUpdate();
        if (_canvasGroup is { } group)
            Tween
                .To(group, () => group.Alpha, v => (group.Alpha, group.BlocksTouches) = (v, v >= 1), 0, _hideTime)
                .Delay(_beforeHideTime)
                .OnComplete(DestroyLoadingScreen)
                .SetManualUpdate();
        else
            DestroyLoadingScreen();
    }

    public void DestroyLoadingScreen() => Object.Destroy();
}
