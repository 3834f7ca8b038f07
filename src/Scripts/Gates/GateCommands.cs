/*
 * Carries out the orders that concern a gate itself: starting to build it, linking it with an
 * airport or parting them, and ending a service. A link is stored at both ends, the airport's id
 * in the gate and the gate's id in the airport, so the airport commands write both, save the map
 * and then ask for the total income again.
 */
namespace Quillmoor.Scripts;

public sealed class GateBuildCommand : Command
{
    [Inject]
    public GateUpgradable Gate { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    public override void Execute() => GatesModel.StartGateBuilding(Gate);
}

/// <summary>Links a gate and an airport. Whatever either was linked with is left alone.</summary>
public sealed class GateAssignAirportCommand : Command
{
    [Inject]
    public AirportAssignData Data { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    public override void Execute()
    {
        var (airport, gate) = Data;
        // Headquarters are no destination, and a gate that is not yet bought cannot have one;
        // nothing is changed then.
        if (airport.IsHeadquarter || gate.PurchaseType != ePurchaseType.Purchased)
            return;
        // Both old partners are let go before the new link is written. If gate 1 goes to airport 5
        // and gate 2 to airport 6, linking gate 1 with 6 leaves gate 2 and airport 5 without a
        // partner.
        if (GatesModel.GetGateByID(airport.DestinationGateId) is { } other && other != gate)
            other.SetUnassignedAirportID();
        if (MapModel.GetAirportData(gate.DestinationAirportId) is { } former && former != airport)
        {
            former.SetUnassignedGate();
            // Linking the same pair again, or a gate that had no airport, is not reported as a
            // change.
            AnalyticsModel.GateDestinationChanged(gate.ID, former.ShortName, airport.ShortName);
        }
        airport.SetCurrentAssignedGateId(gate.ID);
        GatesModel.SetAssignedAirportID(gate.ID, airport.ID);
        MapModel.SaveData();
        TotalIncomeUpdateRequestSignal.Dispatch();
    }
}

public sealed class GateDismissAirportCommand : Command
{
    [Inject]
    public GateUpgradable Gate { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    public override void Execute()
    {
        // Comes before the gate's own end is cleared, because that sets DestinationAirportId to -1
        // and the airport could no longer be found.
        MapModel.GetAirportData(Gate.DestinationAirportId)?.SetUnassignedGate();
        GatesModel.SetUnassignedAirportID(Gate.ID);
        MapModel.SaveData();
        TotalIncomeUpdateRequestSignal.Dispatch();
    }
}

/// <summary>The gate is free, and its airplane on its way.</summary>
public sealed class FinishGateServeCommand : Command
{
    [Inject]
    public int GateIndex { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public Tutorial.Signals.FinishTutorialAirportServeSignal FinishTutorialAirportServeSignal { get; set; }

    public override void Execute()
    {
        // A second signal for the same service ends here, so the airplane does not depart twice.
        if (GatesModel.GetGateByID(GateIndex) is not { ServeIsActiveNow: true } gate)
            return;
        // Looked up while the service is still on and the gate names its airplane. Should the
        // fleet not know it, the gate is freed all the same.
        var airplane = FleetModel.GetAirplane(gate.CurrentServePlaneId);
        GatesModel.EndService(gate);
        airplane?.Depart();
        if (TutorialsManager.IsRunning)
            FinishTutorialAirportServeSignal.Dispatch();
    }
}
