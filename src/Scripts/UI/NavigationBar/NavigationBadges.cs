namespace Quillmoor.Scripts.UI.NavigationBar;

/// <summary>Airports that the player has not looked at yet.</summary>
public sealed class GlobalMapButtonNotification : ButtonNotification
{
    [Inject]
    public MapModel MapModel { get; set; }

    protected override void OnStart()
    {
        foreach (var airport in MapModel.GetAirportsListByRegionID(0))
            Hear(airport.NotificationStateChanged, _ => Count());
        Count();
    }

    private void Count() => ShowCount(MapModel.AirportsList.Count(airport => airport.IsAirportNew));
}

/// <summary>Airplanes that the player has not looked at yet.</summary>
public sealed class PlaneCollectionButtonNotification : ButtonNotification
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public PurchaseAirplaneSignal PurchaseAirplaneSignal { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    protected override void OnStart()
    {
        Hear(PurchaseAirplaneSignal, _ => Count());
        Hear(OnSceneLoaded, _ => Count());
        Hear(HandleOpenWindowSignal, _ => Count());
        Hear(HandleCloseWindowSignal, _ => Count());
        Count();
    }

    private void Count() => ShowCount(FleetModel.Airplanes.Count(airplane => airplane.IsNewPurchased));
}
