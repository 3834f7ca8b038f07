/*
 * Turns the JSON text of a lock document into sorted "name:version" lines. Select runs the steps
 * in order: it parses the dependencies, filters them by their raw names, cleans names and
 * versions, and sorts the result.
 */
namespace Core.CheatSystem;

using Newtonsoft.Json;

/// <summary>The packages of a build as "name:version", from its lock document. This build records none.</summary>
public static class PackageProvider
{
    private const string PackageLock = "";

    /// <summary>
    /// Worked out at the first read and then kept, so callers share one list and should not change
    /// it.
    /// </summary>
    public static List<string> FrameworkPackages => field ??= Select(PackageLock, name => name.Contains("com.tolvik"));
    public static List<string> OtherPackages => field ??= Select(PackageLock, name => name.Contains("com") && !name.Contains("tolvik"));

    public static List<string> Select(string lockText, Func<string, bool> isWanted) =>
        [.. GetReplacedArray(GetPackagesInfo(lockText).Where(package => isWanted(package.Key))).Order()];

    /// <summary>
    /// A text that deserializes to null, or one without usable dependencies, gives an empty
    /// dictionary; malformed JSON throws.
    /// </summary>
    public static Dictionary<string, PackageJson> GetPackagesInfo(string lockText) =>
        JsonConvert.DeserializeObject<PackageRootJson>(lockText)?.Dependencies ?? [];

    public static IEnumerable<string> GetReplacedArray(IEnumerable<KeyValuePair<string, PackageJson>> packages) =>
        from package in packages
        let name = Clean(package.Key, "'")
        select $"{name}:{Clean(package.Value.Version, name)}";

    private static string Clean(string text, string extra)
    {
        // The parts are removed one after another wherever they occur, so their order can change
        // the result.
        string[] noise = ["\"", " ", ",", "[", "]", "@", "file:", extra, "modules.", "tolvik.", "core.", "version", "dependencies", "com."];
        // Replace throws on an empty search text, and extra is empty when a name was cleaned away
        // completely.
        return noise.Where(part => part != "").Aggregate(text, (rest, part) => rest.Replace(part, ""));
    }
}

public sealed class PackageRootJson
{
    [JsonProperty("dependencies")]
    public Dictionary<string, PackageJson> Dependencies = [];
}

public sealed class PackageJson
{
    [JsonProperty("version")]
    public string Version = "";
}
