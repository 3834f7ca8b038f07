namespace Core.Api.AuthenticationService.Data;

using Core.Api.AuthenticationService.Responses;

/// <summary>How the sign-in backend calls those who vouch for players.</summary>
public static class IdProviderKeys
{
    public const string Apple = "apple.com";
    public const string Google = "google.com";
}

public sealed class Identity(ExternalIdentity? identity)
{
    public string? TypeId = identity?.ProviderId;
    public string? UserId = identity?.ExternalId;
}
