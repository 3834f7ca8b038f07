/*
 * Loads the tutorial machines, binds each one's start signal, and turns requests into a single
 * TutorialRun that Tick drives frame by frame. A run that is over or throws is reported through
 * TutorialCompleteSignal, whose handler leads back here to stop it, record it, save and start the
 * next queued one. Requests that arrive during a run are queued or dropped. InitializeTutorials
 * must come before any request, since a start is refused while no machine is known.
 */
namespace Core.TutorialSystem;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.TutorialSystem;
using Core.Api.WindowsManager;

/// <summary>Runs one tutorial at a time, keeps other windows away meanwhile, and remembers which are done.</summary>
public sealed class TutorialService : ITutorialService
{
    public const string SaveKey = "tutorials_data";
    public const string Folder = "Tutorials";

    private readonly Dictionary<string, TutorialMachine> _tutorials = [];
    /// <summary>
    /// Ids are neither checked nor made unique when they enter; whatever is done by then is skipped
    /// when it is taken out.
    /// </summary>
    private readonly Queue<string> _tutorialsQueue = [];

    /// <summary>Whose start signals were not bound yet when they were read.</summary>
    private readonly List<TutorialMachine> _unheard = [];

    /// <summary>Ended without being marked as done: they come again at the next start.</summary>
    private readonly HashSet<string> _left = [];
    private List<string> _tutorialsCompletedList = [];
    private bool _isTutorialsInitialized;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public IWindowsTutorialModel WindowsTutorialModel { get; set; }

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    [Inject]
    public TutorialCompleteSignal TutorialCompleteSignal { get; set; }

    public GameEvent<string> OnTutorialBeginEvent { get; } = new();
    public GameEvent<string> OnTutorialCompleteEvent { get; } = new();
    public GameEvent<string> OnTutorialAbortEvent { get; } = new();

    /// <summary>With its number, from 1.</summary>
    public GameEvent<int> OnStepCompleted { get; } = new();
    public TutorialRun? Current { get; private set; }
    public string CurrentTutorialId => Current?.Machine.Name ?? "";
    public bool IsRunning => Current != null;
    /// <summary>
    /// With five read, two of them done and one left, this gives 2.
    /// </summary>
    public int AvailableTutorialsLength => _tutorials.Keys.Count(id => !IsTutorialDone(id) && !HasLeft(id));
    public int TutorialQueueLength => _tutorialsQueue.Count;
    /// <summary>
    /// While false, Tick reports the game as busy, so a waiting step's patience does not run down.
    /// </summary>
    public bool IsWaitForClick { get; private set; } = true;

    /// <summary>
    /// Being forced, the signal also marks a tutorial as done that is not running. Tick relies on
    /// this handler to clear Current.
    /// </summary>
    [PostConstruct]
    private void Initialization() => TutorialCompleteSignal.Add(id => TryCompleteTutorial(id, markAsCompleted: true, forceComplete: true));

    /// <summary>Reads them once. Asked again, it only listens to what has been bound since.</summary>
    public void InitializeTutorials()
    {
        if (!_isTutorialsInitialized)
            Read();
        _isTutorialsInitialized = true;
        // Listen returns true once bound, which takes the machine off the list, so no later call
        // binds it twice.
        _unheard.RemoveAll(Listen);
    }

    private void Read()
    {
        if (SaveService.TryToLoad<List<string>>(SaveKey, out var completed) && completed != null)
            _tutorialsCompletedList = completed;
        foreach (var (_, machine) in Game.Current.Resources.GetAll<TutorialMachine>(Folder))
        {
            _tutorials[machine.Name] = machine;
            _unheard.Add(machine);
        }
        if (AvailableTutorialsLength == 0)
            LogService.LogDebug("Tutorials list is empty");
    }

    private bool Listen(TutorialMachine machine)
    {
        // A signal that is not found keeps the machine in _unheard for the next call.
        if (InjectionBinder.FindInstance(machine.StartSignal) is not Signal signal)
            return false;
        signal.Add(() => TryStartTutorial(machine.Name, machine.AddToQueue));
        return true;
    }

    /// <summary>It was ended without being marked as done, and does not come again before the next start.</summary>
    public bool HasLeft(string tutorialId) => _left.Contains(tutorialId);

    public TutorialMachine? MachineOf(string? tutorialId) => _tutorials.GetValueOrDefault(tutorialId ?? "");

