namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A sample that needs airplanes in the fleet.</summary>
public abstract class FleetSample : StagedSample
{
    protected static FleetModel Fleet => Get<FleetModel>();

    /// <summary>Without a celebration.</summary>
    protected static AirplaneData Own(eAirplaneType type, int level = 1, int cards = 0)
    {
        var airplane = Fleet[type];
        if (!airplane.IsPurchased)
        {
            airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
            airplane.SetNewPurchasedState(false);
        }
        Get<AirplaneStarsModel>().AirplanesLevelConfig.AirplanesLevels[type].SetLevelValue(level);
        airplane.AddUnlockCards(cards - airplane.GetUnlockCards());
        airplane.UpdateCurrentTicketMultiplier();
        return airplane;
    }

    /// <summary>At that gate, which is opened for it, and so far on its trip.</summary>
    protected static AirplaneData Send(eAirplaneType type, int gateId, eAirplaneStatus status, eAirplaneDestination leg = default)
    {
        var (airplane, gate) = (Own(type), Open(gateId));
        var route = airplane.AirplaneAirport;
        Get<GateAssignments>().ReturnToHangar(airplane);
        Get<GateAssignments>().Assign(airplane, gateId);
        if (status != eAirplaneStatus.OnWay)
            return airplane;

        gate.AirplanesQueue.airplanesQueueList.Remove(airplane.AirplaneId);
        route.SetDestination(leg);
        airplane.Depart();
        airplane.AirplaneSchedule.scheduleTimer /= 2;
        return airplane;
    }

    protected static GateUpgradable Open(int gateId)
    {
        var gate = Get<GatesModel>().GetGateByID(gateId)!;
        if (!gate.IsGatePurchased)
            gate.SetPurchased();
        gate.SetAvailableToAssignSlots(gate.Ranks);
        return gate;
    }
}

/// <summary>One airplane; at level 0 it is still to be found.</summary>
public sealed class AirplaneSample : FleetSample
{
    public eAirplaneType Airplane;
    public int Level, Cards, Tokens;

    public override WindowOptions Stage()
    {
        if (Level > 0)
            Own(Airplane, Level, Cards);
        else
            Fleet[Airplane].AddUnlockCards(Cards - Fleet[Airplane].GetUnlockCards());
        var money = Get<PlayerMoneyModel>();
        money.ForceTokensAvailable();
        money.AddCurrency(CurrencyType.Token, Tokens - money.GetCurrencyAmount(CurrencyType.Token));
        Fleet.SaveModel.completedFlightCount++;
        return new AirplaneDetailsOptions { AirplaneId = (int)Airplane };
    }
}

/// <summary>The first airplanes are the player's, at all sorts of levels.</summary>
public sealed class CollectionSample : FleetSample
{
    public int Owned, Focus = FleetModel.None;

    public override WindowOptions Stage()
    {
        foreach (var (index, airplane) in Fleet.Airplanes.Index())
            if (index < Owned)
                Own(airplane.AirplaneType, 10 - index * 3 % 10, index * 7 % 20).SetNewPurchasedState(index == Owned - 1);
            else if (Owned > 0 && index < Owned + 2 && airplane.GetUnlockCards() == 0)
                airplane.AddUnlockCards(1);
        Get<PlayerMoneyModel>().AddCurrency(CurrencyType.Token, 200);
        return new AircraftCollectionOptions(Focus, null);
    }
}

/// <summary>Airplanes that board, queue, fly both ways, land, wait for a destination and rest.</summary>
public sealed class FlightBoardSample : FleetSample
{
    public override WindowOptions Stage()
    {
        Send(eAirplaneType.Airplane2, 0, eAirplaneStatus.OnWay);
        Send(eAirplaneType.Airplane6, 0, eAirplaneStatus.OnWay, eAirplaneDestination.ToHeadquarter);
        Send(eAirplaneType.Airplane1, 0, eAirplaneStatus.Boarding);
        Send(eAirplaneType.Airplane11, 1, eAirplaneStatus.InQueueToBoarding);
        Own(eAirplaneType.Airplane3);
        return new FlightBoardOptions();
    }
}

/// <summary>An airplane is to leave its gate, on its way or from home.</summary>
public sealed class PlaneOrderSample : FleetSample
{
    public bool IsHome;

    public override WindowOptions Stage()
    {
        var airplane = IsHome ? Send(eAirplaneType.Airplane11, 1, eAirplaneStatus.InQueueToBoarding) : Send(eAirplaneType.Airplane6, 0, eAirplaneStatus.OnWay);
        return new PlaneReassignPopupOptions { PlaneID = airplane.AirplaneType, GateID = Open(2).ID };
    }
}

/// <summary>An airplane gets a trophy road, and has come so far on it.</summary>
public sealed class AirplaneTrophySample : FleetSample
{
    public eAirplaneType Airplane;
    public int Points;
    public List<int> Received = [];
    public RemoteAirplaneTrophyItem[] Steps = [];

    public override WindowOptions Stage()
    {
        var airplane = Own(Airplane);
        (Get<ConfigsHolderModel>().AirplaneTrophyConfigs[Airplane] = new(Airplane)).SetRemoteConfig(new RemoteAirplaneTrophyRoadInfo { AirplaneType = Airplane, Data = Steps });
        (airplane.AirplaneTrophySave.currentProgress, airplane.AirplaneTrophySave.receivedRewardSteps) = (Points, [.. Received]);
        return new AirplaneTrophyOptions(airplane);
    }
}

/// <summary>Plays the rank-up panel beside it, and fills the plane data section, with the first airplane.</summary>
public sealed class FleetPanelsSample : Component
{
    [Authored] private AirplaneDetailsRankUpPanel? _rankUp;
    [Authored] private PlaneDataReassignSection? _section;

    [Inject] public FleetModel FleetModel { get; set; }

    protected override void OnStart()
    {
        var airplane = FleetModel.Airplanes[0];
        _section?.SetSectionData(airplane, 0, 1);
        if (_rankUp is not { } panel)
            return;

        panel.SetStaticData(airplane.FacilitiesInfo, FleetModel.GetAirplaneConfig(airplane.AirplaneType)!.AirplaneName);
        panel.SetCardProgress(false, 3, 34, 30);
        panel.UpdateRegularMultiplier(1.8f, 2.1f);
        Hear(panel.OnShowProgressCardAnimation, animated =>
        {
            panel.SetCardProgress(animated, 4, 4, 50);
            panel.SetPlaneEvolved();
        });
        panel.ShowPanel(airplane.AirplaneClass);
    }
}
