/*
 * Keeps the session as a state that is changed through ChangeState, which also raises the matching
 * events. A sign-in runs from SignInAsync through HandleSignInRequestAsync and CompleteSignIn to
 * TryTakeToken, which stores the token in PlayerModel and sets the two timers of
 * TokenRefreshManager. When these fire, TokenRefreshHandler fetches a new token by way of
 * CompleteSignIn again, and TokenExpireHandler ends the session.
 */
namespace Core.AuthenticationService;

using Container;
using Core.Api.AuthenticationService;
using Core.Api.AuthenticationService.Enums;
using Core.Api.AuthenticationService.Responses;
using Core.Api.General.Security;
using Core.Api.LogService;
using Core.Utilities.JWT;
using static Core.Api.AuthenticationService.Enums.AuthenticationState;

/// <summary>The player's session: signs a guest in, and renews the token before it ends. Failures are told, never thrown.</summary>
public sealed class AuthenticationService : IAuthenticationService
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IPlayerModel PlayerModel { get; set; }

    [Inject]
    public IAuthenticationAdapter AuthenticationAdapter { get; set; }

    [Inject]
    public IAuthenticationSettings AuthenticationSettings { get; set; }

    [Inject]
    public IAuthenticationProvider AuthenticationProvider { get; set; }

    [Inject]
    public ITokenRefreshManager TokenRefreshManager { get; set; }

    public event Action? OnPreSignIn;
    public event Action? OnSignedIn;
    public event Action<string>? OnSignInFailed;
    public event Action? OnSignedOut;
    public event Action? OnExpired;
    public event Action<AuthenticationState>? OnStateChanged;

    public AuthenticationState CurrentState { get; private set; }
    /// <summary>
    /// An expired session still counts as signed in, because only the token is gone and the
    /// player's data stays. Code that needs a usable token must ask IsAuthorized.
    /// </summary>
    public bool IsSignedIn => IsAuthorized || IsExpired;
    /// <summary>
    /// The old token stays in place during a renewal, so Refreshing counts as authorized.
    /// </summary>
    public bool IsAuthorized => CurrentState is Authorized or Refreshing;
    public bool IsExpired => CurrentState == Expired;

    [PostConstruct]
    private void Initialize()
    {
        TokenRefreshManager.OnExpired.Add(TokenExpireHandler);
        TokenRefreshManager.OnRefreshTokenAccess.Add(TokenRefreshHandler);
    }

    public async Task QuickSignInAsync()
    {
        // LoadLastProvider gives None for a missing or unreadable entry too, so both end in the
        // last branch.
        if (AuthenticationAdapter.IsNewProfile())
            SetSignInFailed("New account");
        else if (AuthenticationProvider.LoadLastProvider() is not AuthenticationType.None and var type)
            await SignInAsync(type);
        else
            SetSignInFailed("No previous authentication provider found");
    }

    public async Task SignInAsync(AuthenticationType authenticationType)
    {
        if (CurrentState is not (SignedOut or Expired))
            SetSignInFailed($"Invalid State: {CurrentState}");
        else if (authenticationType != AuthenticationType.Guest)
            SetSignInFailed($"Authentication type [{authenticationType}] is not implemented yet");
        else
        {
            // Saved before the request, so a try that fails is remembered for QuickSignInAsync as
            // well.
            AuthenticationProvider.SaveLastProvider(authenticationType);
            // The method is passed and not its task, so that the state is SigningIn before the
            // request begins, and an exception from the call itself is caught too.
            await HandleSignInRequestAsync(AuthenticationAdapter.AnonymousSignInAsync);
        }
    }

    /// <summary>What the adapter has stored stays: it is a guest's only way back to the account.</summary>
    public void SignOut()
    {
        // The data is cleared before the state changes, so listeners to OnSignedOut no longer find
        // the old player.
        AuthenticationProvider.RemoveLastProvider();
        AuthenticationAdapter.SignOut();
        PlayerModel.ClearData();
        EndSession(SignedOut);
    }

    /// <summary>
    /// Exceptions of the adapter pass through here; TryDeleteUser turns them into a warning and
    /// false.
    /// </summary>
    public Task<bool> DeleteUser() => AuthenticationAdapter.DeleteUser();

    private async Task HandleSignInRequestAsync(Func<Task<SignInResponse>> request)
    {
        ChangeState(SigningIn);
        string? failure;
        try
        {
            failure = CompleteSignIn(await request());
        }
        catch (Exception e)
        {
            failure = $"{e}";
        }
        if (failure != null)
            SetSignInFailed(failure);
    }

    /// <returns>What is wrong with the answer, if anything.</returns>
    private string? CompleteSignIn(SignInResponse? response)
    {
        if (response == null)
            return "Sign in failed, result is null";
        try
        {
            // An answer with IgnoreAuth is accepted without a look at its token: none is stored
            // and no timer is set.
            if (!response.IgnoreAuth && !TryTakeToken(response))
                return "Failed to decode and verify access token";
            // Comes after the token is stored, so that listeners to OnSignedIn can read the
            // player's id and token.
            ChangeState(Authorized);
            return null;
        }
        catch (Exception e)
        {
            return $"Unknown error completing sign-in. Exception: {e}";
        }
    }

    private bool TryTakeToken(SignInResponse response)
    {
        // Nothing is written before the token has been decoded, so a bad answer to a renewal
        // leaves the old token and its expiration timer as they were.
        if (JwtDecoder.Decode<AccessToken>(response.Token) is not { } claims)
            return false;
        var settings = AuthenticationSettings;
        // With the default settings, 3600 seconds give an end after 3585 and a renewal after 3300.
        // For 200 the renewal would fall at -100 and is moved to 30, with the end at 185. For 40
        // the end at 25 comes before the renewal at 30, so none is scheduled.
        double holds = (double)response.ExpiresIn - settings.AccessTokenExpiryBuffer;
        PlayerModel.PlayerComponent.SetPlayerData(response.UserId ?? "");
        // Must come before ScheduleRefresh, which compares its delay with the stored expiry time.
        PlayerModel.AccessTokenComponent.SetData(response.Token!, Time.UtcNow.AddSeconds(holds), claims);
        // A short-lived token would be due at once, again and again.
        TokenRefreshManager.ScheduleRefresh(
            Math.Max((double)response.ExpiresIn - settings.AccessTokenRefreshBuffer, settings.RefreshAttemptFrequency)
        );
        TokenRefreshManager.ScheduleExpiration(holds);
        return true;
    }

    private void SetSignInFailed(string message)
    {
        LogService.LogWarning("Sign in error. Message: " + message);
        // The state is set before the event, so a listener may start the next try at once.
        ChangeState(SignedOut);
        OnSignInFailed?.Invoke(message);
    }

    // ---- the token's life

    private void TokenRefreshHandler()
    {
        if (IsAuthorized)
            _ = StartRefreshAsync();
    }

    /// <summary>Whatever goes wrong, the old token still holds, and it is tried again until that ends.</summary>
    private async Task StartRefreshAsync()
    {
        ChangeState(Refreshing);
        try
        {
            var response = await AuthenticationAdapter.GetSessionToken(PlayerModel.AccessTokenComponent.AccessToken ?? "");
            // The player may have signed out during the wait, and a late answer must not bring the
            // session back. After an expiry it is still welcome: it leads from Expired to
            // Authorized and raises OnSignedIn.
            if (CurrentState != SignedOut)
                CompleteSignIn(response);
        }
        catch (Exception e)
        {
            // While the state is still Refreshing, the warning below reports the failure instead.
            if (CurrentState != Refreshing)
                LogService.LogError($"Unexpected error. Error: {e}");
        }
        // A success has set Authorized, and a sign-out or expiry its own state. Only a failed
        // renewal is still Refreshing here.
        if (CurrentState != Refreshing)
            return;
        LogService.LogWarning("Failed to refresh access token due to network error or internal server error, will retry later.");
        ChangeState(Authorized);
        // Nothing is scheduled once the delay reaches the token's end, so the tries stop by
        // themselves and the expiration timer has the last word.
        TokenRefreshManager.ScheduleRefresh(AuthenticationSettings.RefreshAttemptFrequency);
    }

    private void TokenExpireHandler()
    {
        // Only the token goes; the player's data stays, unlike in SignOut.
        PlayerModel.AccessTokenComponent.Clear();
        EndSession(Expired);
    }

    private void EndSession(AuthenticationState state)
    {
        // Both timers go before the state is told, so that a listener who signs in again does not
        // lose the new ones.
        TokenRefreshManager.CancelScheduledRefresh();
        TokenRefreshManager.CancelScheduledExpiration();
        ChangeState(state);
    }

    private void ChangeState(AuthenticationState state)
    {
        var before = CurrentState;
        // Setting the same state again raises no event.
        if (state == before)
            return;
        LogService.LogDebug($"Changed state: [{before}]->[{state}]");
        CurrentState = state;
        HandleStateChanged(before, state);
    }

    private void HandleStateChanged(AuthenticationState before, AuthenticationState state)
    {
        OnStateChanged?.Invoke(state);
        // SigningIn to SignedOut is a failed try, which OnSignInFailed tells, and Refreshing to
        // Authorized is no new sign-in. Neither raises a further event, nor does entering
        // Refreshing.
        var further = state switch
        {
            SignedOut when before != SigningIn => OnSignedOut,
            SigningIn => OnPreSignIn,
            Authorized when before != Refreshing => OnSignedIn,
            Expired => OnExpired,
            _ => null,
        };
        further?.Invoke();
    }
}
