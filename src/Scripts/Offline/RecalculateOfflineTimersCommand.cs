/*
 * Turns one measured absence into progress. The first command sets the clock, takes the offline
 * time once and passes the same span to the builders, deposit, warehouse, gates, airports,
 * airplanes and reduction timers in turn. The second command settles the leave time in the
 * schedule model and then saves. Both stop short when there is no leave time.
 */
namespace Quillmoor.Scripts.OfflineProgress;

using Quillmoor.Scripts.OfflineProgress.Signals;
using static Commands.RecalculateAirplanesBuildingDataCommand;
using static Commands.RecalculateAirportsDataCommand;
using static Commands.RecalculateBuildersCommand;
using static Commands.RecalculateGatesDataCommand;
using static Commands.RecalculateRVReductionTimersCommand;

/// <summary>The player is back: all that ran on meanwhile catches up.</summary>
public sealed class RecalculateOfflineTimersSignal : Signal;

/// <summary>Readies the clock, and lets constructions, rents and pauses run on for the whole absence.</summary>
public sealed class RecalculateOfflineTimersCommand : Command
{
    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public RecalculateBuildersSignal RecalculateBuildersSignal { get; set; }

    [Inject]
    public RecalculateGatesDataSignal RecalculateGatesDataSignal { get; set; }

    [Inject]
    public RecalculateAirportsDataSignal RecalculateAirportsDataSignal { get; set; }

    [Inject]
    public RecalculateAirplanesBuildingDataSignal RecalculateAirplanesBuildingDataSignal { get; set; }

    [Inject]
    public RecalculateRVReductionTimersSignal RecalculateRVReductionTimersSignal { get; set; }

    public override void Execute()
    {
        // With a leave time the clock starts from that moment, otherwise from the present one.
        // This comes before the early return, so the clock is also set on a first start or with
        // offline progress switched off.
        TimeManager.InitTimeManager(GameScheduleModel.HasLeaveTime ? GameScheduleModel.LeaveGameTime : TimeManager.GetTime());
        if (!OfflineProgressModel.OfflineProgressEnable || !GameScheduleModel.HasLeaveTime)
            return;
        var time = GameScheduleModel.GetOfflineTime().Raw;
        RecalculateBuildersSignal.Dispatch(new RecalculateBuildersParams { OfflineTime = time });
        // Deposit and warehouse are called directly and get the whole absence as a single step in
        // seconds: two hours arrive as 7200.
        DepositModel.OnScheduleUpdate((float)time.TotalSeconds);
        WarehouseModel.OnScheduleUpdate((float)time.TotalSeconds);
        RecalculateGatesDataSignal.Dispatch(new RecalculateGatesDataParams { OfflineTime = time });
        RecalculateAirportsDataSignal.Dispatch(new RecalculateAirportsDataParams { OfflineTime = time });
        RecalculateAirplanesBuildingDataSignal.Dispatch(new RecalculateAirplanesBuildingDataParams { OfflineTime = time });
        // Stays behind the gates and airports: it asks which targets still have building time
        // left, and must see what remains after their ticks.
        RecalculateRVReductionTimersSignal.Dispatch(new RecalculateRVReductionTimersParams { OfflineTime = time });
    }
}

/// <summary>The new leave time reaches the disk together with all that came of the absence: a kill has it count
/// neither twice nor not at all.</summary>
public sealed class SettleAbsenceCommand : Command
{
    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    public override void Execute()
    {
        // Has to come before the save, or the files would keep the state from before settling.
        GameScheduleModel.SettleAbsence();
        if (GameScheduleModel.HasLeaveTime)
            SavesManager.SaveAllData();
    }
}
