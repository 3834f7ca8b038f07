namespace Platform.Identity;

[Flags]
public enum LoginOptions
{
    FullName = 1,
    Email = 2,
}

public enum CredentialState
{
    Revoked,
    Authorized,
    NotFound,
    Transferred,
}

public enum AuthorizationErrorCode
{
    Unknown = 1000,
    Canceled,
    InvalidResponse,
    NotHandled,
    Failed,
}

public sealed record SignInError(AuthorizationErrorCode Code, string Description);

/// <summary>A result, an error, or both.</summary>
public sealed record Errorable<T>(T? Result = default, SignInError? Error = null)
{
    public bool HasError => Error != null;
}

public sealed record AppleIdCredential(string User, byte[] IdentityToken, byte[] AuthorizationCode);

/// <summary>What a device with such accounts offers. This one has none, so nothing is bound to it.</summary>
public interface IAppleSignIn
{
    void SetCredentialsRevokedCallback(Action<string> revoked);

    /// <summary>Each frame: answers arrive inside it.</summary>
    void Update();

    /// <summary>An <see cref="AppleIdCredential"/>, or a credential of another kind.</summary>
    Task<Errorable<object>> Login(LoginOptions options, string nonce);
    Task<Errorable<CredentialState>> GetCredentialState(string userId);
}
