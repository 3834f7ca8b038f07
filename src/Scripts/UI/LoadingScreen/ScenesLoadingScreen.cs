namespace Quillmoor.Scripts.UI.LoadingScreen;

using Container;
using global::Core.Boot;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;

/// <summary>The curtain that falls between two scenes. It lifts when the new one is ready to be seen, and after a while
/// in any case.</summary>
public sealed class ScenesLoadingScreen : Component
{
    private const double Patience = 15;

    [Authored]
    private CanvasGroup _content;

    [Authored]
    private SceneObject? _loadingAnimation;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _timeToFade = 0.5f;

    private bool _isSkipLoading,
        _hasArrived;
    private Routine? _lifting;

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

    private bool IsAirplaneReady => !FleetModel.IsSelectedAirplane() || AirplaneBuilder.IsReady;

    protected override void OnStart()
    {
        SetTransitionScreenState(false);
        SkipLoadingScreenSignal.Add(DisableLoading);
        OnSceneLoadStartSignal.Add(ShowCutsceneAnimation);
        OnSceneLoadFinishSignal.Add(HideCutsceneAnimation);
        SetTransitionScreenStateSignal.Add(SetTransitionScreenState);
    }

    protected override void OnDestroy()
    {
        SkipLoadingScreenSignal.Remove(DisableLoading);
        OnSceneLoadStartSignal.Remove(ShowCutsceneAnimation);
        OnSceneLoadFinishSignal.Remove(HideCutsceneAnimation);
        SetTransitionScreenStateSignal.Remove(SetTransitionScreenState);
    }

    private void SetTransitionScreenState(bool isActive)
    {
        _content.Alpha = isActive ? 1 : 0;
        _content.BlocksTouches = isActive;
        if (_loadingAnimation != null)
            _loadingAnimation.IsActive = isActive;
    }

    private void DisableLoading() => _isSkipLoading = true;

    private void ShowCutsceneAnimation(eSceneType scene) => OpenLoadingScreen();

    /// <summary>Falls, unless a window that stays open hides the change already.</summary>
    public void OpenLoadingScreen()
    {
        if (_isSkipLoading)
            return;
        _lifting?.Stop();
        _hasArrived = false;
        bool falls = !ShopManager.LootBoxOpenWindowIsActive && !FleetModel.AirplaneDetailsWindowIsActive;
        SetTransitionScreenState(falls);
        ScenesModel.SetCutsceneAnimationActiveState(falls);
        if (falls)
            _lifting = Run(Lift());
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
        yield return _content.DoFade(0, _timeToFade).Unscaled();
        SetTransitionScreenState(false);
        OnHidedLoadingCutscene.Dispatch();
        ScenesModel.SetCutsceneAnimationActiveState(false);
    }
}
