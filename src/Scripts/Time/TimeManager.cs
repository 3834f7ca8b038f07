namespace Quillmoor.Scripts.Models;

using global::Core.Api.TimeService;

/// <summary>The clock that all countdowns go by. It stands between frames, and so does everything that reads it.</summary>
public sealed class TimeManager
{
    /// <summary>1: the time comes from the time service, 0: from the device.</summary>
    private const string TimeInternetCheck = "TimeInternetCheck";

    /// <summary>The latest day that the game has seen, as days since the year 1.</summary>
    private const string LatestDay = "LatestDay";

    /// <summary>A day that lies further ahead came from a clock that was wrong, and must not hold back new days for years.</summary>
    private const int MostDaysBack = 7;

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private DateTime _now,
        _before;
    private long _lastSecond = -1;
    private int _latestDay;

    [Inject]
    public ITimeService TimeService { get; set; }

    /// <summary>Local.</summary>
    public static DateTime CurrentDateTime { get; private set; }

    /// <summary>Seconds since 1970.</summary>
    public static long CurrentTimeStamp { get; private set; }

    /// <summary>A day after the last change of days, or after the start.</summary>
    public static long NextDayStartStamp { get; private set; }

    /// <summary>It knows how long the player was away.</summary>
    public static bool IsReady { get; private set; }

    /// <summary>The device's own clock is used.</summary>
    public bool OfflineCheck { get; private set; }

    /// <summary>At most once in each second.</summary>
    public event Action? OnSecondTick;

    /// <summary>Another day has begun, by UTC.</summary>
    public event Action? OnNextDay;

    public event Action? OnInitTimeManager;

    [PostConstruct]
    private void Begin() => NextDayStartStamp = GetNextDayStamp();

    [Deconstruct]
    private void Forget() => (CurrentDateTime, CurrentTimeStamp, NextDayStartStamp, IsReady) = (default, 0, 0, false);

    /// <summary>UTC.</summary>
    public DateTime GetTime() => OfflineCheck || TimeService is NullTimeService ? Time.UtcNow : TimeService.GetLastServerTime();

    /// <param name="leaveTime">When the player left: what has begun since then is told now.</param>
    public void InitTimeManager(DateTime leaveTime)
    {
        var settings = Game.Current.Settings;
        if (settings.Has(TimeInternetCheck))
            SetOfflineMode(settings.GetInt(TimeInternetCheck) == 0);
        _now = OfflineCheck ? Time.UtcNow : leaveTime;
        CurrentDateTime = _now;
        _latestDay = settings.GetInt(LatestDay);
        Remember(DayOf(_now));
        NextDayStartStamp = GetNextDayStamp();
        OnScheduleUpdate();
        IsReady = true;
        OnInitTimeManager?.Invoke();
    }

    /// <summary>Each frame.</summary>
    public void OnScheduleUpdate()
    {
        (_before, _now) = (_now, GetTime());
        if (IsReady)
            Remember(DayOf(_before));
        CheckIfDayChanged();
        CurrentDateTime = TimeZoneInfo.ConvertTimeFromUtc(_now, Game.Current.Clock.Calendar.LocalTimeZone);
        CurrentTimeStamp = ConvertDateTimeToTimestamp(_now);
        if (CurrentTimeStamp == _lastSecond)
            return;
        _lastSecond = CurrentTimeStamp;
        Tick();
    }

    private void Tick()
    {
        try
        {
            OnSecondTick?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, nameof(OnSecondTick));
        }
    }

    public void CheckIfDayChanged()
    {
        if (!IsNexDay())
            return;
        OnNextDay?.Invoke();
        NextDayStartStamp = GetNextDayStamp();
    }

    /// <summary>Setting the clock back and forth brings no new days.</summary>
    public bool IsNexDay() => DayOf(_now) > DayOf(_before) && IsUnseen(DayOf(_now));

    private bool IsUnseen(int day) => day > _latestDay || day < _latestDay - MostDaysBack;

    private void Remember(int day)
    {
        if (IsUnseen(day))
            Game.Current.Settings.Set(LatestDay, _latestDay = day);
    }

    private static int DayOf(DateTime time) => DateOnly.FromDateTime(time).DayNumber;

    public void SetOfflineMode(bool state)
    {
        OfflineCheck = state;
        Game.Current.Settings.Set(TimeInternetCheck, state ? 0 : 1);
    }

    public long GetNextDayStamp() => ConvertDateTimeToTimestamp(GetTime() + Day);

    /// <summary>Whole seconds since 1970, whatever the zone.</summary>
    public long ConvertDateTimeToTimestamp(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public DateTime ConvertTimestampToDateTime(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
}
