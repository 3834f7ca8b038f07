/*
 * Links an Apple account to the player and keeps the platform's user id in the game's settings.
 * The base class stores the id under a key that the handler chooses, and the handler talks to the
 * platform. Initialize has to run first, because login and the credential check give up while
 * _manager is null. A login saves the id; unlinking, or a credential found revoked or missing,
 * deletes it.
 */
namespace Core.AuthenticationService.Handlers;

using System.Text;
using Container;
using Core.Api.AuthenticationService.Providers;
using Core.Api.LogService;
using Core.Api.Utilities.Providers;
using Core.Utilities.Security;
using Platform.Identity;

/// <summary>Signing in through the account of a platform. The game offers none: its players are guests.</summary>
public interface IAuthenticationHandler
{
    void Initialize();
    Task<BaseCredential?> AuthenticateAsync();
    Task<BaseCredential?> LinkAccountAsync();
    Task<bool> UnlinkAccountAsync();
    void DeleteUserId();
}

/// <summary>Remembers how the platform calls the player.</summary>
public abstract class BaseAuthenticationHandler
{
    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>
    /// Handlers share the same settings, so each needs a key of its own or it would overwrite
    /// another's id.
    /// </summary>
    protected abstract string UserIdKey { get; }

    public void SaveUserId(string id) => Game.Current.Settings.Set(UserIdKey, id);

    public string GetUserId() => Game.Current.Settings.GetText(UserIdKey);

    public bool ContainsUserId() => Game.Current.Settings.Has(UserIdKey);

    public virtual void DeleteUserId() => Game.Current.Settings.Delete(UserIdKey);
}

public sealed class AppleAuthenticationHandler : BaseAuthenticationHandler, IAuthenticationHandler
{
    /// <summary>
    /// Set by Initialize only, and null where the device offers no such sign-in.
    /// </summary>
    private IAppleSignIn? _manager;
    private Routine? _update;

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    /// <summary>None where the device has no such accounts.</summary>
    [Inject(Optional = true)]
    public IAppleSignIn? Platform { get; set; }

    protected override string UserIdKey => "AppleUserId";

    public void Initialize()
    {
        if ((_manager = Platform) == null)
            return;
        _manager.SetCredentialsRevokedCallback(text => LogService.LogError("Received revoked callback: " + text));
        // Stops the loop of an earlier call, which would otherwise update the manager a second
        // time in each frame.
        _update?.Stop();
        _update = CoroutineProvider.StartCoroutine(UpdateCoroutine(_manager));
    }

    /// <summary>
    /// Has no end of its own; it runs until its routine is stopped.
    /// </summary>
    private static IEnumerator<Wait> UpdateCoroutine(IAppleSignIn manager)
    {
        while (true)
        {
            manager.Update();
            yield return Wait.Frame;
        }
    }

    /// <summary>An account can only be linked to a guest.</summary>
    public Task<BaseCredential?> AuthenticateAsync()
    {
        LogService.LogDebug("Mock Sign in with Apple: nobody is signed in");
        return Task.FromResult<BaseCredential?>(null);
    }

    /// <summary>
    /// The await is needed for the type: a task of AppleCredential is not a task of BaseCredential,
    /// though the credential itself converts.
    /// </summary>
    public async Task<BaseCredential?> LinkAccountAsync() => await SignInWithAppleAsync();

    public Task<bool> UnlinkAccountAsync()
    {
        // Asked before the deletion, after which the answer would be no. The id is only forgotten
        // here; the platform is not told.
        bool wasLinked = ContainsUserId();
        DeleteUserId();
        return Task.FromResult(wasLinked);
    }

    /// <summary>
    /// True only for a credential the platform calls authorized. An error gives false but keeps the
    /// stored id, since it says nothing about the account, while Revoked and NotFound delete it.
    /// </summary>
    public async Task<bool> CheckCredentialStatus(string appleUserId)
    {
        if (_manager == null)
            return false;
        var state = await _manager.GetCredentialState(appleUserId);
        if (state.HasError)
            LogService.LogWarning($"Error while trying to get credential state {state.Error!.Code}. Error: {state.Error}");
        else if (state.Result is CredentialState.Revoked or CredentialState.NotFound)
            DeleteUserId();
        return state is { HasError: false, Result: CredentialState.Authorized };
    }

    public async Task<AppleCredential?> SignInWithAppleAsync()
    {
        if (_manager == null)
            return Fail("Apple Authorization manager is null");
        // The login gets only the hash, and the raw nonce travels in the credential. Whoever
        // checks the identity token can hash the raw one and compare, so both must come from the
        // same call.
        string rawNonce = GenerateStrings.GenerateRandomString(32);
        var login = await _manager.Login(
            LoginOptions.FullName | LoginOptions.Email,
            GenerateStrings.GenerateSHA256NonceFromRawNonce(rawNonce)
        );
        return login.HasError ? Fail($"Error: {login.Error}") : GetCredential(login.Result, rawNonce);
    }

    private AppleCredential? GetCredential(object? credential, string rawNonce)
    {
        // The result is typed as a plain object, so a login of another kind ends here with an
        // error and no credential.
        if (credential is not AppleIdCredential apple)
            return Fail("Can't cast result to apple id credential");
        SaveUserId(apple.User);
        // An empty identity token gives no credential. Otherwise token and authorization code are
        // read as UTF-8 text.
        return apple.IdentityToken is []
            ? null
            : new()
            {
                IdToken = Encoding.UTF8.GetString(apple.IdentityToken),
                RawNonce = rawNonce,
                AccessToken = Encoding.UTF8.GetString(apple.AuthorizationCode),
            };
    }

    /// <summary>
    /// Returns null as a credential, so callers can log and leave in one expression.
    /// </summary>
    private AppleCredential? Fail(string error)
    {
        LogService.LogError(error);
        return null;
    }
}
