namespace Quillmoor.Scripts;

using System.Numerics;
using Assets.Quillmoor.Scripts.RemoteConfigs;
using global::Core.Api.TutorialSystem;
using Quillmoor.Scripts.Gates;
using Quillmoor.Scripts.UI.NavigationBar;
using Quillmoor.Scripts.UI.Settings;
using static Beginner;
using static Playing;

/// <summary>What the steps of a machine do to the game, and what they leave behind.</summary>
public sealed class TutorialStepTests : TrialMachines
{
    private const string Tap = "<WaitForClick isDoubleClickRequired='false'/>";

    private static IdleCameraController Camera => Get<IdleCameraController>();

    private static IEnumerable<T> All<T>()
        where T : class =>
        Game.Current.Scenes.Kept.Roots.Concat(Game.Current.Scenes.Active.Roots).SelectMany(root => root.AllBelow<T>(inactive: true));

    private static SceneObject Named(Component holder, string name) =>
        holder.Object.AllBelow<Transform>(inactive: true).First(part => part.Name == name).Object;

    private static void AssertNear(Vector3 place) => Assert.InRange(Vector3.Distance(Camera.Transform.Position, place), 0, 0.1f);

    [Fact]
    public void What_a_step_switches_is_as_before_when_the_lesson_lets_go()
    {
        (string Step, Func<bool> Shows)[] cases =
        [
            ("<GateMaskTutorial gate='0' needShow='true'/>", () => Named(All<AirportGate>().First(), "TutorialMask").IsActive),
            (
                "<SetClickOnPlanesButton canClick='false'/>",
                () =>
                    !All<NavigationButton>()
                        .First(button => button.NavigationButtonType == eNavigationButtonType.PlaneCollection)
                        .Object.GetBelow<Button>()!
                        .Interactable
            ),
            ("<LootBoxActivator/>", () => All<LootBoxPanel>().Single().CanShow.Value),
            ("<ShowMissionsPanel needShow='true'/><ShowMissionsPanel needShow='false'/>", () => !All<MissionsPanel>().Single().CanShow),
        ];
        foreach (var (i, (step, _)) in cases.Index())
            Write($"Trial{i}", step, "<WaitForSignal signal='PressGlobalMapButtonSignal'/>");
        using var play = Start(hasPlaces: true);
        foreach (var (i, (step, shows)) in cases.Index())
        {
            Assert.False(shows(), $"before {step}");
            Begin(play, $"Trial{i}");
            Assert.True(shows(), step);
            play.Until(() => Lesson == null);
            Assert.False(shows(), $"after {step}");
        }
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_window_opens_only_while_it_is_unlocked_and_the_hand_leaves_as_it_comes()
    {
        Write(
            "Trial",
            $"<UnlockWindow windows='SettingsPopup'/><BlockWindow windows='SettingsPopup'/>{Tap}",
            "<Unmask marker='HUD_Cash' isInteractable='false'/><FinishOnWindowOpened window='SettingsPopup' waitForWindowAnimation='true'/>",
            Tap
        );
        using var play = Start();
        play.FrameRate = 60;
        int told = 0;
        Get<PreWindowOpenSignal>().Add(() => told++);
        Begin(play, "Trial");
        void Open() => play.Game.Do(() => Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(SettingsPopup) }));
        Open();
        play.TapWhatIsLit();
        Assert.False(Get<WindowsModel>().IsAnyWindowOpened());

