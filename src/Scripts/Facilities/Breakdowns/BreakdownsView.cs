/*
 * Keeps a queue of broken facilities and a list of technicians for the shown airplane, and matches
 * them whenever something changes. InitializeAirplane fills the queue and switches the matching
 * on; ReleaseAirplane switches it off and empties both lists. Breakages arrive by signal and wait
 * for a reaction time, while a new technician, a finished task or the start of the flight phase
 * leads straight to CalculateWorkSchedule. That method prunes the queue, hands out tasks during
 * the flight and sends finished technicians away.
 */
namespace Quillmoor.Scripts;

/// <summary>Hands the broken facilities of the shown airplane to its technicians, the one that broke first before the others.</summary>
public sealed class BreakdownsView : Component
{
    private readonly List<FacilityData> _allBrokenFacilities = [];
    private readonly List<TechnicianController> _technicians = [];
    private Routine? _reaction;
    private bool _isInitialized;

    [Inject]
    public FacilityBreakageSignal FacilityBreakageSignal { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public SceneObject? BreakdownItemWarningIcon => Info.BreakdownItemWarningIcon;
    public SceneObject? BreakdownWarningReminder => Info.BreakdownWarningReminder;

    private BreakdownsInfo Info => ConfigsHolderModel.GetBreakdownsConfig();

    protected override void OnStart()
    {
        Hear(FacilityBreakageSignal, DetectNewBreakage);
        Hear(
            AirplaneFlightScheduleModel.OnPhaseChanged,
            scene =>
            {
                if (scene == eSceneType.FlightPhase)
                    CalculateWorkSchedule();
            }
        );
    }

    public void InitializeAirplane()
    {
        _allBrokenFacilities.Clear();
        _allBrokenFacilities.AddRange(
            AirplaneFlightFacilitiesModel.FindAllBrokenFacilities().OrderBy(facility => facility.GetBreakdownTime())
        );
        // Has to be set before the call below, which returns at once while it is false.
        _isInitialized = true;
        _allBrokenFacilities.ForEach(GiveBack); // whoever was sent before the airplane was left is gone
        CalculateWorkSchedule();
    }

    public void ReleaseAirplane()
    {
        _isInitialized = false;
        StopRoutines();
        _allBrokenFacilities.Clear();
        _technicians.Clear();
    }

    /// <summary>
    /// Repairs are ignored here, as CalculateWorkSchedule removes mended facilities itself. A
    /// facility that is already queued keeps its place when another of its parts breaks.
    /// </summary>
    public void DetectNewBreakage(FacilityData facility, bool isBroken)
    {
        if (!isBroken || !_isInitialized || (int)facility.AirplaneOwner != AirplaneFlightFacilitiesModel.AirplaneID)
            return;
        if (!_allBrokenFacilities.Contains(facility))
            _allBrokenFacilities.Add(facility);
        _reaction?.Stop(); // what breaks at about the same time is mended in one go
        _reaction = Run(React());
    }

    private IEnumerator<Wait> React()
    {
        yield return Wait.Seconds(Info.TechnicianTimeToReaction);
        CalculateWorkSchedule();
    }

    // ---- technicians

    /// <summary>Whoever comes on board joins.</summary>
    public void AddNewTechnician(TechnicianController technician)
    {
        if (!_technicians.Contains(technician))
            _technicians.Add(technician);
        CalculateWorkSchedule();
    }

    /// <summary>What he has not finished is given out again.</summary>
    public void RemoveTechnician(TechnicianController technician)
    {
        if (!_technicians.Remove(technician))
            return;
        // A finished task has nothing to give back; any other status would leave parts marked as
        // waiting for somebody who is gone.
        if (technician.Task is { StatusOfTask: not TechnicianTask.TaskStatus.Done } task)
            GiveBack(task.Facility);
        if (IsOn)
            _reaction = Run(React());
    }

    /// <summary>
    /// Marks the unfinished parts as broken anew, because HandOutTasks passes over a facility with
    /// a part that waits or is being repaired. Each part keeps its own breakdown time, so the order
    /// of first breakage survives.
    /// </summary>
    private static void GiveBack(FacilityData facility)
    {
        foreach (var part in facility.GetBrokenUpgradables())
            part.FacilityBreakage(part.FacilityState.BreakdownTime);
    }

    public TechnicianController? FindFreeTechnician() => _technicians.Find(technician => technician.IsFree);

    public void CalculateWorkSchedule()
    {
        if (!_isInitialized)
            return;
        _allBrokenFacilities.RemoveAll(facility => !facility.FacilityBroken);
        // Whoever skips ahead sees technicians during the boarding. They would drop an order and keep its task for the whole flight.
        if (AirplaneFlightScheduleModel.CurrentSchedulePhase == eAirplaneSchedulePhase.Flight)
            HandOutTasks();
        // Comes after the handing out, so that it looks at the tasks technicians hold by then.
        foreach (var technician in _technicians.Where(technician => technician.Task?.StatusOfTask == TechnicianTask.TaskStatus.Done))
            technician.GoToSpawn();
    }

    private void HandOutTasks()
    {
        // The technician is looked for first, because preparing a task marks parts as waiting.
        // With nobody free, such marks would make later rounds skip the facility. The copy allows
        // the queue to change during the loop.
        foreach (var facility in _allBrokenFacilities.Where(facility => !facility.FacilityWaitTechnician).ToArray())
            if (FindFreeTechnician() is { } technician && PrepareTechnicianTask(facility) is { } task)
                Send(technician, task);
    }

    private void Send(TechnicianController technician, TechnicianTask task)
    {
        technician.SetNewTask(task, teleportOnPoint: task.Facility.BrokenAfterSave);
        // Finishing starts a new round, in which he may get the next facility or be sent away.
        task.TaskStatusChanged.Add(status =>
        {
            if (status == TechnicianTask.TaskStatus.Done)
                CalculateWorkSchedule();
        });
    }

    /// <returns>None when no broken part has a place at which to mend it.</returns>
    private TechnicianTask? PrepareTechnicianTask(FacilityData facility)
    {
        // Parts and places are paired by position, so both must come in the same order. Zip stops
        // at the shorter list: three broken parts and two places give two steps at most. Without a
        // view there are no places and hence no task.
        var places = AirplaneFlightFacilitiesModel.GetFacilityView(facility.FacilityType, facility.Index)?.GetBrokenFacilityItems() ?? [];
        TechnicianTask.TaskStep[] steps =
        [
            .. facility
                .GetBrokenUpgradables()
                .Zip(places)
                .Where(pair => pair.Second != null)
                .Select(pair => new TechnicianTask.TaskStep(pair.First, pair.Second!)),
        ];
        foreach (var step in steps)
            step.facilityItemData.FacilityWaitingTechnician(GameScheduleModel.DayTimer);
        // On null the technician gets no order, and the facility stays queued for the next round.
        return steps.Length == 0 ? null : new(facility, steps);
    }
}
