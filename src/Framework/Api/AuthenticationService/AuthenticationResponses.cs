namespace Core.Api.AuthenticationService.Responses;

public sealed class SignInResponse
{
    public string? UserId;
    public string? UserName;
    public string? UserMail;

    /// <summary>The access token.</summary>
    public string? Token;

    /// <summary>Seconds from the answer on.</summary>
    public int ExpiresIn = int.MaxValue;

    /// <summary>There is no token to check: the player counts as signed in.</summary>
    public bool IgnoreAuth;
}

public sealed class AuthenticationErrorResponse
{
    public string? Title;
    public string? Detail;
    public int Status;
}

/// <summary>The player at somebody else who vouches for them.</summary>
public sealed class ExternalIdentity
{
    public string? ProviderId;
    public string? ExternalId;
}

public sealed class PlayerInfoResponse
{
    public string? Id;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public string? CreatedAt;

    public List<ExternalIdentity> ExternalIds = [];
}
