/*
 * Holds what is known of the signed-in player: the token with its end, and the profile with its
 * outside identities. Both classes are plain mutable state without locks or events, so whoever
 * changes them must tell others. Identities are keyed by AuthenticationType, which
 * GetAuthenticationType finds from the provider's id when one is added.
 */
namespace Core.Api.AuthenticationService.Components;

using System.Globalization;
using Core.Api.AuthenticationService.Data;
using Core.Api.AuthenticationService.Enums;
using Core.Api.AuthenticationService.Responses;
using Core.Api.General.Security;
using Core.Utilities.Enums;

/// <summary>The token of the signed-in player.</summary>
public sealed class AccessTokenComponent
{
    public string? AccessToken { get; set; }

    /// <summary>UTC; from then on it counts as run out.</summary>
    public DateTime? ExpiryTime { get; set; }

    public AccessToken? TokenDetailedData { get; set; }

    /// <summary>
    /// Sets the three together, so that a token never stands beside the expiry time or details of
    /// another.
    /// </summary>
    public void SetData(string accessToken, DateTime expiryTime, AccessToken tokenDetailedData) =>
        (AccessToken, ExpiryTime, TokenDetailedData) = (accessToken, expiryTime, tokenDetailedData);

    public void Clear() => (AccessToken, ExpiryTime, TokenDetailedData) = (null, null, null);
}

/// <summary>The signed-in player.</summary>
public sealed class PlayerComponent
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Mail { get; set; } = "";

    /// <summary>UTC.</summary>
    public DateTime? CreatedAt { get; set; }

    public Dictionary<AuthenticationType, Identity>? Identities { get; set; } = [];

    /// <summary>
    /// The empty list drops the identities of the player before, while the empty date does not
    /// parse and so leaves CreatedAt alone.
    /// </summary>
    public void SetPlayerData(string playerId) => SetPlayerData(playerId, "", []);

    /// <param name="createdAt">Milliseconds since 1970; anything else leaves the moment as it was.</param>
    public void SetPlayerData(string playerId, string createdAt, List<ExternalIdentity> externalIdentities)
    {
        (Id, Identities) = (playerId, []);
        // Invariant culture keeps the player's locale out of it: "1000" gives one second past
        // midnight on 1 January 1970.
        if (long.TryParse(createdAt, CultureInfo.InvariantCulture, out long milliseconds))
            CreatedAt = DateTime.UnixEpoch.AddMilliseconds(milliseconds);
        externalIdentities.ForEach(AddExternalIdentity);
    }

    public void Clear() => (Id, Name, Mail) = ("", "", "");

    public bool IsContainsIdentity(AuthenticationType authenticationType) => Identities?.ContainsKey(authenticationType) == true;

    /// <summary>
    /// Empty when there is no dictionary, no such identity, or an identity without a user id;
    /// callers never get null.
    /// </summary>
    public string GetIdentityId(AuthenticationType authenticationType) => Identities?.GetValueOrDefault(authenticationType)?.UserId ?? "";

    /// <summary>
    /// Ignores null. There is one identity per type: a later one of the same type, None included,
    /// replaces the earlier.
    /// </summary>
    public void AddExternalIdentity(ExternalIdentity? externalIdentity)
    {
        if (externalIdentity != null)
            (Identities ??= [])[GetAuthenticationType(externalIdentity.ProviderId)] = new(externalIdentity);
    }

    public void RemoveIdentity(AuthenticationType authenticationType) => Identities?.Remove(authenticationType);

    /// <summary>
    /// Compares the id with each type's description, case-sensitively; what matches none becomes
    /// None, so the result can always serve as a key.
    /// </summary>
    public static AuthenticationType GetAuthenticationType(string? providerId)
    {
        foreach (var type in Enum.GetValues<AuthenticationType>())
            if (type.ToDescription() == providerId)
                return type;
        return AuthenticationType.None;
    }
}
