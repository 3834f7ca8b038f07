/*
 * Drives the tutorials from the late frame: it ticks the one that runs, or else opens windows that
 * were refused, or else looks at the game at intervals for a lesson to begin. A look walks the
 * moments in their order and dispatches the start signal of the first that is due and has room.
 * Begun and Completed answer the events of TutorialsManager, report to analytics and open what a
 * lesson has unlocked. The signals of scene loading set the flag without which no look is made.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>Begins each tutorial at its moment, moves it on, and opens afterwards what it has unlocked or kept waiting.</summary>
public sealed class TutorialHelper : Component
{
    /// <summary>Seconds between two looks at the game, and those that the player has for himself after a tutorial.</summary>
    private const float Interval = 0.2f,
        Breath = 4;

    /// <summary>Seconds that a flight must still last.</summary>
    private const float LeastFlight = Constants.GlobalConstants.SAFE_FLIGHT_TIME_TO_START_MISSIONS_TUTORIAL;
    private const eAirplaneType Freighter = eAirplaneType.Airplane100;

    [GetComponent]
    private TutorialOverlay _overlay;

    /// <summary>
    /// Holds at most one request for each type of window, the first that came. Filled by
    /// KeepForLater and emptied by OpenRefused.
    /// </summary>
    private readonly List<OpenWindowRequest> _refused = [];
    /// <summary>
    /// False until the first load has finished and again during each later one.
    /// </summary>
    private bool _isSceneThere;
    /// <summary>
    /// Both are in unscaled seconds, so a halted game does not stop the looks. Negative infinity
    /// lets the first lesson begin without a breath before it.
    /// </summary>
    private double _nextLook,
        _lastEnd = double.NegativeInfinity;

    [Inject]
    public TutorialService TutorialService { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public TutorialMoments Moments { get; set; }

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    [Inject]
    public IWindowsModel Windows { get; set; }

    [Inject]
    public IWindowsTutorialModel WindowsTutorialModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel Schedule { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public ResourceWildcardsModel ResourceWildcardsModel { get; set; }

    [Inject]
    public LockNavigationBarButtons LockNavigationBarButtons { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public OnSceneLoadStartSignal OnSceneLoadStartSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public SwitchAirplane SwitchAirplane { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    /// <summary>
    /// Handed to the running tutorial at each tick, and also part of IsCalm. One window that is not
    /// yet initialized is enough to make the game busy.
    /// </summary>
    private bool IsGameBusy =>
        !_isSceneThere
        || _overlay.IsCovered
        || AirplaneBuilder.IsEvolutionInProgress
        || Windows.All().Any(window => !window.IsWindowInitialized());

    /// <summary>Nothing is about to take the screen away, and no finger holds or drags anything.</summary>
    private bool IsCalm =>
        !IsGameBusy
        && Game.Current.Input.Touches is not [{ Phase: TouchPhase.Stationary or TouchPhase.Moved }]
        && !ScenesModel.IsFilm
        && (ScenesModel.CurrentScene != eSceneType.FlightPhase || FlightLeft > LeastFlight);

    /// <summary>
    /// What the timer shows plus the full length of all later points: a timer of 10 with points of
    /// 20 and 5 to follow gives 35. Outside the flight phase it is zero.
    /// </summary>
    private float FlightLeft =>
        Schedule.CurrentSchedulePhase == eAirplaneSchedulePhase.Flight
            ? Schedule.ScheduleTimer
                + Schedule.ScheduleInfo.Skip(Schedule.CurrentAirplaneSchedulePoint + 1).Sum(point => point.RealSecondsDuration)
            : 0;

    [PostConstruct]
    private void Listen()
    {
        Hear(OnSceneLoadStartSignal, _ => _isSceneThere = false);
        Hear(OnSceneLoadFinishSignal, _ => _isSceneThere = true);
        Hear(WindowsTutorialModel.Refused, KeepForLater);
        Hear(TutorialsManager.Begun, Begun);
        // The signal carries only the number of the step, so the name is taken from the last
        // active tutorial.
        Hear(TutorialService.OnStepCompleted, step => AnalyticsModel.TutorialStepComplete($"{TutorialsManager.LastActiveTutorial}", step));
        Hear(TutorialsManager.Completed, id => Completed(TutorialsManager.GetTutorialType(id)));
    }

    /// <summary>
    /// The order of the branches matters: refused windows wait while a tutorial runs, and then go
    /// out in a frame of their own before another lesson is sought.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (TutorialService.IsRunning)
            TutorialService.Tick(IsGameBusy);
        else if (_refused.Count > 0)
            OpenRefused();
        else if (_isSceneThere && Time.UnscaledNow >= _nextLook)
            Look();
    }

    private void Look()
    {
        _nextLook = Time.UnscaledNow + Interval;
        // The cards come before the test of the switches, so they are given even while tutorials
        // are disabled. LeadBack is asked last because it acts: when it returns true it has sent
        // the player elsewhere, and lessons wait for a later look.
        if (IsFreighterOwed)
            FleetModel.AddAirplaneUnlockCards(Freighter, FleetModel.GetNeededUnlockCards(Freighter), out _);
        else if (!TutorialsManager.DisableTutorial && !TutorialsManager.TutorialBlocker && !LeadBack())
            BeginWhatIsDue();
    }

    /// <summary>While the navigation bar is locked, a beginner whom a window has led elsewhere would never find back.</summary>
    private bool LeadBack()
    {
        // Completing WorldMap opens the whole navigation bar, see OpenTheWorld, so from then on
        // the player finds the way alone.
        if (TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap) || ScenesModel.CurrentScene == eSceneType.Landing)
            return false;
        var airplane = FleetModel[TutorialsManager.TutorialAirplaneType];
        // Until the airplane's lesson is over the player belongs aboard that airplane. Once it is
        // in maintenance the flight is behind him, and the headquarters is the place to be.
        if (!TutorialsManager.IsAirplaneTutorialCompleted && airplane.Phase != eAirplaneSchedulePhase.Maintenance)
        {
            if (FleetModel.GetSelectedAirplane() == airplane)
                return false;
            SwitchAirplane.Dispatch(airplane.AirplaneId);
            return true;
        }
        // Reached at each look until WorldMap is complete, so this call must bear being repeated.
        TutorialsManager.SetAirplaneTutorialToComplete();
        if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            return false;
        LoadScene.Dispatch(eSceneType.HeadquarterAirport);
        return true;
    }

    /// <summary>
    /// Begins one lesson at most. Those found to be known are completed on the way and the walk
    /// goes on, so one look can finish several and still begin another.
    /// </summary>
    private void BeginWhatIsDue()
    {
        foreach (var moment in Moments.All)
        {
            // From here on the variant that this player gets counts, for its completion, its id
            // and its start alike.
            var type = TutorialsManager.GetAlternativeTypeTutorialIsExist(moment.Type);
            if (TutorialsManager.IsTutorialComplete(type) || TutorialService.HasLeft(TutorialsManager.GetTutorialId(type)))
                continue;
            // Asked before IsDue, so a known lesson is completed even where it could not begin. If
            // an airplane is already assigned, HeadQuarter is completed here, and WorldMap, which
            // needs it, can begin in the same look.
            if (moment.IsKnown?.Invoke() == true)
                TutorialsManager.TryCompleteTutorial(type);
            else if (moment.IsDue() && HasRoomFor(moment))
            {
                Begin(type);
                return;
            }
        }
    }

    /// <summary>
    /// A lesson that is not urgent waits out the breath: 3 seconds after the last end it is
    /// refused, after 4.1 it may begin. Windows count only once the airplane's lesson is complete.
    /// Then a moment without a Window needs all of them closed, while one with a Window accepts
    /// that type or none.
    /// </summary>
    private bool HasRoomFor(TutorialMoment moment) =>
        IsCalm
        && (moment.IsUrgent || Time.UnscaledNow - _lastEnd > Breath)
        && (!TutorialsManager.IsAirplaneTutorialCompleted || Windows.All().All(window => window.GetType() == moment.Window));

    /// <summary>What has no machine is not taught, and holds nothing up.</summary>
    private void Begin(eTutorialType type)
    {
        // The machine knows its start signal only as a type, so that type must be bound for the
        // instance to be found.
        if (TutorialService.MachineOf(TutorialsManager.GetTutorialId(type)) is { } machine)
            ((Signal)InjectionBinder.GetInstance(machine.StartSignal)).Dispatch();
        else
            TutorialsManager.TryCompleteTutorial(type);
    }

    private void Begun(string id)
    {
        // The total counts states that hold a TextDialog, not the dialogs: of five states, three
        // of which speak, it reports 3.
        if (TutorialService.Current?.Machine is { } machine)
            AnalyticsModel.TutorialStart(
                $"{TutorialsManager.GetTutorialType(id)}",
                (int)TutorialsManager.GetTutorialType(id),
                machine.States.Count(state => state.Actions.Exists(action => action is TextDialog))
            );
    }

    private void Completed(eTutorialType type)
    {
        // A lesson completed without being taught is not the last active one, so it neither starts
        // the breath nor is reported as finished. What follows below applies to it all the same.
        if (type == TutorialsManager.LastActiveTutorial)
        {
            _lastEnd = Time.UnscaledNow;
            AnalyticsModel.TutorialComplete($"{type}");
        }
        if (GatesModel.IsAtLeastOneAirplaneAssigned())
            TutorialsManager.SetTutorialStepToCompleted(eTutorialStep.AssignPlane);
        // The type that arrives is the variant that was completed, hence both forms of this
        // lesson.
        if (type is eTutorialType.ProgressingBar or eTutorialType.ProgressingBarAlternative)
            LockNavigationBarButtons.Dispatch(false, [eNavigationButtonType.PlaneCollection]);
        else if (type == eTutorialType.WorldMap)
            OpenTheWorld();
        else if (type == eTutorialType.CargoPlane)
            ResourceWildcardsModel.TutorialCargoFinish();
    }

    private void OpenTheWorld()
    {
        OfflineProgressModel.EnableOfflineProgress(true);
        ManagersModelIAP.FinishTutorial();
        // False opens. The values are taken from the enum, so a button type added later is opened
        // as well.
        LockNavigationBarButtons.Dispatch(false, Enum.GetValues<eNavigationButtonType>());
    }

    /// <summary>Whoever is beyond its lesson, or has none, gets the first cargo airplane as it is.</summary>
    private bool IsFreighterOwed =>
        CargoModel.IsCargoUnlocked()
        && FleetModel[Freighter].GetPurchaseType() == ePurchaseType.Locked
        && TutorialsManager.IsTutorialComplete(eTutorialType.CargoFeatureIntro)
        && !FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);

    // ---- windows that came at the wrong time

    private void KeepForLater(OpenWindowRequest request)
    {
        // New airplanes have a queue of their own.
        if (request.Type != typeof(NewAirplanePopUp) && !_refused.Exists(kept => kept.Type == request.Type))
            _refused.Add(request);
    }

    private void OpenRefused()
    {
        // Copied and cleared first, because a dispatch may be refused again and add to the list,
        // which would break a loop running over it.
        var requests = _refused.ToArray();
        _refused.Clear();
        // The filter is lazy: whether a window is open is checked just before its own turn, after
        // the earlier requests have gone out. A request whose window is already open is dropped.
        foreach (var request in requests.Where(request => !Windows.IsWindowOpened(request.Type!)))
            OpenWindowSignal.Dispatch(InItsTurn(request));
    }

    /// <summary>Whoever comes late pushes nobody out, and is not forgotten where another has come first.</summary>
    private static OpenWindowRequest InItsTurn(OpenWindowRequest request) =>
        request.QueueOptions is QueueOptions.Force or QueueOptions.None ? request.Copy(QueueOptions.Queued) : request;
}
