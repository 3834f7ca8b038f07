/*
 * An asset holds hosts, keys and switches, and a static class picks from it the values that apply
 * now. The static members store nothing: each read looks the asset up again, so a changed switch
 * takes effect at the next read. CorvaneDev selects host, key and secret together, and WebAuthKey
 * combines them with the salts into a signed query.
 */
namespace Core.CorvaneProvider;

using System.Globalization;
using Core.Utilities.Security;

/// <summary>Where the backend is, and the keys to it.</summary>
public sealed class CorvaneSettings : Asset
{
    /// <summary>No request leaves the device.</summary>
    [Authored]
    public bool LocalMode;

    /// <summary>The development host of the open API, with its keys and its proxy.</summary>
    [Authored]
    public bool CorvaneDev;

    [Authored]
    public string ProjectDevLink = "";

    [Authored]
    public string ProjectProdLink = "";

    [Authored]
    public string OpenApiProdHost = "";

    [Authored]
    public string OpenApiDevHost = "";

    [Authored]
    public string ProxyHost = "";

    [Authored]
    public string ApiKeyDev = "";

    [Authored]
    public string ApiSecretKeyDev = "";

    [Authored]
    public string ApiKeyProd = "";

    [Authored]
    public string ApiSecretKeyProd = "";

    [Authored]
    public string CorvaneDevApiKeyDev = "";

    [Authored]
    public string CorvaneDevApiSecretKeyDev = "";

    [Authored]
    public string CorvaneDevApiKeyProd = "";

    [Authored]
    public string CorvaneDevApiSecretKeyProd = "";

    /// <summary>
    /// Added to the timestamp before the first of the two hashes in WebAuthKey.
    /// </summary>
    [Authored]
    public string InnerSalt = "";

    /// <summary>
    /// Closes the text of the second hash.
    /// </summary>
    [Authored]
    public string OuterSalt = "";

    /// <summary>
    /// Blanks the eight keys and secrets on this object, for both hosts; links and hosts stay.
    /// </summary>
    public void ClearSecretData()
    {
        ApiKeyDev = ApiSecretKeyDev = ApiKeyProd = ApiSecretKeyProd = "";
        CorvaneDevApiKeyDev = CorvaneDevApiSecretKeyDev = CorvaneDevApiKeyProd = CorvaneDevApiSecretKeyProd = "";
    }
}

/// <summary>The links and keys that count now.</summary>
public static class CorvaneStaticData
{
    private const string OpenApiPath = "/open-api/v2/";

    /// <summary>
    /// Null when the asset is missing, with an error logged at every read. The members below then
    /// fall back: both switches read as false and the links and keys have no authored part.
    /// </summary>
    public static CorvaneSettings? Settings
    {
        get
        {
            var settings = Game.Current.Resources.Get<CorvaneSettings>(nameof(CorvaneSettings));
            if (settings == null)
                Log.Error("Corvane Settings is null");
            return settings;
        }
    }

    public static bool IsSettingsAvailable => Settings != null;
    public static bool IsDev => Settings is { CorvaneDev: true };
    public static bool IsLocalMode => Settings is { LocalMode: true };
    public static string ProjectLink => Settings?.ProjectProdLink ?? "";
    /// <summary>
    /// Host and path are simply joined, and the path brings its own slashes, so the host is to be
    /// written without one at the end.
    /// </summary>
    public static string OpenApiLink => (IsDev ? Settings?.OpenApiDevHost : Settings?.OpenApiProdHost) + OpenApiPath;
    /// <summary>
    /// Follows the same switch as OpenApiLink and ApiSecret; the three must agree or the key would
    /// not belong to the host.
    /// </summary>
    public static string ApiKey => (IsDev ? Settings?.CorvaneDevApiKeyProd : Settings?.ApiKeyProd) ?? "";
    public static string ApiSecret => (IsDev ? Settings?.CorvaneDevApiSecretKeyProd : Settings?.ApiSecretKeyProd) ?? "";

    /// <summary>The signed query of a request to the open API, for this moment. It belongs into no log.</summary>
    public static string WebAuthKey
    {
        get
        {
            // One timestamp, in milliseconds, goes both into the hash and into the query, so it is
            // read once. The token is the hash of the secret, the hash of timestamp and inner
            // salt, and the outer salt, in that order.
            string ts = Game.Current.Clock.Calendar.GetUtcNow().ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
            string token = CoreMD5.ComputeMD5Hash(ApiSecret + CoreMD5.ComputeMD5Hash(ts + Settings?.InnerSalt) + Settings?.OuterSalt);
            return $"ts={ts}&apiKey={ApiKey}&token={token}";
        }
    }
}
