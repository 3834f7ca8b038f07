namespace Quillmoor.Scripts;

/// <summary>A new player, who gets lessons.</summary>
public sealed class Beginner : Playing
{
    public Beginner(bool hasPlaces, string? content = null)
        : base(options =>
            hasPlaces
                ? Airline.Start(options with { HasTutorials = true, ContentFolder = content ?? options.ContentFolder })
                : Airline.StartWithoutPlaces(options with { HasTutorials = true, ContentFolder = content ?? options.ContentFolder })
        ) => FrameRate = 10;

    public static TutorialsManager Tutorials => Get<TutorialsManager>();
    public static TutorialRun? Lesson => Get<TutorialService>().Current;

    public void UntilAsked()
    {
        Until(() => Lesson is { IsPlayersTurn: true });
        Seconds(1.2);
    }

    public void TapWhatIsLit()
    {
        UntilAsked();
        var at = Lesson!.Overlay.Lit?.Center ?? Game.Screen.Size / 2;
        Game.Input.SendPress(at);
        Frames();
        Game.Input.SendRelease(at);
        Frames(3);
    }

    /// <summary>As if he had landed, and had had all lessons but these.</summary>
    public void KnowAllBut(params eTutorialType[] lessons)
    {
        Tutorials.SetAirplaneTutorialToComplete();
        foreach (var type in Enum.GetValues<eTutorialType>().Except(lessons))
            Tutorials.TryCompleteTutorial(type);
        Restart();
    }

    public void Restart(Action? meanwhile = null, bool losesSettings = false)
    {
        BeginRestart(meanwhile, losesSettings);
        Until(() => Airline.IsInPlay(Game));
        Seconds(0.5);
    }

    /// <summary>Until the old game has gone: to its last frame it would note anew what the settings have lost.</summary>
    public void BeginRestart(Action? meanwhile, bool losesSettings)
    {
        var before = Tutorials;
        Game.Suspend();
        meanwhile?.Invoke();
        SetClock(TimeSpan.FromSeconds(30));
        Game.Resume();
        Until(() => TutorialsIfAny != before);
        if (losesSettings)
            Game.Settings.Delete("FirstTutorialsDone");
    }

    public static TutorialsManager? TutorialsIfAny =>
        Context.First?.InjectionBinder.FindInstance(typeof(TutorialsManager)) as TutorialsManager;
}
