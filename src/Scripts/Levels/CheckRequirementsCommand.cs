/*
 * Compares gates, airports and airplanes with the player's present level and cards, in that order.
 * A gate that is taken back first frees the airport it serves, and an airport that is taken back
 * frees its gate, so neither keeps a link to the other. Airports are then judged by their own
 * requirement, whatever happened to their gate. Airplanes depend on cards alone.
 */
namespace Quillmoor.Scripts;

/// <summary>A step of the start that brings the save in line with today's tables: gates and airports above the player's
/// level are taken back, airports within it open, and so do airplanes whose cards are together.</summary>
public sealed class CheckRequirementsCommand : Command
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    private int Level => AccountLevelModel.CurrentLevel;

    public override void Execute()
    {
        // A gate whose required level equals the player's stays: with 5 required, level 5 keeps it
        // and level 4 loses it.
        foreach (var gate in GatesModel.Gates)
            if (gate.PurchaseType is ePurchaseType.Purchased or ePurchaseType.Building && Level < gate.RequiredAccountLevel)
                TakeBack(gate);
        foreach (var airport in MapModel.AirportsList)
            Check(airport);
        foreach (var airplane in FleetModel.Airplanes)
            Check(airplane);
    }

    private void TakeBack(GateUpgradable gate)
    {
        // Read before the reset below, since it decides whether a builder or airplanes have to be
        // let go.
        bool wasBuilding = gate.PurchaseType == ePurchaseType.Building;
        // The airport is looked up while the gate still holds its ID, which is unassigned further
        // down.
        if (MapModel.GetAirportData(gate.DestinationAirportId) is { } airport)
            Release(airport);
        gate.SetDefaultValues();
        gate.CheckNeedUpdatePurchaseType(Level, 0);
        gate.CalculateStartProperties();
        gate.SetUnassignedAirportID();
        if (wasBuilding)
            BuildersModel.OnScheduleUpdate(0); // lets its builder go
        else
            DropAirplanes(gate);
    }

    private void DropAirplanes(GateUpgradable gate)
    {
        // The airplanes are taken from the gate's save and freed one by one before the gate's own
        // lists are cleared. An ID without an airplane in the fleet is still removed from the
        // airports.
        foreach (int id in GatesModel.GetGateSaveByID(gate.ID)!.ConnectedAirplanes())
        {
            FleetModel.GetAirplane(id)?.AirplaneSave.Release();
            MapModel.RemovePlaneFromAirports(id);
        }
        gate.GateClearServeInfo();
        gate.AssignedPlanesList.Clear();
        gate.AssignedPlanesOrder.Clear();
        gate.AirplanesQueue.ClearQueue();
        gate.SetServeStatus(eGateServeStatus.ReadyToServe);
    }

    private static void Release(AirportUpgradable airport)
    {
        airport.SetUnassignedGate();
        airport.AirportClearServeInfo();
        airport.ResetResourcesRequired();
    }

    private void Check(AirportUpgradable airport)
    {
        bool isAllowed = Level >= airport.BaseRequirementsFromConfig.AccountLevel;
        // Any state but Purchased is opened once the level suffices. A purchased airport within
        // the level is left alone, so a second run changes nothing for it.
        if (airport.PurchaseType != ePurchaseType.Purchased)
        {
            if (isAllowed)
                airport.SetPurchased();
        }
        else if (!isAllowed)
            TakeBack(airport);
    }

    private void TakeBack(AirportUpgradable airport)
    {
        // The gate is found through the airport's link, so this comes before Release unassigns it.
        // Only the gate's link is dropped here, not its purchase.
        GatesModel.Gates.FirstOrDefault(gate => gate.ID == airport.DestinationGateId)?.SetUnassignedAirportID();
        Release(airport);
        airport.SetDefaultValues();
        airport.CalculateStartProperties();
        airport.SetLocked();
    }

    private void Check(AirplaneData airplane)
    {
        int needed = FleetModel.GetNeededUnlockCards(airplane.AirplaneType);
        // Airplanes already owned are passed over, so their cards are not spent again at the next
        // start. With 10 needed, 9 cards change nothing, while 12 unlock the airplane and 10 are
        // spent.
        if (airplane.IsPurchased || airplane.GetUnlockCards() < needed)
            return;
        airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        airplane.SpendUnlockCards(needed);
    }
}
