/*
 * Works out what the text of a configuration is. TryConvertToStorageUri gives the address of a
 * hosted file, and TryCastToConfigData makes a ConfigData from whichever form it meets. Both find
 * pointers through PointerIn, which parses only text that starts as an object and mentions a path.
 */
namespace Core.CorvaneProvider;

using Core.Api.RemoteConfig.Base;
using Core.Api.StorageService;

/// <summary>Tells apart a pointer to a hosted file, a record with versions, and a configuration itself.</summary>
public sealed class CorvaneConfigConverter : IConfigConverter
{
    [Inject]
    public ICloudStorageService CloudStorageService { get; set; }

    public bool TryConvertToStorageUri(string json, out string? result)
    {
        // A full address passes unchanged and a valid pointer becomes its path with version; other
        // text gives an empty result and false.
        result =
            string.IsNullOrEmpty(json) ? ""
            : CloudStorageService.UriIsFullPath(json) ? json
            : PointerIn(json)?.PathWithVersion() ?? "";
        return result != "";
    }

    public bool TryCastToConfigData(string json, out ConfigData? result)
    {
        if (string.IsNullOrEmpty(json))
            result = new();
        else if (PointerIn(json) is { } pointer && Path.HasExtension(pointer.Path))
            result = new()
            {
                Version = $"{Game.Current.Options.Version}",
                StorageConfigVersion = pointer.Version,
                Config = CorvanePathFormatter.GetLastSegment(pointer.Path!),
            };
        else
            result = Read<ConfigData>(json, "\"config\"") is { Config: not null } record ? record : new() { Config = json };
        // False only for empty text, whose result is a blank record and not null. Other text that
        // is neither a pointer to a file nor a record becomes Config as it stands.
        return !string.IsNullOrEmpty(json);
    }

    private static PathConfigData? PointerIn(string json) =>
        Read<PathConfigData>(json, "\"path\"") is { } pointer && pointer.IsValid() ? pointer : null;

    /// <summary>Every table passes here at each start, and most can be told at a glance.</summary>
    private static T? Read<T>(string json, string member) =>
        json.AsSpan().TrimStart() is ['{', ..] && json.Contains(member, StringComparison.OrdinalIgnoreCase)
            ? CorvaneJson.TryRead<T>(json)
            : default;
}
