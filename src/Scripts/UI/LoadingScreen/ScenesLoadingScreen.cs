namespace Quillmoor.Scripts.UI.LoadingScreen;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;

/// <summary>The curtain that falls between two scenes. It lifts when the new one is ready to be seen, and after a while
/// in any case.</summary>
public sealed class ScenesLoadingScreen : Component
{
    private const double Patience = 15;
    private const float FallTime = 0.2f;

    [Authored]
    private CanvasGroup _content;

    [Authored]
    private SceneObject? _loadingAnimation;

    /// <summary>They rise into the picture while it falls.</summary>
    [Authored]
    private RectTransform[] _clouds = [];

    /// <summary>Seconds.</summary>
    [Authored]
    private float _timeToFade = 0.5f;

    private bool _isSkipLoading,
        _hasArrived;
    private Routine? _lifting;
    private Tween? _fade;

    [Inject]
    public OnSceneLoadStartSignal OnSceneLoadStartSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public SetTransitionScreenStateSignal SetTransitionScreenStateSignal { get; set; }

    [Inject]
    public SkipLoadingScreenSignal SkipLoadingScreenSignal { get; set; }

    [Inject]
    public OnHidedLoadingCutscene OnHidedLoadingCutscene { get; set; }

    [Inject]
    public OpenGateInfoFromOtherScene OpenGateInfoFromOtherScene { get; set; }

    /// <summary>Of the screen that covers the program's start.</summary>
    [Inject]
    public HideLoadingScreenSignal HideLoadingScreenSignal { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    private bool IsAirplaneReady => !FleetModel.IsSelectedAirplane() || AirplaneBuilder.IsAirplaneReady;

    protected override void OnStart()
    {
        SetTransitionScreenState(false);
        Hear(SkipLoadingScreenSignal, DisableLoading);
        Hear(OnSceneLoadStartSignal, ShowCutsceneAnimation);
        Hear(OnSceneLoadFinishSignal, HideCutsceneAnimation);
        Hear(SetTransitionScreenStateSignal, SetTransitionScreenState);
        Hear(OpenGateInfoFromOtherScene, _ => Blink());
        Hear(HandleCloseWindowSignal, CheckCloseWindow);
    }

    /// <summary>The window that was hiding a change of scene has gone before its end.</summary>
    private void CheckCloseWindow(IBaseWindow window)
    {
        if (
            window is not (IAirplaneDetailsWindow or LootBoxOpenWindow)
            || _lifting is not { IsRunning: true }
            || ScenesModel.IsCutsceneAnimationActive
        )
            return;

        SetTransitionScreenState(true);
        ScenesModel.SetCutsceneAnimationActiveState(true);
        Fall(1);
    }

    private void SetTransitionScreenState(bool isActive)
    {
        _content.Alpha = isActive ? 1 : 0;
        _content.BlocksTouches = isActive;
        if (_loadingAnimation != null)
            _loadingAnimation.IsActive = isActive;
    }

    private void DisableLoading() => _isSkipLoading = true;

    private void ShowCutsceneAnimation(eSceneType scene)
    {
        float before = _content.Alpha;
        OpenLoadingScreen();
        if (_content.Alpha <= before)
            return;
        Fall(before);
        ScenesModel.Covering = Tween.To(this, () => before, Fall, 1, FallTime).With(Ease.OutQuad).Unscaled();
    }

    private void Fall(float share)
    {
        _content.Alpha = share;
        foreach (var cloud in _clouds)
            cloud.Shift = new Vector2(0, (share - 1) * cloud.Size.Y);
    }

    /// <summary>Covers everything at once, unless a window that stays open hides the change already.</summary>
    public void OpenLoadingScreen()
    {
        if (_isSkipLoading)
            return;
        _lifting?.Stop();
        _fade?.Kill();
        _hasArrived = false;
        bool falls = !ShopManager.LootBoxOpenWindowIsActive && !FleetModel.AirplaneDetailsWindowIsActive;
        SetTransitionScreenState(falls);
        ScenesModel.SetCutsceneAnimationActiveState(falls);
        _lifting = Run(Lift());
    }

    private void Blink()
    {
        OpenLoadingScreen();
        _hasArrived = true;
    }

    private void HideCutsceneAnimation(eSceneType scene)
    {
        _hasArrived = true;
        if (!_isSkipLoading)
            return;
        _isSkipLoading = false;
        HideLoadingScreenSignal.Dispatch();
    }

    private IEnumerator<Wait> Lift()
    {
        double latest = Time.UnscaledNow + Patience;
        yield return Wait.Until(() => _hasArrived && IsAirplaneReady || Time.UnscaledNow >= latest);
        if (!_hasArrived || !IsAirplaneReady)
            Log.Error(
                $"{ScenesModel.CurrentScene} was not ready after {Patience} s: its {(_hasArrived ? "airplane" : "scene")} is missing."
            );
        if (_content.Alpha > 0)
            yield return _fade = _content.DoFade(0, _timeToFade).Unscaled();
        SetTransitionScreenState(false);
        OnHidedLoadingCutscene.Dispatch();
        ScenesModel.SetCutsceneAnimationActiveState(false);
    }
}
