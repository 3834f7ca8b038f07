namespace Core.CorvaneProvider.Authentication;

using Core.Api.AuthenticationService;
using Core.Api.Utilities;
using Core.Utilities.JWT;
using Core.Utilities.Security;

/// <summary>The backend's answer to signing in, as it is kept.</summary>
public sealed class CorvaneAuthorizationData
{
    [JsonProperty("user")]
    public UserData? UserData;

    [JsonProperty("credentials")]
    public CredentialData? CredentialData;

    /// <summary>It names a player, and has a web token that can be read.</summary>
    [JsonIgnore]
    public bool IsWhole => UserData is { Id.Length: > 0 } && CredentialData?.RefreshToken.TryDecodePayload(out _) == true;

    /// <summary>For the log: without the token.</summary>
    public override string ToString() =>
        $"UserData:\n{UserData?.ToString() ?? "No Data"}\n\nCredentialData:\n{CredentialData?.ToString() ?? "No Data"}";
}

public sealed class UserData
{
    [JsonProperty("id")]
    public string? Id;

    [JsonProperty("authTime")]
    public long AuthTime;

    public override string ToString() => $"Id: <color=yellow>{Id}</color>\nAuthTime: <color=yellow>{AuthTime}</color>";
}

public sealed class CredentialData
{
    /// <summary>Seconds.</summary>
    [JsonProperty("expiresIn")]
    public int ExpiresIn;

    /// <summary>UTC, by the device's clock.</summary>
    [JsonProperty("expiresInDateTime")]
    public DateTime? ExpiresInDateTime;

    [JsonProperty("provider")]
    public string? Provider;

    /// <summary>Serves as the access token, too.</summary>
    [JsonProperty("refreshToken")]
    public string? RefreshToken;

    public override string ToString() =>
        $"Expires: <color=yellow>{ExpiresIn}</color>\nExpiresDatTime: <color=yellow>{ExpiresInDateTime}</color>\nProvider: <color=yellow>{Provider}</color>";
}

/// <summary>Keeps the account from one start to the next, encrypted in the settings.</summary>
public sealed class CorvaneAuthenticationDataHandler
{
    private const string AUTHENTICATION_DATA_PREFS_NAME = "CorvaneAuthData";

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IAuthenticationSettings AuthenticationSettings { get; set; }

    [Inject]
    public ICookieManager CookieManager { get; set; }

    public CorvaneAuthorizationData? AuthData { get; private set; }

    private static Settings Settings => Game.Current.Settings;

    [PostConstruct]
    private void Initialization()
    {
        LoadData();
        if (AuthData != null && IsExpired())
            CookieManager.RemoveSessionCookies();
    }

    private void LoadData()
    {
        if (
            Settings.GetText(AUTHENTICATION_DATA_PREFS_NAME) is not "" and var cipher
            && AESExtension.TryToDecrypt(cipher, out string? json)
        )
            AuthData = CorvaneJson.TryRead<CorvaneAuthorizationData>(json!, e => LogService.LogError($"Deserialization exception: {e}"));
    }

    /// <param name="data">A whole answer.</param>
    public void UpdateData(CorvaneAuthorizationData data)
    {
        data.CredentialData!.ExpiresInDateTime = Time.UtcNow.AddSeconds(data.CredentialData.ExpiresIn);
        AuthData = data;
        Settings.Set(AUTHENTICATION_DATA_PREFS_NAME, AESExtension.Encrypt(JsonConvert.SerializeObject(data)));
        Settings.Flush();
    }

    /// <summary>Here the buffer counts as minutes.</summary>
    public bool IsExpired()
    {
        if (AuthData?.CredentialData?.ExpiresInDateTime is { } end)
            return end < Time.UtcNow.AddMinutes(AuthenticationSettings.AccessTokenExpiryBuffer);
        LogService.LogWarning(AuthData == null ? "AuthData is null" : $"AuthData already expired: {AuthData.CredentialData?.ExpiresIn}");
        return true;
    }

    public void DeleteData()
    {
        ClearData();
        DeleteInternal();
    }

    /// <summary>What is kept; this run goes on with it.</summary>
    public void DeleteInternal()
    {
        Settings.Delete(AUTHENTICATION_DATA_PREFS_NAME);
        Settings.Flush();
    }

    /// <summary>What this run knows; the next one finds it again.</summary>
    public void ClearData() => AuthData = null;
}
