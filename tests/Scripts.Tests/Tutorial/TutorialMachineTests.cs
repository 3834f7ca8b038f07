namespace Quillmoor.Scripts;

using System.Numerics;
using Assets.Quillmoor.Scripts.RemoteConfigs;
using Engine.Tests;
using global::Core.Analytics;
using static Playing;

/// <summary>How machines are checked, branch, wait and report.</summary>
public sealed class TutorialMachineTests : TrialMachines
{
    [Theory]
    [InlineData("<Unmask marker='Nowhere'/><WaitForClick isDoubleClickRequired='false'/>", "nothing bears the marker Nowhere.")]
    [InlineData(
        "<Unmask marker='Authored' targetsToIsolate='Nowhere'/><WaitForClick isDoubleClickRequired='false'/>",
        "nothing bears the marker Nowhere."
    )]
    [InlineData("<ShowUiHighlighter marker='Nowhere'/>", "nothing bears the marker Nowhere.")]
    [InlineData("<Unmask marker='Authored' targetsToIsolate='Gate_Info_Plane_Item'/><WaitForClick isDoubleClickRequired='false'/>", null)]
    [InlineData("<TextDialog text='Tutorial/NONE'/><WaitForClick isDoubleClickRequired='false'/>", "there is no text Tutorial/NONE.")]
    [InlineData("<UnmaskGate gate='$Door'/><WaitForClick isDoubleClickRequired='false'/>", "there is no variable Door.")]
    [InlineData("<WaitForClick isDoubleClickRequired='false' finishEvent='S0'/>", "no state S0 follows.")]
    [InlineData("<UnlockWindow/>", "UnlockWindow names no window.")]
    [InlineData("<Unmask marker='Authored'/>", "it shows something, but waits for nothing.")]
    public void The_content_check_finds_what_a_lesson_gets_wrong(string actions, string? fault)
    {
        using var content = new TestContent(
            ("a/Tutorials/Trial.xml", Machine(actions)),
            ("a/Thing.xml", "<Object><PointerMarkerView tag='Authored'/></Object>")
        );
        Assert.Equal(
            fault == null ? [] : [$"State S0: {fault}"],
            ContentCheck.Run(content.Game).Where(found => found.File.EndsWith("Trial.xml")).Select(found => found.Text)
        );
    }

