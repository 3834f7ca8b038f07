/*
 * Puts a limit of about ten seconds on waiting for the cloud's identity, and turns platform
 * credentials into the cloud's own. Signing in, fetching a token and deleting the user go through
 * WithTimeout, which watches the task from a game routine. The converters share the type check in
 * CredentialConverter and supply only the conversion itself.
 */
namespace Core.CorvaneProvider.Authentication;

using Core.Api.AuthenticationService.Providers;
using Platform.Identity;

/// <summary>The cloud's identity, with an end to every wait for it.</summary>
public sealed class CloudIdentityManager
{
    private const int TIMEOUT_TIME = 10000; // milliseconds

    private readonly CloudIdentity _identity = new();

    public string? CurrentUser => _identity.CurrentUser;

    public Task<string?> SignInAnonymouslyAsync() => WithTimeout(_identity.SignInAnonymously(), TIMEOUT_TIME);

    public Task<string?> GetTokenAsync() => WithTimeout(_identity.GetToken(), TIMEOUT_TIME);

    public Task<bool> DeleteUserAsync() => WithTimeout(_identity.DeleteUser(), TIMEOUT_TIME);

    public void SignOut() => _identity.SignOut();

    /// <summary>The task's result or failure; the type's default when it is late.</summary>
    private static async Task<T?> WithTimeout<T>(Task<T> task, int milliseconds)
    {
        // The routine completes this once the task has ended or the limit has passed, so the wait
        // needs a current game whose routines are running. With 10000 milliseconds the limit lies
        // 10.0 seconds after RealNow.
        var over = new TaskCompletionSource();
        Game.Current.Routines.Start(Watch(Time.RealNow + milliseconds / 1000.0));
        await over.Task;
        // A finished task is awaited again to get its result or rethrow its failure. A late one
        // isn't cancelled; it runs on unheeded, and a late deletion comes back as false.
        return task.IsCompleted ? await task : default;

        IEnumerator<Wait> Watch(double limit)
        {
            yield return Wait.Until(() => task.IsCompleted || Time.RealNow >= limit);
            over.SetResult();
        }
    }
}

/// <summary>Turns a platform's credential into one of the cloud's identity.</summary>
public interface IIdentityCredentialConverter
{
    bool TryGetCredential(BaseCredential credential, out IdentityCredential? converted);
}

public abstract class CredentialConverter<T> : IIdentityCredentialConverter
    where T : BaseCredential
{
    [Inject]
    public ILogService LogService { get; set; }

    protected abstract IdentityCredential Convert(T credential);

    public bool TryGetCredential(BaseCredential credential, out IdentityCredential? converted)
    {
        // A null credential fails the type test just like one of another type, so both end in the
        // warning and false.
        converted = credential is T own ? Convert(own) : null;
        if (converted == null)
            LogService.LogWarning($"Credential is not {typeof(T).Name}");
        return converted != null;
    }
}

public sealed class AppleCredentialConverter : CredentialConverter<AppleCredential>
{
    protected override IdentityCredential Convert(AppleCredential credential) =>
        new(credential.ProviderId, credential.IdToken, credential.AccessToken, credential.RawNonce is "" ? null : credential.RawNonce);
}

public sealed class GoogleCredentialConverter : CredentialConverter<GoogleCredential>
{
    protected override IdentityCredential Convert(GoogleCredential credential) => new(credential.ProviderId, credential.GoogleIdToken);
}
