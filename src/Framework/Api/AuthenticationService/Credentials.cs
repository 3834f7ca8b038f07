/*
 * Carries the tokens of a sign-in through an outside provider. Each credential returns its own
 * constant from IdProviderKeys, so code that holds only a BaseCredential can still tell the
 * provider.
 */
namespace Core.Api.AuthenticationService.Providers;

using Core.Api.AuthenticationService.Data;

public abstract class BaseCredential
{
    public abstract string ProviderId { get; }
}

public sealed class AppleCredential : BaseCredential
{
    public string? IdToken;
    public string? RawNonce;
    public string? AccessToken;

    public override string ProviderId => IdProviderKeys.Apple;
}

public sealed class GoogleCredential : BaseCredential
{
    public string? GoogleIdToken;
    public string? AccessToken;

    public override string ProviderId => IdProviderKeys.Google;
}
