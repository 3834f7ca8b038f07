namespace Quillmoor.Scripts.Models;

using Container;

/// <summary>The game's day. For now it only knows when the player left.</summary>
public sealed class GameScheduleModel
{
    [Inject]
    public TimeManager TimeManager { get; set; }

    public bool HasLeaveTime => LeaveGameTime.Ticks != 0;

    /// <summary>UTC.</summary>
    public DateTime LeaveGameTime { get; private set; }

    public void SetLeaveGameTime() => LeaveGameTime = TimeManager.GetTime();
}
