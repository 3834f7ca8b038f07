/*
 * Decides whether a failed batch is sent again and after how long. The caller reports a failure
 * with IncrementRetryCount, then asks GetNextRetryInterval, and calls ResetRetryCount once the
 * batch has ended. The base class keeps the counts and fits the wait to the time left, while
 * RetryExponential derives the wait from the count and the kind of error.
 */
namespace Framework.DataPlatform.EventHub;

public interface IRetryPolicy
{
    void IncrementRetryCount(string batchId);

    void ResetRetryCount(string batchId);

    /// <summary>None: give up.</summary>
    TimeSpan? GetNextRetryInterval(string batchId, Exception lastError, TimeSpan remainingTime);
}

/// <summary>Counts the failed attempts of each batch.</summary>
public abstract class RetryPolicy(IDataPlatformConfig hubConfig) : IRetryPolicy
{
    private readonly System.Collections.Concurrent.ConcurrentDictionary<string, int> _counts = [];

    protected IDataPlatformConfig HubConfig { get; } = hubConfig;

    public void IncrementRetryCount(string batchId) => _counts.AddOrUpdate(batchId, 1, (_, count) => count + 1);

    public void ResetRetryCount(string batchId) => _counts.TryRemove(batchId, out _);

    /// <summary>
    /// Zero for a batch with no failure on record.
    /// </summary>
    protected int GetRetryCount(string batchId) => _counts.GetValueOrDefault(batchId);

    /// <summary>
    /// Null from the subclass is passed on. When the time left is shorter than the wait or the
    /// configured tolerance, the answer is zero, which still means try again, but at once: so it is
    /// with 2 seconds left and a wait of 4.
    /// </summary>
    public TimeSpan? GetNextRetryInterval(string batchId, Exception lastError, TimeSpan remainingTime) =>
        OnGetNextRetryInterval(batchId, lastError) is not { } interval ? null
        : remainingTime.TotalSeconds < Math.Max(interval.TotalSeconds, HubConfig.TimerToleranceSeconds) ? TimeSpan.Zero
        : interval;

    protected abstract TimeSpan? OnGetNextRetryInterval(string batchId, Exception lastError);
}

/// <summary>Waits longer after each failure that may pass, and gives up at once after all others.</summary>
public sealed class RetryExponential : RetryPolicy
{
    private readonly double _factor;

    public RetryExponential(IDataPlatformConfig hubConfig)
        : base(hubConfig)
    {
        RequirePositive(hubConfig.DefaultRetryMinimumBackoff, "hubConfig.DefaultRetryMinBackoff");
        RequirePositive(hubConfig.DefaultRetryMaximumBackoff, "hubConfig.DefaultRetryMaxBackoff");
        double span = (hubConfig.DefaultRetryMaximumBackoff - hubConfig.DefaultRetryMinimumBackoff).TotalSeconds;
        // The base of the growing wait: a span of 27 seconds and a maximum count of 3 give log 27
        // / log 3, about 3. Zero, for no span or no retries, leaves the minimum wait alone.
        _factor = span <= 0 || hubConfig.MaximumRetryCount < 1 ? 0 : Math.Log(span) / Math.Log(hubConfig.MaximumRetryCount);
    }

    /// <summary>
    /// Zero passes; a negative time throws, so such a configuration fails at construction and not
    /// at the first retry.
    /// </summary>
    private static void RequirePositive(TimeSpan time, string name)
    {
        if (time < TimeSpan.Zero)
            throw new ArgumentOutOfRangeException(name, "Timeout must be positive");
    }

    protected override TimeSpan? OnGetNextRetryInterval(string batchId, Exception lastError)
    {
        // With a minimum of 1 second, a factor of 3 and a maximum count of 3, the first failure
        // waits 1 + 3 = 4 seconds, the second 1 + 9 = 10, and the third gives up.
        int failures = GetRetryCount(batchId);
        return failures >= HubConfig.MaximumRetryCount || !IsRetryable(lastError)
            ? null
            : HubConfig.DefaultRetryMinimumBackoff + TimeSpan.FromMilliseconds((long)(Math.Pow(_factor, failures) * 1000));
    }

    private static bool IsRetryable(Exception exception)
    {
        ArgumentNullException.ThrowIfNull(exception);
        // TaskCanceledException is covered too, as a subclass of OperationCanceledException.
        return exception is EventHubsException { IsTransient: true } or OperationCanceledException;
    }
}

public class EventHubsException(bool isTransient, string message, Exception? inner = null) : Exception(message, inner)
{
    public bool IsTransient => isTransient;
}

/// <summary>No answer came.</summary>
public sealed class EventHubsCommunicationException(string message, Exception inner) : EventHubsException(true, message, inner);

/// <summary>A time that runs from when this is made.</summary>
internal readonly struct TimeoutHelper(TimeSpan timeout, IScheduler scheduler)
{
    private readonly DateTimeOffset _began = scheduler.Now;

    /// <summary>
    /// Held at zero from below: 70 seconds into a limit of 60 gives zero, not minus 10.
    /// </summary>
    public TimeSpan RemainingTime() => TimeSpan.FromTicks(Math.Max(0, (timeout - (scheduler.Now - _began)).Ticks));
}
