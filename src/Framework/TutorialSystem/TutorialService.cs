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
    private readonly Queue<string> _tutorialsQueue = [];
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
    public int AvailableTutorialsLength => _tutorials.Keys.Count(id => !IsTutorialDone(id));
    public int TutorialQueueLength => _tutorialsQueue.Count;
    public bool IsWaitForClick { get; private set; } = true;

    [PostConstruct]
    private void Initialization() => TutorialCompleteSignal.Add(id => TryCompleteTutorial(id, markAsCompleted: true, forceComplete: true));

    public void InitializeTutorials()
    {
        if (_isTutorialsInitialized)
            return;
        _isTutorialsInitialized = true;
        if (SaveService.TryToLoad<List<string>>(SaveKey, out var completed) && completed != null)
            _tutorialsCompletedList = completed;
        foreach (var (_, machine) in Game.Current.Resources.GetAll<TutorialMachine>(Folder))
        {
            _tutorials[machine.Name] = machine;
            (InjectionBinder.FindInstance(machine.StartSignal) as Signal)?.Add(() => TryStartTutorial(machine.Name, machine.AddToQueue));
        }
    }

    public TutorialMachine? MachineOf(string? tutorialId) => _tutorials.GetValueOrDefault(tutorialId ?? "");

    public void TryStartTutorial(string tutorialId, bool addToQueue)
    {
        if (IsRunning)
        {
            if (addToQueue)
                _tutorialsQueue.Enqueue(tutorialId);
            return;
        }
        if (IsTutorialDone(tutorialId))
            LogService.LogDebug($"Requested tutorial is done: {tutorialId}");
        else if (MachineOf(tutorialId) is not { } machine)
            LogService.LogError($"Error while initializing tutorial. Error: there is no machine {tutorialId}");
        else
            Begin(machine);
        ProcessTutorialQueue();
    }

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
        TutorialCompleteSignal.Dispatch(run.Machine.Name);
    }

    public bool TryCompleteTutorial(string tutorialId, bool markAsCompleted, bool forceComplete)
    {
        if (string.IsNullOrEmpty(tutorialId) || IsTutorialDone(tutorialId) || !forceComplete && tutorialId != CurrentTutorialId)
            return false;
        if (tutorialId == CurrentTutorialId)
            Stop();
        if (markAsCompleted)
            _tutorialsCompletedList.Add(tutorialId);
        LogService.LogDebug($"Tutorial {tutorialId} finished");
        OnTutorialCompleteEvent.Raise(tutorialId);
        SaveService.Save(_tutorialsCompletedList.ToList(), SaveKey); // after the listeners, who may switch saving on
        ProcessTutorialQueue();
        return true;
    }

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

    private void ProcessTutorialQueue()
    {
        if (!IsRunning && _tutorialsQueue.TryDequeue(out string? next))
            TryStartTutorial(next, addToQueue: false);
    }

    public bool IsRunningAny(string[] tutorialIds) => IsRunning && tutorialIds.Contains(CurrentTutorialId);

    public bool IsTutorialDone(string tutorialId) => _tutorialsCompletedList.Contains(tutorialId);

    public void UpdateWaitForClick(bool isClickable) => IsWaitForClick = isClickable;
}
