namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using global::Core.Api.LogService;

/// <summary>When a festival is announced, begins, ends, and is forgotten.</summary>
public sealed class TLETime
{
    public DateTime StartTime;
    public DateTime EndTime;
    public DateTime PreTime;
    public DateTime PostTime;
}

/// <summary>A step of the start: switches the festival on whose time it is.</summary>
public sealed class TleLoader : Command
{
    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public ILogService ILogService { get; set; }

    public override void Execute()
    {
        if (BattlePassModel.GetActiveCalendar() is { } time)
            BattlePassModel.InitTleTiming(time);
        else
            ILogService.LogDebug("Data of TLE is not active");
    }
}
