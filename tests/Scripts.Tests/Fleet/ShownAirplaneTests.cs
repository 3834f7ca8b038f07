namespace Quillmoor.Scripts;

public sealed class ShownAirplaneTests : HubTests
{
    private static void Show(int airplaneId) => Playing.Get<SwitchAirplane>().Dispatch(airplaneId);

    [Fact]
    public void It_leads_through_its_scenes_and_pays_its_crew()
    {
        var airplane = Hub.Assign(eAirplaneType.Airplane1);
        airplane.FacilitiesInfo.UnlockFacilities();
        airplane.FacilitiesInfo.BuyAllFacilitiesCrew();
        var scenes = new List<eSceneType>();
        Playing.Get<OnSceneLoaded>().Add(scenes.Add);
        Play.Until(airplane, eAirplaneStatus.Boarding, eAirplaneDestination.ToAirport);
        Show(0);
        Play.Until(airplane, eAirplaneStatus.OnWay, eAirplaneDestination.ToAirport);
        Assert.True(Hub.Fleet.SelectedAirplaneReady);
        airplane.AirplaneFacilities.currentFlightWagesTimer = 30;
        double before = Hub.Dollars;

        Play.Until(() => airplane.Phase == eAirplaneSchedulePhase.Landing);
        Play.Seconds(2);
        Assert.Equal(airplane.GetAirplaneFlightTime(), Hub.Fleet.GetFlightSpentTime(0));
        Assert.Equal(airplane.GetCrewWages(), before - Hub.Dollars);

        Play.Until(() => scenes.Count == 4);
        Assert.Equal([eSceneType.TakeOff, eSceneType.FlightPhase, eSceneType.Landing], scenes[..3]);
        Assert.Equal(eAirplaneDestination.ToHeadquarter, airplane.AirplaneAirport.destination);
    }

    [Fact]
    public void Who_leaves_while_it_loads_does_not_get_it_later()
    {
        int loaded = 0;
        Playing.Get<OnAirplaneLoaded>().Add(() => loaded++);
        Show(0);
        Playing.Get<DestroyAirplane>().Dispatch();
        Playing.Get<LoadScene>().Dispatch(eSceneType.GlobalMap);
        Play.Seconds(5);
        Assert.Equal((0, false, FleetModel.None), (loaded, Hub.Fleet.SelectedAirplaneReady, Hub.Fleet.SelectedAirplaneId.Value));

        Show(0);
        Show(Hub.Own(eAirplaneType.Airplane2).AirplaneId);
        Show(1);
        Show(77);
        Play.Seconds(5);
        Assert.Equal((1, true, 1), (loaded, Hub.Fleet.SelectedAirplaneReady, Hub.Fleet.SelectedAirplaneId.Value));
    }
}
