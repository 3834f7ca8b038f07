namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Notification;
using static Quillmoor.Scripts.UI.HUD.HudInPlay;

/// <summary>The airplane's card, the panel below it, and the flight plan.</summary>
public sealed class FlightStatusTests : AboardTests
{
    private static AirplaneFlightScheduleModel Schedule => Get<AirplaneFlightScheduleModel>();

    private static bool Sees(string path) => IsSeen(Part($"AirplaneCard/{path}"));

    private static string[] Rows(string label) =>
        [.. Open<ScheduleAirplaneWindow>()!.Object.AllBelow<ScheduleItemUI>().Select(row => Below(row.Object, label).Get<Label>()!.Text)];

    [Fact]
    public void The_panel_follows_the_services_and_announces_the_landing_once()
    {
        List<NotificationData> notices = [];
        Get<NotificationSignal>().Add(notices.Add);
        var airplane = Fly();
        var points = airplane.GetSchedule();
        points[^1].FacilityType = eFacilityType.Seats; // the same service again, after a pause
        List<string> names = [];
        for (; airplane.Phase == eAirplaneSchedulePhase.Flight; Play.Frames())
        {
            var (left, share) = Get<TripClock>().Of(airplane)!.Value;
            Assert.Equal(left.ToHumanTimeFormat(), Text("AirplaneCard/TimeText"));
            Assert.Equal(share, Part("AirplaneCard/FlightSlider").Get<Slider>()!.Value, 0.001);
            if (Text("AirplaneCard/CurrentScheduleName") is var name && name != names.LastOrDefault())
                names.Add(name);
        }
        Assert.Equal(["Seats", "NO SERVICE", "Seats", "LANDING"], names);
        Assert.InRange(Assert.Single(notices).NotificationTime, 9.7f, 10);
    }

    [Fact]
    public void The_flight_plan_agrees_with_the_clock_and_gives_the_buttons_back()
    {
        Fly();
        var start = Schedule.StartPhaseTime;
        for (int opening = 0; opening < 2; opening++)
        {
            Part("AirplaneCard/PlanButton").Get<Button>()!.Click();
            Play.Seconds(1);
            Assert.False(Sees("PlanButton"));
            Assert.Equal(["TAKE-OFF", "SEATS", "MEALS", "LANDING"], Rows("Facility"));
            Assert.Equal(
                new[] { 0, 0, 15, 60 }.Select(minutes => (start + TimeSpan.FromMinutes(minutes)).ToHumanTimeFormat()),
                Rows("StartTime")
            );
            var window = Open<ScheduleAirplaneWindow>()!;
            if (opening == 1)
            {
                Play.Until(() => Schedule.CurrentScheduleData.FacilityType == eFacilityType.FoodCart);
                Assert.InRange((Get<GameScheduleModel>().DayTimer - start).TotalMinutes, 14.5, 16);
                Assert.Equal("MEALS", Below(window.Object, "CurrentItem").Get<Label>()!.Text);
            }
            window.Hide();
            Play.Seconds(1);
            Assert.True(Sees("PlanButton"));
        }
    }

    [Fact]
    public void It_says_what_is_not_on_board_and_who_has_no_gate_and_offers_no_skip_that_would_do_nothing()
    {
        var airplane = Fly();
        Play.Until(() => Schedule.CurrentScheduleData.FacilityType == eFacilityType.FoodCart);
        Play.Frames(2);
        Assert.Equal(
            ("Meals", true, false, true),
            (Text("AirplaneCard/CurrentScheduleName"), Sees("NotOnBoard"), Sees("CurrentScheduleSlider"), Sees("SkipButton"))
        );
        Part("AirplaneCard/PlanButton").Get<Button>()!.Click();
        Play.Seconds(1);
        var running = Below(Open<ScheduleAirplaneWindow>()!.Object, "ActiveSlotGroup");
        Assert.Equal((true, false), (IsSeen(Below(running, "NotOnBoard")), IsSeen(Below(running, "ProgressSlider"))));
        Open<ScheduleAirplaneWindow>()!.Hide();
        Play.Until(() => Get<ScenesModel>().CurrentScene == eSceneType.Landing);
        Play.Frames(2);
        Assert.False(Sees("SkipButton"));

        Get<GateDismissPlaneSignal>().Dispatch(airplane.AirplaneType, eDismissType.Hard);
        Play.Until(() => Get<ScenesModel>().CurrentScene == eSceneType.MaintenancePhase);
        Play.Frames(2);
        Assert.Equal("No gate yet", Text("AirplaneCard/PhaseName"));
    }

    [Fact]
    public void The_card_stays_while_a_facility_is_upgraded_and_is_not_at_home()
    {
        Assert.False(Sees("PassengerCard/Card"));
        Fly();
        Assert.Equal((true, false, true), (Sees("PassengerCard/Card"), Sees("CargoCard/Card"), Sees("SkipButton")));
        View(eFacilityType.Seats).OnClick(false);
        Play.Seconds(1);
        Assert.Equal((true, false), (Sees("PassengerCard/Card"), Sees("SkipButton")));
        Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(ShopWindow), QueueOptions = QueueOptions.Force });
        Play.Seconds(1);
        Assert.False(Sees("PassengerCard/Card"));
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(1);
        Assert.Equal((true, true), (Sees("PassengerCard/Card"), Sees("SkipButton")));
        Load(eSceneType.HeadquarterAirport);
        Assert.Equal((false, false, false), (Sees("PassengerCard/Card"), Sees("SkipButton"), Sees("Route")));
    }
}
