namespace Core.Api.TimeService;

using static Core.Api.Injection.NullObject;

public interface ITimeService
{
    bool IsTimeInitialized { get; }
    event Action OnTimeUpdated;
    DateTime GetLocalTime();
    DateTime GetLocalTimeUtc();

    /// <summary>UTC: the server's time when it last answered, and what has passed since.</summary>
    DateTime GetLastServerTime();

    /// <summary>The server's time minus the device's, both UTC.</summary>
    TimeSpan GetTimeDifferenceWithServer();
}

public sealed class NullTimeService : ITimeService
{
    public bool IsTimeInitialized => true;

    public event Action OnTimeUpdated
    {
        add { }
        remove { }
    }

    public DateTime GetLocalTime() => Warn(this, Game.Current.Clock.LocalNow);

    public DateTime GetLocalTimeUtc() => Warn(this, Time.UtcNow);

    public DateTime GetLastServerTime() => Warn(this, Time.UtcNow);

    public TimeSpan GetTimeDifferenceWithServer() => Warn<TimeSpan>(this, default);
}
