/*
 * Offers the server's time by awaiting or by callbacks, with a null object that warns and reports
 * failure both ways.
 */
namespace Core.Api.TimeService;

using static Core.Api.Injection.NullObject;

/// <summary>Asks a server for the time.</summary>
public interface ITimeAdapter
{
    Task<(bool Success, DateTime Time)> TryGetServerTimeAsync();
    void TryGetServerTimeAsync(Action<DateTime>? onSuccess, Action? onFailed);
}

public sealed class NullTimeAdapter : ITimeAdapter
{
    /// <summary>
    /// Already completed, with the device's local time beside false: check Success before using
    /// Time.
    /// </summary>
    public Task<(bool Success, DateTime Time)> TryGetServerTimeAsync() => Warn(this, Task.FromResult((false, Game.Current.Clock.LocalNow)));

    public void TryGetServerTimeAsync(Action<DateTime>? onSuccess, Action? onFailed)
    {
        Warn(this);
        onFailed?.Invoke();
    }
}
