namespace Quillmoor.Scripts.Models;

using System.ComponentModel;

public enum TleStatus
{
    [Description("undefined")]
    Undefined = 0,

    [Description("disabled")]
    Disabled = 1,

    [Description("pre_event")]
    PreEvent = 2,

    [Description("event_start")]
    Event = 3,

    [Description("post_event")]
    PostEvent = 4,
}

/// <summary>The festival: which season it is, and where that stands. Points and rewards have files of their own.</summary>
public sealed partial class BattlePassModel : ASavedModel<BattlePassSavesData>, IModel
{
    public const string BattlePasID = "BATTLE PASS";

    public readonly GameEvent OnTleStateChanged = new();

    /// <summary>Testers have chosen another season: views take its name and art.</summary>
    public readonly GameEvent UpdateUI = new();

    private TLEInfo? _tleAutoCalendarConfig;
    private bool _canBePlayed,
        _isOnSale;

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public override string SaveKey => BattlePassSavesData.SaveKeyConst;
    public BattlePassConfig Config { get; private set; } = new();
    public TleStatus Status { get; private set; }

    /// <summary>Local times; none when the game was started between two seasons.</summary>
    public TLETime? TimeData { get; private set; }
    public AutoReleaseCalendar? AutoReleaseCalendar => Config.AutoReleaseCalendar;
    public bool TleActive => Status >= TleStatus.PreEvent && IsTleAvailable();
    public int VersionContent => _tleAutoCalendarConfig?.VersionContent ?? 1;
    public string EventNameLocalized => LocalizationModel.GetLocale(_tleAutoCalendarConfig?.EventNameKey ?? "Event Name");

    /// <summary>The product that opens the premium track.</summary>
    public APurchase? Pass => StoreModel.Config.Find(BattlePasID);

    public int GetMissionsSequenceID() => Config.BattlePassInfo?.MissionsSequenceID ?? 0;

    // ---- the start

    public void InitConfig(IConfig config)
    {
        Config = config as BattlePassConfig ?? Config;
        _canBePlayed = Config.CanBePlayed();
        if (!_canBePlayed && Config.AutoReleaseCalendar != null)
            Log.Warning("There is no festival: its tables are incomplete, or its steps do not ascend one by one from 0.");
    }

    public override bool IsConsistent(BattlePassSavesData saves) => saves.RewardsStatus != null;

    public void InitSaves()
    {
        Register();
        if (!LoadSave())
            SetDefaultValues();
    }

    /// <summary>Goals and instant cash are measured in income, which is known only when the start is over.</summary>
    public void StartInitialize() => OnSceneLoaded.AddOnce(_ => InitTleState());

    private void InitTleState()
    {
        TimeManager.OnSecondTick += UpdateTle;
        MissionsModel.OnStartNewChapter.Add(UpdateTle);
        StoreModel.Config.OnInitCompleted.Add(LookForPass);
        LookForPass();
        UpdateTle();
    }

    private void LookForPass() => _isOnSale = Pass != null;

    [Deconstruct]
    private void OnDispose()
    {
        TimeManager.OnSecondTick -= UpdateTle;
        MissionsModel.OnStartNewChapter.Remove(UpdateTle);
        StoreModel.Config.OnInitCompleted.Remove(LookForPass);
    }

    // ---- seasons

    /// <summary>The first season of the calendar that holds this local time, or the present. Name and art are its own from now on.</summary>
    public TLETime? GetActiveCalendar(DateTime? date = null)
    {
        var now = date ?? (TimeManager.IsReady ? TimeManager.CurrentDateTime : Game.Current.Clock.LocalNow);
        foreach (var entry in AutoReleaseCalendar?.Tle ?? [])
            if (entry != null && SeasonCalendar.SeasonAt(entry, now) is { } season)
            {
                _tleAutoCalendarConfig = entry;
                return season;
            }
        return null;
    }

    public void InitTleTiming(TLETime time) => TimeData = time;

    public bool IsTleAvailable() =>
        _canBePlayed && _isOnSale && TimeData != null && MissionsModel.CurrentChapterID >= Config.BattlePassInfo!.ChapterTrigger;

    /// <summary>The record comes first: whoever hears of a new state finds the points of its season.</summary>
    public void UpdateTle()
    {
        if (!IsTleAvailable())
            return;
        UpdateTleData(TimeData!);
        UpdateTleState(TimeData!);
    }

    private void UpdateTleState(TLETime season)
    {
        var before = Status;
        Status = season.StatusAt(TimeManager.CurrentDateTime);
        if (Status != before)
            OnTleStateChanged.Raise();
    }

    private void UpdateTleData(TLETime season)
    {
        bool isAnother = _save.SeasonStartDate != season.PreTime;
        if (isAnother || TimeManager.CurrentDateTime > season.PostTime)
            GetAllOldRewards();
        if (isAnother)
            ResetTleSave(season);
    }

    private void ResetTleSave(TLETime season)
    {
        _save.Reset();
        _save.SeasonStartDate = season.PreTime;
        SaveData();
    }

    /// <param name="next">Undefined stands for the state after the present one.</param>
    public TimeSpan GetTimeUntil(TleStatus next) =>
        (next == TleStatus.Undefined ? Status + 1 : next) switch
        {
            TleStatus.Disabled => TimeData?.EndTime,
            TleStatus.PreEvent => TimeData?.PreTime,
            TleStatus.Event => TimeData?.StartTime,
            TleStatus.PostEvent => TimeData?.PostTime,
            _ => null,
        } - TimeManager.CurrentDateTime
        ?? TimeSpan.FromSeconds(-1);
}
