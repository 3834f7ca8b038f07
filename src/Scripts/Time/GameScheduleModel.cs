namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Airplane.SaveData;
using Quillmoor.Scripts.Common;

/// <summary>Another of the game's own days has begun.</summary>
public sealed class NewDaySignal : Signal;

/// <summary>The game's day, an hour of it in each real minute, and how long the player was away.</summary>
public sealed class GameScheduleModel : AObservableSavable<GameScheduleModel, GameScheduleSave>, IModel
{
    public const double TimeScale = 60;

    private const int Morning = 6,
        Evening = 20;

    /// <summary>Seconds between two notes that the player is still there: a kill says no goodbye.</summary>
    private const float LeaveTimeInterval = 60;

    private float _sinceLeaveTime;

    [Inject]
    public NewDaySignal NewDaySignal { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public override string SaveKey => GameScheduleSave.SaveKeyConst;

    public TimeSpan DayTimer => SaveModel.DayTimer;

    public string DayTimerToString => TextFormatter.ToHumanTimeFormat((float)SaveModel.dayTimerSeconds);

    public eTimesOfDayType TimesOfDayType => SaveModel.timesOfDayType;

    /// <summary>UTC.</summary>
    public DateTime LeaveGameTime => SaveModel.LeaveGameTime;

    public bool HasLeaveTime => LeaveGameTime.Ticks != 0;

    /// <summary>The start has made up for the time away. Until then the leave time is all that tells of it.</summary>
    public bool IsAbsenceSettled { get; private set; }

    /// <summary>Minutes of an absence that count at most.</summary>
    public int BaseOfflineTime
    {
        get
        {
            int minutes = (int)GameInfoModel.OfflineProgressInfo.BaseOfflineTime;
            return minutes + minutes * ManagersModelIAP.Offline / 100;
        }
    }

    /// <summary>Minutes.</summary>
    public int MinOfflineRewardAbsenceTime => (int)GameInfoModel.OfflineProgressInfo.MinOfflineRewardAbsenceTime;

    public float EarningsMultiplier => GameInfoModel.OfflineProgressInfo.EarningsMultiplier;

    public void InitSaves() => InitializeSaves();

    public void UpdateTick()
    {
        if (SaveModel.isPause)
            return;
        SaveModel.dayTimerSeconds += Time.Frame * TimeScale;
        var now = DayTimer;
        SaveModel.timesOfDayType = now.Hours is < Morning or >= Evening ? eTimesOfDayType.Night : eTimesOfDayType.Day;
        if (now.Days != SaveModel.totalDays)
        {
            SaveModel.totalDays = now.Days;
            NewDaySignal.Dispatch();
        }
        SetChanged();
        _sinceLeaveTime += Time.Frame;
        if (_sinceLeaveTime < LeaveTimeInterval || !IsAbsenceSettled)
            return;
        _sinceLeaveTime = 0;
        SetLeaveGameTime();
    }

    /// <summary>Kept even while nothing else is saved.</summary>
    public void SetLeaveGameTime()
    {
        SaveModel.SetLeaveGameTime(TimeManager.GetTime());
        this.ForceSaveData(SavesManager);
    }

    /// <summary>The time away has been made up for, and never counts again.</summary>
    public void SettleAbsence()
    {
        if (!IsAbsenceSettled)
            PlayerMoneyModel.OnAddCurrency.Add((_, _) => NotePresence());
        IsAbsenceSettled = true;
        NotePresence();
    }

    /// <summary>The game is about to start anew and make up for it. Its last frames must not say that the player is there.</summary>
    public void LeaveAbsenceToNextStart() => IsAbsenceSettled = false;

    /// <summary>Saved with all money that comes in: after a kill, time that has paid already is no part of the absence.</summary>
    private void NotePresence()
    {
        if (!HasLeaveTime || !IsAbsenceSettled)
            return;
        SaveModel.SetLeaveGameTime(TimeManager.GetTime());
        SaveData();
    }

    /// <summary>The time away as far as it counts, and all of it. None when the clock was turned back.</summary>
    public (TimeSpan Clamped, TimeSpan Raw) GetOfflineTime()
    {
        var now = TimeManager.GetTime();
        var away = HasLeaveTime && now > LeaveGameTime ? now - LeaveGameTime : TimeSpan.Zero;
        return (GetClampedTime(away, BaseOfflineTime), away);
    }

    /// <param name="timeLimit">Minutes.</param>
    public TimeSpan GetClampedTime(TimeSpan offlineTime, int timeLimit) =>
        offlineTime.TotalMinutes > timeLimit ? TimeSpan.FromMinutes(timeLimit) : offlineTime;

    public bool IsOfflineTimeMoreThanMinOfflineAbsenceTime() => GetOfflineTime().Clamped.TotalMinutes > MinOfflineRewardAbsenceTime;

    /// <summary>The day catches up with the time away.</summary>
    public void RecalculateGameSchedule(TimeSpan offlineProgress) => SaveModel.dayTimerSeconds += offlineProgress.TotalSeconds * TimeScale;
}
