namespace Quillmoor.Scripts.Services;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.GameSaves;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.OfflineProgress.Signals;
using Quillmoor.Scripts.UI.LoadingScreen;

/// <summary>Tells the game when the player leaves and returns. After a long absence everything starts afresh; after a
/// short one the timers catch up. A video or a purchase that was under way is brought to its end before.</summary>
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
    public RecalculateOfflineTimersSignal RecalculateOfflineTimersSignal { get; set; }

    [Inject]
    public RecalculateOfflineProgressSignal RecalculateOfflineProgressSignal { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public LootBoxPresenter LootBoxPresenter { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    /// <summary>The absence was a long one.</summary>
    private bool IsNeedReset => _restartResetTime < TimeManager.GetTime();

    /// <summary>A restart would take the player's video or purchase from him.</summary>
    private bool IsHeldBack => AdvertisingModel.IsAdvertisingActive || ShopManager.PurchaseInProgress;

    /// <summary>What they have brought is still being shown.</summary>
    private bool IsShowingRewards => LootBoxPresenter.IsBusy || WindowsModel.IsWindowOpened(typeof(ShopPurchaseConfirmedPopUp));

    [PostConstruct]
    private void PostConstruct() => Hear(_paused.OnValueChanged, PausedOnValueChanged);

    protected override void OnPause(bool paused) => _paused.Value = paused;

    protected override void OnQuit() => _paused.Value = true;

    private void PausedOnValueChanged(bool paused)
    {
        ApplicationPauseChangedSignal.Dispatch(paused);
        if (paused)
            _restartResetTime = TimeManager.GetTime() + TIME_TO_RESTART;
        else if (IsNeedReset && _coroutine == null && !IsHeldBack)
            Restart();
        else if (GameScheduleModel.IsAbsenceSettled) // or the start is still to do it
            CatchUp();
    }

    /// <summary>At once, as the video's reward belongs to the time after the absence. What that has earned is saved, and offered
    /// by the fresh game.</summary>
    private void CatchUp()
    {
        if (!IsNeedReset)
        {
            RecalculateOfflineTimersSignal.Dispatch();
            return;
        }
        RecalculateOfflineProgressSignal.Dispatch();
        Run(RestartWhenFree());
    }

    private IEnumerator<Wait> RestartWhenFree()
    {
        yield return Wait.Until(() => !IsHeldBack && !IsShowingRewards);
        if (_coroutine != null)
            yield break;
        SavesManager.SaveAllData();
        GameScheduleModel.SetLeaveGameTime();
        Restart();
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
