/*
 * Lists the states of a sign-in and the kinds of account.
 */
namespace Core.Api.AuthenticationService.Enums;

public enum AuthenticationState
{
    SignedOut,
    SigningIn,
    Authorized,
    Refreshing,
    Expired,
}

public enum AuthenticationType
{
    /// <summary>
    /// Below zero, so an AuthenticationType that was never set reads as Guest, not None.
    /// </summary>
    None = -1,
    Guest = 0,
}
