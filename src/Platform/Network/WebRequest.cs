namespace Platform.Network;

using System.Text;

public sealed record WebRequest(string Method, string Address)
{
    private static readonly HashSet<string> Secrets = new(["Cookie", "Authorization"], StringComparer.OrdinalIgnoreCase);

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    public byte[]? Body { get; init; }

    /// <summary>"host:port"; empty: as the system has it.</summary>
    public string Proxy { get; init; } = "";
    public Transfer Transfer { get; } = new();

    internal HttpRequestMessage ToMessage()
    {
        var message = new HttpRequestMessage(new(Method), Address) { Content = Body == null ? null : Transfer.Sending(Body) };
        foreach (var (name, value) in Headers)
        {
            if (value.AsSpan().ContainsAny('\r', '\n'))
                throw new FormatException($"The header {name} has more than one line.");
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    /// <summary>Where the answer leads; none when it is the last one. Cookie and body are for the host that was asked: to
    /// another one goes only a question, without them.</summary>
    internal WebRequest? RedirectedBy(HttpResponseMessage answer)
    {
        var from = new Uri(Address);
        if (
            (int)answer.StatusCode is not ((>= 301 and <= 303) or 307 or 308)
            || answer.Headers.Location is not { } location
            || new Uri(from, location) is not { Scheme: "http" or "https" } to
            || (from.Scheme, to.Scheme) == ("https", "http")
        )
            return null;
        bool keepsBody = Body != null && (int)answer.StatusCode > 303,
            isSameHost = to.Host == from.Host && (to.Port == from.Port || (to.IsDefaultPort && from.IsDefaultPort));
        if (keepsBody && !isSameHost)
            return null;
        return this with
        {
            Address = to.AbsoluteUri,
            Method = Body == null || keepsBody ? Method : "GET",
            Body = keepsBody ? Body : null,
            Headers = isSameHost ? Headers : Headers.Where(header => !Secrets.Contains(header.Key)).ToDictionary(),
        };
    }
}

/// <param name="Status">0 when no whole answer came.</param>
/// <param name="Error">None when the server has done what was asked.</param>
public sealed record WebAnswer(int Status, byte[] Body, IReadOnlyDictionary<string, string> Headers, string? Error)
{
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>The network of a hotel answers every request with its own page, and calls that a success.</summary>
    public bool IsWebPage =>
        Encoding.UTF8.GetString(Body.AsSpan(0, Math.Min(Body.Length, 1024))).TrimStart('\uFEFF').TrimStart() is ['<', ..] head
        && (
            head.Contains("<html", StringComparison.OrdinalIgnoreCase)
            || Headers.GetValueOrDefault("Content-Type", "").StartsWith("text/html", StringComparison.Ordinal)
        );

    public static WebAnswer None(string error) => new(0, [], new Dictionary<string, string>(), error);
}
