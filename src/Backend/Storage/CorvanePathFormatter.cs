namespace Core.CorvaneProvider;

/// <summary>A hosted file carries its version before its name: "configs/12-balance.json". "0" is no version.</summary>
public static class CorvanePathFormatter
{
    public const string DRAFT_VERSION = "draft";

    public static bool IsPathValid(string? path)
    {
        if (string.IsNullOrEmpty(path))
            Log.Warning("Path is null or empty");
        return !string.IsNullOrEmpty(path);
    }

    public static string GetLastSegment(string path) => path[(path.LastIndexOf('/') + 1)..];

    public static bool IsDraft(string? version) => version?.StartsWith(DRAFT_VERSION, StringComparison.Ordinal) ?? false;

    public static bool IsVersionFormat(string candidate) => IsDraft(candidate) || int.TryParse(candidate, out _);

    public static string? GetVersionFromPath(string path) =>
        IsPathValid(path) && GetLastSegment(path).Split('-', 2) is [var version, _] && IsVersionFormat(version) ? version : null;

    public static bool TryGetVersionFromPath(string path, out string? version) => (version = GetVersionFromPath(path)) is not (null or "0");

    public static bool IsPathContainsVersion(string path) => TryGetVersionFromPath(path, out _);

    public static string CombinePathWithVersion(string path, string? version) =>
        !IsPathValid(path) || IsPathContainsVersion(path) ? path : path.Insert(path.LastIndexOf('/') + 1, version + "-");

    public static string GetPathWithoutVersion(string path) =>
        TryGetVersionFromPath(path, out var version) ? path.Replace(version + "-", "") : path;

    /// <summary>Names come from the server: none may climb out of the folder that it is put below.</summary>
    public static bool StaysBelow(string path) => !Uri.UnescapeDataString(path).Split('/', '\\').Contains("..");
}
