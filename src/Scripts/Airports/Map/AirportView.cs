/*
 * Ties the airport with the authored id to its island: InitAirport looks it up, sets up the sign
 * and the visuals, and subscribes to what can change them. Events about money, stock, gates, cargo
 * or the airport itself end in UpdateMapObject, which works out the sign's flags afresh from the
 * models, so no event has to say what changed. The island's looks are left to the visuals
 * controller, which hears of upgrade states and unlocks from here. Where the lookup finds nothing,
 * no subscription is made and the island stays as the scene has it.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.OfflineProgress;

/// <summary>An airport's island on the map. This part keeps its sign and its looks true.</summary>
public sealed partial class AirportView : Component, IFocusObject, IObserver<PlayerMoneyModel>, IObserver<WarehouseResourcesModel>
{
    [Authored]
    private int _airportID;

    [Authored]
    private AirportMapIconHolder _airportMapIcon;

    [Authored]
    private AirportViewVisualsController _airportVisualsController;

    [Authored]
    private ComponentClickableListener _clickableListener;

    /// <summary>Where routes end.</summary>
    [Authored]
    private Transform _pathPoint;

    /// <summary>Metres by which the middle of its route is drawn upwards.</summary>
    [Authored]
    private int _pathCurveHeight = 8;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public RecalculateOfflineTimersSignal RecalculateOfflineTimersSignal { get; set; }

    /// <summary>None where the tables don't know it.</summary>
    public AirportUpgradable? AirportUpgradable { get; private set; }

    public int AirportID => _airportID;
    /// <summary>
    /// Zero without an airport. RegionView presents only islands with a level above zero, so such a
    /// view is never chosen for the camera.
    /// </summary>
    public int UnlockLevel => AirportUpgradable?.BaseRequirementsFromConfig.AccountLevel ?? 0;
    public Vector3 PathPointPosition => _pathPoint.Position;
    public int PathCurveHeight => _pathCurveHeight;

    public void InitAirport()
    {
        // Leaving here also skips HearTaps, which is why the handlers may take the airport as
        // present. UpdateMapObject is public and tests for it again.
        if ((AirportUpgradable = MapModel.GetAirportData(_airportID)) is not { } airport)
            return;
        _airportMapIcon.Init(airport, OnDoneClick);
        _airportVisualsController.Init(airport, this);
        Hear(airport.OnPurchaseType, OnPurchaseStateChanged);
        Hear(airport.OnUpgraded, _ => OnAirportUpgraded());
        Hear(airport.OnUpgradeStateChanged, (state, _) => OnUpgradeStateChanged(state));
        Hear(airport.NotificationStateChanged, OnNotificationStateChanged);
        Hear(GatesModel.OnGateBuilt, _ => UpdateMapObject());
        Hear(GatesModel.OnAirportAssignmentChanged, _ => UpdateMapObject());
        Hear(CargoModel.OnCargoUnlocked, UpdateMapObject);
        // Waits a frame before it redraws, so that what other listeners of the signal change in
        // the same frame is already in the state that is read.
        Hear(RecalculateOfflineTimersSignal, () => Run(UpdateNextFrame()));
        HearTaps();
        // The sign shows whether the airport can be built or upgraded, and the map model is asked
        // that anew at each change of money or stock.
        this.Observe(PlayerMoneyModel);
        this.Observe(WarehouseResourcesModel);
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateMapObject();

    public void OnObjectChanged(WarehouseResourcesModel model) => UpdateMapObject();

    public void UpdateMapObject()
    {
        // Ownership gives the base and the other flags are added independently. A purchased
        // airport under construction, with cargo unlocked and no active destination, gets
        // Purchased, Building and Manufacture, and ReadyToUpgrade too if CanUpgrade holds.
        if (AirportUpgradable is { } airport)
            _airportMapIcon.UpdateState(
                Ownership(airport)
                    | If(airport.UpgradeState == eUpgradeState.Ready, AirportIconState.Ready)
                    | If(airport.UpgradeState == eUpgradeState.InProgress, AirportIconState.Building)
                    | If(CargoModel.IsCargoUnlocked(), AirportIconState.Manufacture)
                    | If(airport.DestinationStatus.DestinationState == eDestinationState.Active, AirportIconState.Assigned)
            );
    }

    /// <summary>
    /// The first matching arm wins. An airport in Building counts as purchased once its
    /// construction is Ready, although the player has not yet confirmed it; in any other upgrade
    /// state it still counts as available.
    /// </summary>
    private AirportIconState Ownership(AirportUpgradable airport) =>
        (airport.PurchaseType, airport.UpgradeState) switch
        {
            (ePurchaseType.Locked, _) => AirportIconState.Locked,
            (ePurchaseType.Purchased, _) or (ePurchaseType.Building, eUpgradeState.Ready) => AirportIconState.Purchased
                | If(CanUpgrade(airport), AirportIconState.ReadyToUpgrade),
            (ePurchaseType.AvailableToPurchase or ePurchaseType.Building, _) => AirportIconState.Available
                | If(MapModel.CanBuild(airport), AirportIconState.ReadyToBuild),
            _ => AirportIconState.Default,
        };

    /// <summary>
    /// At the highest rank the answer is no without asking the model. Otherwise the upgrade status
    /// decides which question applies, the one for a rank or the one for a level.
    /// </summary>
    private bool CanUpgrade(AirportUpgradable airport) =>
        !airport.IsMaxRank
        && (airport.UpgradeStatus == eUpgradeStatus.Rank ? MapModel.CanRankUpgrade(airport) : MapModel.CanLevelUpgrade(airport));

    /// <summary>
    /// Default stands for "adds nothing" when flags are combined, so it must not carry a bit of its
    /// own.
    /// </summary>
    private static AirportIconState If(bool holds, AirportIconState flag) => holds ? flag : AirportIconState.Default;

    private IEnumerator<Wait> UpdateNextFrame()
    {
        yield return Wait.Frame;
        UpdateMapObject();
    }

    /// <summary>
    /// The sound belongs to the step to Purchased alone, while the sign has to follow every change.
    /// </summary>
    private void OnPurchaseStateChanged(ePurchaseType state)
    {
        if (state == ePurchaseType.Purchased)
            SoundServicesModel.PlaySound(Sounds.AirportConstructed);
        UpdateMapObject();
    }

    private void OnAirportUpgraded()
    {
        UpdateMapObject();
        // Stopped first, so that a second upgrade soon after the first starts the sound from its
        // beginning.
        SoundServicesModel.StopSound(Sounds.AirportEvolution);
        SoundServicesModel.PlaySound(Sounds.AirportEvolution);
    }

    private void OnUpgradeStateChanged(eUpgradeState state)
    {
        UpdateMapObject();
        _airportVisualsController.CheckUpgradeState(state);
    }

    /// <summary>What opens before the player's eyes is no news at the next visit.</summary>
    private void OnNotificationStateChanged(bool isNew)
    {
        // Only true is answered. Should clearing the mark raise the event again with false, it
        // ends here and can't go round in circles.
        if (isNew)
            AirportUpgradable!.SetAirportIsNew(false);
    }

    /// <summary>Lets it come out of the mist; the camera goes there only if the player is not busy with something else.</summary>
    public void BeginAirportUnlock(bool overrideCamera) =>
        _airportVisualsController.StartUnlock(overrideCamera && !TutorialsManager.IsRunning);

    /// <summary>The mist is gone at once.</summary>
    public void Uncover() => _airportVisualsController.Uncover();
}
