/*
 * Looks at the airplane on show: its first camera view, the completeness of its content,
 * evolutions and what interrupts them, and the moving parts at departure. In the evolution tests
 * Fly brings Airplane1 into flight, Builder.StartEvolution begins the change, and game time runs
 * to its end or to an interruption. AssertWears then compares the airplane with the configured
 * step where the look matters. The first two tests need no flight and read configuration and
 * templates.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Config;
using static Hub;

public sealed class AirplaneTests : AboardTests
{
    [Theory]
    [InlineData(eSceneType.FlightPhase, 0.56f)]
    [InlineData(eSceneType.FlightPhase, 1.78f)]
    [InlineData(eSceneType.TakeOff, 0.56f)]
    [InlineData(eSceneType.TakeOff, 1.78f)]
    public void The_first_view_is_open_and_stays_where_it_is_when_a_finger_takes_hold(eSceneType scene, float aspect)
    {
        foreach (var type in Fleet.Airplanes.Select(airplane => airplane.AirplaneType))
        {
            var view = new CameraModel().GetConfig(scene, CameraConfigIndex.DEFAULT)!.Around(Fleet.GetAirplaneConfig(type)!, aspect);
            // The view must begin below four fifths of the farthest zoom.
            Assert.True(view.BaseZoomValue < 0.8f * view.ZoomOutMinMax.Y, $"{type} shows its roof.");
            var aside = Vector3.Abs(view.BasePosition - view.ViewCenter);
            // ViewBounds are full widths around ViewCenter, so half of them is the reach to each
            // side; height is not checked.
            Assert.True(aside.X <= view.ViewBounds.X / 2 && aside.Z <= view.ViewBounds.Z / 2, $"{type} begins outside its box.");
        }
    }

    [Fact]
    public void Every_airplane_has_its_parts_skins_zones_and_furniture()
    {
        var content = Play.Game.Resources;
        foreach (var airplane in Fleet.Airplanes)
        {
            var (type, facilities) = (airplane.AirplaneType, airplane.FacilitiesInfo.Facilities);
            var steps = Get<AirplaneEvolutionModel>().GetAirplaneEvolutionConfig(type).EvolutionPresets;
            // Cargo airplanes have the one look of star 0, the others change at 2 and 4 stars,
            // with one skin per step.
            Assert.Equal(airplane.IsCargo ? [0] : [0, 2, 4], steps.Select(step => step.StarCount));
            Assert.Equal(steps.Count, Fleet.GetAirplaneConfig(type)!.AirplaneSkins.Count);
            foreach (var preset in steps.SelectMany(step => step.Parts))
                Assert.Equal(preset.PresetType, content.Get<PartView>(AirplaneTemplates.Part(type, preset))?.ExternalUpgradeType);

            // A missing zone counts as one without facilities, so it shows as a difference between
            // the sorted lists below instead of an exception. A doubled facility shows there too.
            var views = AirplaneTemplates
                .Zones(type, facilities)
                .Select(content.Get<SceneObject>)
                .SelectMany(zone => zone?.AllBelow<AFacility>(true) ?? []);
            Assert.Equal(facilities.Select(f => (f.FacilityType, f.Index)).Order(), views.Select(v => (v.FacilityType, v.Index)).Order());
            foreach (var facility in facilities)
                Assert.All(
                    facility.Upgrades,
                    part => Assert.NotNull(content.Get<UpgradeHelper>(AirplaneTemplates.Furniture(facility, part, facility.UpgradesHasId)))
                );
        }
    }

    [Fact]
    public void A_star_during_an_evolution_waits_and_the_airplane_ends_in_the_latest_look()
    {
        Fly();
        int blocks = 0;
        // Counts only switching on: three requests must block the input once, as one evolution.
        Get<Quillmoor.Scripts.UI.WindowManager.ShowInputBlocker>().Add(isOn => blocks += isOn ? 1 : 0);
        Builder.StartEvolution(2);
        Play.Seconds(0.5);
        // No step begins at 3 stars. The last request has to win although both come while the
        // first evolution runs.
        Builder.StartEvolution(3);
        Builder.StartEvolution(4);
        Play.Until(() => !Builder.IsEvolutionInProgress);

        Assert.Equal(1, blocks);
        AssertWears(stars: 4);
    }

    /// <summary>
    /// Makes the same visit to the seats twice, ends it once with the close signal and once with an
    /// evolution, and compares where the camera comes to rest.
    /// </summary>
    [Fact]
    public void A_star_that_closes_a_facilitys_window_leaves_the_camera_where_closing_it_would()
    {
        Fly();
        var closed = StandAfter(() => Get<CloseWindowSignal>().Dispatch(WindowLayers.All));
        var evolved = StandAfter(() => Builder.StartEvolution(2));

        Assert.InRange(Vector3.Distance(closed, evolved), 0, 0.5f);

        Vector3 StandAfter(Action close)
        {
            // ToFacility returns the way there as an action, hence the second pair of brackets.
            Get<MissionGuide>().ToFacility(Get<FleetModel>().GetSelectedAirplane()!, room => room.FacilityType == eFacilityType.Seats)!();
            Play.Seconds(2);
            Assert.True(Get<WindowsModel>().IsWindowOpened(typeof(InternalUpgradeWindow)));
            close();
            // Returns at once after a plain close, so both endings can share these steps.
            Play.Until(() => !Builder.IsEvolutionInProgress);
            Play.Seconds(2);
            return Get<IdleCameraController>().Transform.Position;
        }
    }

    [Fact]
    public void The_back_key_waits_for_the_end_of_an_evolution()
    {
        Fly();
        var asked = new List<eSceneType>();
        // Records what is asked for, so a press that is ignored leaves the list empty.
        Get<LoadScene>().Add(asked.Add);
        Builder.StartEvolution(2);
        PressBack();
        Assert.Empty(asked);
        Play.Until(() => !Builder.IsEvolutionInProgress);
        PressBack();
        Assert.Equal([eSceneType.HeadquarterAirport], asked);

        // Key down and key up get a frame each, so the game sees a whole press and the next one
        // starts from a released key.
        void PressBack()
        {
            Play.Game.Input.SendKeyDown(Key.Escape);
            Play.Frames();
            Play.Game.Input.SendKeyUp(Key.Escape);
            Play.Frames();
        }
    }

    [Theory]
    [InlineData(0.5)] // parts are changing
    [InlineData(2.5)] // paint is changing
    public void A_change_of_scene_ends_an_evolution_and_leaves_no_part_behind(double after)
    {
        Fly();
        Builder.StartEvolution(4);
        Play.Seconds(after);
        // Without this the test would pass also if the evolution were already over.
        Assert.True(Builder.IsEvolutionInProgress);
        Get<OnSceneLoaded>().Dispatch(eSceneType.FlightPhase);
        Play.Until(() => Builder.IsAirplaneReady);

        Assert.False(Builder.IsEvolutionInProgress);
        AssertWears(stars: 0); // all that it has earned
    }

    /// <summary>
    /// Compares parts by type and index, both sides sorted, so a leftover or doubled part fails.
    /// The skin is that of Airplane1, so call it only while that airplane is shown.
    /// </summary>
    private void AssertWears(int stars)
    {
        Play.Frames(2);
        var step = Get<AirplaneEvolutionModel>().GetEvolutionPreset(stars);
        Assert.Equal(
            step.Parts.Select(p => (p.PresetType, p.NextIndex)).Order(),
            Shown.AllBelow<PartView>(true).Select(p => (p.ExternalUpgradeType, p.PartIndex)).Order()
        );
        var skin = Fleet.GetAirplaneConfig(eAirplaneType.Airplane1)!.GetAirplaneColor(step.PaintLevel)!;
        var hull = Shown.AllBelow<MeshRenderer>().Single(renderer => renderer.Name == "Hull");
        // Material, queue and layer must be the ordinary ones again, and no extra pass may remain
        // once the change of paint is over.
        Assert.Equal((skin, Material.SolidQueue, 0), (hull.Material, skin.Queue, hull.Object.Layer));
        Assert.Empty(Play.Game.Stage.Passes);
    }

    [Fact]
    public void Door_wheels_engines_and_roof_follow_a_departure()
    {
        Show(Assign(eAirplaneType.Airplane2));
        var (door, legs) = (Shown.GetBelow<FuselagePart>()!, Shown.GetBelow<ChassisAnimatorHelper>()!);
        var (engines, roof) = (Shown.GetBelow<NormalTurbinesAnimations>()!, Shown.GetBelow<AirplaneCapHider>()!);
        Assert.Equal((false, 0, 0, false), (door.IsDoorClosed, legs.Folded, engines.Speed, roof.IsCapShown));

        // The signals are sent by hand instead of waiting for the schedule; 4 seconds are enough
        // for each movement to reach its end value.
        Get<AirplaneDoorState>().Dispatch(eAirplaneDoorState.CloseFast);
        Get<AirplaneTakeInOffStartedSignal>().Dispatch();
        Get<StartTakOffAnimation>().Dispatch();
        Play.Seconds(4);
        Assert.Equal((true, 1, 1, true), (door.IsDoorClosed, legs.Folded, engines.Speed, roof.IsCapShown));
    }
}