    [Fact]
    public void Questions_see_the_game_and_what_earlier_steps_have_done_to_it()
    {
        (string Deed, string Question, bool Answer)[] cases =
        [
            ("", "VariableIs variable='$Gate' value='1'", true),
            ("<SetVariable variable='$Gate' value='4'/>", "VariableIs variable='$Gate' value='1'", false),
            ("<FindGateWithRoom variable='$Gate'/>", "VariableIs variable='$Gate' value='0'", true),
            (
                "<AssignPlaneToGate gate='0' assignAirplaneId='0'/><FindGateWithRoom variable='$Gate'/>",
                "VariableIs variable='$Gate' value='-1'",
                true
            ),
            ("", "AirplaneIsFlying airplaneType='Airplane2'", false),
            ("<BuildGate gate='$Gate'/><FindGateWithRoom variable='$Gate'/>", "VariableIs variable='$Gate' value='1'", true),
            ("", "AirportIsUnlocked airportId='4'", true),
            ("", "AirportIsUnlocked airportId='0'", false),
            ("", "AirportIsBuilding airportId='4'", false),
            ("", "AirportIsReadyToUnlock airportId='999'", false),
            ("<AssignAirportToGate gate='$Gate' airportId='8'/>", "AirportIsAssignedToGate airportId='8'", true),
            ("", "CanUpgradeAirplane targetPlane='Airplane1'", false),
            ("", "CurrentMissionChapterCompleted", false),
            ("<CloseLootBoxOpenWindow/><AirportResourcePunchAnimation animationDuration='1'/>", "CurrentMissionCompleted", false),
            ("", "MissionChapterRewardCollected", false),
            ("", "HasActiveFlyingEffects", false),
            ("", "IsSceneLoadingNow", false),
            ("<CloseAllPopups/>", "IsWindowInQueue window='SettingsPopup'", false),
            ("<PlaneCollectionScroll position='Bottom'/>", "SceneIsActive sceneType='HeadquarterAirport'", true),
            ("", "TutorialCompleted tutorialType='WorldMap'", true),
        ];
        foreach (var (i, (deed, question, _)) in cases.Index())
            Write(
                $"Trial{i}",
                deed,
                $"<{question} no='S3'/>",
                "<WaitForClick isDoubleClickRequired='false'/>",
                "<WaitForClick isDoubleClickRequired='false'/>"
            );
        using var play = Start();
        foreach (var (i, (deed, question, answer)) in cases.Index())
        {
            Begin(play, $"Trial{i}");
            Assert.True(Beginner.Lesson?.State?.Name == (answer ? "S2" : "S3"), deed + question);
            Get<TutorialService>().TryCompleteTutorial($"Trial{i}", markAsCompleted: true, forceComplete: false);
        }
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("true", "Later")]
    [InlineData("false", "")]
    public void Who_asks_during_another_lesson_gets_his_turn_if_he_queues(string queues, string next)
    {
        Write("Trial", "<WaitForClick isDoubleClickRequired='false'/>");
        WriteWhole(
            "Later",
            Machine("<WaitForClick isDoubleClickRequired='false'/>")
                .Replace("StartSkipButtonTutorial'", $"StartBildgateTutorialSignal' addToQueue='{queues}'")
        );
        using var play = Start();
        var service = Get<TutorialService>();
        int available = service.AvailableTutorialsLength;
        Begin(play, "Trial");
        play.Game.Do(Get<Tutorial.Signals.StartBildgateTutorialSignal>().Dispatch);
        play.TapWhatIsLit();
        Assert.Equal((next, available - 1), (service.CurrentTutorialId, service.AvailableTutorialsLength));
    }

