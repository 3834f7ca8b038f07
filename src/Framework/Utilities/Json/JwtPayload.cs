/*
 * Holds the claims as fields that JSON fills, and derives local dates from the three that are
 * times. The dates are worked out at each read and kept out of the JSON.
 */
namespace Core.Utilities.Json;

using Newtonsoft.Json;

/// <summary>The claims of a sign-in token. Moments come in seconds since 1970 and are shown in the device's zone.</summary>
public sealed class JwtPayload
{
    /// <summary>
    /// A claim that the JSON lacks leaves its field at the initial value, an empty text or 0.
    /// </summary>
    [JsonProperty("provider_id")]
    public string ProviderID = "";

    [JsonProperty("iss")]
    public string Issuer = "";

    [JsonProperty("aud")]
    public string Audience = "";

    [JsonProperty("auth_time")]
    public double AuthTimeSeconds;

    [JsonProperty("user_id")]
    public string UserID = "";

    [JsonProperty("sub")]
    public string Subject = "";

    [JsonProperty("iat")]
    public double IssuedTimeSeconds;

    [JsonProperty("exp")]
    public double ExpirationTimeSeconds;

    [JsonIgnore]
    public DateTime AuthDateTime => Moment(AuthTimeSeconds);

    [JsonIgnore]
    public DateTime IssuedAtDateTime => Moment(IssuedTimeSeconds);

    [JsonIgnore]
    public DateTime ExpirationDateTime => Moment(ExpirationTimeSeconds);

    /// <summary>
    /// The cast drops fractions, so 1.9 counts as 1 second; 0 gives the start of 1970 in UTC, shown
    /// in local time.
    /// </summary>
    private static DateTime Moment(double seconds) => DateTimeOffset.FromUnixTimeSeconds((long)seconds).LocalDateTime;
}
