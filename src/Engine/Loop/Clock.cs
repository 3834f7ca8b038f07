namespace Engine;

/// <summary>The clocks of a game. Only frames move them, except the calendar.</summary>
public sealed class Clock(TimeProvider calendar)
{
    /// <summary>No frame counts for more, however long the machine was busy.</summary>
    public const float LongestFrame = 1f / 3;

    private readonly HashSet<object> _holders = new(ReferenceEqualityComparer.Instance);
    private readonly long _began = calendar.GetTimestamp();
    private float _scale = 1;

    /// <summary>The calendar and its zone; the pilot sets it.</summary>
    public TimeProvider Calendar { get; } = calendar;

    public DateTime UtcNow => Past ?? Calendar.GetUtcNow().UtcDateTime;
    public DateTime LocalNow =>
        DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Calendar.LocalTimeZone), DateTimeKind.Unspecified);

    /// <summary>While the game is told of something that happened earlier: when that was.</summary>
    internal DateTime? Past { get; set; }

    /// <summary>Seconds of this frame in game time: 0 while anyone holds a pause.</summary>
    public float Frame { get; private set; }

    /// <summary>Seconds of this frame for everything that goes on during a pause.</summary>
    public float UnscaledFrame { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public double Time { get; private set; }

    public double UnscaledTime { get; private set; }

    /// <summary>Seconds since the start, long frames in full; stands still while the program is suspended.</summary>
    public double RealTime { get; private set; }

    /// <summary>Seconds since the start as a stopwatch has them, also within a frame: to measure work, for nothing else.</summary>
    public double Stopwatch => Calendar.GetElapsedTime(_began).TotalSeconds;

    public long FrameCount { get; private set; }

    /// <summary>Speed of the game time, as set; see <see cref="IsPaused"/> for holds.</summary>
    public float Scale
    {
        get => _scale;
        set => _scale = MathF.Max(0, value);
    }

    /// <summary>How fast game time really goes.</summary>
    public float Speed => IsPaused ? 0 : _scale;

    public bool IsPaused => _holders.Count > 0 || _scale == 0;

    /// <summary>Game time stands still until everyone who holds it has released it.</summary>
    public void Hold(object holder) => _holders.Add(holder);

    public void Release(object holder) => _holders.Remove(holder);

    /// <summary>For a restart: nobody holds the time any more.</summary>
    public void ReleaseAll()
    {
        _holders.Clear();
        _scale = 1;
    }

    internal void Advance(double seconds)
    {
        seconds = Math.Max(0, seconds); // a machine's clock can step back
        RealTime += seconds;
        UnscaledFrame = (float)Math.Min(seconds, LongestFrame);
        UnscaledTime += UnscaledFrame;
        Frame = _holders.Count > 0 ? 0 : UnscaledFrame * _scale;
        Time += Frame;
        FrameCount++;
    }
}

/// <summary>The running game's clocks, in short.</summary>
public static class Time
{
    private static Clock Clock => Game.Current.Clock;

    public static float Frame => Clock.Frame;
    public static float UnscaledFrame => Clock.UnscaledFrame;
    public static double Now => Clock.Time;
    public static double UnscaledNow => Clock.UnscaledTime;
    public static double RealNow => Clock.RealTime;
    public static long FrameCount => Clock.FrameCount;
    public static DateTime UtcNow => Clock.UtcNow;
}
