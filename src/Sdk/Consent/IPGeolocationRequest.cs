/*
 * Learns the applicable law from the LawService and reports it through one of two delegates.
 * GeolocateUser either gives the forced law or runs Ask, which waits for the service up to the
 * time limit and reads the law from its JSON.
 */
namespace TessalySDK;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Platform.Consent;
using Platform.Network;

public sealed record IPLocApplicableLaw(string Law);

public delegate void RequestCompletion(IPLocApplicableLaw answer);
public delegate void RequestFailure(string error);

/// <summary>Asks for the law that holds where the player is. Each question gets exactly one of its two answers.</summary>
public sealed class IPGeolocationRequest : Component
{
    private const int TimeoutSeconds = 10;

    internal LawService Service { get; set; } = null!;

    /// <summary>The answer, whatever the service would say.</summary>
    internal string? Forced { get; set; }

    public void GeolocateUser(RequestCompletion completion, RequestFailure failure)
    {
        TessalyLog.Debug("[Consent] IP Geolocation request start...");
        // A forced law is reported before this method returns, so a caller must have its state
        // ready before asking.
        if (Forced != null)
            completion(new(Forced));
        else
            Run(Ask(completion, failure));
    }

    private IEnumerator<Wait> Ask(RequestCompletion completion, RequestFailure failure)
    {
        using var giveUp = new CancellationTokenSource();
        var (request, end) = (Service.Ask(giveUp.Token), Time.RealNow + TimeoutSeconds);
        yield return Wait.Until(() => request.IsCompleted || Time.RealNow >= end);
        // Ends a request that ran out of time; one that has completed is not affected.
        giveUp.Cancel();
        var answer = request.IsCompleted ? request.Result : WebAnswer.None("Request timeout");
        if (answer.Error == null && LawIn(answer.Text) is { } law)
        {
            TessalyLog.Info($"[Consent] IP Geolocation request succeed with law: {law}");
            completion(new(law));
            yield break;
        }
        string error = answer.Error ?? "The answer is no JSON object.";
        TessalyLog.Warning($"[Consent] IP Geolocation request failed: {error}");
        failure(error);
    }

    /// <summary>
    /// Null means that the text is no JSON object and leads to a failure. An object without a
    /// textual law gives "", which still counts as an answer: {"law":"CCPA"} gives "CCPA",
    /// {"law":5} gives "".
    /// </summary>
    private static string? LawIn(string json)
    {
        try
        {
            return (JObject.Parse(json)["law"] as JValue)?.Value as string ?? "";
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
