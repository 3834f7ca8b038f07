/*
 * Signs the player in to the backend. A token from the cloud's identity is posted together with
 * the stored refresh token, and a whole answer replaces the session cookie and the account in
 * DataHandler, which supplies the refresh token for the next post. In SignInAsync a failure ends
 * in an empty SignInResponse instead of an exception. DeleteUser goes the other way, and wipes
 * what is kept once the cloud's user is gone.
 */
namespace Core.CorvaneProvider.Authentication;

using Core.Api.AuthenticationService;
using Core.Api.AuthenticationService.Providers;
using Core.Api.AuthenticationService.Responses;
using Core.Api.Utilities;

public sealed record AnonymousAuthenticationBodyRequest(
    [property: JsonProperty("refreshToken")] string? RefreshToken,
    [property: JsonProperty("rememberMe")] bool RememberMe,
    [property: JsonProperty("idToken")] string? IdToken
);

/// <summary>Shows the backend the device's identity and the last token, and gets the player's id, a new token and the cookie.</summary>
public sealed class CorvaneAuthenticationAdapter : IAuthenticationAdapter
{
    private const string PostAnonymousSignIn = "/auth/v2/anonymous/sign-in";

    private readonly CloudIdentityManager _identity = new();

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public CorvaneAuthenticationDataHandler DataHandler { get; set; }

    [Inject]
    public ICookieManager CookieManager { get; set; }

    public bool RememberMe { get; set; }

    /// <summary>
    /// Asks the cloud's identity only; the account that DataHandler has loaded plays no part.
    /// </summary>
    public bool IsNewProfile() => _identity.CurrentUser == null;

    public Task<SignInResponse> AnonymousSignInAsync() => SignInAsync(null, null);

    /// <summary>The cloud's identity vouches for everybody, whatever he has signed in with.</summary>
    public async Task<SignInResponse> SignInAsync(string? provider, BaseCredential? credential)
    {
        if (CorvaneStaticData.IsLocalMode)
            return new() { IgnoreAuth = true };
        try
        {
            return await PostSessionDataAsync(await GetCloudIdTokenAsync());
        }
        catch (Exception e)
        {
            LogService.LogError("SignInAsync encountered an error: " + e.Message);
            return new();
        }
    }

    public Task<SignInResponse> GetSessionToken(string idToken) => PostSessionDataAsync(idToken);

    public void SignOut() => _identity.SignOut();

    public async Task<bool> DeleteUser()
    {
        // The cloud's user goes first. If there is none, or the deletion fails, comes late or
        // throws, the stored account and the cookies stay as they are.
        if (IsNewProfile() || !await _identity.DeleteUserAsync())
            return false;
        DataHandler.DeleteData();
        CookieManager.RemoveAllCookies();
        CookiesSettings.Forget();
        LogService.LogDebug("The cloud user was deleted");
        return true;
    }

    private async Task<string?> GetCloudIdTokenAsync()
    {
        try
        {
            if (IsNewProfile())
                await _identity.SignInAnonymouslyAsync(); // the cloud was away when the start asked for a user
            // The user is looked up again because the sign-in above may have come to nothing or
            // run out of time.
            if (!IsNewProfile())
                return await _identity.GetTokenAsync();
            LogService.LogWarning("Got user is null");
        }
        catch (Exception e)
        {
            LogService.LogWarning($"Failed Get id token async. Exception: {e}");
        }
        // Null doesn't stop the sign-in: SignInAsync posts it all the same, and the stored refresh
        // token goes with it.
        return null;
    }

    /// <summary>Only a whole answer replaces anything: with half an account the player could come back as somebody else.</summary>
    private async Task<SignInResponse> PostSessionDataAsync(string? idToken)
    {
        // Read before anything is replaced, as it is both sent along and used to complete an
        // answer that brings no new token.
        string? stored = DataHandler.AuthData?.CredentialData?.RefreshToken;
        var response = await new CorvaneWebRequestBuilder()
            .SetUrl(PostAnonymousSignIn)
            .SetMethod(WebMethodType.POST)
            .Accept("application/json")
            .SetJson(new AnonymousAuthenticationBodyRequest(stored, RememberMe, idToken))
            .SendAsync();
        if (!response.IsSuccess)
            return new();
        var data = CorvaneJson.TryRead<CorvaneAuthorizationData>(response.BodyString);
        // IsWhole decodes the token, so the gap has to be filled before that check.
        if (data?.CredentialData is { RefreshToken: null or "" } credentials)
            credentials.RefreshToken = stored;
        if (data is not { IsWhole: true })
        {
            LogService.LogWarning("Authentication input data is null");
            return new();
        }
        CookiesSettings.SetSessionCookie(response.Cookie);
        // UpdateData also sets ExpiresInDateTime on this very object, and ReturnResponse reads
        // that value without a null check, so it has to run first.
        DataHandler.UpdateData(data);
        return ReturnResponse(data);
    }

    private SignInResponse ReturnResponse(CorvaneAuthorizationData data)
    {
        LogService.LogDebug($"AuthData: \n{data}");
        // ExpiresIn is counted back from the end that UpdateData has just set. The cast drops the
        // fraction, so an answer with 3600 seconds usually gives 3599.
        return new()
        {
            UserId = data.UserData!.Id,
            UserName = "",
            UserMail = "",
            Token = data.CredentialData!.RefreshToken,
            ExpiresIn = (int)Math.Abs((data.CredentialData.ExpiresInDateTime!.Value - Time.UtcNow).TotalSeconds),
        };
    }
}
