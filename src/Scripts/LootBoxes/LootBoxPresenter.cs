namespace Quillmoor.Scripts;

/// <summary>Sees to it that every opening is shown, one after the other and to its end, whatever other windows do. The balances
/// of the HUD stand still meanwhile. Afterwards it leads the player back to where he came from.</summary>
public sealed class LootBoxPresenter
{
    private const WindowLayers Layer = WindowLayers.Gameplay;

    /// <summary>Seconds between two looks at an opening that waits.</summary>
    private const float Patience = 0.1f;

    private readonly Queue<OpenWindowRequest> _openings = [];
    private Routine? _watch;

    /// <summary>Holds for all openings in a row: only the first sees the shop.</summary>
    private bool _cameFromShop;

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public PlayerCurrencyPanelAutoupdateSignal PlayerCurrencyPanelAutoupdateSignal { get; set; }

    /// <summary>An opening is on the screen, or waits for it.</summary>
    public bool IsBusy => _openings.Count > 0;
    private OpenWindowRequest[] Waiting => WindowQueueService.GetWindowsFromQueue(Layer) ?? [];

    /// <summary>Called before anything is given.</summary>
    public void Show<TWindow>(RevealOptions opening)
        where TWindow : BaseWindow
    {
        _cameFromShop |= opening is LootBoxOpenWindowOptions && LootBoxModel.LootBoxOpenedFromWindow == LootBoxOpenedOnWindow.Shop;
        if (_cameFromShop)
            LootBoxModel.SetCurrentOpenSource(LootBoxOpenedOnWindow.Shop);
        _openings.Enqueue(
            new()
            {
                Type = typeof(TWindow),
                WindowOptions = opening,
                QueueOptions = QueueOptions.ForceQueued,
                AnimationOptions = AnimationOptions.Instant,
            }
        );
        PlayerCurrencyPanelAutoupdateSignal.Dispatch(false);
        if (_openings.Count == 1)
            OpenWindowSignal.Dispatch(_openings.Peek());
        if (_watch is not { IsRunning: true })
            _watch = CoroutineModel.StartCoroutine(AskAgainWhenPushedOut());
    }

    /// <summary>Everything has been counted up, unless another opening is still to come.</summary>
    public void ReleaseBalances() => PlayerCurrencyPanelAutoupdateSignal.Dispatch(_openings.Count <= 1);

    [PostConstruct]
    private void Begin() => HandleCloseWindowSignal.Add(OnWindowClosed);

    [Deconstruct]
    private void End()
    {
        HandleCloseWindowSignal.Remove(OnWindowClosed);
        _watch?.Stop();
    }

    private IEnumerator<Wait> AskAgainWhenPushedOut()
    {
        while (IsBusy)
        {
            yield return Wait.RealSeconds(Patience);
            if (_openings.TryPeek(out var next) && WindowsModel.WindowsManager.GetOpenWindowsCount(Layer) == 0 && !Waiting.Contains(next))
                OpenWindowSignal.Dispatch(next);
        }
    }

    private void OnWindowClosed(IBaseWindow window)
    {
        // One that has only made room stands in the queue, and goes on where it was.
        if (!_openings.TryPeek(out var shown) || window.OpenOptions != shown || Waiting.Contains(shown))
            return;
        _openings.Dequeue();
        if (_openings.TryPeek(out var next))
            OpenWindowSignal.Dispatch(next);
        else
            PlayerCurrencyPanelAutoupdateSignal.Dispatch(true);
        var opening = (RevealOptions)shown.WindowOptions;
        opening.OnCompleted?.Invoke();
        if (IsBusy)
            return;
        if (opening is LootBoxOpenWindowOptions)
            CheckOpenMissionPopup(opening.WasSeenToTheEnd);
        if (_cameFromShop && opening.WasSeenToTheEnd)
            OpenShop();
        _cameFromShop = false;
    }

    private void CheckOpenMissionPopup(bool wasSeenToTheEnd)
    {
        if (TutorialsManager.IsTutorialActive(eTutorialType.BasicLootBox))
            MissionsModel.SetNeedShowPopupAfterStartChapter(false);
        if (
            !wasSeenToTheEnd
            || TutorialsManager.IsRunning
            || MissionsModel.IsCurrentPlayerLevelLessThanMinChapterLevelByCheats()
            || !MissionsModel.NeedShowPopupAfterStartChapter
        )
            return;
        MissionsModel.SetNeedShowPopupAfterStartChapter(false);
        if (Waiting is [])
            OpenWindowSignal.Dispatch(new() { Type = typeof(MissionPopup), QueueOptions = QueueOptions.Force });
    }

    /// <summary>The shop comes back at its suitcases. A new airplane goes first, and leads there itself.</summary>
    private void OpenShop()
    {
        if (Waiting is [])
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = typeof(ShopWindow),
                    WindowOptions = new ShopWindowOptions { Section = SectionType.Suitcase },
                    QueueOptions = QueueOptions.Queued,
                    AnimationOptions = AnimationOptions.Instant,
                }
            );
    }
}
