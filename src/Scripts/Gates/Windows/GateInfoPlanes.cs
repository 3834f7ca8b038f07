/*
 * Lays out the slots of a gate as rows: assigned airplanes first, then free slots, then locked
 * ones. SetData empties the pool and fills it again on each call, so it can be repeated after a
 * change. Clicks in the rows come out as this component's two events, which the owner subscribes
 * to.
 */
namespace Quillmoor.Scripts.UI.Gates;

/// <summary>The slots of a gate: those with an airplane, the free ones, and those that a later rank opens.</summary>
public sealed class GateInfoPlanes : Component
{
    [Authored]
    private Transform _rootForPlanes;

    [Authored]
    private GateInfoPlaneItem _gatePlaneItemPrefab;

    [Authored]
    private Label _assignedPlanesText;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressGateInfoPlaneButtonSignal PressGateInfoPlaneButtonSignal { get; set; }

    /// <summary>With the id of the airplane that is to leave its slot.</summary>
    public GameEvent<int> OnClickAssignedPlane { get; } = new();
    public GameEvent OnClickAssignNewPlane { get; } = new();

    private RowPool<GateInfoPlaneItem> Rows => field ??= new(_gatePlaneItemPrefab, _rootForPlanes);

    public void SetData(GateUpgradable gate)
    {
        int taken = gate.GetAssignedPlanesCount(),
            open = gate.AvailableToAssignSlotsCount;
        ClearPlaneItemsList();
        _assignedPlanesText.Text = $"{taken}/{open}";
        foreach (var assigned in gate.GetAssignedPlanesDataList())
            Rows.Take().SetToAssignedState(assigned.planeID, gate, OnClickAssignedPlane.Raise);
        // With 2 airplanes, 3 open slots and a maximum of 5, the loops give 2 assigned rows, 1
        // free row and 2 locked rows, and the text reads 2/3.
        for (int slot = taken; slot < open; slot++)
        {
            var row = Rows.Take();
            row.SetToAvailableToAssignState(AssignNewPlane);
            // The first free row has the index taken, so no more than one row gets the marker.
            if (slot == taken && TutorialsManager.TeachesAssigning)
                row.AddAvailableTutorialComponents();
        }
        // The offset counts locked slots from the next one to open, so each row names its own
        // rank.
        for (int offset = 0; offset < gate.MaxAssignedPlanesCount - open; offset++)
            Rows.Take().SetToLockState(gate.GetNextSlotUnlockLevel(offset));
    }

    public void ClearPlaneItemsList() => Rows.Clear();

    private void AssignNewPlane()
    {
        // The signal goes out before the event, whose listener may open another window.
        if (TutorialsManager.TeachesAssigning)
            PressGateInfoPlaneButtonSignal.Dispatch();
        OnClickAssignNewPlane.Raise();
    }

    /// <summary>
    /// Marks the first row whose airplane is boarding, or preparing to, and is not of the
    /// tutorial's own type. Rows without an airplane fail the pattern, and with no match nothing is
    /// marked.
    /// </summary>
    public void AddTutorialComponentToAssignedPlane() =>
        Rows
            .InUse.FirstOrDefault(row =>
                row.GetAirplaneData()
                    is { AirplaneAirport.status: eAirplaneStatus.PreparationToBoarding or eAirplaneStatus.Boarding } airplane
                && airplane.AirplaneType != TutorialsManager.TutorialAirplaneType
            )
            ?.AddAssignedTutorialComponents();
}
