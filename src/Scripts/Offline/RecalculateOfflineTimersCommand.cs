namespace Quillmoor.Scripts.OfflineProgress;

using Container;
using Quillmoor.Scripts.Models;

/// <summary>The player is back: all that ran on meanwhile catches up.</summary>
public sealed class RecalculateOfflineTimersSignal : Signal;

public sealed class RecalculateOfflineTimersCommand : Command
{
    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    public override void Execute() =>
        TimeManager.InitTimeManager(GameScheduleModel.HasLeaveTime ? GameScheduleModel.LeaveGameTime : Time.UtcNow);
}
