/*
 * Counts down the selected airplane's schedule and brings up the scene that fits each new phase.
 * After InitializeAirplane, TimeTick has to run once a frame; it lowers the timer and lets
 * NextPoint go on to the next point or begin the landing. Phase changes come back through the
 * save's own event, so those begun elsewhere also reach PhaseChanged, which resets point and timer
 * and starts ShowPhase. The progress itself is kept in the airplane's AirplaneScheduleSave.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>Flies the shown airplane through its schedule, and loads the scene of each new phase, whoever has begun it.</summary>
public sealed class AirplaneFlightScheduleModel : Observable<AirplaneFlightScheduleModel>
{
    /// <summary>Seconds. Of phases that follow each other at once, only the last is shown.</summary>
    private const float SceneDelay = 0.1f;

    /// <summary>Seconds. The take-off scene leads on to the flight by itself; one that has not begun to by then is left.</summary>
    private const float LongestDeparture = 8;

    private AirplaneData? _airplane;
    /// <summary>
    /// Starts as an empty record, so the getters and ReleaseAirplane work before an airplane is
    /// shown.
    /// </summary>
    private AirplaneScheduleSave _save = new();
    private Routine? _sceneLoad;

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    /// <summary>When the scene of a new phase has been asked for.</summary>
    public GameEvent<eSceneType> OnPhaseChanged { get; } = new();

    /// <summary>The next point of the flight begins, with the facility that serves in it.</summary>
    public GameEvent<eFacilityType> OnLocalPhaseChanged { get; } = new();

    public AirplaneScheduleData CurrentScheduleData { get; private set; } = new();

    /// <summary>None until an airplane was shown.</summary>
    public eAirplaneSchedulePhase? CurrentSchedulePhase => _airplane?.Phase;
    public eSceneType CurrentScenePhase => _save.currentSchedulePhase.GetSceneTypeByAirplaneSchedulePhase();
    public int CurrentAirplaneSchedulePoint => _save.currentAirplaneSchedulePoint;
    public AirplaneScheduleData[] ScheduleInfo => _airplane?.GetSchedule() ?? [];
    public TimeSpan StartPhaseTime => TimeSpan.FromSeconds(_save.startPhaseTimeSeconds);

    /// <summary>Seconds that are left of the point, or of the landing.</summary>
    public float ScheduleTimer => _save.scheduleTimer;
    /// <summary>
    /// With 20 seconds at the start and 5 left this is 0.75. Phases without a timer have a start of
    /// 0 and give 0, not a division by zero.
    /// </summary>
    public float TimerProgress => _save.startScheduleTimer > 0 ? 1 - _save.scheduleTimer / _save.startScheduleTimer : 0;

    public float GetFlightDuration() => _airplane?.GetAirplaneFlightTime() ?? 0;

    public void InitializeAirplane()
    {
        if (FleetModel.GetSelectedAirplane() is not { } airplane)
            return;
        // Has to run while the field still holds the old save; otherwise the old airplane would go
        // on changing scenes from here.
        ReleaseAirplane();
        (_airplane, _save) = (airplane, airplane.AirplaneSchedule);
        var points = ScheduleInfo;
        // Service points alone are counted: service, other, service are numbered 1, none, 2.
        foreach (var (index, point) in points.Where(point => point.FacilityType.IsService()).Index())
            point.SetIndex(index + 1);
        // A saved point past the end of the schedule falls back to the first.
        CurrentScheduleData = airplane.GetSchedulePhaseData(
            CurrentAirplaneSchedulePoint < points.Length ? CurrentAirplaneSchedulePoint : 0
        );
        // Settles the points that a resumed flight has behind it: with a saved point of 2, those
        // are 0 and 1.
        foreach (var (index, passed) in points.Take(CurrentAirplaneSchedulePoint).Index())
            airplane.AirplaneFacilities.SettlePoint(index, passed.FacilityType);
        _save.OnPhaseChanged.Add(PhaseChanged);
    }

    public void ReleaseAirplane()
    {
        _save.OnPhaseChanged.Remove(PhaseChanged);
        // A scene still waiting to load must not appear once its airplane has been let go.
        _sceneLoad?.Stop();
    }

    public void TimeTick(TimeSpan gameTime)
    {
        // The timer is lowered inside the condition, and only in flight or landing, because the
        // phase is tested first. In other phases it stands still.
        if (
            _airplane is not { Phase: eAirplaneSchedulePhase.Flight or eAirplaneSchedulePhase.Landing } airplane
            || (_save.scheduleTimer -= Time.Frame) > 0
        )
            return;
        AnalyticsModel.EndStep(airplane.AirplaneId);
        if (airplane.Phase == eAirplaneSchedulePhase.Landing)
        {
            _save.startPhaseTimeSeconds = gameTime.TotalSeconds;
            _save.SetFlightEnd(skipLanding: false);
            return;
        }
        NextPoint(airplane, gameTime);
        AnalyticsModel.StartStep(airplane.AirplaneId, addNewStep: true);
    }

    private void NextPoint(AirplaneData airplane, TimeSpan gameTime)
    {
        // Must come before the increment, as it needs the index and kind of the point that is
        // ending.
        airplane.AirplaneFacilities.SettlePoint(CurrentAirplaneSchedulePoint, CurrentScheduleData.FacilityType);
        // In a schedule of 4 points, leaving point 3 makes the index 4 and begins the landing;
        // PhaseChanged then sets it back to 0.
        if (++_save.currentAirplaneSchedulePoint >= ScheduleInfo.Length)
        {
            // Written before the phase is set, so that whoever hears of the landing already reads
            // its start time.
            _save.startPhaseTimeSeconds = gameTime.TotalSeconds;
            _save.SetSchedulePhase(eAirplaneSchedulePhase.Landing);
            return;
        }
        CurrentScheduleData = ScheduleInfo[CurrentAirplaneSchedulePoint];
        _save.StartTimer(CurrentScheduleData.RealSecondsDuration);
        OnLocalPhaseChanged.Raise(CurrentScheduleData.FacilityType);
        SetChanged();
    }

    private void PhaseChanged(eAirplaneSchedulePhase _)
    {
        _save.currentAirplaneSchedulePoint = 0;
        CurrentScheduleData = _airplane!.GetSchedulePhaseData(0);
        // A flight starts with the length of its first point and a landing with that of its scene.
        // The other phases get 0, which TimeTick does not count down.
        _save.StartTimer(
            _airplane.Phase switch
            {
                eAirplaneSchedulePhase.Flight => CurrentScheduleData.RealSecondsDuration,
                eAirplaneSchedulePhase.Landing => FleetModel.LandingSceneTime,
                _ => 0,
            }
        );
        SetChanged();
        // Also cuts short the long take-off wait of an earlier phase, so that it cannot load its
        // scene over the new one.
        _sceneLoad?.Stop();
        _sceneLoad = CoroutineModel.StartCoroutine(ShowPhase());
    }

    private IEnumerator<Wait> ShowPhase()
    {
        yield return Wait.Seconds(SceneDelay);
        // The selection may have ended during the delay.
        if (!FleetModel.IsSelectedAirplane())
            yield break;
        var scene = CurrentScenePhase;
        // While the headquarters tutorial is unfinished, maintenance is replaced by the
        // headquarters, and OnPhaseChanged is not raised.
        if (
            scene == eSceneType.MaintenancePhase
            && !TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter))
        )
        {
            TutorialsManager.SetAirplaneTutorialToComplete();
            LoadScene.Dispatch(eSceneType.HeadquarterAirport);
            yield break;
        }
        bool departs = scene == eSceneType.FlightPhase && ScenesModel.CurrentScene == eSceneType.TakeOff;
        // Loads nothing when the take-off scene will lead on by itself or the flight scene is
        // already shown. A landing that falls while a loot box window is open goes to the
        // headquarters instead.
        if (!departs && (scene != eSceneType.FlightPhase || ScenesModel.CurrentScene != eSceneType.FlightPhase))
            LoadScene.Dispatch(
                scene == eSceneType.Landing && ShopManager.LootBoxOpenWindowIsActive ? eSceneType.HeadquarterAirport : scene
            );
        // Names the scene of the phase, even where another was loaded or none was needed.
        OnPhaseChanged.Raise(scene);
        if (!departs)
            yield break;
        yield return Wait.Seconds(LongestDeparture);
        // Steps in only if the take-off scene is still there and its animation is not running; one
        // under way is left to finish.
        if (ScenesModel.CurrentScene == eSceneType.TakeOff && !ScenesModel.IsTakeOffAnimationActive)
            LoadScene.Dispatch(scene);
    }
}
