/*
 * Answers sign-ins of anonymous guests in memory and tells other services whose session a request
 * carries. SignIn asks Recognise for the player, then issues one token that serves as refresh
 * token and as cookie. PlayerOf later looks the cookie up in the same sessions. Time comes from
 * the given calendar, so a test can let sessions end without waiting.
 */
namespace Outside;

using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>The backend's guests. A device's identity or any token that it was given leads to its account; as a session, token
/// and cookie end after <see cref="Lifetime"/>.</summary>
public sealed class Accounts
{
    public const string Path = "/auth/v2/anonymous/sign-in";
    private const string Cookie = "session=";

    private readonly TimeProvider _calendar;
    /// <summary>
    /// Entries stay after their end, because an old token must still lead to its account when it is
    /// used for refreshing.
    /// </summary>
    private readonly ConcurrentDictionary<string, (string Player, DateTimeOffset End)> _sessions = [];
    private readonly Dictionary<string, string> _identities = [];

    public Accounts(Server server, TimeProvider calendar)
    {
        _calendar = calendar;
        server.Add(Path, SignIn);
    }

    public TimeSpan Lifetime { get; set; } = TimeSpan.FromHours(1);

    /// <summary>Answers name the player and nothing else.</summary>
    public bool LeavesOutCredentials { get; set; }

    public ConcurrentQueue<string> Players { get; } = [];

    /// <summary>When tokens were given out.</summary>
    public ConcurrentQueue<DateTimeOffset> Given { get; } = [];

    /// <summary>Whose cookie it carries; none when that has ended.</summary>
    public string? PlayerOf(Question asked) =>
        _sessions.TryGetValue(asked.Headers.GetValueOrDefault("Cookie", "").Replace(Cookie, ""), out var session)
        && _calendar.GetUtcNow() < session.End
            ? session.Player
            : null;

    private Answer SignIn(Question asked)
    {
        var body = JsonNode.Parse(asked.Body)!;
        if (Recognise((string?)body["idToken"] ?? "", (string?)body["refreshToken"] ?? "") is not { } player)
            return new("", 401);
        var now = _calendar.GetUtcNow();
        var user = new { id = player, authTime = now.ToUnixTimeSeconds() };
        // Returns before a token is made, so no session begins and Given does not grow, though a
        // new player may have been added.
        if (LeavesOutCredentials)
            return new(JsonSerializer.Serialize(new { user }));
        // The random last part keeps two tokens of the same player and second apart.
        string token =
            $"{Part(new { alg = "none" })}.{Part(new { iss = "outside", sub = player, auth_time = user.authTime })}.{Guid.NewGuid():N}";
        _sessions[token] = (player, now + Lifetime);
        Given.Enqueue(now);
        var credentials = new
        {
            expiresIn = (int)Lifetime.TotalSeconds,
            provider = "anonymous",
            refreshToken = token,
        };
        return new(JsonSerializer.Serialize(new { user, credentials }))
        {
            Headers = { ["Set-Cookie"] = $"{Cookie}{token}; Path=/; HttpOnly" },
        };
    }

    private string? Recognise(string idToken, string refreshToken)
    {
        // A token of this server sent as identity counts only until its end; after that the answer
        // is 401, whatever the refresh token says.
        if (_sessions.TryGetValue(idToken, out var renewed))
            return _calendar.GetUtcNow() < renewed.End ? renewed.Player : null;
        string? player = _sessions.GetValueOrDefault(refreshToken).Player;
        // Anything but three parts is no identity, so the refresh token alone decides, and null
        // leads to 401.
        if (idToken.Split('.') is not [_, var claims, _])
            return player;
        string identity = (string)JsonNode.Parse(Base64Url.DecodeFromChars(claims))!["sub"]!;
        // A known refresh token wins and ties the identity to its player, even if it belonged to
        // another. Next comes the player known for the identity, and last a new one.
        return _identities[identity] = player ?? _identities.GetValueOrDefault(identity) ?? NewPlayer();
    }

    private string NewPlayer()
    {
        string id = $"{Guid.NewGuid():N}"[..16];
        Players.Enqueue(id);
        return id;
    }

    /// <summary>
    /// Base64Url writes no dots, so a token splits into exactly three parts.
    /// </summary>
    private static string Part(object claims) => Base64Url.EncodeToString(JsonSerializer.SerializeToUtf8Bytes(claims));
}
