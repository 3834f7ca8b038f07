/*
 * Brings the game's models into a chosen state and returns the options for the window to be shown
 * in it. GateSample.Build does the shared work: it raises the player's level, opens the gate and
 * its slots, and sends the destination and airplanes through signals. The derived samples prepare
 * more before or after it, or skip it for a gate not yet bought. They change models and save data
 * in place, so the order of steps within each Stage matters.
 */
namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>A gate of some rank, with its airplanes.</summary>
public class GateSample : ConstructionSample
{
    public int Gate,
        Rank = 1;

    /// <summary>Of the player.</summary>
    public int Level = 1;
    public bool HasAllLevels,
        HasDestination = true;
    public List<eAirplaneType> Airplanes = [];

    public override WindowOptions Stage() => new GateInfoWindowOptions { GateId = Build().ID };

    protected GateUpgradable Build()
    {
        var gate = Get<GatesModel>().Gates[Gate];
        ReachLevel();
        (gate.SaveData.PurchaseType, gate.SaveData.CurrentRank) = (ePurchaseType.Purchased, Math.Min(Rank, gate.Ranks));
        gate.SaveData.CurrentLevelProgress = HasAllLevels ? gate.LevelsForNextRank : gate.LevelsForNextRank / 2;
        gate.SetUpgradeStatus(HasAllLevels ? eUpgradeStatus.Rank : eUpgradeStatus.Level);
        // Runs after rank, progress and status are written, so that the properties are worked out
        // from the new values.
        gate.CalculateStartProperties();
        // Opens slots as long as the next one needs no more than the wanted rank. With unlock
        // ranks 1, 3 and 5 and a Rank of 3, the loop stops at 5. A level of zero or less also ends
        // it.
        while (gate.GetNextSlotUnlockLevel() is > 0 and var rank && rank <= Rank)
            gate.SetAvailableToAssignSlots(rank);
        SetTimer(gate);
        // When no destination is wanted, or the default one isn't found, the gate keeps whatever
        // destination it had.
        if (HasDestination && Get<MapModel>().GetAirportData(gate.DefaultDestinationID) is { } airport)
            Get<GateAssignAirportSignal>().Dispatch(new(airport, gate));
        Airplanes.ForEach(type => Get<GateAssignPlaneSignal>().Dispatch(new(Own(type).AirplaneId, Gate)));
        return gate;
    }

    /// <summary>
    /// Raises the level but never lowers it: at level 5, a Level of 3 changes nothing. The count of
    /// received rewards is set to match the new level.
    /// </summary>
    protected void ReachLevel()
    {
        var account = Get<AccountLevelModel>();
        if (account.CurrentLevel >= Level)
            return;
        account.SetLevel(Level);
        account.SaveModel.ReceivedLevelRewardsCount = Level;
        Get<CargoModel>().CheckUnlockCargo();
    }

    /// <summary>
    /// Can be called again for the same type, so it also serves to look up an airplane that was
    /// bought before.
    /// </summary>
    protected static AirplaneData Own(eAirplaneType type)
    {
        var airplane = Get<FleetModel>()[type];
        airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        return airplane;
    }
}

public sealed class GateUnlockSample : GateSample
{
    public override WindowOptions Stage()
    {
        ReachLevel();
        var gate = Get<GatesModel>().Gates[Gate];
        // Without SecondsLeft the gate is on offer; with it, the gate is under construction.
        gate.SaveData.PurchaseType = SecondsLeft == null ? ePurchaseType.AvailableToPurchase : ePurchaseType.Building;
        SetTimer(gate);
        return new BaseConstructionWindow<GateUpgradable>.Options(gate);
    }
}

/// <summary>The airplanes that could come to a gate; or, where it has one, that one.</summary>
public sealed class GateAssignSample : GateSample
{
    public List<eAirplaneType> Free = [],
        Elsewhere = [];
    public bool IsLeaving;

    public override WindowOptions Stage()
    {
        var gate = Build();
        Free.ForEach(type => Own(type));
        // Stages the next gate only for its effect on the models, so that the airplanes in
        // Elsewhere belong to another gate; the options it returns are dropped. There has to be a
        // gate at Gate + 1.
        new GateSample { Gate = Gate + 1, Airplanes = Elsewhere }.Stage();
        if (Airplanes is not [var type, ..])
            return new GateAssignPlanesWindowOptions { GateUpgradable = gate };
        // Follows Build, because the airplane must be assigned before it can be shown as leaving.
        if (IsLeaving)
            Own(type).AirplaneAirport.SetAssignStatus(eAirplaneAssignGateStatus.DismissedFromGate);
        return new GateAssignPlanesWindowOptions
        {
            GateUpgradable = gate,
            NeedShowPlaneToReplace = true,
            TitleStatus = GateAssignPlanesTitleStatus.PlaneToReplace,
            PlaneToReplaceId = Own(type).AirplaneId,
        };
    }
}

public sealed class GateDestinationSample : GateSample
{
    public override WindowOptions Stage()
    {
        foreach (var airport in Get<MapModel>().GetAirportsListByRegionID(0))
            airport.SaveData.PurchaseType = ePurchaseType.Purchased;
        // Takes the destination from each gate but the first, which frees airports for the list.
        // Build comes afterwards, so a sample gate with an index above zero can still get its own
        // destination.
        foreach (var other in Get<GatesModel>().Gates.Skip(1))
            Get<GateDismissAirportSignal>().Dispatch(other);
        return new GateDestinationWindowOptions { GateUpgradable = Build() };
    }
}

/// <summary>The gate's first airplane.</summary>
public sealed class PlanePhaseSample : GateSample
{
    public bool Flies;

    public override WindowOptions Stage()
    {
        Build();
        // Needs at least one entry in Airplanes, as the index throws on an empty list.
        var airplane = Own(Airplanes[0]);
        // An airplane that has already left home is not sent off a second time.
        if (Flies && airplane.IsWaitingAtHome())
            airplane.Depart();
        return new PlanePhaseSkipOptions { AirplaneID = airplane.AirplaneId };
    }
}
