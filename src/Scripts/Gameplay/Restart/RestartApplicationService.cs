namespace Quillmoor.Scripts.Services;

using Container;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.UI.LoadingScreen;

/// <summary>Tells the game when the player leaves and returns. After a long absence everything starts afresh; after a
/// short one the timers catch up.</summary>
public sealed class RestartApplicationService : Component
{
    private static readonly TimeSpan TIME_TO_RESTART = TimeSpan.FromSeconds(20);

    private readonly ReactiveProperty<bool> _paused = new(false);
    private DateTime? _restartResetTime;
    private Routine? _coroutine;

    [Authored]
    private ScenesLoadingScreen? _loadingScreen;

    [Inject]
    public RestartApplicationSignal RestartApplicationSignal { get; set; }

    [Inject]
    public PreRestartApplicationSignal PreRestartApplicationSignal { get; set; }

    [Inject]
    public ApplicationPauseChangedSignal ApplicationPauseChangedSignal { get; set; }

    [Inject]
    public RecalculateOfflineTimersSignal RecalculateOfflineProgress { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    /// <summary>The absence was a long one.</summary>
    private bool IsNeedReset => _restartResetTime < TimeManager.GetTime();

    [PostConstruct]
    private void PostConstruct() => Hear(_paused.OnValueChanged, PausedOnValueChanged);

    protected override void OnPause(bool paused) => _paused.Value = paused;

    protected override void OnQuit() => _paused.Value = true;

    private void PausedOnValueChanged(bool paused)
    {
        ApplicationPauseChangedSignal.Dispatch(paused);
        if (paused)
            _restartResetTime = TimeManager.GetTime() + TIME_TO_RESTART;
        else if (IsNeedReset && _coroutine == null && !AdvertisingModel.IsAdvertisingActive && !ShopManager.PurchaseInProgress)
            Restart();
        else if (GameScheduleModel.IsAbsenceSettled) // or the start is still to do it
            RecalculateOfflineProgress.Dispatch();
    }

    /// <summary>For whatever needs a fresh game, such as another language.</summary>
    public void Restart()
    {
        _restartResetTime = null;
        GameScheduleModel.LeaveAbsenceToNextStart();
        PreRestartApplicationSignal.Dispatch();
        _coroutine = Run(DispatchSignal());
    }

    /// <summary>The curtain is seen before the work begins.</summary>
    private IEnumerator<Wait> DispatchSignal()
    {
        _loadingScreen?.OpenLoadingScreen();
        yield return Wait.Frame;
        RestartApplicationSignal.Dispatch();
    }
}
