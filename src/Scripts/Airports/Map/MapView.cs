namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The map shows all its airports as they are.</summary>
public sealed class OnRegionsInitialized : Signal;

/// <summary>The scene of the map, region by region.</summary>
public sealed class MapView : Component
{
    [Authored]
    private List<RegionView> _regionViewsList = [];

    [Inject]
    public OnRegionsInitialized OnRegionsInitialized { get; set; }

    public IReadOnlyList<RegionView> RegionViews => _regionViewsList;
    public HQView HQView => _regionViewsList[0].HQView;

    protected override void OnStart()
    {
        _regionViewsList.ForEach(region => region.InitializeAirports());
        OnRegionsInitialized.Dispatch();
    }
}

/// <summary>Home and the islands around it. Those that have opened since the last visit come out of the mist.</summary>
public sealed class RegionView : Component
{
    [Authored]
    private HQView _hqView;

    [GetComponentInChildren]
    private AirportView[] _airportViewsList = [];

    [Inject]
    public MapModel MapModel { get; set; }

    public HQView HQView => _hqView;
    public IReadOnlyList<AirportView> Airports => _airportViewsList;
    public Vector3 HQPosition => _hqView.PathPointPosition;

    public void InitializeAirports()
    {
        Array.ForEach(_airportViewsList, view => view.InitAirport());
        var news = Array.FindAll(
            _airportViewsList,
            view => view.AirportUpgradable is { PurchaseType: ePurchaseType.Purchased, IsAirportNew: true }
        );
        if (news.Length == 0)
            return;
        var focus = news.Where(view => view.UnlockLevel > 0).MaxBy(view => view.UnlockLevel);
        foreach (var view in news)
        {
            view.AirportUpgradable!.SetAirportIsNew(false);
            if (focus == null)
                view.Uncover();
            else if (view != focus)
                view.BeginAirportUnlock(overrideCamera: false);
        }
        MapModel.SaveData();
        if (focus != null)
            Run(Present(focus));
    }

    private static IEnumerator<Wait> Present(AirportView view)
    {
        yield return Wait.Frame; // the camera takes its place in the new scene first
        view.BeginAirportUnlock(overrideCamera: true);
        view.SetCameraToAirport();
    }
}