        play.UntilAsked();
        Open();
        play.Frames(2);
        Assert.Equal(("S1", null), (Lesson!.State!.Name, Lesson.Overlay.Lit));
        play.UntilAsked();
        Assert.Equal(("S2", 1), (Lesson.State.Name, told));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_tap_on_a_button_that_still_rests_leads_no_lesson_on()
    {
        Write("Trial", $"<UnlockWindow windows='SettingsPopup'/><Unmask window='SettingsPopup' part='Close'/>{Tap}");
        using var play = Start();
        play.FrameRate = 60;
        Begin(play, "Trial");
        play.Game.Do(() => Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(SettingsPopup) }));
        play.UntilAsked();
        var at = Lesson!.Overlay.Lit!.Value.Center;
        Named(All<SettingsPopup>().Single(), "Close").Get<Button>()!.RestsUntil = play.Game.Clock.UnscaledTime + 0.5;
        play.Frames(2);
        play.Game.Input.SendPress(at);
        play.Frames();
        play.Game.Input.SendRelease(at);
        play.Frames(3);
        Assert.True(Lesson != null && Get<WindowsModel>().IsWindowOpened(typeof(SettingsPopup)));
        play.TapWhatIsLit();
        play.Until(() => Lesson == null);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void The_camera_keeps_its_zoom_unless_told_and_glides_back_also_after_the_last_step()
    {
        const string Move = "<MoveCamera cameraPosition='10,0,12'/>";
        Write("Waits", Move, "<StopCameraFocus withCallback='true'/>", Tap);
        Write("Ends", Move, Tap, "<StopCameraFocus/>");
        Write("Stays", Move, "<StopCameraFocus onlyReset='true'/>", Tap);
        using var play = Start(hasPlaces: true);
        var (home, zoom) = (Camera.Transform.Position, Camera.CameraZoomValue);

        Begin(play, "Waits");
        play.Until(() => Lesson?.State?.Name is "S2" or null);
        Assert.NotNull(Lesson);
        AssertNear(home);
        play.TapWhatIsLit();

        Begin(play, "Ends");
        play.TapWhatIsLit();
        play.Seconds(3);
        AssertNear(home);

        Begin(play, "Stays");
        play.TapWhatIsLit();
        AssertNear(new(10, 0, 12));
        Assert.Equal(zoom, Camera.CameraZoomValue, 0.1);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void Steps_skip_a_boarding_lead_aboard_and_show_the_cabin()
    {
        Write(
            "Aboard",
            "<TutorialGateCanSkip/><SkipFirstFlyTutorialMission/><SkipBoardingTimeAction gate='0'/><SwitchAirplaneAction gate='0'/>"
        );
        Write(
            "Cabin",
            "<MoveCameraInAirplaneByIndex index='$Gate' setToDefaultZoom='true' needResetFocus='true'/>",
            $"<FoodZoneMaskTutorial enabled='true'/><ShowSkipButton/>{Tap}",
            $"<FollowObjectCamera characterType='Adult' pointType='EconomyPassengerSeat' offset='1,0,0'/>{Tap}",
            $"<StopFollowObjectCamera/>{Tap}"
        );
        using var play = Start(hasPlaces: true);
        var sparrow = Hub.Assign(eAirplaneType.Airplane1);
        play.Until(() => Hub.Gate().ServeIsActiveNow);
        double before = Hub.Dollars;
        Begin(play, "Aboard");
        Assert.False(Hub.Gate().ServeIsActiveNow);
        Assert.True(Hub.Dollars > before);
        play.Until(() => Get<ScenesModel>() is { CurrentScene: eSceneType.FlightPhase, IsCutsceneAnimationActive: false });

        Begin(play, "Cabin");
        play.UntilAsked();
        AssertNear(Hub.Fleet.GetAirplaneConfig(sparrow.AirplaneType)!.TutorialCameraPositions[1]);
        var outline = Named(
            Get<AirplaneFlightFacilitiesModel>().GetFacilityView(eFacilityType.FoodCart, 0)!.SignsObject!.Transform,
            "FullFacilityOutline"
        );
        Assert.True(outline.IsActive);
        play.TapWhatIsLit();
        Assert.Contains(
            Get<CharactersManager>().GetCharacters(CharacterType.Adult),
            guest => Vector3.Distance(guest.Transform.Position + Vector3.UnitX, Camera.Transform.Position) < 0.3f
        );
        play.TapWhatIsLit();
        Camera.SetCameraStartState(moveImmediately: true);
        var free = Camera.Transform.Position;
        play.TapWhatIsLit();
        AssertNear(free);
        Assert.Equal((null, false), (Lesson, outline.IsActive));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void Words_shade_and_ring_stay_until_a_step_hides_them_and_an_experiment_renames_the_guide()
    {
        Write(
            "Trial",
            $"<ScreenShading color='#00000080'/><ShowUiHighlighter marker='HUD_Cash'/><AccountLevelRequirementTextDialog text='Up to {{0}}' isLocalize='false' stays='true'/>{Tap}",
            Tap,
            $"<HideScreenShading/><HideUiHighlighter/><HideTutorialComponent tutorialComponent='TextDialogue'/>{Tap}"
        );
        using var play = Start();
        var guide = new RemoteAbTestItem
        {
            FtueCharacters = new() { CharacterName = "MAX", HorizontalPosition = 500 },
        };
        Get<ConfigsHolderModel>().GetAbTestConfig().SetRemoteConfig(new RemoteAbTest { Data = [guide] });
        play.Game.Do(() => Get<LoadScene>().Dispatch(eSceneType.GlobalMap));
        play.Seconds(4);
        Begin(play, "Trial");
        var overlay = Lesson!.Overlay;
        IEnumerable<string> Words() => overlay.Object.AllBelow<Label>().Select(label => label.Text).Order();

        play.TapWhatIsLit();
        Assert.Equal(["MAX", "Up to\u00A030"], Words());
        Assert.True(((RectTransform)Named(overlay, "Figure").Transform).AnchoredPosition.X > 0);
        Assert.True(overlay.Shading != null && Named(overlay, "Highlighter").IsActive);
        play.TapWhatIsLit();
        Assert.Empty(Words());
        Assert.True(overlay.Shading == null && !Named(overlay, "Highlighter").IsActive);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_step_brings_its_own_hand_ring_and_speech_and_the_usual_ones_return_after_it()
    {
        Write(
            "Trial",
            $"<TextDialog text='Hello' isLocalize='false' dialogueTemplateReference='StepTemplates/Speech' size='500,140' position='0,300'/><Pointer marker='HUD_Cash' pointerTemplateReference='StepTemplates/Hand' pointerOffset='30,-40' pointerRotation='20' flip='true' pulseTemplateReference='StepTemplates/Circle' pulseOffset='4,0'/>{Tap}",
            "<TextDialog text='Only read' isLocalize='false' stays='true'/>",
            $"<Pointer marker='HUD_Cash'/>{Tap}"
        );
        using var play = Start();
        play.FrameRate = 60;
        Begin(play, "Trial");
        play.UntilAsked();
        var overlay = Lesson!.Overlay;
        string Shown() =>
            string.Join(
                ' ',
                overlay
                    .Object.AllBelow<Transform>()
                    .Select(part => part.Object.Name)
                    .Where(name => name is "Finger" or "Ring" or "Hand" or "Circle" or "Speech")
                    .Order()
            );

        var hand = (RectTransform)overlay.Object.AllBelow<BasePointerView>().Single().Transform;
        var ring = (RectTransform)overlay.Object.AllBelow<BasePulseView>().Single().Transform;
        var speech = overlay.Object.AllBelow<BaseTextDialogueView>().Single();
        Assert.Equal(new(26, -40), hand.AnchoredPosition - ring.AnchoredPosition);
        Assert.Equal((20, -1), (MathF.Round(hand.LocalAngles.Z), hand.LocalScale.X));
        var cash = Game.Current.Interface.AreaOf((RectTransform)Get<TutorialMarkersModel>().GetMarker("HUD_Cash")!.Transform);
        Assert.True(cash.Contains(Game.Current.Interface.AreaOf(ring).Center));
        Assert.Equal(("Hello", new(500, 140)), (speech.DialogueText.Text, ((RectTransform)speech.Transform).Rect.Size));
        Assert.Equal("Circle Hand Speech", Shown());

        play.TapWhatIsLit();
        play.Until(() => Lesson is not { State.Name: "S1" });
        play.UntilAsked();
        Assert.Equal("Finger Hand Ring Speech", Shown());
        Assert.NotEqual(speech, overlay.Object.AllBelow<BaseTextDialogueView>().Single());
        Assert.False(hand.Alive() != null || ring.Alive() != null || speech.Alive() != null);
        Assert.Empty(play.Errors);
    }
}
