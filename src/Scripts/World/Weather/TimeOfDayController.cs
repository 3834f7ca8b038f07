namespace Quillmoor.Scripts;

/// <summary>Tints every scene whose sky follows the day, by the game's clock.</summary>
public sealed class TimeOfDayController : Component
{
    public static readonly int TimeOfDayPropertyId = ShaderValues.Id("_TimeOfDay");

    /// <summary>From midnight to midnight.</summary>
    [Authored]
    private ColorCurve _gradient;

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    /// <summary>Added to the clock, for the look alone; for testers.</summary>
    public static float HoursOffset { get; set; }

    /// <summary>From 0 to 24.</summary>
    public double Hour => ((GameScheduleModel.DayTimer.TotalHours + HoursOffset) % 24 + 24) % 24;

    /// <summary>From 0 to 1, in whole minutes.</summary>
    public float NormalizedTime => (float)Math.Floor(Hour * 60) / (24 * 60);

    protected override void OnFrame() => Game.Current.Stage.Globals.Set(TimeOfDayPropertyId, _gradient.At(NormalizedTime));

    protected override void OnDestroy() => HoursOffset = 0;
}

/// <summary>What the hours bring to a sky: winds a clip that lasts a day, and shows things at their times.</summary>
public sealed class SkyHours : Component
{
    /// <summary>Something that is there from one hour until another, which may lie beyond midnight.</summary>
    public sealed class Visit
    {
        [Authored]
        public SceneObject Thing;

        [Authored]
        public float Begins,
            Ends;

        public bool Includes(double hour) => Begins < Ends ? hour >= Begins && hour < Ends : hour >= Begins || hour < Ends;
    }

    private static readonly int Day = Animator.Hash("Day");

    [Authored]
    private Animator? _animator;

    [Authored]
    private List<Visit> _visits = [];

    [Inject]
    public TimeOfDayController TimeOfDay { get; set; }

    protected override void OnFrame()
    {
        double hour = TimeOfDay.Hour;
        _animator?.Play(Day, rounds: (float)hour / 24);
        foreach (var visit in _visits)
            visit.Thing.IsActive = visit.Includes(hour);
    }
}
