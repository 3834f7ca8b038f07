namespace Core.Api.RemoteConfig.Data;

using Newtonsoft.Json;

/// <summary>A place of the backend that configurations can come from. Its id is its path, too.</summary>
public sealed class LocalEnvironmentData
{
    [JsonProperty("id")]
    public string Id = "";

    public string GetClearId() => Id.Replace("/", "");
}
