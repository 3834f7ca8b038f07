/*
 * Joins each configured gate to its saved record, keeps airplanes and destinations in step with
 * it, and passes on what happens at the gates. InitConfig and InitSaves must both have run before
 * StartInitialize, which binds the gates to their records and then listens to them. A gate's ID is
 * also its position in _gates and the position of its record in the save, so the orders of the two
 * lists must not change. Serving and buying work on the same gates and share the same save.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>The gates of the headquarters: their records, their airplanes and destinations, and what happens at them.</summary>
public sealed partial class GatesModel : ASavable<GatesSavesData>, IModel
{
    /// <summary>From this account level on the player chooses where gates fly.</summary>
    public const int SelectDestinationLevel = Constants.GlobalConstants.SELECT_DESTINATION_REQUIREMENT_PLAYER_LEVEL;

    /// <summary>
    /// Numbers start at zero, so this is the third gate.
    /// </summary>
    private const int SurveyGate = 2;

    public readonly GameEvent<int> OnGateSelected = new(),
        OnGateUnselected = new(),
        OnGateBuilt = new();

    /// <summary>Its next rank has begun.</summary>
    public readonly GameEvent<int> OnGateUpgraded = new();

    /// <summary>It has got a destination.</summary>
    public readonly GameEvent<int> OnAirportAssignmentChanged = new();
    public readonly GameEvent OnGatePlaneAssignmentChanged = new();

    /// <summary>With whether it is to be highlighted.</summary>
    public readonly GameEvent<int, bool> MoveCameraToGate = new();

    /// <summary>
    /// A list of its own, but with the same gate objects as GatesInfo. GetGateByID uses the ID as a
    /// position, so the gate with ID 3 has to stand fourth.
    /// </summary>
    private List<GateUpgradable> _gates = [];

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public GateBuildedSignal GateBuildedSignal { get; set; }

    [Inject]
    public CheckSurveyRulesSignal CheckSurveyRulesSignal { get; set; }

    [Inject]
    public GateAssignAirportSignal GateAssignAirportSignal { get; set; }

    [Inject]
    public PlaneFacilityStateChangedSignal PlaneFacilityStateChangedSignal { get; set; }

    public override string SaveKey => GatesSavesData.SaveKeyConst;

    public GatesInfo? GatesInfo { get; private set; }

    public List<GateUpgradable> Gates => _gates;

    public GatesSavesData GatesSaves => SaveModel;

    /// <summary>
    /// A level in the save takes precedence over the constant: with 12 saved, the choice opens at
    /// 12. Null means the constant.
    /// </summary>
    public bool IsSelectDestinationAvailable =>
        AccountLevelModel.CurrentLevel >= (SaveModel.SelectDestinationRequirementPlayerLevel ?? SelectDestinationLevel);

    // ---- the start

    public void InitConfig(IConfig config)
    {
        // A configuration of another type, or none, leaves an empty list; lookups through
        // GetGateByID then give null.
        GatesInfo = config as GatesInfo;
        _gates = [.. GatesInfo?.Gates ?? []];
    }

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        // All gates are bound before any is listened to. Otherwise changes made while binding
        // could reach the handlers, which save and send signals, while later gates still have no
        // record.
        _gates.ForEach(Bind);
        _gates.ForEach(Listen);
        PlaneFacilityStateChangedSignal.Add(OnFacilityStateChanged);
    }

    /// <summary>
    /// Reaches the airplanes that are in the fleet at the time of the call, so the fleet has to be
    /// filled before.
    /// </summary>
    public void SubscribeToAssignStatusChanged()
    {
        foreach (var airplane in FleetModel.Airplanes)
            airplane.OnAssignStatusChanged.Add(OnAssignStatusChanged);
    }

    private void Bind(GateUpgradable gate)
    {
        // A gate without a record gets one at the end of the list. That is its proper place only
        // because gates are bound in order: with three records saved, gate 3 adds the fourth and
        // finds it at index 3.
        bool isNew = GetGateSaveByID(gate.ID) == null;
        if (isNew)
            SaveModel.gatesSaves.Add(new() { Index = gate.ID });
        gate.SetGateSaveData(SaveModel.gatesSaves[gate.ID]);
        // Defaults are for new records and come after the record is attached; on an old one they
        // would overwrite the player's progress.
        if (isNew)
            gate.SetDefaultValues();
        // The account level and the number of airplanes decide what is on sale, so the purchase
        // type is checked against them at each start.
        gate.CheckNeedUpdatePurchaseType(AccountLevelModel.CurrentLevel, FleetModel.PurchasedAirplanesCount);
        gate.CheckStartExtendedUpgradeSystem();
        gate.CalculateStartProperties();
    }

    private void Listen(GateUpgradable gate)
    {
        gate.OnPurchaseType.Add(GateWasBuilt);
        gate.OnUpgradeStateChanged.Add(GateWasUpgraded);
        gate.OnAirportAssignmentChanged.Add(AirportAssignmentChanged);
        gate.OnPlaneAssignmentChanged.Add(OnGatePlaneAssignmentChanged.Raise);
        gate.OnPassengerIncreased.Add(_ => TellServed(gate, 1, isSkipped: false));
        // A skip is told once, with the whole rest as its count, while boarding tells one
        // passenger at a time.
        gate.OnBoardingSkipped.Add(rest => TellServed(gate, rest, isSkipped: true));
        gate.OnDefaultDestinationApplied.Add(airportId => ApplyDefaultDestination(gate, airportId));
    }

    // ---- questions

    public List<GateUpgradable> GetGatesList() => _gates;

    /// <summary>
    /// The cast turns a negative number into a huge one, -1 into 4294967295, so one comparison
    /// refuses both ends of the range.
    /// </summary>
    public GateUpgradable? GetGateByID(int gateId) => (uint)gateId < _gates.Count ? _gates[gateId] : null;

    /// <summary>
    /// Looks by position and not by Index, and gives null outside the list, which is how Bind
    /// recognises a new gate.
    /// </summary>
    public GateUpgradableSaveData? GetGateSaveByID(int gateId) => SaveModel.gatesSaves.ElementAtOrDefault(gateId);

    public List<GateUpgradable> GetPurchasedGates() => _gates.FindAll(gate => gate.PurchaseType == ePurchaseType.Purchased);

    public bool HasNotMaxRankGates() => GetPurchasedGates().Exists(gate => !gate.IsMaxRank);

    public bool HasAvailableToUpgradeGates() =>
        GetPurchasedGates().Exists(gate => gate is { IsMaxRank: false, UpgradeState: eUpgradeState.Finished });

    public bool HasGateToUnlock() => GetNextToUnlockGate() != null;

    /// <summary>
    /// The first in the order of the gates, even if several are on sale.
    /// </summary>
    public GateUpgradable? GetNextToUnlockGate() => _gates.Find(gate => gate.PurchaseType == ePurchaseType.AvailableToPurchase);

    /// <summary>Any of those that have a rank to go.</summary>
    public GateUpgradable? GetGateToUpgrade() =>
        GetPurchasedGates().FindAll(gate => !gate.IsMaxRank) is { Count: > 0 } gates ? gates[Game.Current.Chance.Next(gates.Count)] : null;

    /// <summary>Open ones, taken or not.</summary>
    public int GetGatesAvailableSlotsCount() => GetPurchasedGates().Sum(gate => gate.AvailableToAssignSlotsCount);

    public bool IsAtLeastOneAirplaneAssigned() => _gates.Exists(gate => gate.AssignedPlanesList.Count > 0);

    public bool CanAssignNewPlane(int gateId) =>
        GetGateByID(gateId) is { PurchaseType: ePurchaseType.Purchased } gate && gate.CanAssignNewPlane();

    public bool IsPlaneAssignToGate(int gateId, int airplaneId) => GetGateByID(gateId)?.IsPlaneAssignToGate(airplaneId) ?? false;

    /// <summary>
    /// An unknown gate gives null, which doesn't equal Active, so the answer is false.
    /// </summary>
    public bool CheckAssignAirport(int gateId) => GetGateByID(gateId)?.DestinationStatus.DestinationState == eDestinationState.Active;

    /// <summary>Gates bring none.</summary>
    public float GetGateExperience(GateUpgradable gate, bool forNextRank) => -1;

    // ---- what the player looks at

    public void GateIsSelected(int gateId) => OnGateSelected.Raise(gateId);

    public void GateIsUnselected(int gateId) => OnGateUnselected.Raise(gateId);

    public void MoveCameraToSelectedGate(int gateID, bool needToHighlight) => MoveCameraToGate.Raise(gateID, needToHighlight);

    // ---- airplanes

    /// <returns>Its slot.</returns>
    public int AssignPlaneToGate(int gateId, int planeId)
    {
        SaveData();
        return _gates[gateId].AssignPlaneToGate(planeId);
    }

    /// <summary>From its slot, from the queue, and from the stand if it is being served.</summary>
    public void RemovePlaneFromGate(int gateId, int planeId)
    {
        if (GetGateByID(gateId) is not { } gate)
            return;
        // It leaves the queue before the service ends, so that the freed gate can't call up the
        // same airplane again.
        gate.AirplanesQueue.RemoveAirplaneFromQueueByID(planeId);
        // This has to be asked while the gate still names the airplane. EndService also clears the
        // count and the status, which taking away the slot alone is not relied on to do.
        if (gate.CurrentServePlaneId == planeId)
            EndService(gate);
        gate.RemovePlaneFromGate(planeId);
        SaveData();
    }

    /// <summary>An airplane has come home, or has gone to the hangar: the gate that it was leaving lets it go.</summary>
    private void OnAssignStatusChanged(AssignStatusChangedData change)
    {
        var route = FleetModel.GetAirplane(change.AirplaneId)!.AirplaneAirport;
        if (change.AssignGateStatus == eAirplaneAssignGateStatus.Assigned)
        {
            // Moving from gate 1 to gate 3 takes the airplane out of gate 1. If both numbers are
            // the same it has left no gate, and even the income needs no recount.
            if (route.previousGateIndex == route.assignedGateIndex)
                return;
            RemovePlaneFromGate(route.previousGateIndex, change.AirplaneId);
            // Reset after the removal, which still needs the old number; left in place, it would
            // have the airplane removed again at the next change.
            route.ResetPreviousGateIndex();
        }
        else if (change.AssignGateStatus == eAirplaneAssignGateStatus.NotAssigned)
            RemovePlaneFromGate(change.GateId, change.AirplaneId);
        TotalIncomeUpdateRequestSignal.Dispatch();
    }

    // ---- destinations

    public void SetAssignedAirportID(int gateId, int airportId) => _gates[gateId].SetAssignedAirportID(airportId);

    /// <summary>
    /// Takes the number as a list index, so it must belong to a gate; one outside the list throws.
    /// </summary>
    public void SetUnassignedAirportID(int gateId) => _gates[gateId].SetUnassignedAirportID();

    /// <summary>Gates that stand from the start were never built, and so never got their destination.</summary>
    public void ApplyDefaultDestinations()
    {
        foreach (var gate in GetPurchasedGates().Where(gate => !CheckAssignAirport(gate.ID)))
            gate.SetDefaultDestination();
    }

    private void ApplyDefaultDestination(GateUpgradable gate, int airportId)
    {
        // The default holds only while the player may not choose yet, and only for an airport that
        // the map knows.
        if (!IsSelectDestinationAvailable && MapModel.GetAirportData(airportId) is { } airport)
            GateAssignAirportSignal.Dispatch(new(airport, gate));
    }

    private void AirportAssignmentChanged(int gateId)
    {
        // Saved when a destination is lost as well as when one is gained; the rest is for a gained
        // one.
        SaveData();
        if (!CheckAssignAirport(gateId))
            return;
        var gate = _gates[gateId];
        foreach (var assigned in gate.AssignedPlanesList)
        {
            // Only airplanes waiting in the headquarters queue are sent to the new airport and
            // made ready to board. Others keep the route they have, and an ID without an airplane
            // is passed over.
            if (FleetModel.GetAirplane(assigned.planeID) is not { AirplaneAirport: { IsAirplaneInQueueHQ: true } route } airplane)
                continue;
            route.airportId = gate.DestinationAirportId;
            route.SetStatus(eAirplaneStatus.ReadyToBoarding);
            // Airplanes have records of their own, which saving the gates does not cover.
            airplane.SaveData();
        }
        // Raised last, so that listeners find the waiting airplanes already on their new route.
        OnAirportAssignmentChanged.Raise(gateId);
    }

    // ---- constructions

    private void GateWasBuilt(int gateId, ePurchaseType state)
    {
        // A gate that merely comes up for sale changes its purchase type too; that is not a
        // finished building.
        if (state != ePurchaseType.Purchased)
            return;
        OnGateBuilt.Raise(gateId);
        if (gateId == SurveyGate)
            CheckSurveyRulesSignal.Dispatch();
        GateBuildedSignal.Dispatch(_gates[gateId]);
        SaveData();
    }

    private void GateWasUpgraded(eUpgradeState upgradeState, bool skipByHC)
    {
        // The start of a rank comes through here as well, but income changes and is saved at its
        // end, however that end was reached.
        if (upgradeState != eUpgradeState.Finished)
            return;
        TotalIncomeUpdateRequestSignal.Dispatch();
        SaveData();
    }
}
