/*
 * Puts the game's models into a chosen state so that a window or panel can be looked at with
 * fitting data. Each Stage changes the fleet, gates or money and then returns the options for its
 * window. The steps they share are in FleetSample: Own provides an airplane, Open prepares a gate,
 * and Send builds on Own to place an airplane at a gate and perhaps let it depart.
 * FleetPanelsSample works differently: it is a component that fills its panels on start.
 */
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
        // An airplane that is already owned keeps its status; only a fresh purchase loses its new
        // mark here.
        if (!airplane.IsPurchased)
        {
            airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
            airplane.SetNewPurchasedState(false);
        }
        Get<AirplaneStarsModel>().AirplanesLevelConfig.AirplanesLevels[type].SetLevelValue(level);
        // The method adds, so the difference is passed: with 12 cards held and 5 wanted, it gets
        // -7.
        airplane.AddUnlockCards(cards - airplane.GetUnlockCards());
        airplane.UpdateCurrentTicketMultiplier();
        return airplane;
    }

    /// <summary>At its highest rank, and without airplanes.</summary>
    protected static GateUpgradable Open(int gateId, bool hasDestination)
    {
        new GateSample { Gate = gateId, Rank = int.MaxValue }.Stage();
        var gate = Get<GatesModel>().Gates[gateId];
        // The filter is tested as the loop goes, and returning an airplane does not alter the
        // array being walked.
        foreach (var airplane in Fleet.Airplanes.Where(airplane => gate.IsPlaneAssignToGate(airplane.AirplaneId)))
            Get<GateAssignments>().ReturnToHangar(airplane);
        if (!hasDestination)
            Get<GateDismissAirportSignal>().Dispatch(gate);
        return gate;
    }

    /// <param name="leg">None: it waits at that gate.</param>
    protected static AirplaneData Send(eAirplaneType type, GateUpgradable gate, eAirplaneDestination? leg = null)
    {
        // Own runs with its defaults here, so the airplane goes back to level 1 and 0 cards, even
        // if it was set up otherwise before.
        var airplane = Own(type);
        // Taken off any gate first, so that the assignment starts from the hangar.
        Get<GateAssignments>().ReturnToHangar(airplane);
        Get<GateAssignments>().Assign(airplane, gate.ID);
        if (leg is { } way)
        {
            // The direction is set before the departure, so that the flight begins with it.
            airplane.AirplaneAirport.SetDestination(way);
            airplane.Depart();
        }
        return airplane;
    }
}

/// <summary>One airplane; at level 0 it is still to be found.</summary>
public sealed class AirplaneSample : FleetSample
{
    public eAirplaneType Airplane;
    public int Level,
        Cards,
        Tokens;

    public override WindowOptions Stage()
    {
        // At level 0 Own is skipped, so nothing is purchased and only the cards are brought to the
        // wanted number.
        if (Level > 0)
            Own(Airplane, Level, Cards);
        else
            Fleet[Airplane].AddUnlockCards(Cards - Fleet[Airplane].GetUnlockCards());
        var money = Get<PlayerMoneyModel>();
        money.ForceTokensAvailable();
        // Passes the difference as well: 30 tokens held and 100 wanted add 70.
        money.AddCurrency(CurrencyType.Token, Tokens - money.GetCurrencyAmount(CurrencyType.Token));
        // Lifts the count above zero, which makes IsFirstFlightDone true.
        Fleet.SaveModel.completedFlightCount++;
        return new AirplaneDetailsOptions { AirplaneId = (int)Airplane };
    }
}

/// <summary>The first airplanes are the player's, at all sorts of levels.</summary>
public sealed class CollectionSample : FleetSample
{
    public int Owned,
        Focus = FleetModel.None;

    public override WindowOptions Stage()
    {
        // Levels run 10, 7, 4, 1, 8 and cards 0, 7, 14, 1, 8 for the first five, so levels stay
        // within 1 to 10 and cards within 0 to 19. Only the last owned airplane is marked new. The
        // next two get one card if they have none, unless Owned is 0.
        foreach (var (index, airplane) in Fleet.Airplanes.Index())
            if (index < Owned)
                Own(airplane.AirplaneType, 10 - index * 3 % 10, index * 7 % 20).SetNewPurchasedState(index == Owned - 1);
            else if (Owned > 0 && index < Owned + 2 && airplane.GetUnlockCards() == 0)
                airplane.AddUnlockCards(1);
        Get<PlayerMoneyModel>().AddCurrency(CurrencyType.Token, 200);
        return new AircraftCollectionOptions(Focus, null);
    }
}

/// <summary>Airplanes that board, queue, fly both ways, wait for a destination and rest.</summary>
public sealed class FlightBoardSample : FleetSample
{
    public override WindowOptions Stage()
    {
        // Gate 0 serves four airplanes: two depart in opposite directions, then two are assigned
        // and stay.
        var gate = Open(0, hasDestination: true);
        Send(eAirplaneType.Airplane2, gate, eAirplaneDestination.ToAirport);
        Send(eAirplaneType.Airplane6, gate, eAirplaneDestination.ToHeadquarter);
        Send(eAirplaneType.Airplane1, gate);
        Send(eAirplaneType.Airplane4, gate);
        Send(eAirplaneType.Airplane11, Open(1, hasDestination: false));
        // Owned, but not assigned to a gate by this sample.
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
        // Arguments run from left to right, so gate 0 is emptied before Send uses it. At home the
        // gate has no destination and the null leg keeps the airplane there.
        var airplane = Send(eAirplaneType.Airplane6, Open(0, hasDestination: !IsHome), IsHome ? null : eAirplaneDestination.ToAirport);
        return new PlaneReassignPopupOptions { PlaneID = airplane.AirplaneType, GateID = Open(1, hasDestination: true).ID };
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
        // The spread further down copies Received, so rewards taken later do not change the
        // sample's own list.
        var airplane = Own(Airplane);
        var road = new AirplaneTrophyRoadInfo(Airplane);
        road.SetRemoteConfig(new RemoteAirplaneTrophyRoadInfo { AirplaneType = Airplane, Data = Steps });
        Get<ConfigsHolderModel>().SetAirplaneTrophyConfig(road);
        (airplane.AirplaneTrophySave.currentProgress, airplane.AirplaneTrophySave.receivedRewardSteps) = (Points, [.. Received]);
        return new AirplaneTrophyOptions(airplane);
    }
}

/// <summary>Plays the rank-up panel beside it, and fills the plane data section, with the first airplane.</summary>
public sealed class FleetPanelsSample : Component
{
    [Authored]
    private AirplaneDetailsRankUpPanel? _rankUp;

    [Authored]
    private PlaneDataReassignSection? _section;

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override void OnStart()
    {
        // Needs at least one airplane in the fleet; on an empty array this throws.
        var airplane = FleetModel.Airplanes[0];
        _section?.SetSectionData(airplane, 0, 1);
        if (_rankUp is not { } panel)
            return;

        panel.SetStaticData(airplane.FacilitiesInfo, FleetModel.GetAirplaneConfig(airplane.AirplaneType)!.AirplaneName);
        panel.SetCardProgress(false, 3, 34, 30);
        panel.UpdateRegularMultiplier(1.8f, 2.1f);
        // Attached before ShowPanel, since a signal raised while the panel opens would otherwise
        // be missed.
        Hear(
            panel.OnShowProgressCardAnimation,
            animated =>
            {
                panel.SetCardProgress(animated, 4, 4, 50);
                panel.SetPlaneEvolved();
            }
        );
        panel.ShowPanel(airplane.AirplaneClass);
    }
}
