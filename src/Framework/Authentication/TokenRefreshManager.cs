/*
 * Holds at most one waiting renewal and one waiting expiration, as actions of the scheduler known
 * by their ids. AuthenticationService sets them after storing a token and listens to the two
 * events raised when they fall due. The expiry time must be in PlayerModel before ScheduleRefresh
 * is called.
 */
namespace Core.AuthenticationService;

using Container;
using Core.Api.AuthenticationService;
using Core.Api.LogService;
using Core.Api.Utilities.Scheduler;

/// <summary>The two timers of a token: when to renew it, and when it has run out. Delays are seconds.</summary>
public interface ITokenRefreshManager
{
    GameEvent OnRefreshTokenAccess { get; }
    GameEvent OnExpired { get; }

    /// <summary>In place of the last one; nothing if the token will have run out by then.</summary>
    void ScheduleRefresh(double delay);
    void CancelScheduledRefresh();
    void ScheduleExpiration(double delay);
    void CancelScheduledExpiration();
}

public sealed class TokenRefreshManager : ITokenRefreshManager
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IPlayerModel PlayerModel { get; set; }

    [Inject]
    public IActionScheduler ActionScheduler { get; set; }

    public GameEvent OnRefreshTokenAccess { get; } = new();
    public GameEvent OnExpired { get; } = new();
    /// <summary>
    /// Null while no renewal waits; otherwise the id needed to cancel it.
    /// </summary>
    public long? RefreshActionId { get; private set; }
    public long? ExpirationActionId { get; private set; }

    public void ScheduleRefresh(double delay)
    {
        // Cancelled before the check, so the old timer goes even if no new one is set.
        CancelScheduledRefresh();
        // With 25 seconds left, a delay of 30 sets nothing, nor does one that ends exactly with
        // the token. Without an expiry time there is nothing to renew.
        if (PlayerModel.AccessTokenComponent.ExpiryTime is not { } end || Time.UtcNow.AddSeconds(delay) >= end)
            return;
        LogService.LogDebug($"Scheduling refresh in {delay} seconds");
        RefreshActionId = ActionScheduler.ScheduleAction(Refresh, delay);
    }

    public void ScheduleExpiration(double delay)
    {
        LogService.LogDebug($"Scheduling expiration in {delay} seconds");
        CancelScheduledExpiration();
        ExpirationActionId = ActionScheduler.ScheduleAction(Expire, delay);
    }

    public void CancelScheduledRefresh()
    {
        // Calling this with nothing waiting does no harm.
        if (RefreshActionId is { } id)
            ActionScheduler.CancelAction(id);
        RefreshActionId = null;
    }

    public void CancelScheduledExpiration()
    {
        if (ExpirationActionId is { } id)
            ActionScheduler.CancelAction(id);
        ExpirationActionId = null;
    }

    private void Refresh()
    {
        LogService.LogDebug("Executing scheduled refresh");
        // Cleared before the event, because a listener may schedule the next renewal, whose id
        // would be lost if this came after.
        RefreshActionId = null;
        OnRefreshTokenAccess.Raise();
    }

    private void Expire()
    {
        LogService.LogDebug("Executing scheduled expiration");
        // The listener cancels both timers, and with the id gone it does not cancel the action
        // that is just running.
        ExpirationActionId = null;
        OnExpired.Raise();
    }
}
