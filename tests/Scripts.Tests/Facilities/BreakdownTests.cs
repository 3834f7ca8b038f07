namespace Quillmoor.Scripts;

using static Hub;

public sealed class BreakdownTests : AboardTests
{
    /// <summary>Stands in the place of whatever guests use there.</summary>
    private sealed class Device : BreakableEntity
    {
        public int Chances { get; private set; }
        public override eUpgradeItem UpgradeItem => Get<UpgradeHelper>()!.UpgradeItem;

        public Device At(eFacilityType facility, InteractablePointType point)
        {
            (_facilityType, InteractablePointType) = (facility, point);
            Hear(TryBreakFacilityEntity, () => Chances++);
            return this;
        }

        public void Break()
        {
            while (!IsBroken)
                OnTryBreakFacilityEntity();
        }
    }

    private Device _oven = null!,
        _coffee = null!;

    private static FacilityData Generator => View(eFacilityType.EnergyGenerator).FacilityData;
    private static TechnicianController[] Technicians =>
        [.. ((BaseCrewFacility)View(eFacilityType.EnergyGenerator)).Crew.Select(member => member.Get<TechnicianController>()!)];

    private void FlyWithGalley()
    {
        Fly(eAirplaneType.Airplane6);
        _oven = Install(eFacilityType.FoodCart, eUpgradeItem.Microwave, InteractablePointType.Microwave);
        _coffee = Install(eFacilityType.DrinksCart, eUpgradeItem.CoffeeMachine, InteractablePointType.CoffeeMachine);
        Play.Frames(2);

        static Device Install(eFacilityType kind, eUpgradeItem item, InteractablePointType point)
        {
            var view = View(kind);
            view.FacilityData.SetFacilityState(ePurchaseType.Purchased);
            view.FacilityData.CrewRequired.HireAllCrewMember();
            var model = view.FacilityUpgrades.First(part => part.UpgradeItem == item).Object;
            model.Get<BreakableEntity>()?.DestroyNow();
            return model.Add<Device>().At(kind, point);
        }
    }

    [Fact]
    public void A_service_gives_a_chance_to_break_only_once_the_generator_is_bought()
    {
        FlyWithGalley();
        var points = Get<AirplaneFlightScheduleModel>().OnLocalPhaseChanged;
        points.Raise(eFacilityType.FoodCart);
        Play.Frames(2);
        Assert.Equal(0, _oven.Chances);

        Generator.SetFacilityState(ePurchaseType.Purchased);
        points.Raise(eFacilityType.FoodCart);
        Play.Frames(2);
        Assert.Equal((1, 0), (_oven.Chances, _coffee.Chances));
    }

    [Fact]
    public void Every_technician_who_comes_gets_work_and_what_he_leaves_is_broken_again()
    {
        FlyWithGalley();
        Generator.SetFacilityState(ePurchaseType.Purchased);
        _oven.Break();
        _coffee.Break();
        Play.Seconds(2);
        Assert.NotNull(View(eFacilityType.FoodCart).Object.GetBelow<BreakdownsReminder>());

        Generator.CrewRequired.HireAllCrewMember();
        Play.Frames(2);
        Assert.Equal([_oven, _coffee], Technicians.Select(technician => technician.Task!.TaskSteps.Single().facilityItemObject));

        var task = Technicians[0].Task!;
        _oven.OnRepairingFacilityEntity();
        _oven.OnRepairFacilityEntity();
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
}
