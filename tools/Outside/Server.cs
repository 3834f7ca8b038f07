namespace Outside;

using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>How a path meets those who ask.</summary>
public enum Mood
{
    Sound,

    /// <summary>Answers after <see cref="Server.Delay"/>.</summary>
    Late,
    Silent,

    /// <summary>Drops the connection at once.</summary>
    Gone,

    /// <summary>Status 401.</summary>
    Refusing,

    /// <summary>Status 500.</summary>
    Failing,

    /// <summary>Does what was asked, and stops halfway through its answer.</summary>
    Torn,

    /// <summary>Sends a web page with status 200, as the network of a hotel does.</summary>
    WebPage,
}

public sealed record Question(
    string Method,
    string Path,
    IReadOnlyDictionary<string, string> Query,
    IReadOnlyDictionary<string, string> Headers,
    byte[] Body
)
{
    public string Text => Encoding.UTF8.GetString(Body);
}

public sealed record Answer(byte[] Body, int Status = 200)
{
    public Answer(string text, int status = 200)
        : this(Encoding.UTF8.GetBytes(text), status) { }

    public Dictionary<string, string> Headers { get; init; } = [];
}

/// <summary>The world outside, on this machine, for tests and the pilot. Services add their paths; each path has a mood.</summary>
public sealed class Server : IDisposable
{
    private static readonly ConcurrentDictionary<string, Server> Open = []; // by address

    private readonly HttpListener _listener = Listen();
    private readonly ConcurrentDictionary<string, Func<Question, Answer>> _paths = [];
    private readonly ConcurrentDictionary<string, Mood> _moods = [];
    private readonly Lock _oneAtATime = new();

    public Server()
    {
        Open[Address] = this;
        Task.Run(Serve);
    }

    /// <summary>One of these servers is asked there, and will answer as quickly as the machine lets it.</summary>
    public static bool IsPrompt(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var asked)
        && Open.TryGetValue(asked.GetLeftPart(UriPartial.Authority), out var server)
        && Nearest(server._moods, asked.AbsolutePath) is not (Mood.Silent or Mood.Late);

    /// <summary>Without a slash at its end.</summary>
    public string Address => _listener.Prefixes.Single().TrimEnd('/');

    public TimeSpan Delay { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Serves that path and all below it. Answers are made one at a time.</summary>
    public void Add(string path, Func<Question, Answer> answer) => _paths[path] = answer;

    /// <summary>For that path and all below it; "/" is the whole server.</summary>
    public void SetMood(string path, Mood mood) => _moods[path] = mood;

    private static HttpListener Listen()
    {
        for (int tries = 1; ; tries++)
        {
            var listener = new HttpListener();
            listener.Prefixes.Add($"http://127.0.0.1:{FreePort()}/");
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (tries < 5) { } // somebody else has taken the port meanwhile
        }
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private async Task Serve()
    {
        while (_listener.IsListening)
            _ = Meet(await _listener.GetContextAsync());
    }

    private async Task Meet(HttpListenerContext visit)
    {
        var question = await Read(visit.Request);
        var mood = Nearest(_moods, question.Path);
        if (mood == Mood.Silent)
            return;
        if (mood == Mood.Late)
            await Task.Delay(Delay);
        var answer = mood switch
        {
            Mood.Gone => new("Nobody is here."),
            Mood.Refusing => new("", 401),
            Mood.Failing => new("", 500),
            Mood.WebPage => new("<html><body>Welcome! Please sign in to use our network.</body></html>"),
            _ => Work(question),
        };
        await Write(visit.Response, answer, whole: mood is not (Mood.Gone or Mood.Torn));
    }

    private Answer Work(Question question)
    {
        try
        {
            lock (_oneAtATime)
                return Nearest(_paths, question.Path)?.Invoke(question) ?? new("", 404);
        }
        catch (Exception e)
        {
            return new($"{e}", 500);
        }
    }

    private static T? Nearest<T>(IDictionary<string, T> table, string path) =>
        table.Where(entry => path.StartsWith(entry.Key, StringComparison.Ordinal)).OrderBy(entry => entry.Key.Length).LastOrDefault().Value;

    private static async Task<Question> Read(HttpListenerRequest request)
    {
        using var body = new MemoryStream();
        await request.InputStream.CopyToAsync(body);
        return new(request.HttpMethod, request.Url!.AbsolutePath, Table(request.QueryString), Table(request.Headers), body.ToArray());

        static Dictionary<string, string> Table(System.Collections.Specialized.NameValueCollection values) =>
            values.AllKeys.OfType<string>().ToDictionary(name => name, name => values[name]!, StringComparer.OrdinalIgnoreCase);
    }

    private static async Task Write(HttpListenerResponse response, Answer answer, bool whole)
    {
        response.StatusCode = answer.Status;
        foreach (var (name, value) in answer.Headers)
            response.Headers[name] = value;
        response.ContentLength64 = answer.Body.Length + (whole ? 0 : 1);
        await response.OutputStream.WriteAsync(answer.Body.AsMemory(0, whole ? answer.Body.Length : answer.Body.Length / 2));
        if (whole)
            response.Close();
        else
            response.Abort();
    }

    public void Dispose()
    {
        Open.TryRemove(Address, out _);
        _listener.Abort();
    }
}
