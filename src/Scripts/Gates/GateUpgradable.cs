/*
 * Holds what one gate knows: its price, its airplanes, its airport and the service under way.
 * Fixed values come from the scene and from SetBaseData; what changes in play is mostly written to
 * the save record that SetGateSaveData hands in. Changes of purchase state, airplanes, airport and
 * service are told through events, usually after the value is written, so listeners read the new
 * state. The gate knows only its own end of a link: the airport's end, and the airplane's record
 * of its gate, are kept by GateAssignAirportCommand and GateAssignments.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>A gate of the headquarters: has slots for a few airplanes, and sends them all to one airport.</summary>
public sealed class GateUpgradable : BoardingPlace
{
    /// <summary>
    /// The same -1 that DestinationStatus.ID has while nothing is linked.
    /// </summary>
    private const int NoDestination = -1;

    [Authored]
    private int _index;

    [Authored]
    private float _timeForPassengerGoingToGate;

    [Authored]
    private string? _employeeId;

    [Authored]
    private int _requiredPlanesCountToUnlock;

    [Authored]
    private Sprite? _gateIconSprite;

    [Authored]
    private Sprite? _gateTransferIconSprite;

    private Requirements _requirements = new();
    /// <summary>
    /// The ranks that open further slots, one entry a slot. A rank that is listed twice opens two.
    /// </summary>
    private List<int> _additionalSlotsUnlockLevel = [];
    /// <summary>
    /// An empty record, so the gate can be read before a save arrives. SetGateSaveData replaces the
    /// whole object, and a list fetched earlier then belongs to the old one.
    /// </summary>
    private GateUpgradableSaveData _gateSaveData = new();

    /// <summary>Seconds that the first passenger of this boarding walks.</summary>
    private float _walk;

    /// <summary>The level from which a gate or an airport can be built, and its price.</summary>
    public class Requirements : UnlockPrice
    {
        public int AccountLevel;

        public Requirements() { }

        /// <summary>
        /// GetUnlockRequirements uses this when resources are waived: it copies the currency and
        /// leaves the resources out, and the table's own price stays whole.
        /// </summary>
        public Requirements(Requirements clone, bool copyCurrency, bool copyResources)
            : base(clone, copyCurrency, copyResources) => AccountLevel = clone.AccountLevel;
    }

    /// <summary>With the gate's id.</summary>
    public GameEvent<int, ePurchaseType> OnPurchaseType { get; } = new();
    public GameEvent<Character> OnGatePassengerCharacterServed { get; } = new();
    public GameEvent OnPlaneAssignmentChanged { get; } = new();

    /// <summary>With the gate's id.</summary>
    public GameEvent<int> OnAirportAssignmentChanged { get; } = new();
    public GameEvent<eGateServeStatus> OnServeStatusChanged { get; } = new();

    /// <summary>Goods that came home: how many, and whether the warehouse overflowed.</summary>
    public GameEvent<eWarehouseResourceType, int, bool> OnResourcesRecieved { get; } = new();

    /// <summary>With the airport's id.</summary>
    public GameEvent<int> OnDefaultDestinationApplied { get; } = new();

    public override int ID => _index;
    public override bool IsGate => true;

    /// <summary>Holds the name's term, not its text: builders find their gate by it in any language.</summary>
    public override string UniqID => $"gate_{_index}_{_name}";
    public override Sprite? Icon => _gateIconSprite;
    public Sprite? TransferIcon => _gateTransferIconSprite;
    public string? EmployeeId => _employeeId;
    public int RequiredAccountLevel => _requirements.AccountLevel;
    public int RequiredPlanesCountToUnlock => _requiredPlanesCountToUnlock;
    public bool IsGatePurchased => PurchaseType == ePurchaseType.Purchased;
    public override eExperienceSourceType ExperienceSourceType => eExperienceSourceType.Gate;
    /// <summary>
    /// The base class works on the same object as the gate, so both see one state.
    /// </summary>
    protected override BoardingPlaceSaveData Record => _gateSaveData;

    /// <summary>The headquarters have been shown: no gate works before.</summary>
    public bool AirportGateWasInitialized { get; private set; }

    public void SetGateWasInitialized() => AirportGateWasInitialized = true;

    public void ResetGateLocalValues() => AirportGateWasInitialized = false;

    public override int GenerateXp(MapModel mapModel, GatesModel gatesModel) =>
        ((float)gatesModel.GetGateExperience(this, false)).RoundUp();

    // ---- tables and saves

    public void SetBaseData(
        string name,
        int ranksLimit,
        bool isAvailableFromStart,
        ePurchaseType purchaseType,
        Requirements requirements,
        IEnumerable<int>? additionalSlotsUnlockLevel,
        float timeBuilding,
        float difficultyMultiplier,
        int defaultDestinationID
    )
    {
        SetData(name, ranksLimit, "", isAvailableFromStart, purchaseType, timeBuilding, useLevelSystem: true);
        (_requirements, _additionalSlotsUnlockLevel) = (requirements, [.. additionalSlotsUnlockLevel ?? []]);
        (DifficultyMultiplier, DefaultDestinationID) = (difficultyMultiplier, defaultDestinationID);
    }

    public void SetGateSaveData(GateUpgradableSaveData saveData)
    {
        // The field is set before the base method runs, so Record already gives the new save
        // there.
        SetUpgradableSaveData(_gateSaveData = saveData);
        // The authored time serves until SetGateServeDelayFromPassengers gives the real walk of a
        // boarding.
        _walk = _timeForPassengerGoingToGate;
    }

    public override void SetDefaultValues()
    {
        base.SetDefaultValues();
        // The first slot needs no rank. Later ones are added to this number, so it has to start at
        // 1.
        _gateSaveData.AvailableToAssignSlotsCount = 1;
    }

    // ---- building it

    public Requirements GetUnlockRequirements() => WaiveResources() ? new(_requirements, true, false) : _requirements;

    public void CheckNeedUpdatePurchaseType(int accountLevel, int unlockedAirplanes) => FollowLevel(accountLevel, RequiredAccountLevel);

    public override void SetLocked()
    {
        // The base class changes the state first, so the event carries the new one; the three
        // methods that follow keep the same order.
        base.SetLocked();
        OnPurchaseType.Raise(ID, PurchaseType);
    }

    public override void SetAvailable()
    {
        base.SetAvailable();
        OnPurchaseType.Raise(ID, PurchaseType);
    }

    public override void SetBuilding()
    {
        base.SetBuilding();
        OnPurchaseType.Raise(ID, PurchaseType);
    }

    public override void SetPurchased()
    {
        base.SetPurchased();
        // Announced before the purchase, so those who hear of the purchase come after those who
        // apply the default airport.
        SetDefaultDestination();
        OnPurchaseType.Raise(ID, PurchaseType);
    }

    public override void OnUpgradeReady()
    {
        // Counts on CurrentRank still being the rank before the upgrade, so it has to stay ahead
        // of the base call. With slots at ranks 3 and 6, a gate at rank 2 asks for rank 3 and goes
        // from one slot to two.
        SetAvailableToAssignSlots(CurrentRank + 1);
        base.OnUpgradeReady();
    }

    // ---- its airplanes

    public int AvailableToAssignSlotsCount => _gateSaveData.AvailableToAssignSlotsCount;
    /// <summary>
    /// One more than the listed ranks, for the slot that is there from the start: ranks 3 and 6
    /// make three. A missing list was turned into an empty one, which makes one.
    /// </summary>
    public int MaxAssignedPlanesCount => _additionalSlotsUnlockLevel.Count + 1;
    /// <summary>
    /// The live list of the save, not a copy: whoever changes it directly raises no event.
    /// </summary>
    public List<AssignedPlaneSaveData> AssignedPlanesList => _gateSaveData.AssignedPlanesList;
    /// <summary>
    /// The key is the airplane that is to be replaced, the value the one that follows it.
    /// </summary>
    public Dictionary<int, AssignedPlaneSaveData> AssignedPlanesOrder => _gateSaveData.AssignedPlanesOrder;

    /// <summary>Opens the slots that come with that rank.</summary>
    public void SetAvailableToAssignSlots(int rank) =>
        _gateSaveData.AvailableToAssignSlotsCount += _additionalSlotsUnlockLevel.Count(level => level == rank);

    /// <summary>The rank that opens the next slot, or one further on; -1 when there is none.</summary>
    public int GetNextSlotUnlockLevel(int offset = 0)
    {
        // Entry 0 of the list belongs to the second slot, hence the 1 taken off. With two slots
        // open and ranks 3 and 6, the index is 1 and the answer 6; an offset of 1 gives index 2,
        // past the end, so -1.
        int slot = AvailableToAssignSlotsCount - 1 + offset;
        return slot >= 0 && slot < _additionalSlotsUnlockLevel.Count ? _additionalSlotsUnlockLevel[slot] : -1;
    }

    public List<AssignedPlaneSaveData> GetAssignedPlanesDataList() => AssignedPlanesList;

    public int GetAssignedPlanesCount() => AssignedPlanesList.Count;

    public bool CanAssignNewPlane() => GetAssignedPlanesCount() < AvailableToAssignSlotsCount;

    public bool IsPlaneAssignToGate(int airplaneId) => SlotOf(airplaneId) >= 0;

    /// <summary>
    /// A slot is nothing but a place in the list. When an airplane leaves, those behind it move up,
    /// so a slot number should not be kept across a removal.
    /// </summary>
    private int SlotOf(int airplaneId)
    {
        for (int slot = 0; slot < AssignedPlanesList.Count; slot++)
            if (AssignedPlanesList[slot].planeID == airplaneId)
                return slot;
        return -1;
    }

    public int AssignPlaneToGate(int airplaneId) => AssignPlaneToGate(new AssignedPlaneSaveData(airplaneId));

    /// <returns>The last slot that is taken, also when the gate was full and nothing has changed.</returns>
    public int AssignPlaneToGate(AssignedPlaneSaveData airplane)
    {
        if (CanAssignNewPlane())
        {
            AssignedPlanesList.Add(airplane);
            OnPlaneAssignmentChanged.Raise();
        }
        // With two airplanes in three slots the new one gets slot 2, and a fourth airplane would
        // get 2 as well. Ask CanAssignNewPlane first if the difference matters.
        return GetAssignedPlanesCount() - 1;
    }

    /// <returns>The slot it had, or -1.</returns>
    public int RemovePlaneFromGate(int airplaneId)
    {
        int slot = SlotOf(airplaneId);
        if (slot < 0)
            return slot;
        AssignedPlanesList.RemoveAt(slot);
        // The airplane that was being served is gone, so the service stops with it. The record is
        // written directly, without OnServeStatusChanged; ReturnToHangar, which needs to know,
        // looks at the status before it calls.
        if (airplaneId == CurrentServePlaneId)
            _gateSaveData.ServeStatus = eGateServeStatus.ReadyToServe;
        OnPlaneAssignmentChanged.Raise();
        return slot;
    }

    /// <summary>Tells nobody.</summary>
    public void RemovePlaneFromGate(AssignedPlaneSaveData airplane) => AssignedPlanesList.Remove(airplane);

    /// <summary>
    /// A second order for the same airplane replaces the first.
    /// </summary>
    public void AssignPlaneToGateOrder(int replacedId, int airplaneId) => AssignedPlanesOrder[replacedId] = new(airplaneId);

    /// <summary>
    /// Gives the id of the airplane that was to follow, or FleetModel.None when there was no order.
    /// </summary>
    public int RemovePlaneFromGateOrder(int replacedId) =>
        AssignedPlanesOrder.Remove(replacedId, out var next) ? next.planeID : FleetModel.None;

    public bool TryGetAssignedPlaneFromOrder(int replacedId, out AssignedPlaneSaveData? next) =>
        AssignedPlanesOrder.TryGetValue(replacedId, out next);

    /// <summary>
    /// Leaves the order in place, and throws when there is none. TryGetAssignedPlaneFromOrder is
    /// for callers who are not sure.
    /// </summary>
    public int GetAssignedPlaneFromOrderId(int replacedId) => Successor(replacedId).planeID;

    /// <summary>Also takes it out of the order.</summary>
    public AssignedPlaneSaveData GetAssignedPlaneFromOrder(int replacedId)
    {
        // Throws before anything is removed when there is no order.
        var next = Successor(replacedId);
        AssignedPlanesOrder.Remove(replacedId);
        return next;
    }

    private AssignedPlaneSaveData Successor(int replacedId) =>
        AssignedPlanesOrder.GetValueOrDefault(replacedId)
        ?? throw new InvalidOperationException("-assignedPlanesOrder- not contains any elements");

    // ---- its airport

    public int DefaultDestinationID { get; private set; } = NoDestination;
    public int DestinationAirportId => DestinationStatus.ID;

    public void SetDefaultDestination()
    {
        // The gate does not link itself, since the airport has to be told too; it names the wanted
        // airport and leaves the linking to the listeners. Without a default nothing is raised.
        if (DefaultDestinationID != NoDestination)
            OnDefaultDestinationApplied.Raise(DefaultDestinationID);
    }

    public void SetAssignedAirportID(int airportId)
    {
        // Link raises the status's own event with the airport's id; the one below then follows
        // with the gate's id. Both come after the new id is stored.
        DestinationStatus.Link(airportId);
        OnAirportAssignmentChanged.Raise(ID);
    }

    public void SetUnassignedAirportID()
    {
        DestinationStatus.Unlink();
        OnAirportAssignmentChanged.Raise(ID);
    }

    // ---- the service

    public override GateAirplanesQueue AirplanesQueue => _gateSaveData.AirplanesQueue;
    public eGateServeStatus GateServeStatus => _gateSaveData.ServeStatus;
    public override bool ServeIsActiveNow => GateServeStatus == eGateServeStatus.InServe;
    /// <summary>
    /// Null between services, and also while a service has no total time yet.
    /// </summary>
    public AirplaneData? ServedAirplane => ServeIsActiveNow && TotalServiceTime > 0 ? FleetModel.GetAirplane(CurrentServePlaneId) : null;
    public float TimeForPassengerGoingToGate => _timeForPassengerGoingToGate;
    /// <summary>
    /// The time before boarding is the walk of the first passenger, the time after it is the fixed
    /// delay for the last.
    /// </summary>
    protected override (float Before, float After) IdleTimes => (_walk, GatesModel.DelayForLastPassenger);

    /// <summary>All tickets of the service that is under way; read it before the service is cleared.</summary>
    public double MoneyGatheredWhileServe { get; private set; }

    public void SetServeStatus(eGateServeStatus status)
    {
        // Setting the same status again raises nothing, so listeners hear of real changes only.
        if (status == GateServeStatus)
            return;
        _gateSaveData.ServeStatus = status;
        OnServeStatusChanged.Raise(status);
    }

    public void SetGateServeDelayFromPassengers(float walkTime) => _walk = walkTime;

    public void GateClearServeInfo()
    {
        ClearServeInfo();
        // The sum is no part of the save record and has to be cleared separately, or the next
        // service would start with this one's money.
        MoneyGatheredWhileServe = 0;
    }

    /// <summary>
    /// Resets progress alone: the status, the airplane and the money gathered stay as they are.
    /// </summary>
    public void ResetServedInfoData() => (_gateSaveData.CurrentServedNumber, _gateSaveData.LeftServeTime) = (0, 0);

    /// <param name="amount">What those who have just boarded paid.</param>
    public void TriggerServeNumberIncreased(double amount)
    {
        // Added before the event, so a listener reads the full sum: 100 gathered and 50 paid gives
        // 150. The number of passengers is not raised here, merely passed on, so the caller has to
        // have counted them already.
        MoneyGatheredWhileServe += amount;
        OnPassengerIncreased.Raise(ServedPassengersCount);
    }

    public void NotifyAboutCharacterReleased(Character character) => OnGatePassengerCharacterServed.Raise(character);

    /// <summary>
    /// Passes the delivery on to listeners and stores nothing; the count and the overflow are
    /// settled by the caller.
    /// </summary>
    public void RecieveResources(eWarehouseResourceType type, int count, bool overflow) => OnResourcesRecieved.Raise(type, count, overflow);
}
