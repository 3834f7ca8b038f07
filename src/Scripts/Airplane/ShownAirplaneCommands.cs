/*
 * Changes which airplane the player sees from inside. SwitchAirplaneCommand takes down the one
 * that is shown through DestroyAirplane and then dispatches InitializeAirplane.
 * InitializeAirplaneCommand selects the new airplane, has its model created and the scene of its
 * phase loaded, and waits in a routine until both are there; only then do passengers and
 * breakdowns start. DestroyAirplaneCommand releases the models again and clears the selection. The
 * commands share the selected id in FleetModel, and the DestroyAirplane signal also stops a wait
 * that is still running.
 */
namespace Quillmoor.Scripts;

/// <summary>Shows the inside of the airplane with that id.</summary>
public sealed class SwitchAirplane : Signal<int>;

/// <summary>Sets up the airplane with that id. Only <see cref="SwitchAirplaneCommand"/> asks for it.</summary>
public sealed class InitializeAirplane : Signal<int>;

/// <summary>The shown airplane's model is put together.</summary>
public sealed class OnAirplaneBuilded : Signal;

/// <summary>Takes down the airplane that is shown, and has another one set up.</summary>
public sealed class SwitchAirplaneCommand : Command
{
    [Inject]
    public int AirplaneId { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneSwitcher AirplaneSwitcher { get; set; }

    [Inject]
    public DestroyAirplane DestroyAirplane { get; set; }

    [Inject]
    public InitializeAirplane InitializeAirplane { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    public override void Execute()
    {
        // Both halves matter: if an id is selected but no model stands, the same airplane is set
        // up anew instead of only moving the camera.
        bool isOneShown = FleetModel.IsSelectedAirplane() && AirplaneSwitcher.IsAirplaneExist();
        // An unknown id ends the command before anything is taken down, so the airplane that is
        // shown stays.
        if (FleetModel.GetAirplane(AirplaneId) is not { } airplane)
            return;
        if (isOneShown && AirplaneId == FleetModel.SelectedAirplaneId)
        {
            if (IdleCameraController.Alive() is { } camera && camera.CameraZoomValue > camera.CameraHideCapZoomValue)
                camera.ReturnToStart(); // from afar one would only see its roof
            return;
        }
        // The old airplane goes while its id is still the selected one; InitializeAirplaneCommand
        // overwrites that id.
        if (isOneShown)
            DestroyAirplane.Dispatch();
        airplane.SetNewPurchasedState(false);
        InitializeAirplane.Dispatch(AirplaneId);
    }
}

/// <summary>Selects an airplane, leads to the scene of its phase and, when all stands, starts the life in it.
/// <see cref="DestroyAirplane"/> ends the wait.</summary>
public sealed class InitializeAirplaneCommand : Command
{
    /// <summary>
    /// Kept so that GiveUp can stop the routine from outside it.
    /// </summary>
    private Routine? _waiting;
    private bool _isSceneLoaded;

    [Inject]
    public int AirplaneId { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public AirplaneFlightModel AirplaneFlightModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public AirplaneSwitcher AirplaneSwitcher { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public AirplanePassengersModel AirplanePassengersModel { get; set; }

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public DestroyAirplane DestroyAirplane { get; set; }

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitched { get; set; }

    [Inject]
    public OnAirplaneLoaded OnAirplaneLoaded { get; set; }

    public override void Execute()
    {
        // The InitializeAirplane calls below pass no id, so the selection has to be set before
        // them.
        FleetModel.SetSelectedAirplaneId(AirplaneId);
        if (FleetModel.GetSelectedAirplane() is not { } airplane)
            return;
        AirplaneFlightScheduleModel.InitializeAirplane();
        AirplaneFlightModel.InitializeAirplane();
        AirplaneFlightFacilitiesModel.InitializeAirplane();
        AirplaneSwitcher.CreateAirplane();
        OnAirplaneSwitched.Dispatch();
        // Until the player knows the basics, an airplane is put at take-off. This must come before
        // Arrive, which picks the scene from the airplane's phase.
        if (!TutorialsManager.KnowsTheBasics())
            airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.TakeOff);
        RetainFor(_waiting = CoroutineModel.StartCoroutine(Arrive(airplane)));
    }

    private IEnumerator<Wait> Arrive(AirplaneData airplane)
    {
        _isSceneLoaded = false;
        // Listens before it asks for the scene, so that a load which ends within the dispatch is
        // not missed; the flag is cleared earlier for the same reason.
        OnSceneLoaded.Add(SceneLoaded);
        DestroyAirplane.Add(GiveUp);
        try
        {
            LoadScene.Dispatch(airplane.Phase.GetSceneTypeByAirplaneSchedulePhase());
            // Scene and model may become ready in either order, so each check asks for both.
            yield return Wait.Until(() => _isSceneLoaded && AirplaneBuilder.IsAirplaneReady);
            yield return Wait.Frame; // the facilities' views register when they start
        }
        finally
        {
            // Once the wait has ended, a later DestroyAirplane or scene change no longer concerns
            // this command.
            OnSceneLoaded.Remove(SceneLoaded);
            DestroyAirplane.Remove(GiveUp);
        }
        // A stopped routine does not get this far, so an airplane that is left during the load is
        // not marked ready and gets no passengers.
        FleetModel.SetSelectedAirplaneReady();
        AirplaneFlightFacilitiesModel.InitManualIncome();
        AirplanePassengersModel.InitializeAirplane(airplane);
        BreakdownsView.InitializeAirplane();
        // Comes last, so that listeners find the facilities, passengers and breakdowns already set
        // up.
        OnAirplaneLoaded.Dispatch();
    }

    private void SceneLoaded(eSceneType scene) => _isSceneLoaded = true;

    private void GiveUp() => _waiting?.Stop();
}

/// <summary>No airplane is shown any more: it flies on with the others.</summary>
public sealed class DestroyAirplaneCommand : Command
{
    [Inject]
    public AirplaneSwitcher AirplaneSwitcher { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public AirplanePassengersModel AirplanePassengersModel { get; set; }

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    public override void Execute()
    {
        // Passengers and breakdowns are released while the model and the selected id are still
        // there, the schedule and the facilities after both are gone.
        AirplanePassengersModel.ReleaseAirplane();
        BreakdownsView.ReleaseAirplane();
        AirplaneSwitcher.DestroyAirplane();
        FleetModel.ResetSelectedAirplaneId();
        AirplaneFlightScheduleModel.ReleaseAirplane();
        AirplaneFlightFacilitiesModel.ReleaseAirplane();
    }
}
