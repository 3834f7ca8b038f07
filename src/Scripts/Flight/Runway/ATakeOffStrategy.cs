namespace Quillmoor.Scripts;

/// <summary>The take-off of one class of airplanes: waits for the end of the service, departs, and leads on to the flight.</summary>
public abstract class ATakeOffStrategy : Component
{
    /// <summary>Seconds from the first roll until the flight's scene is asked for.</summary>
    private const float DepartureSeconds = 4;

    /// <summary>A boarding that ends sooner leaves no time to teach anything.</summary>
    private const float LeastTutorialSeconds = Constants.GlobalConstants.SAFE_FLIGHT_TIME_TO_START_TUTORIAL;

    private bool _isWaiting;

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public AirplaneDoorState AirplaneDoorState { get; set; }

    [Inject]
    public AirplaneTakeInOffStartedSignal AirplaneTakeInOffStartedSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public abstract eAirplaneClass PlaneClass { get; }

    protected TakeOffController Controller { get; private set; } = null!;

    /// <summary>The one that the scene was set for, even if the player has chosen the next.</summary>
    protected AirplaneData Airplane { get; private set; } = null!;
    protected bool IsAtHome => Airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport;
    protected bool KnowsBasics => TutorialsManager.KnowsTheBasics();

    public void Init(TakeOffController controller) => Controller = controller;

    protected override void OnStart()
    {
        if (FleetModel.GetSelectedAirplane() is not { } airplane)
            return;
        Airplane = airplane;
        Hear(LoadScene, _ => Unsubscribe());
        Prepare();
        Run(SubscribeWhenBuilt());
    }

    /// <summary>Parts of an airplane that is still being built would miss their cues.</summary>
    private IEnumerator<Wait> SubscribeWhenBuilt()
    {
        yield return Wait.Until(() => FleetModel.SelectedAirplaneReady);
        Subscribe();
    }

    /// <summary>Brings what serves the airplane.</summary>
    protected abstract void Prepare();

    protected abstract void OnServeFinished(bool skipped);

    protected virtual void Subscribe()
    {
        if (!KnowsBasics)
            return;
        if (Airplane.Phase == eAirplaneSchedulePhase.Flight) // the service has ended while the scene was loading
        {
            OnServeFinished(skipped: true);
            return;
        }
        _isWaiting = true;
        AirplaneDoorState.Dispatch(eAirplaneDoorState.OpenFast);
        Hear(FinishGateServeSignal, FinishGateServe);
        Hear(FinishAirportServeSignal, FinishAirportServe);
        TeachBoardingAbroad();
    }

    /// <summary>Another scene is on its way, and this one must not lead anywhere else.</summary>
    private void Unsubscribe()
    {
        _isWaiting = false;
        StopRoutines();
    }

    private void TeachBoardingAbroad()
    {
        if (
            !IsAtHome
            && !TutorialsManager.IsRunning
            && !TutorialsManager.IsTutorialComplete(eTutorialType.PlaneInAnotherAirport)
            && TripClock.PlaceOf(Airplane)?.LeftServiceTime > LeastTutorialSeconds
        )
            TutorialsManager.TryStartTutorial(eTutorialType.PlaneInAnotherAirport);
    }

    public void FinishGateServe(int gateId, bool finishBySkip) =>
        Finish(IsAtHome && gateId == Airplane.AirplaneAirport.GateIndexInProcess, finishBySkip);

    public void FinishAirportServe(int airportId, bool finishBySkip) =>
        Finish(!IsAtHome && airportId == Airplane.AirplaneAirport.airportId, finishBySkip);

    private void Finish(bool isOurs, bool skipped)
    {
        if (!isOurs || !_isWaiting)
            return;
        _isWaiting = false;
        OnServeFinished(skipped);
    }

    /// <summary>The roof goes on, and the camera no longer follows the finger.</summary>
    protected void CloseUp()
    {
        Controller.CameraController.SetCameraToAnimationMode();
        AirplaneTakeInOffStartedSignal.Dispatch();
    }

    protected void ShowTakeOffAnimation()
    {
        SoundServicesModel.PlaySound(Sounds.TakeOff);
        AirplaneTakeInOffStartedSignal.Dispatch();
        StartTakOffAnimation.Dispatch();
        ScenesModel.SetTakeOffStarted();
        if (!ShopManager.LootBoxOpenWindowIsActive)
            Run(CloseWindows());
        Controller.CameraController.ShowMoveCameraToPlaneAnimation();
        Controller.AirportRunway.ShowTakeOffAnimation();
        Run(LoadSceneFlight());
    }

    private IEnumerator<Wait> CloseWindows()
    {
        yield return Wait.Until(() => WindowsModel.WindowsInOpeningState.Count == 0);
        WindowsModel.TakeAllAway();
    }

    private IEnumerator<Wait> LoadSceneFlight()
    {
        yield return Wait.Seconds(DepartureSeconds);
        LoadScene.Dispatch(eSceneType.FlightPhase);
    }
}
