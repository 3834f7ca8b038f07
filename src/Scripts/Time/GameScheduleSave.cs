namespace Quillmoor.Scripts.Airplane.SaveData;

public enum eTimesOfDayType
{
    Day = 0,
    Night = 1,
}

/// <summary>The game's own time, and when the player was last seen.</summary>
public sealed class GameScheduleSave
{
    public const string SaveKeyConst = "GameSchedule";

    /// <summary>Seconds of the game's time; the first day begins at ten.</summary>
    public double dayTimerSeconds = 36_000;

    /// <summary>UTC; no ticks for never.</summary>
    public DateTime LeaveGameTime;
    public eTimesOfDayType timesOfDayType;
    public int totalDays;
    public bool isPause;

    public TimeSpan DayTimer => TimeSpan.FromSeconds(dayTimerSeconds);

    public long LeaveGameTimestamp => LeaveGameTime.Ticks;

    public void SetLeaveGameTime(DateTime time) => LeaveGameTime = time;
}