    [Fact]
    public void A_wait_leads_where_it_names_and_its_listener_ends_with_its_state()
    {
        Write(
            "Trial",
            "<WaitForSignal signal='PressGlobalMapButtonSignal'/><WaitForClick isDoubleClickRequired='true' finishEvent='S2'/>",
            "<WaitForClick isDoubleClickRequired='false'/>",
            "<ScreenShading color='#00000080'/><ShowUiHighlighter marker='HUD_Cash'/><CharacterAnimation image='ui/pilot' flip='true'/><TextDialog text='Hello' isLocalize='false' sortingOrder='90'/><Pointer marker='HUD_Builders' overrideParent='true'/><WaitForClick isDoubleClickRequired='false'/>",
            "<FinishTutorial/>",
            "<WaitForClick isDoubleClickRequired='false'/>"
        );
        using var play = Start();
        Begin(play, "Trial");
        play.TapWhatIsLit();
        Assert.Equal("S0", Beginner.Lesson!.State!.Name);
        play.TapWhatIsLit();
        Get<Tutorial.Signals.PressGlobalMapButtonSignal>().Dispatch();
        play.Frames(2);
        Assert.Equal("S2", Beginner.Lesson.State.Name);
        Assert.Equal(90, Get<global::Core.TutorialSystem.TutorialOverlay>().Guide.Get<Canvas>()!.Order);
        play.TapWhatIsLit();
        Assert.Null(Beginner.Lesson);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void Steps_finish_buildings_and_lead_the_camera_which_is_free_again_afterwards()
    {
        Write(
            "Trial",
            "<FinishAllConstructions/><MoveCamera cameraPosition='10,0,12' setToDefaultZoom='true' speedMultiplier='4'/>",
            "<WaitForClick isDoubleClickRequired='false'/>"
        );
        using var play = Start(hasPlaces: true);
        Hub.ReachLevel(2);
        Hub.Dollars = 1500;
        Hub.AllGates.StartGateBuilding(Hub.Gate(1));
        Begin(play, "Trial");
        play.UntilAsked();
        var camera = Get<IdleCameraController>();
        Assert.Equal(ePurchaseType.Purchased, Hub.Gate(1).PurchaseType);
        Assert.True(Vector3.Distance(camera.Transform.Position, new(10, 0, 12)) < 0.1f);

        play.TapWhatIsLit();
        camera.LookAt(default);
        play.Seconds(2);
        Assert.True(Vector3.Distance(camera.Transform.Position, new(10, 0, 12)) > 1);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData(true, eTutorialType.BuildGateTutorial)]
    [InlineData(false, null)]
    public void The_second_gate_is_taught_only_where_a_switch_says_so(bool isOn, eTutorialType? taught)
    {
        Write("Build_Gate_Tutorial", "<WaitForClick/>");
        using var play = new Beginner(hasPlaces: false, Content);
        play.KnowAllBut(eTutorialType.BuildGateTutorial);
        Beginner.Tutorials.Config.SetRemoteConfig(
            new RemoteTutorialConfig
            {
                Data = new() { Scenarios = [new() { TutorialType = eTutorialType.BuildGateTutorial, UseAlternative = isOn }] },
            }
        );
        Hub.ReachLevel(4);
        Hub.Dollars = 1e6;
        play.Seconds(10);
        Assert.Equal(taught, Beginner.Lesson == null ? null : Beginner.Tutorials.LastActiveTutorial);
        if (isOn)
        {
            Get<TutorialService>().TryCompleteTutorial("Build_Gate_Tutorial", markAsCompleted: false, forceComplete: false);
            play.Seconds(10); // for this run the player has left it
            Assert.Equal((null, false), (Beginner.Lesson, Beginner.Tutorials.IsTutorialComplete(eTutorialType.BuildGateTutorial)));
        }
    }

    [Fact]
    public void A_lesson_reports_its_start_its_steps_and_its_end()
    {
        using var play = new Beginner(hasPlaces: false);
        play.KnowAllBut(eTutorialType.UnlockTokens);
        var sent = ReportsDuring(() =>
        {
            Hub.Money.AddCurrency(CurrencyType.Token, 5);
            play.TapWhatIsLit();
        });
        Assert.Equal(
            ["tutorial_start UnlockTokens", "tutorial_step_complete UnlockTokens", "tutorial_complete UnlockTokens"],
            sent.Select(report => $"{report.Name} {report.Values["feature"]}")
        );
    }

    [Fact]
    public void Steps_report_what_they_are_told_to()
    {
        Write(
            "Trial",
            "<SendStartTutorialAnalytics featureName='Gates' tutorialId='7' totalSteps='2'/><SendStepCompleteTutorialAnalytics featureName='Gates' stepCompleted='$Gate'/>",
            "<SendCompleteTutorialAnalytics/><SendAnalytics eventName='tutorial_own' eventData='door' eventObject='open'/>",
            "<WaitForClick isDoubleClickRequired='false'/>"
        );
        using var play = Start();
        play.Game.Do(() => Get<TutorialService>().TryStartTutorial("Trial", addToQueue: false));
        string[] keys = ["feature", "tutorial_id", "total_steps", "step_completed", "door"];
        Assert.Equal(
            ["tutorial_start Gates,7,2", "tutorial_step_complete Gates,1", "tutorial_complete ", "tutorial_own open"],
            ReportsDuring(() => play.Frames())
                .Select(report =>
                    $"{report.Name} {string.Join(',', keys.Where(report.Values.ContainsKey).Select(key => report.Values[key]))}"
                )
        );
    }

    private static List<(string Name, IReadOnlyDictionary<string, object> Values)> ReportsDuring(Action play)
    {
        List<(string, IReadOnlyDictionary<string, object>)> sent = [];
        AnalyticsService.Tracked += Keep;
        try
        {
            play();
            return sent;
        }
        finally
        {
            AnalyticsService.Tracked -= Keep;
        }

        void Keep(string name, IReadOnlyDictionary<string, object>? values)
        {
            if (name.StartsWith("tutorial_"))
                sent.Add((name, values!));
        }
    }
}
