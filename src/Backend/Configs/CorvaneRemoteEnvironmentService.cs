/*
 * Keeps the list of environments: one made from the default path at the start, or those read from
 * the backend's JSON once a caller passes it to DeserializeLocalEnvironments.
 */
namespace Core.CorvaneProvider;

using Core.Api.RemoteConfig.Data;

/// <summary>The start knows one environment, that of the settings, and asks nobody. Every request then names it.</summary>
public sealed class CorvaneRemoteEnvironmentService : BaseRemoteEnvironmentService
{
    public override Task FetchLocalEnvironments()
    {
        // A list that is already filled survives a repeated call.
        if (Environments.Count == 0)
            Environments = ValidatePaths([RemoteConfig.DefaultEnvPath]);
        RequestHeadersSettings.Initialize(this);
        return Task.CompletedTask;
    }

    public Task<WebResponse> GetLocalEnvironments() =>
        new CorvaneWebRequestBuilder()
            .SetUrl(RemoteConfigUriHandler.GetLocalEnvironments)
            .Accept("application/json, text/html")
            .SendAsync();

    public void DeserializeLocalEnvironments(string json)
    {
        // Unreadable text is logged and leaves the previous list in place; null entries are
        // dropped before the paths are validated.
        if (
            CorvaneJson.TryRead<List<LocalEnvironmentData>>(
                json,
                e => LogService.LogError("Error deserializing local environments: " + e.Message)
            ) is
            { } listed
        )
            Environments = ValidatePaths(listed.OfType<LocalEnvironmentData>());
    }
}