    public void TryStartTutorial(string tutorialId, bool addToQueue)
    {
        if (_tutorials.Count == 0)
        {
            LogService.LogWarning("Tutorials data in settings asset is empty");
            return;
        }
        if (IsRunning)
        {
            if (addToQueue)
                _tutorialsQueue.Enqueue(tutorialId);
            LogService.LogDebug(
                $"Tutorial {tutorialId} was requested but another is running now: {CurrentTutorialId}{(addToQueue ? ", adding request to queue..." : "")}"
            );
            return;
        }
        if (IsTutorialDone(tutorialId) || HasLeft(tutorialId))
            LogService.LogDebug($"Requested tutorial is done: {tutorialId}");
        else if (MachineOf(tutorialId) is not { } machine)
            LogService.LogError($"Error while initializing tutorial. Error: there is no machine {tutorialId}");
        else
            Begin(machine);
        // Does nothing if a tutorial has just begun; if this one was refused, the queue gets its
        // turn.
        ProcessTutorialQueue();
    }

    /// <summary>
    /// Actions are injected before the run exists, because the first Tick enters the first state
    /// and calls them. Current is set before the event, so listeners already see the new id.
    /// </summary>
    private void Begin(TutorialMachine machine)
    {
        foreach (var action in machine.States.SelectMany(state => state.Actions))
            InjectionBinder.Inject(action);
        Current = new(machine, InjectionBinder.GetInstance<TutorialOverlay>(), OnStepCompleted);
        Current.Overlay.Open();
        WindowsTutorialModel.WindowsBlocked(true);
        WindowsTutorialModel.BlockAll();
        OnTutorialBeginEvent.Raise(machine.Name);
    }

    /// <summary>Once a frame. A tutorial that fails counts as done: the game must go on.</summary>
    public void Tick(bool isGameBusy)
    {
        if (Current is not { } run)
            return;
        try
        {
            run.Tick(isGameBusy || !IsWaitForClick);
            if (!run.IsOver)
                return;
        }
        catch (Exception e)
        {
            Log.Exception(e, run.Machine);
        }
        // Reached both at the regular end and after an exception, so a failing tutorial is not
        // ticked again next frame.
        TutorialCompleteSignal.Dispatch(run.Machine.Name);
    }

    /// <summary>
    /// Returns true only if the tutorial was completed by this call. While A runs, asking for B
    /// without force gives false; with force B is completed and A goes on.
    /// </summary>
    public bool TryCompleteTutorial(string tutorialId, bool markAsCompleted, bool forceComplete)
    {
        if (string.IsNullOrEmpty(tutorialId))
            LogService.LogError("Tutorial id is empty");
        else if (IsTutorialDone(tutorialId))
            LogService.LogDebug($"Current tutorial {tutorialId} is completed");
        else if (!forceComplete && tutorialId != CurrentTutorialId)
            LogService.LogDebug($"Tutorial {tutorialId} isn't running yet");
        else
        {
            Complete(tutorialId, markAsCompleted);
            return true;
        }
        return false;
    }

    private void Complete(string tutorialId, bool markAsCompleted)
    {
        // Must be read before Stop, which clears Current and with it CurrentTutorialId.
        bool wasRunning = tutorialId == CurrentTutorialId;
        if (wasRunning)
            Stop();
        if (markAsCompleted)
            _tutorialsCompletedList.Add(tutorialId);
        else if (wasRunning)
            _left.Add(tutorialId);
        LogService.LogDebug($"Tutorial {tutorialId} finished");
        OnTutorialCompleteEvent.Raise(tutorialId);
        // A copy is handed over, so later additions do not change the list given to the save
        // service.
        SaveService.Save(_tutorialsCompletedList.ToList(), SaveKey); // after the listeners, who may switch saving on
        ProcessTutorialQueue();
    }

    /// <summary>
    /// Current is cleared first, so code called from here sees no running tutorial and a second
    /// call returns at once. The run ends before its actions are released, because their exit
    /// callbacks may still need what was injected. The overlay may already be destroyed, and then
    /// only its closing is skipped.
    /// </summary>
    [Deconstruct]
    private void Stop()
    {
        if (Current is not { } run)
            return;
        Current = null;
        WindowsTutorialModel.WindowsBlocked(false);
        run.End();
        run.Overlay.Alive()?.Close();
        foreach (var action in run.Machine.States.SelectMany(state => state.Actions))
            InjectionBinder.Release(action);
    }

    /// <summary>
    /// TryStartTutorial calls this method again, but each round takes one id out and puts none
    /// back, so it comes to an end. With A done and B new in the queue, A is skipped, B begins and
    /// the loop stops.
    /// </summary>
    private void ProcessTutorialQueue()
    {
        while (!IsRunning && _tutorialsQueue.TryDequeue(out string? next))
            if (IsTutorialDone(next))
                LogService.LogDebug($"Queued tutorial {next} is done, skipping...");
            else
                TryStartTutorial(next, addToQueue: false);
    }

    public bool IsRunningAny(string[] tutorialIds) => IsRunning && tutorialIds.Contains(CurrentTutorialId);

    public bool IsTutorialDone(string tutorialId) => _tutorialsCompletedList.Contains(tutorialId);

    public void UpdateWaitForClick(bool isClickable) => IsWaitForClick = isClickable;
}
