namespace Quillmoor.Scripts;

using System.Numerics;

public sealed class BreakdownTests : LifeAboardTests
{
    private static InteractableBehaviour Oven => The<MicrowaveEntity>();
    private static InteractableBehaviour Coffee => The<CoffeeMachineEntity>();
    private static FacilityData Generator => View(eFacilityType.EnergyGenerator).FacilityData;
    private static TechnicianController[] Technicians =>
        [.. ((BaseCrewFacility)View(eFacilityType.EnergyGenerator)).Crew.Select(member => member.Get<TechnicianController>()!)];

    private void FlyWithGalley()
    {
        Fly(eAirplaneType.Airplane6);
        Buy(View(eFacilityType.FoodCart).FacilityData);
        Buy(View(eFacilityType.DrinksCart).FacilityData);
        Play.Frames(2);
    }

    [Fact]
    public void A_service_gives_a_chance_to_break_only_once_the_generator_is_bought()
    {
        FlyWithGalley();
        var chances = (Oven: 0, Coffee: 0);
        Oven.TryBreakFacilityEntity.Add(() => chances.Oven++);
        Coffee.TryBreakFacilityEntity.Add(() => chances.Coffee++);
        var points = Get<AirplaneFlightScheduleModel>().OnLocalPhaseChanged;
        points.Raise(eFacilityType.FoodCart);
        Play.Frames(2);
        Assert.Equal((0, 0), chances);

        Generator.SetFacilityState(ePurchaseType.Purchased);
        points.Raise(eFacilityType.FoodCart);
        Play.Frames(2);
        Assert.Equal((1, 0), chances);
    }

    [Fact]
    public void Every_technician_who_comes_gets_work_and_what_he_leaves_is_broken_again()
    {
        FlyWithGalley();
        Generator.SetFacilityState(ePurchaseType.Purchased);
        Break(Oven);
        Break(Coffee);
        Play.Seconds(2);
        Assert.NotNull(View(eFacilityType.FoodCart).Object.GetBelow<BreakdownsReminder>());

        Generator.CrewRequired.HireAllCrewMember();
        Play.Frames(2);
        Assert.Equal([Oven, Coffee], Technicians.Select(technician => technician.Task!.TaskSteps.Single().facilityItemObject));

        var task = Technicians[0].Task!;
        Oven.OnRepairingFacilityEntity();
        Oven.OnRepairFacilityEntity();
        Assert.Null(task.GetCurrentTaskStep());
        Assert.Null(Technicians[0].Task);
        Play.Frames(2);
        Assert.Null(View(eFacilityType.FoodCart).Object.GetBelow<BreakdownsReminder>());

        Get<OnSceneLoaded>().Dispatch(eSceneType.Landing);
        Assert.Equal(
            eFacilityState.Broken,
            View(eFacilityType.DrinksCart).FacilityData.GetBrokenUpgradables().Single().FacilityState.facilityState
        );
    }

    [Fact]
    public void A_technician_puts_his_toolbox_on_the_floor_while_he_mends()
    {
        FlyWithGalley();
        Buy(Generator);
        Play.Frames(2);
        Break(Oven);
        var box = Technicians[0].Object.GetBelow<ToolboxFloor>(inactive: true)!;
        var home = box.Transform.Parent;
        Until(() => box.Object.IsActiveInScene);
        var place = box.Transform.Position;
        Assert.InRange(Vector3.Distance(place, Technicians[0].Transform.Position), 0.3f, 0.8f);
        Technicians[0].Transform.LocalAngles += new Vector3(0, 90, 0);
        Play.Frames(2);
        Assert.Equal(place, box.Transform.Position);

        Until(() => !box.Object.IsActive);
        Pass(0.2f);
        Assert.Equal(home, box.Transform.Parent);
    }
}
