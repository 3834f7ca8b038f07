/*
 * Moves airplanes between landing, queue and service, at the player's gates as well as at the
 * distant airports. Each UpdateTick first unloads and queues the airplanes that are ready, then
 * lets free gates and free airports take one from their queues. The dispatcher holds no state of
 * its own: everything is read from the airplane's route, the queues and the serve status of the
 * places. SettleRoutesCommand clears up routes that lead nowhere, and shares the test IsStranded
 * with the tick.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>The dispatcher: queues airplanes that have landed, and gives each free gate and airport its next one.
/// Every step saves airplane and place together, so that they agree after any stop.</summary>
public sealed class GlobalAirportsStatusUpdater
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public PlayerMoneyChange PlayerMoneyChange { get; set; }

    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public void UpdateTick()
    {
        // Airplanes go first, so that one queued here can be called by a free gate or airport in
        // the same tick.
        CheckAirplanes();
        CheckGates();
        CheckAirports();
    }

    /// <summary>Its gate, or the airport that it flies to or stands at, is no longer there.</summary>
    public bool IsStranded(AirplaneData airplane) =>
        GatesModel.GetGateByID(airplane.AirplaneAirport.GateIndexInProcess) is not { PurchaseType: ePurchaseType.Purchased }
        || (!airplane.IsWaitingAtHome() && MapModel.GetAirportData(airplane.AirplaneAirport.airportId) is not { IsHeadquarter: false });

    // ---- airplanes that have landed

    private void CheckAirplanes()
    {
        foreach (var airplane in FleetModel.Airplanes)
        {
            // Both queueing branches below set the status to InQueueToBoarding, so a landing is
            // unloaded and queued once and not again in the next tick.
            if (airplane.AirplaneAirport is not { IsAssignedToGate: true, status: eAirplaneStatus.ReadyToBoarding } route)
                continue;
            // Tested first because the lookups below count on a gate and an airport that exist.
            // The destination names the coming trip: an airplane bound for an airport is standing
            // at home.
            if (IsStranded(airplane))
                GateAssignments.ReturnToHangar(airplane);
            else if (route.destination == eAirplaneDestination.ToAirport)
                CheckAirplaneInHeadquarter(airplane, GatesModel.GetGateByID(route.GateIndexInProcess)!);
            else
                CheckAirplaneInAirport(airplane, MapModel.GetAirportData(route.airportId)!);
            airplane.SaveData();
        }
    }

    private void CheckAirplaneInHeadquarter(AirplaneData airplane, GateUpgradable gate)
    {
        // A gate that waits for this very airplane already has it as the one to serve; queued as
        // well, it would be called a second time.
        if (gate.GateServeStatus != eGateServeStatus.Waiting || gate.CurrentServePlaneId != airplane.AirplaneId)
            gate.AirplanesQueue.AddAirplaneToQueue(airplane.AirplaneId);
        // Taken from the gate at each return, so a new destination of the gate holds from the next
        // trip on.
        airplane.AirplaneAirport.airportId = gate.DestinationAirportId;
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.InQueueToBoarding);
        GatesModel.SaveData();
        if (Unload(airplane) is not var (type, amount))
            return;
        // Asked before the dispatch, because the delivery itself uses up room. If 30 of 50 units
        // fit, 30 < 50 marks an overflow.
        bool overflow = WarehouseResourcesModel.CheckCapacity(type, amount) < amount;
        AddResourceSignal.Dispatch(
            new()
            {
                ResourceType = type,
                Amount = amount,
                Airplane = airplane,
            }
        );
        gate.RecieveResources(type, amount, overflow);
    }

    private void CheckAirplaneInAirport(AirplaneData airplane, AirportUpgradable airport)
    {
        airport.AddAirplaneToQueue(airplane.AirplaneId);
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.InQueueToBoarding);
        MapModel.SaveData();
        if (Unload(airplane) is var (type, amount))
            airport.DeliverResourcesFromHQ(type, amount);
    }

    /// <returns>What was in its hold, if anything.</returns>
    private static (eWarehouseResourceType, int)? Unload(AirplaneData airplane)
    {
        if (!airplane.IsCargo)
            return null;
        // Read before the reset, which empties the hold before the goods are credited, so that
        // they cannot be delivered twice.
        var (type, amount) = (airplane.AirplaneCargoData.ResourceType, airplane.AirplaneCargoData.CargoLoaded);
        airplane.AirplaneCargoData.Reset();
        // A hold without a resource type or with an amount of 0 counts as empty, and the callers
        // then deliver nothing.
        return type != eWarehouseResourceType.None && amount != 0 ? (type, amount) : null;
    }

    // ---- gates

    private void CheckGates()
    {
        foreach (var gate in GatesModel.GetGatesList())
        {
            // Skips gates that are serving, not yet set up, not bought, or whose destination is
            // not active.
            if (
                gate
                is not {
                    ServeIsActiveNow: false,
                    AirportGateWasInitialized: true,
                    PurchaseType: ePurchaseType.Purchased,
                    DestinationStatus.DestinationState: eDestinationState.Active
                }
            )
                continue;
            // A waiting gate tries its own airplane again in each tick, ahead of its queue; this
            // is how a cargo airplane leaves once its tax can be paid.
            if (gate.GateServeStatus == eGateServeStatus.Waiting)
                SetGateServe(gate);
            else if (gate.AirplanesQueue.IsQueueNotEmpty())
                CallNext(gate);
        }
    }

    private void CallNext(GateUpgradable gate)
    {
        // The head of the queue is first looked at and stays in place unless its airplane is
        // assigned; only then is it taken out.
        int next = gate.AirplanesQueue.CheckAirplaneIdInQueue();
        if (FleetModel.GetAirplane(next)?.AirplaneAirport.assignStatus != eAirplaneAssignGateStatus.Assigned)
            return;
        gate.AirplanesQueue.RemoveAirplaneFromQueue();
        // The last service is cleared before the new airplane is entered, so that nothing of it
        // carries over.
        gate.GateClearServeInfo();
        gate.SetPlaneToServe(next);
        SetGateServe(gate);
    }

    private void SetGateServe(GateUpgradable gate)
    {
        // The airplane may be gone from the fleet since it was chosen; ending the service frees
        // the gate for the next.
        if (FleetModel.GetAirplane(gate.CurrentServePlaneId) is not { } airplane)
            GatesModel.EndService(gate);
        else if (airplane.IsCargo)
            SetGateCargoServe(airplane, gate);
        else
            SetGatePassengersServe(airplane, gate);
    }

    private void SetGatePassengersServe(AirplaneData airplane, GateUpgradable gate)
    {
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.PreparationToBoarding);
        // The tutorial about a second airplane is tried when one other than the tutorial's own
        // begins to board.
        if (airplane.AirplaneType != TutorialsManager.TutorialAirplaneType)
            TutorialsManager.TryStartTutorial(eTutorialType.SecondPlaneAssignedTutorial);
        Begin(gate, airplane.Seats);
    }

    private void SetGateCargoServe(AirplaneData airplane, GateUpgradable gate)
    {
        // Without an airport to fly to there is no tax.
        double tax = MapModel.GetAirportData(gate.DestinationAirportId) is { } airport ? CargoRules.Tax(airplane, airport) : 0;
        // Three outcomes. With a tax of 500 and 800 in hand, it is paid and loading begins. With
        // 300 in hand and a passenger airplane queued, this one goes back into the queue and frees
        // the gate. With no such airplane, the gate keeps it and waits for the money.
        if (PlayerMoneyModel.CanSpend(CurrencyType.Soft, tax))
        {
            SetTaxCost(airplane, tax);
            Begin(gate, CargoRules.LoadAtGate(airplane));
        }
        else if (HasPassengerAirplaneInQueue(gate))
        {
            // They may be the only ones who can earn the tax.
            gate.AirplanesQueue.AddAirplaneToQueue(airplane.AirplaneId);
            GatesModel.EndService(gate);
        }
        else
            gate.SetServeStatus(eGateServeStatus.Waiting);
    }

    private bool HasPassengerAirplaneInQueue(GateUpgradable gate)
    {
        // An id without an airplane gives null, which is not equal to false, so it does not pass
        // for a passenger airplane.
        foreach (int id in gate.AirplanesQueue.airplanesQueueList)
            if (FleetModel.GetAirplane(id)?.IsCargo == false)
                return true;
        return false;
    }

    /// <summary>
    /// The total is seats for passengers and units of cargo otherwise. It can be 0 for a cargo
    /// airplane with nothing to load, and the service is begun all the same.
    /// </summary>
    private void Begin(GateUpgradable gate, int total)
    {
        gate.UpdateTotalPassengers(total);
        gate.SetServeStatus(eGateServeStatus.InServe);
        GatesModel.SetServeStart(gate.ID, total, total);
    }

    private void SetTaxCost(AirplaneData airplane, double price)
    {
        // Analytics gets whole dollars while the player pays the exact price: 120.7 is reported as
        // 120.
        AnalyticsModel.SpendCurrency(
            GenerateId(),
            ItemType.operating,
            AnalyticsModel.GetRunId(airplane.AirplaneId),
            1,
            GetCurrencyName(CurrencyType.Soft),
            Math.Truncate(price),
            null,
            ItemCategory.cargo_tax,
            VerifyField(airplane.AirplaneType)
        );
        PlayerMoneyChange.Dispatch([new(CurrencyType.Soft, -price, LocalizationModel.GetLocale("Common/UIKEY_CARGO_TAXL_NOTIFICATION"))]);
    }

    // ---- airports

    private void CheckAirports()
    {
        foreach (var airport in MapModel.AirportsList)
        {
            if (airport.IsHeadquarter || airport.ServeIsActiveNow || !airport.AirplanesQueue.IsQueueNotEmpty())
                continue;
            // Unlike at a gate, the id leaves the queue before its airplane is looked up. An
            // unknown one is thereby dropped, and the next gets its turn in the following tick.
            if (FleetModel.GetAirplane(airport.AirplanesQueue.RemoveAirplaneFromQueue()) is not { } airplane)
                continue;
            // For cargo this is what the airplane will have aboard in the end, limited by its
            // capacity and by what the airport has produced.
            int total = airplane.IsCargo ? CargoRules.LoadAtAirport(airplane, airport) : airplane.Seats;
            airport.AirportClearServeInfo();
            airport.SetPlaneToServe(airplane.AirplaneId);
            airport.UpdateTotalPassengers(total);
            MapModel.SetServeStart(airport.ID, total);
        }
    }
}

/// <summary>At the start, when it is known which gates and airports there are: airplanes whose places are gone return to
/// the hangar, and a new player's gate gets its destination.</summary>
public sealed class SettleRoutesCommand : Command
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public GlobalAirportsStatusUpdater Dispatcher { get; set; }

    public override void Execute()
    {
        // Takes the destination from gates that have one assigned but whose airport cannot be
        // found.
        foreach (
            var gate in GatesModel
                .GetGatesList()
                .Where(gate => GatesModel.CheckAssignAirport(gate.ID) && MapModel.GetAirportData(gate.DestinationAirportId) == null)
        )
            gate.SetUnassignedAirportID();
        // Airplanes without a gate are left out, since IsStranded would count a missing gate
        // against them.
        foreach (
            var airplane in FleetModel.Airplanes.Where(airplane =>
                airplane.AirplaneAirport.IsAssignedToGate && Dispatcher.IsStranded(airplane)
            )
        )
            GateAssignments.ReturnToHangar(airplane);
        // Runs last, when destinations that lead nowhere have already been cleared.
        GatesModel.ApplyDefaultDestinations();
    }
}
