namespace TessalySDK;

using Platform.Device;
using Platform.Network;

/// <summary>Tries whether the internet answers. Without an address it always does, and nothing is sent.</summary>
public static class InternetConnectionChecker
{
    /// <summary>Seconds that a probe may take, and between two of them.</summary>
    public const int CONNECTION_CHECK_DELAY = 5;

    public static string URL => TessalySDKCore.Instance?.ProbeAddress ?? "";

    public static async Task<bool> IsInternetAvailableAsync() => await Probe() == null;

    /// <summary>Ends only when a probe has succeeded.</summary>
    public static async Task CheckInternetConnectionAsync()
    {
        while (!await IsInternetAvailableAsync())
            await Delay();
    }

    /// <returns>What went wrong; none when the page came.</returns>
    internal static async Task<string?> Probe()
    {
        if (URL == "")
            return null;
        var giveUp = new CancellationTokenSource();
        var answer = new DeviceNetwork().Send(new("GET", URL), giveUp.Token);
        await Task.WhenAny(answer, Delay());
        giveUp.Cancel();
        return answer.IsCompleted ? answer.Result.Error : "Request timeout";
    }

    private static Task Delay()
    {
        var over = new TaskCompletionSource();
        TessalySDKCore.Instance?.AnswerLater(over.SetResult, CONNECTION_CHECK_DELAY);
        return over.Task;
    }
}

/// <summary>Does something after one probe; later, when the device is offline.</summary>
public static class WLANPopupHandler
{
    public static bool IsIos16() => false;

    /// <param name="duration">Seconds.</param>
    public static IEnumerator<Wait> CheckInternetConnection(Action action, int duration)
    {
        var probe = InternetConnectionChecker.Probe();
        yield return probe;
        if (probe.Result is { } error)
        {
            TessalyLog.Debug($"[WLAN] Issue with Internet connection -> {error}");
            TessalySDKCore.Instance?.Run(HandleBadConnection(action, duration));
            yield break;
        }
        TessalyLog.Debug("[WLAN] Internet connection OK, launch EngineAction");
        action();
    }

    public static IEnumerator<Wait> HandleBadConnection(Action action, int duration)
    {
        yield return duration > 0 ? Wait.Seconds(duration) : Wait.Frame;
        TessalyLog.Debug($"[WLAN] Waited {duration}s");
        action();
    }
}
