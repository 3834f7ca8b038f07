/*
 * Plays the backend's services from dictionaries that a test can fill and inspect. The constructor
 * registers a handler for each path, and the local Serve wraps them so that Asked holds every
 * request, including those answered with 404. Lists and Files are only read here, while Stored and
 * the saves are written by requests. Nothing outlives the object.
 */
namespace Outside;

using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

/// <summary>The live-operations backend, in memory: lists of configurations, hosted files, testers' storage and remote saves.</summary>
public sealed partial class LiveOps
{
    private const string Configs = "/config/v2/",
        Hosting = "/hosting/",
        Storage = "/open-api/v2/storage/";

    private readonly Dictionary<string, string> _saves = [];

    public LiveOps(Server server, TimeProvider calendar)
    {
        // The rest of the path is the key: "/config/v2/products" looks up "products". A list that
        // was not set answers as an empty array instead of 404.
        Serve(Configs, asked => new(Lists.GetValueOrDefault(asked.Path[Configs.Length..], "[]")));
        Serve(Configs + "hosting/draft-content", asked => Hosted((string)JsonNode.Parse(asked.Body)!["path"]!));
        Serve(Hosting, asked => Hosted(asked.Path[Hosting.Length..]));
        Serve("/public/v2/datetime", _ => new($"{calendar.GetUtcNow():O}"));
        Serve("/profile/save", Save);
        Serve(Storage + "upload", Upload);
        Serve(
            Storage + "get/",
            _ =>
                new(
                    JsonSerializer.Serialize(
                        new { directory = true, assets = Stored.Keys.Select(name => new { name, lastVersionId = "1" }) }
                    )
                )
        );
        Serve(
            Storage + "content/",
            asked => Stored.TryGetValue(Path.GetFileName(asked.Path)["1-".Length..], out var file) ? new(file) : new("", 404)
        );

        void Serve(string path, Func<Question, Answer> answer) =>
            server.Add(
                path,
                asked =>
                {
                    Asked.Enqueue(asked);
                    return answer(asked);
                }
            );
    }

    /// <summary>What each list answers, by the end of its path: "game-balances", "experiments", "products".</summary>
    public ConcurrentDictionary<string, string> Lists { get; } = [];

    /// <summary>Hosted files by their versioned path: "tables/7-gates.json".</summary>
    public ConcurrentDictionary<string, string> Files { get; } = [];

    /// <summary>What was uploaded, by its name.</summary>
    public ConcurrentDictionary<string, byte[]> Stored { get; } = [];

    public ConcurrentQueue<Question> Asked { get; } = [];

    private Answer Hosted(string path) => Files.TryGetValue(path, out var text) ? new(text) : new("", 404);

    private Answer Save(Question asked)
    {
        string key = asked.Query["saveName"];
        // Any method but GET stores the text first, so a write is answered with what it has just
        // saved. Only a GET for an unknown name gives 404.
        if (asked.Method != "GET")
            _saves[key] = asked.Text;
        return _saves.TryGetValue(key, out var save) ? new(save) : new("", 404);
    }

    private Answer Upload(Question asked)
    {
        // Latin-1 turns each byte into one character and back, so binary files pass through the
        // text pattern unchanged.
        var file = FilePart().Match(Encoding.Latin1.GetString(asked.Body));
        Stored[file.Groups["name"].Value] = Encoding.Latin1.GetBytes(file.Groups["content"].Value);
        return new("{}");
    }

    /// <summary>
    /// Singleline lets the dots cross line breaks. The lazy part skips the remaining headers up to
    /// the first blank line; the greedy content then runs to the closing boundary at the very end,
    /// so blank lines inside a file belong to it. The file must be the last part of the form.
    /// </summary>
    [GeneratedRegex("""filename="?(?<name>[^";\r]+).*?\r\n\r\n(?<content>.*)\r\n--[^\r]+--\r\n$""", RegexOptions.Singleline)]
    private static partial Regex FilePart();
}
