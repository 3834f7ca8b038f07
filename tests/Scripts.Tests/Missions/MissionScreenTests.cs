namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.LevelProgress;
using static Hub;

public sealed class MissionScreenTests : MissionTests
{
    private static T One<T>()
        where T : Component => All<T>().Single();

    private static IEnumerable<T> All<T>()
        where T : Component => Playing.Get<HUDCanvasManager>().Transform.Root.Object.AllBelow<T>();

    private static bool IsOpen<T>() => Playing.Get<WindowsModel>().IsWindowOpened(typeof(T));

    private static void Tap(string button) => All<Button>().First(b => b.Name == button).Click();

    [Fact]
    public void Taps_lead_through_level_and_suitcase_to_the_next_chapter()
    {
        Tap("MissionsButton");
        Play.Until(() =>
        {
            FinishRunning();
            All<MissionItem>().ToList().ForEach(item => item.RewardButton.Click());
            return IsOpen<LevelPopUP>();
        });
        Playing.Get<CloseWindowSignal>().Dispatch(WindowLayers.Popup);
        Play.Seconds(2);
        Assert.Equal((20.0, 1), (Keys, One<MissionsNotification>().Count));
        Tap("ChapterRewardButton");
        Assert.Equal((1, 0), (Suitcases, One<MissionsNotification>().Count));
        Play.Until(() =>
        {
            Playing.Get<CloseLootBoxOpenWindowSignal>().Dispatch();
            return All<NewAirplanePopUp>().Any(popup => popup.IsOpened);
        });
        Tap("ContinueButton");
        Play.Until(() => All<MissionItem>().Select(item => item.CurrentMission?.MissionID).Order().SequenceEqual([201, 202, 203]));
    }

    [Fact]
    public void A_claimed_mission_does_not_hold_up_the_cards_behind_it()
    {
        var missions = Model.ActiveMissions.ToList();
        FinishRunning();
        Model.Claim(missions[1]);
        Play.Seconds(10);
        Assert.Equal([true, false, true], missions.Select(mission => mission.RewardNotificationShowed));
        Assert.Equal(2, One<MissionsNotification>().Count);
        Restart();
        Assert.Equal(2, One<MissionsNotification>().Count);
        Assert.Empty(All<MissionFloatingButtonPanel>());
    }

    [Fact]
    public void With_a_full_safe_a_mission_that_pays_only_cash_owes_nothing()
    {
        Dollars = 1e9;
        var mission = Model.ActiveMissions[0];
        mission.MissionConfig!.Reward.Keys.Amount = mission.MissionConfig.Reward.Tokens.Amount = 0;
        mission.CompleteMission();
        Model.OpenMissionPopup();
        Play.Seconds(1);
        Tap("RewardButton");
        Assert.False(Model.MissionSave.activeRewards.Single().HasAnyCurrencyReward());
    }

    [Fact]
    public void No_mission_takes_more_than_two_lines_in_any_language()
    {
        ReachLevel(30);
        Fleet.Airplanes.ToList().ForEach(airplane => Own(airplane.AirplaneType));
        var missions = Tables
            .FullMissionsList.Select(row => AMissionStrategy.Create(Tables, row, new() { id = row.ID })!)
            .Where(mission => mission.StartMission())
            .ToList();
        Model.OpenMissionPopup();
        Play.Seconds(1);
        var text = One<MissionPopup>().Object.AllBelow<Label>().First(label => label.Name == "DescriptionText");
        float width = text.RectTransform.Size.X;
        text.Text = "Go";
        float tooHigh = 2.5f * text.MeasureHeight(width);
        List<string> wrong = [];
        foreach (var language in Play.Game.Texts.Languages)
        {
            Play.Game.Texts.Use(language);
            foreach (var mission in missions)
            foreach (var airport in Playing.Get<MissionTargets>().Destinations)
            {
                if (mission.UniqueOptions.AirportId != null)
                    mission.UniqueOptions.AirportId = airport.ID;
                mission.Describe();
                text.Text = mission.MissionOptions.HighlightedDescription;
                if (text.MeasureHeight(width) > tooHigh)
                    wrong.Add(mission.MissionOptions.Description);
            }
        }
        Assert.Empty(wrong.Distinct());
    }
}
