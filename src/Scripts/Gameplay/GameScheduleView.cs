/*
 * Drives the models once a frame from a single component, so that they advance in a fixed order.
 * Nothing ticks until the first scene has loaded, and ticking ends when a restart is announced.
 * OnFrame guards and wraps UpdateTick, which moves the clocks first, then the background models,
 * and last the selected airplane.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Services;

/// <summary>Moves on all that goes its way without the player, whatever scene is shown. The order counts: a new feature
/// adds its line where its own time has come.</summary>
public sealed class GameScheduleView : Component
{
    /// <summary>
    /// Set by the first loaded scene and never cleared, so the ticks also go on while later scenes
    /// are loading.
    /// </summary>
    private bool _sceneLoaded;

    [Inject]
    public ApplicationFocusChangedSignal ApplicationFocusChangedSignal { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public PreRestartApplicationSignal PreRestartApplicationSignal { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public GlobalAirportsStatusUpdater GlobalAirportsStatusUpdater { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [PostConstruct]
    private void Begin()
    {
        // Both handlers are attached before any tick can pass, because only CheckSceneLoaded opens
        // the guard in OnFrame.
        Hear(SceneLoaded, CheckSceneLoaded);
        // The next game goes on from the saves of the leaving: whatever this one still did would be paid and reported twice.
        Hear(PreRestartApplicationSignal, () => Enabled = false);
    }

    /// <summary>Gates work once the player has seen them, and from then on in every scene.</summary>
    private void CheckSceneLoaded(eSceneType scene)
    {
        _sceneLoaded = true;
        // Runs on each return to the headquarters, so a gate may be marked more than once.
        if (scene == eSceneType.HeadquarterAirport)
            GatesModel.GetGatesList().ForEach(gate => gate.SetGateWasInitialized());
    }

    protected override void OnFrame()
    {
        if (!_sceneLoaded)
            return;
        // The whole tick shares one Gather scope, which is closed even when a model throws.
        using (Game.Current.Data.Gather())
            UpdateTick();
    }

    public void UpdateTick()
    {
        // Read once, so that all models of this tick advance by the same step.
        float deltaTime = Time.Frame;
        TimeManager.OnScheduleUpdate();
        GameScheduleModel.UpdateTick();
        // Taken after GameScheduleModel has ticked, so it is the time of this frame. The fleet in
        // the background and the shown airplane both get this one value; reading it earlier would
        // leave them a tick behind.
        var gameTime = GameScheduleModel.DayTimer;
        GlobalAirportsStatusUpdater.UpdateTick();
        FleetModel.CalculateFleetInBackground(gameTime, deltaTime);
        MapModel.OnScheduleUpdate(deltaTime);
        BuildersModel.OnScheduleUpdate(deltaTime);
        DepositModel.OnScheduleUpdate(deltaTime);
        GatesModel.OnScheduleUpdate(deltaTime);
        VipPassengerModel.CheckStartNextCycle();
        WarehouseModel.OnScheduleUpdate(deltaTime);
        MissionsModel.CheckStartNextMission();
        EventMissionsModel.CheckTimeToResetMissions();
        // Without a selected airplane there is no flight to advance here; the background
        // calculation above runs either way.
        if (FleetModel.IsSelectedAirplane())
            FlyShownAirplane(gameTime);
    }

    private void FlyShownAirplane(TimeSpan gameTime)
    {
        // Read before TimeTick, which may change the phase. A tick that starts in Flight therefore
        // still charges wages, even if it ends in Landing; one that starts in Landing moves the
        // time but charges none.
        var phase = AirplaneFlightScheduleModel.CurrentSchedulePhase;
        if (phase is eAirplaneSchedulePhase.Flight or eAirplaneSchedulePhase.Landing)
            AirplaneFlightScheduleModel.TimeTick(gameTime);
        if (phase is eAirplaneSchedulePhase.Flight)
            AirplaneFlightFacilitiesModel.ExecuteWageCosts();
    }

    /// <summary>
    /// Passed on at once, also before the first scene has loaded, as it does not depend on the
    /// guard in OnFrame.
    /// </summary>
    protected override void OnFocus(bool focused) => ApplicationFocusChangedSignal.Dispatch(focused);
}
