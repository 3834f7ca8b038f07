namespace Quillmoor.Scripts;

/// <summary>Celebrates new airplanes one after the other. One that the player has not welcomed comes again, whatever has
/// closed its popup, also at the next start.</summary>
public sealed class NewAirplaneQueue
{
    private Routine? _windowQueueRoutine;

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public LootBoxPresenter LootBoxPresenter { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public bool HasAny => Waiting.Count > 0;
    private List<int> Waiting => FleetModel.SaveModel.uncelebratedAirplanes;
    private bool IsPopupAbout => WindowsModel.CheckWindowState<NewAirplanePopUp>(animation: true, opened: true, inQueue: true);

    /// <summary>It queues for the screen only behind a suitcase: from behind any other window, a film that closes it would let it in.</summary>
    private bool IsItsTurn =>
        (LootBoxPresenter.IsBusy || !WindowsModel.IsAnyWindowOpened())
        && !TutorialsManager.IsRunning
        && !ScenesModel.IsFilm
        && !IsPopupAbout;
    private bool IsPopupAtRest =>
        WindowsModel.IsWindowOpened(typeof(NewAirplanePopUp)) && !WindowsModel.IsWindowOpening<NewAirplanePopUp>();

    public void Add(int airplaneId)
    {
        Waiting.Add(airplaneId);
        FleetModel.SaveData();
        Begin();
    }

    public void Remove(int airplaneId)
    {
        Waiting.Remove(airplaneId);
        FleetModel.SaveData();
    }

    /// <summary>After a start, whose tables may no longer have all airplanes.</summary>
    public void Resume()
    {
        Waiting.RemoveAll(id => FleetModel.GetAirplane(id) == null);
        Begin();
    }

    private void Begin()
    {
        if (HasAny && _windowQueueRoutine is not { IsRunning: true })
            _windowQueueRoutine = CoroutineModel.StartCoroutine(NewPlaneQueueRoutine());
    }

    private IEnumerator<Wait> NewPlaneQueueRoutine()
    {
        yield return Wait.Frame; // a suitcase is given before it is shown, and its window comes first
        var source = LootBoxModel.LootBoxOpenedFromWindow;
        while (Waiting is [var id, ..])
        {
            yield return Wait.Until(() => IsItsTurn);
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = typeof(NewAirplanePopUp),
                    WindowOptions = new AirplaneDetailsOptions { AirplaneId = id },
                    QueueOptions = QueueOptions.Queued,
                }
            );
            yield return Wait.Frame;
            yield return Wait.Until(() => IsPopupAtRest || !IsPopupAbout);
            if (!IsPopupAtRest)
                continue;

            LootBoxModel.SetCurrentOpenSource(Waiting.Count > 1 ? LootBoxOpenedOnWindow.None : source);
            yield return Wait.Until(() => !IsPopupAtRest);
        }
    }

    [Deconstruct]
    private void End() => _windowQueueRoutine?.Stop();
}
