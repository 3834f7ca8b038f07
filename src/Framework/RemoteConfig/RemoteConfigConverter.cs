/*
 * Reads a text as a ConfigData record and, where its config is the name of a .json file, builds
 * the path of that file in the cloud storage. TryConvertToStorageUri rests on TryCastToConfigData,
 * so a text that is no record is no pointer either. The environment service and the settings help
 * to supply the folders.
 */
namespace Core.RemoteConfig.Impl;

using Container;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.Base;
using Core.Api.StorageService;
using Newtonsoft.Json;

/// <summary>Tells apart a configuration, a record around it with its versions, and a pointer to a stored file.</summary>
public sealed class RemoteConfigConverter : IConfigConverter
{
    /// <summary>
    /// Without this, a config that looks like a date could come out as a date and no longer be the
    /// text that was sent.
    /// </summary>
    private static readonly JsonSerializerSettings DatesAsWritten = new() { DateParseHandling = DateParseHandling.None };

    [Inject]
    public ICloudStorageService CloudStorageService { get; set; }

    [Inject]
    public IRemoteConfig Options { get; set; }

    [Inject]
    public IRemoteEnvironmentService EnvironmentService { get; set; }

    /// <summary>A text without a member "config" is the configuration itself.</summary>
    public bool TryCastToConfigData(string json, out ConfigData? result)
    {
        result = null;
        if (string.IsNullOrEmpty(json))
        {
            // Empty text is no record, yet the caller gets an empty one here, not the null of the
            // other failures.
            result = new();
            return false;
        }
        try
        {
            result = JsonConvert.DeserializeObject<ConfigData>(json, DatesAsWritten);
        }
        catch (JsonException)
        {
            return false;
        }
        if (result?.Config == null)
            result = null;
        return result != null;
    }

    public bool TryConvertToStorageUri(string json, out string? result)
    {
        result = "";
        if (!TryCastToConfigData(json, out var record) || record!.Config is not string name || !StoredFile.IsName(name))
            return false;
        if (CloudStorageService.UriIsFullPath(name))
        {
            result = name;
            return true;
        }
        var environment = string.IsNullOrEmpty(record.Environment) ? EnvironmentService.CurrentLocalEnvironment?.Id : record.Environment;
        string?[] folders = [environment?.TrimEnd('/'), Options.UseVersionAsPath ? record.Version : null];
        // "live/", version 7 and "a.json" give "live/7/a.json"; without UseVersionAsPath it is
        // "live/a.json".
        result = string.Join('/', folders.Where(f => !string.IsNullOrEmpty(f)).Append(name));
        return true;
    }
}

internal static class StoredFile
{
    /// <summary>
    /// TryGetConfig uses this too, to keep a bare file name from passing as a value.
    /// </summary>
    internal static bool IsName(string text) => text.EndsWith(".json", StringComparison.OrdinalIgnoreCase);
}
