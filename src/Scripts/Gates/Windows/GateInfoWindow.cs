/*
 * Shows one gate and keeps the view current while it is open. OnEnable finds the gate by the id in
 * the options, subscribes to the gate, the income and the child blocks, draws once and reports the
 * gate as selected. From here the player goes on to choose an airplane or a destination, and the
 * gate is handed over in the next window's options. OnDisable reports the gate as unselected,
 * except when the airplane window was asked for.
 */
namespace Quillmoor.Scripts.UI.Gates;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

public sealed class GateInfoWindowOptions : WindowOptions
{
    /// <summary>
    /// Used as an index into GatesModel.Gates, so it has to belong to an existing gate.
    /// </summary>
    public int GateId;
}

/// <summary>A gate: where it flies, how fast it is, its airplanes, and what makes it better.</summary>
[AnalyticsScreen(ScreenType.gate_tab)]
public sealed class GateInfoWindow : BaseAnimatedOptionsWindow<GateInfoWindowOptions>, IItemDataSource, IHidesSpawnPoint
{
    [Authored]
    private GateInfoPlanes _gateInfoPlanes;

    [Authored]
    private IncomeInfoBlock _gateIncomeInfoBlock;

    [Authored]
    private GateInfoDestination _gateInfoDestination;

    [Authored]
    private RectTransform _tutorialSpawnRayPoint;
    private GateUpgradable _gateUpgradable = null!;
    /// <summary>
    /// True once the airplane window has been requested; it tells OnDisable to leave the gate
    /// selected.
    /// </summary>
    private bool _closedByOpenNextWindow;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ClickOnEmptyAreaSignal ClickOnEmptyAreaSignal { get; set; }

    [Inject]
    public NoDestinationNotificationFactory NoDestinationNotificationFactory { get; set; }

    [Inject]
    public AddTutorialComponentToAssignedPlaneSignal AddTutorialComponentToAssignedPlaneSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    /// <summary>
    /// Only builds the request; the caller has to dispatch it. GateDestinationWindow uses it to
    /// come back to the same gate.
    /// </summary>
    public static OpenWindowRequest Request(int gateId, QueueOptions queue = QueueOptions.Force, AnimationOptions animation = default) =>
        new()
        {
            Type = typeof(GateInfoWindow),
            WindowOptions = new GateInfoWindowOptions { GateId = gateId },
            QueueOptions = queue,
            AnimationOptions = animation,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        var gate = _gateUpgradable = GatesModel.Gates[TypedOptions!.GateId];
        // Cleared on each opening, or a value left from an earlier visit would keep OnDisable from
        // unselecting the gate.
        _closedByOpenNextWindow = false;
        Hear(ClickOnEmptyAreaSignal, Hide);
        // Upgrade state and airplane assignment can alter the slots, so these two rebuild the
        // rows. Level, debuffs and total income only rewrite the facts, which spares the rows.
        Hear(gate.OnUpgradeStateChanged, (_, _) => Refresh());
        Hear(gate.OnLevelUpgraded, UpdateDynamicData);
        Hear(gate.OnDebuffsUpdated, _ => UpdateDynamicData());
        Hear(gate.OnPlaneAssignmentChanged, Refresh);
        Hear(IncomeModel.OnTotalIncomeChanged, _ => UpdateDynamicData());
        Hear(AddTutorialComponentToAssignedPlaneSignal, _gateInfoPlanes.AddTutorialComponentToAssignedPlane);
        Hear(_gateInfoPlanes.OnClickAssignedPlane, airplaneId => OpenAssignPlaneWindow(true, airplaneId));
        Hear(_gateInfoPlanes.OnClickAssignNewPlane, () => OpenAssignPlaneWindow(false, 0));
        Hear(_gateInfoDestination.Clicked, OpenDestinationWindow);
        _gateInfoDestination.InitDestination(gate);
        _gateIncomeInfoBlock.Init(gate, this);
        // Comes after both blocks have been given the gate, since it goes on to write facts into
        // the income block.
        Refresh();
        GatesModel.GateIsSelected(gate.ID);
        // The reminder is for a gate that has airplanes but nowhere to send them, and only once
        // destinations can be chosen.
        if (GatesModel.IsSelectDestinationAvailable && gate.DestinationAirportId < 0 && gate.GetAssignedPlanesCount() > 0)
            Run(AskForDestination());
    }

    protected override void OnDisable()
    {
        _gateInfoPlanes.ClearPlaneItemsList();
        if (!_closedByOpenNextWindow)
            GatesModel.GateIsUnselected(_gateUpgradable.ID);
        base.OnDisable();
    }

    /// <summary>A new rank may have opened a slot.</summary>
    private void Refresh()
    {
        _gateInfoPlanes.SetData(_gateUpgradable);
        UpdateDynamicData();
    }

    private void UpdateDynamicData() => _gateIncomeInfoBlock.ShowFacts(_gateUpgradable);

    private IEnumerator<Wait> AskForDestination()
    {
        // Waits a frame, so the notification is created after OnEnable has run to its end.
        yield return Wait.Frame;
        NoDestinationNotificationFactory.Create(
            new() { Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NO_DESTINATION_ASSIGNED") }
        );
    }

    /// <summary>The gate stays selected meanwhile.</summary>
    public void OpenAssignPlaneWindow(bool needShowPlaneToReplace, int planeToReplaceId)
    {
        // Set before the dispatch, because opening the next window can disable this one, and
        // OnDisable reads the flag.
        _closedByOpenNextWindow = true;
        var options = new GateAssignPlanesWindowOptions
        {
            GateUpgradable = _gateUpgradable,
            NeedShowPlaneToReplace = needShowPlaneToReplace,
            TitleStatus = needShowPlaneToReplace ? GateAssignPlanesTitleStatus.PlaneToReplace : GateAssignPlanesTitleStatus.AssignedPlane,
            PlaneToReplaceId = planeToReplaceId,
        };
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(GateAssignPlanesWindow),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
            }
        );
    }

    /// <summary>
    /// Leaves _closedByOpenNextWindow false, unlike the way to the airplane window, so the gate is
    /// unselected when this window is disabled. The destination window's Hide requests this window
    /// again, and OnEnable then selects the gate anew.
    /// </summary>
    private void OpenDestinationWindow()
    {
        var options = new GateDestinationWindowOptions { GateUpgradable = _gateUpgradable };
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(GateDestinationWindow),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
            }
        );
        VibrationModel.TriggerSoftImpact();
    }

    /// <summary>The ground behind the window's airplanes.</summary>
    public Vector3 GetHiddenSpawnPoint()
    {
        var marker = _tutorialSpawnRayPoint.Position;
        // Follows the camera's ray through the marker to the plane where Y is 0. From a height of
        // 10 with Way.Y at -0.5, the distance along the ray is -10 / -0.5 = 20. A ray that is
        // level or points up never comes down to the ground, and the pattern rejects it, which
        // also rules out dividing by zero; then, or without a main camera, the result is
        // Vector3.Zero.
        return Camera.Main?.RayThrough(new(marker.X, marker.Y)) is { Way.Y: < 0 } ray ? ray.At(-ray.From.Y / ray.Way.Y) : Vector3.Zero;
    }

    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.gate, ItemType.upgrade, (ItemName.gate, _gateUpgradable.ID));
}
