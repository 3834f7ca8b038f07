/*
 * Fetches the server's time and turns it into UTC. The awaitable method does the work through
 * Parse, and the callback version wraps it and logs the outcome.
 */
namespace Core.CorvaneProvider;

using System.Globalization;
using Core.Api.TimeService;

/// <summary>Asks the backend what time it is.</summary>
public sealed class CorvaneTimeAdapter : ITimeAdapter
{
    private const string GetServerDateTimeUrl = "/public/v2/datetime";

    /// <summary>Between device and server. What is further away nobody can have meant, and no countdown could go by it.</summary>
    private const int MostYearsApart = 10;

    [Inject]
    public ILogService LogService { get; set; }

    public async Task<(bool Success, DateTime Time)> TryGetServerTimeAsync()
    {
        var response = await CorvaneWebRequestBuilder.Get(GetServerDateTimeUrl);
        // On failure the device's own time is returned with false, so Success must be checked
        // before the time is taken for the server's.
        return response.IsSuccess && Parse(response.BodyString) is { } time ? (true, time) : (false, Time.UtcNow);
    }

    public async void TryGetServerTimeAsync(Action<DateTime>? onSuccess, Action? onFailed)
    {
        var (success, time) = await TryGetServerTimeAsync();
        LogService.LogDebug(success ? $"[Corvane] Success response of server time: {time}" : "[Corvane] Failed response of server time");
        if (success)
            onSuccess?.Invoke(time);
        else
            onFailed?.Invoke();
    }

    private DateTime? Parse(string body)
    {
        // A text with an offset becomes UTC at once: 12:00+02:00 gives 10:00. One without an
        // offset stays unspecified and is read as time in the calendar's local zone. A difference
        // of ten years still passes, eleven does not.
        if (
            DateTime.TryParse(body, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time)
            && Math.Abs(time.Year - Time.UtcNow.Year) <= MostYearsApart
        )
            return time.Kind == DateTimeKind.Utc
                ? time
                : new DateTimeOffset(time, Game.Current.Clock.Calendar.LocalTimeZone.GetUtcOffset(time)).UtcDateTime;
        LogService.LogError(body == "" ? "Get result is null or empty" : "Can't parse server time " + body);
        return null;
    }
}
