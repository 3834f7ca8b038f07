namespace Quillmoor.Scripts.Models;

/// <summary>The game's day. For now it only knows when the player left.</summary>
public sealed class GameScheduleModel
{
    public DateTime LeaveGameTime { get; private set; }

    public void SetLeaveGameTime() => LeaveGameTime = Time.UtcNow;
}
