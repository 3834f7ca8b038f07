namespace Outside;

using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>Where events end: the hub, the service that hands out its address, and the one that tells the country.</summary>
public sealed class EventHub
{
    public const string EndpointPath = "/endpoint",
        HubPath = "/hub",
        CountryPath = "/check";

    private readonly TimeProvider _calendar;
    private readonly Dictionary<string, DateTimeOffset> _keys = [];

    public EventHub(Server server, TimeProvider calendar)
    {
        _calendar = calendar;
        server.Add(EndpointPath, _ => HandOut(server.Address + HubPath));
        server.Add(HubPath + "/messages", Take);
        server.Add(CountryPath, _ => new("""{"country_code":"DE"}"""));
    }

    /// <summary>How long an address serves.</summary>
    public TimeSpan KeyLife { get; set; } = TimeSpan.FromHours(2);

    public ConcurrentQueue<JsonNode> Events { get; } = [];

    /// <summary>When each batch came, by the calendar.</summary>
    public ConcurrentQueue<DateTimeOffset> Posts { get; } = [];

    /// <summary>Posts that came with a key whose time was over.</summary>
    public int Refused { get; private set; }

    private Answer HandOut(string address)
    {
        var (key, end) = ($"key {_keys.Count}", _calendar.GetUtcNow() + KeyLife);
        _keys[key] = end;
        return new(
            JsonSerializer.Serialize(
                new
                {
                    httpVerb = "POST",
                    url = address,
                    authorization = key,
                    validUntilUtc = end.UtcDateTime,
                }
            )
        );
    }

    private Answer Take(Question post)
    {
        if (_keys.GetValueOrDefault(post.Headers.GetValueOrDefault("Authorization", "")) <= _calendar.GetUtcNow())
        {
            Refused++;
            return new("", 401);
        }
        Posts.Enqueue(_calendar.GetUtcNow());
        foreach (var message in JsonNode.Parse(post.Body)!.AsArray())
            Events.Enqueue(JsonNode.Parse((string)message!["Body"]!)!);
        return new("{}", 201);
    }
}
