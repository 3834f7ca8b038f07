/*
 * Models the claims of a web token as Json.NET reads them, with Unix seconds turned into UTC
 * moments on demand. BaseJwt holds the times and the conversion; AccessToken adds identity, scope
 * and the time of authentication.
 */
namespace Core.Api.General.Security;

using Newtonsoft.Json;

/// <summary>When a web token holds. Moments are UTC, none where the token says nothing.</summary>
public class BaseJwt
{
    [JsonProperty("exp")]
    public int ExpirationTimeUnix;

    [JsonProperty("iat")]
    public int IssuedAtTimeUnix;

    [JsonProperty("nbf")]
    public int NotBeforeTimeUnix;

    /// <summary>
    /// Computed from the raw field on each read, and kept out of the JSON so that only the seconds
    /// are written.
    /// </summary>
    [JsonIgnore]
    public DateTime? ExpirationTime => Moment(ExpirationTimeUnix);

    [JsonIgnore]
    public DateTime? IssuedAtTime => Moment(IssuedAtTimeUnix);

    [JsonIgnore]
    public DateTime? NotBeforeTime => Moment(NotBeforeTimeUnix);

    /// <summary>
    /// A claim missing from the JSON leaves its field at 0, which gives null here; 86400 gives
    /// midnight UTC one day after the Unix epoch.
    /// </summary>
    protected static DateTime? Moment(int seconds) => seconds == 0 ? null : DateTime.UnixEpoch.AddSeconds(seconds);
}

/// <summary>What the backend's access token says.</summary>
public sealed class AccessToken : BaseJwt
{
    [JsonProperty("aud")]
    public string? Audience;

    [JsonProperty("client_id")]
    public string? ClientId;

    [JsonProperty("auth_time")]
    public int AuthenticationTimeInt;

    [JsonProperty("iss")]
    public string? Issuer;

    [JsonProperty("jti")]
    public string? JwtId;

    [JsonProperty("project_id")]
    public string? ProjectId;

    /// <summary>
    /// Read from a JSON array of strings; null when the token has no such claim.
    /// </summary>
    [JsonProperty("scp")]
    public string[]? Scope;

    [JsonProperty("sub")]
    public string? Subject;

    [JsonIgnore]
    public DateTime? AuthenticationTime => Moment(AuthenticationTimeInt);
}
