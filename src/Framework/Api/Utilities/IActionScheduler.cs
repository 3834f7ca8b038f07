namespace Core.Api.Utilities.Scheduler;

public interface IActionScheduler
{
    /// <returns>The number to cancel it by.</returns>
    long ScheduleAction(Action action, double delaySeconds = 0);

    void CancelAction(long actionId);
}
