/*
 * Provides the greeter at the cabin door and governs what it does there. OnBoarding judges every
 * scene load and schedule change by one rule: it creates a steward during take-off if none is
 * there, and dismisses it in any other scene. The new steward starts in StewardOnBoardingState,
 * which walks to the door point chosen by OnBoarding, waves until a gate or airport reports the
 * selected airplane as served, and then returns to a seat. A skipped boarding or the start of the
 * take-off animation cuts this short and puts the steward in place at once.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.Core.Pool;
using static CharacterAnimatorProperties;

/// <summary>At the door: sends a steward to greet the guests while they board.</summary>
public sealed class OnBoarding : InteractableBehaviour, IObserver<AirplaneFlightScheduleModel>
{
    /// <summary>Greets in airplanes that have no food cart.</summary>
    private const string Purser = "Stewards-Slim-Female-Blond-White-Airplane1---Attentad_female_re";

    [Authored]
    private Transform _onBoardingPoint;

    /// <summary>Where the steward stands at an airport, and at the headquarters.</summary>
    [Authored]
    private Transform _onBoardingTargetPoint,
        _onBoardingHQTargetPoint;

    private eSceneType _currentSceneType;
    /// <summary>
    /// Read through Greeter; while that is null, a new steward may be sent.
    /// </summary>
    private Borrowed<Character> _onBoardingCharacter;

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public CharacterFactory CharacterFactory { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public Character? Greeter => _onBoardingCharacter.Value;
    public override bool CanInteract
    {
        get => Object.IsActiveInScene;
        // Assignments are ignored: only being active in the scene counts.
        set { }
    }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(OnSceneLoaded, LoadSceneListener);
        LoadSceneListener(ScenesModel.CurrentScene); // the scene may have been there before the cabin
        this.Observe(AirplaneFlightScheduleModel);
        AtEnd(Dismiss);
    }

    private void LoadSceneListener(eSceneType scene)
    {
        _currentSceneType = scene;
        // The schedule need not change along with the scene, so it is judged again here.
        OnObjectChanged(AirplaneFlightScheduleModel);
    }

    public void OnObjectChanged(AirplaneFlightScheduleModel schedule)
    {
        // Only the scene dismisses the greeter. If the phase moves on within the take-off scene,
        // the steward stays and its own state decides when to end.
        if (_currentSceneType != eSceneType.TakeOff)
            Dismiss();
        else if (Greeter == null && schedule.CurrentSchedulePhase == eAirplaneSchedulePhase.TakeOff && TutorialsManager.KnowsTheBasics())
            Send();
    }

    private void Send()
    {
        // The first crew member required by the food cart greets; if any link of this chain is
        // missing, the purser does.
        string id =
            AirplaneFlightFacilitiesModel.GetData(eFacilityType.FoodCart, 0)?.CrewRequired.GetCharacterDataByIndex(0)?.CharacterId
            ?? Purser;
        var greeter = CharacterFactory.Create(
            new(
                id,
                CharacterFactory.GetCharacterTypeById(id),
                _onBoardingPoint.Position,
                _onBoardingPoint.Rotation,
                typeof(StewardOnBoardingState)
            )
        );
        // Without a selected airplane this is false, and the airport's point is used.
        bool isAtHome = FleetModel.GetSelectedAirplane()?.AirplaneAirport.destination == eAirplaneDestination.ToAirport;
        // Has to be set right after creation: the state takes the door from here without a null
        // check, and its course waits only one frame before that.
        greeter.CharacterState.OnBoardingTargetPoint = isAtHome ? _onBoardingHQTargetPoint : _onBoardingTargetPoint;
        (greeter.Context.CrewCharacter.FacilityType, greeter.Context.CrewCharacter.FacilityTarget) = (
            eFacilityType.NONE,
            InteractablePointType.OnBoarding
        );
        _onBoardingCharacter = greeter;
    }

    private void Dismiss() => Greeter?.PoolObject.Destroy();
}

/// <summary>Waves at the door until boarding is over, and takes a seat.</summary>
public sealed class StewardOnBoardingState : BaseDefaultCharacterState
{
    /// <summary>
    /// The first flag ends the waving, the second lets a change of phase end the state, and the
    /// third breaks it off at once.
    /// </summary>
    private bool _finishOnBoarding,
        _finishTakeoff,
        _finishBySkip;

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    protected override void OnEnable()
    {
        Hear(FinishGateServeSignal, (id, isSkipped) => OnServed(GatesModel.GetGateByID(id), isSkipped));
        Hear(FinishAirportServeSignal, (id, isSkipped) => OnServed(MapModel.GetAirportData(id), isSkipped));
    }

    private void OnServed(BoardingPlace? place, bool isSkipped)
    {
        // Other airplanes are served too, and their signals must not end the greeting here.
        if (place?.CurrentServePlaneId == FleetModel.SelectedAirplaneId)
            (_finishOnBoarding, _finishBySkip) = (true, isSkipped);
    }

    protected override IEnumerator<Wait> OnLoad()
    {
        var door = Context.CharacterState.OnBoardingTargetPoint!;
        Context.SetSitting(false);
        yield return Wait.For(Context.AgentController.AlignToTransform(door));
        Context.AgentController.Ride(door);
        yield return Wait.Seconds(0.3f); // whoever is still walking does not wave
        Context.Begin(HandWaveTriggerHash, HandWaveOutTriggerHash);
        // A signal that came during the walk is kept in the flag, so this wait then passes at
        // once.
        yield return Wait.Until(() => _finishOnBoarding);
        LeaveDoor();
        yield return ReturnToSeat();
        // From here on the end of the take-off phase may break the state; before, it would have
        // cut off the way to the seat.
        _finishTakeoff = true;
        // Keeps the routine from ending, which would bring on the next state before the break
        // condition holds.
        yield return Wait.For(InfinityWait());
    }

    /// <summary>Whoever still walked when the airplane begins to roll would be left behind.</summary>
    protected override bool BreakCondition() =>
        _finishBySkip
        || ScenesModel.IsTakeOffAnimationActive
        || _finishTakeoff && AirplaneFlightScheduleModel.CurrentSchedulePhase != eAirplaneSchedulePhase.TakeOff;

    /// <summary>
    /// All of it happens in the call itself, so no further step is left to wait for.
    /// </summary>
    protected override IEnumerator<Wait> OnBreak()
    {
        LeaveDoor();
        TeleportCrew();
        return Nothing;
    }

    private void LeaveDoor()
    {
        Context.Animator.ResetTrigger(HandWaveTriggerHash);
        Context.Animator.SetTrigger(HandWaveOutTriggerHash);
        // Keeps a seat already assigned, also when a break calls this a second time after the
        // waving.
        Context.CharacterState.ActiveSeat ??= InteractablesManager.FindUnsafe(InteractablePointType.StewardsSeat);
    }
}
