/*
 * Brings saved gates to the newer rules and keeps the airports and airplanes tied to them in
 * agreement. Mend first settles the levels at which cargo and the choice of destinations are
 * taught, then opens gates whose level has been reached, and last, if the player may not choose
 * yet, hands out the gates' own destinations. Gates opened in the second step already count as
 * purchased in the third. Redirect rewrites both ends of a link and releases the airplanes, whose
 * records are saved one by one.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;
using static AnalyticsHelper;

/// <summary>Since version 1.17 gates open by level, and fly to their own destinations until players may choose.</summary>
public sealed class GatesSaveConverter_1_17() : ARecordConverter<GatesSavesData>(GatesSavesData.SaveKeyConst, Migration.BETA_2_8)
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    private int Level => AccountLevelModel.CurrentLevel;

    protected override void Mend(GatesSavesData record)
    {
        UpdateRequirementLevels(record);
        record.gatesSaves.ForEach(UpdatePurchasedGate);
        if (!GatesModel.IsSelectDestinationAvailable)
            UpdateGatesDestinations(record);
    }

    /// <summary>Cargo and the choice of destinations are taught at two levels, one after the other.</summary>
    private void UpdateRequirementLevels(GatesSavesData record)
    {
        bool hasCargo = CargoModel.IsCargoUnlockedSaveData;
        // A player at level 20, at or past the usual level and without cargo, gets cargo at 21 and
        // the choice at 22. One with cargo who is not past the usual level gets the choice one
        // level up. In the other cases the usual levels stand.
        if (Level >= GatesModel.SelectDestinationLevel && !hasCargo)
            (CargoModel.CargoRequirementPlayerLevelSaveData, record.SelectDestinationRequirementPlayerLevel) = (Level + 1, Level + 2);
        else if (Level <= GatesModel.SelectDestinationLevel && hasCargo)
            record.SelectDestinationRequirementPlayerLevel = Level + 1;
    }

    private void UpdatePurchasedGate(GateUpgradableSaveData gate)
    {
        // Reaching the required level exactly is enough to open the gate.
        if (gate.PurchaseType == ePurchaseType.Purchased || Level < GatesModel.GetGateByID(gate.Index)?.RequiredAccountLevel)
            return;
        Open(gate);
        var name = GetGateName(gate.Index);
        AnalyticsModel.GetItem(EventName.migration, ItemType.unlock, 1, null, ItemCategory.gate, name, name, 1);
    }

    private void UpdateGatesDestinations(GatesSavesData record)
    {
        // Own destinations of the gates passed so far, in the order of the records.
        HashSet<int> handedOut = [];
        foreach (var gate in record.gatesSaves.Where(gate => gate.PurchaseType == ePurchaseType.Purchased))
        {
            int own = GatesModel.GetGateByID(gate.Index)?.DefaultDestinationID ?? -1;
            var present = gate.DestinationStatus;
            if (own != -1)
                handedOut.Add(own);
            // A gate with an own destination moves if it flies elsewhere. One without (-1) keeps
            // its airport unless an earlier gate owns it: if gate 0 owns airport 5 and gate 3
            // flies there, gate 3 ends up with none.
            if (own != -1 ? present.ID != own : present.DestinationState == eDestinationState.Active && handedOut.Contains(present.ID))
                Redirect(gate, own);
        }
    }

    /// <param name="airportId">-1: nowhere.</param>
    private void Redirect(GateUpgradableSaveData gate, int airportId)
    {
        // Kept now, because the link is overwritten below and the report at the end needs the old
        // airport.
        int former = gate.DestinationStatus.ID;
        // A gate before this one may have got the former airport already.
        if (Airport(former) is { } left && left.DestinationStatus.ID == gate.Index)
            Empty(left, left.AirplanesQueue).Unlink();
        if (Airport(airportId) is { } reached)
            Empty(reached, reached.AirplanesQueue).Link(gate.Index);
        // Airplanes are released while the gate still lists them; after the clearing below there
        // would be none to find.
        Array.ForEach(gate.ConnectedAirplanes(), Release);
        gate.AssignedPlanesList.Clear();
        gate.AssignedPlanesOrder.Clear();
        gate.ServeStatus = eGateServeStatus.ReadyToServe;
        var destination = Empty(gate, gate.AirplanesQueue);
        if (airportId == -1)
            destination.Unlink();
        else
            destination.Link(airportId);
        AnalyticsModel.GateDestinationChanged(gate.Index, NameOf(former), NameOf(airportId));
    }

    private void Release(int airplaneId)
    {
        var key = $"{AirplaneData.SaveKeyPart}{airplaneId}";
        // An airplane without a saved record has nothing to release.
        if (!SavesManager.LoadSave(key, out AirplaneFullSave? airplane))
            return;
        airplane!.StartInit().Release();
        SavesManager.SaveData(key, airplane);
    }

    private static DestinationStatus Empty(BoardingPlaceSaveData place, GateAirplanesQueue queue)
    {
        // Stops whatever was being served, then hands back the destination so that the caller can
        // link or unlink it in the same step.
        queue.ClearQueue();
        (place.CurrentServePlaneId, place.CurrentServedNumber, place.TotalToServeNumber) = (FleetModel.None, 0, 0);
        return place.DestinationStatus;
    }

    /// <summary>
    /// Searches the first region alone; without a region or a match it gives null, and Redirect
    /// leaves that side out.
    /// </summary>
    private AirportUpgradableSaveData? Airport(int id) =>
        MapModel.SaveModel.regionsSaves.FirstOrDefault()?.airportsSaves.Find(airport => airport.AirportId == id);

    private string NameOf(int airportId) => MapModel.MapRegionsInfo?.GetAirportByID(airportId)?.ShortName ?? "";
}
