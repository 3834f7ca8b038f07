namespace Core.Api.AuthenticationService;

using Core.Api.AuthenticationService.Components;
using Core.Api.AuthenticationService.Enums;
using Core.Api.AuthenticationService.Responses;
using static Core.Api.Injection.NullObject;

/// <summary>Signs the player in with the backend.</summary>
public interface IAuthenticationService
{
    event Action OnPreSignIn;
    event Action OnSignedIn;

    /// <summary>With the reason.</summary>
    event Action<string> OnSignInFailed;
    event Action OnSignedOut;

    /// <summary>The access token has run out.</summary>
    event Action OnExpired;
    event Action<AuthenticationState> OnStateChanged;
    bool IsSignedIn { get; }
    bool IsAuthorized { get; }
    bool IsExpired { get; }

    /// <summary>With the kind of account used last.</summary>
    Task QuickSignInAsync();
    Task SignInAsync(AuthenticationType authenticationType);
    void SignOut();

    /// <summary>At the backend.</summary>
    Task<bool> DeleteUser();
}

/// <summary>The service's way to the backend.</summary>
public interface IAuthenticationAdapter
{
    bool RememberMe { get; set; }
    bool IsNewProfile();
    Task<SignInResponse> AnonymousSignInAsync();
    void SignOut();
    Task<SignInResponse> GetSessionToken(string idToken);
    Task<bool> DeleteUser();
}

/// <summary>All times in seconds.</summary>
public interface IAuthenticationSettings
{
    /// <summary>Before its end, the token is renewed.</summary>
    int AccessTokenRefreshBuffer { get; }

    /// <summary>Before its end, the token counts as run out.</summary>
    int AccessTokenExpiryBuffer { get; }

    /// <summary>From a failed renewal to the next try.</summary>
    int RefreshAttemptFrequency { get; }

    /// <summary>While the program starts, until it succeeds.</summary>
    bool AutoLoginAsGuest { get; }
    string GoogleWebClientId { get; }
}

public interface IPlayerModel
{
    PlayerComponent PlayerComponent { get; }
    AccessTokenComponent AccessTokenComponent { get; }
    void ClearData();
}

public sealed class NullAuthenticationService : IAuthenticationService
{
    public event Action OnPreSignIn
    {
        add { }
        remove { }
    }

    public event Action OnSignedIn
    {
        add { }
        remove { }
    }

    public event Action<string> OnSignInFailed
    {
        add { }
        remove { }
    }

    public event Action OnSignedOut
    {
        add { }
        remove { }
    }

    public event Action OnExpired
    {
        add { }
        remove { }
    }

    public event Action<AuthenticationState> OnStateChanged
    {
        add { }
        remove { }
    }

    public bool IsSignedIn => false;

    public bool IsAuthorized => false;

    public bool IsExpired => true;

    public Task QuickSignInAsync() => Warn(this, Task.CompletedTask);

    public Task SignInAsync(AuthenticationType authenticationType) => Warn(this, Task.CompletedTask);

    public void SignOut() => Warn(this);

    public Task<bool> DeleteUser() => Warn(this, Task.FromResult<bool>(false));
}

public sealed class NullAuthenticationAdapter : IAuthenticationAdapter
{
    public bool RememberMe { get; set; }

    public bool IsNewProfile() => Warn(this, true);

    public Task<SignInResponse> AnonymousSignInAsync() => Warn(this, Task.FromResult(new SignInResponse()));

    public void SignOut() => Warn(this);

    public Task<SignInResponse> GetSessionToken(string idToken) => Warn(this, Task.FromResult(new SignInResponse()));

    public Task<bool> DeleteUser() => Warn(this, Task.FromResult<bool>(false));
}
