/*
 * Keeps remote configurations in an encrypted folder, one entry per key, so that a later start can
 * read them back. Saving passes a config to the base class only if it can be cached; loading takes
 * the text from there and picks out three string members. Initialize gives Migrate a step that
 * reads a key and writes it again, provided that it holds a config that can be cached.
 */
namespace Core.RemoteConfig.Impl;

using Container;
using Core.Api.LogService;
using Core.Api.RemoteConfig.Base;
using Core.Utilities.Security;
using Newtonsoft.Json;

/// <summary>Configurations that the device keeps for the next start.</summary>
public interface IConfigsLocalStorageService
{
    bool IsSaveExist(string key);

    /// <summary>Drafts and configurations without a stored version are not kept.</summary>
    void SaveConfig(string key, ConfigData config);

    /// <summary>
    /// The callback is optional and also comes when the config was refused, so it does not prove
    /// that anything was stored.
    /// </summary>
    void SaveConfigAsync(string key, ConfigData config, Action? callback = null);

    /// <summary>None when there is no file; without a config when the file is broken.</summary>
    ConfigData? LoadConfig(string key);

    void LoadConfigAsync(string key, Action<ConfigData?> callback);

    /// <summary>All that have a config.</summary>
    Dictionary<string, ConfigData> LoadAllConfigs();

    void DeleteConfig(string key);

    /// <summary>False when there was none.</summary>
    bool TryDeleteConfig(string key);

    void DeleteAllConfigs();
}

public sealed class ConfigsLocalStorageService()
    : EncryptedFolder("RemoteConfigs", ".config", "ConfigsMigrationSave"),
        IConfigsLocalStorageService
{
    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>Older versions wrote plain text.</summary>
    [PostConstruct]
    public void Initialize() => Migrate(key => LoadConfig(key) is { Config: not null, CanBeCached: true } config && Write(key, config));

    public void SaveConfig(string key, ConfigData config)
    {
        // A refused config leaves whatever is already stored under the key untouched. It is logged
        // as an error here, but only as a debug line in SaveConfigAsync.
        if (config.CanBeCached)
            Write(key, config);
        else
            LogService.LogError("Can't be cached, " + key);
    }

    /// <summary>
    /// Returns nothing to await, so the callback is the way to learn that the write is over.
    /// </summary>
    public async void SaveConfigAsync(string key, ConfigData config, Action? callback = null)
    {
        if (config.CanBeCached)
            await WriteAsync(key, config);
        else
            LogService.LogDebug("Can't be cached, " + key);
        callback?.Invoke();
    }

    public ConfigData? LoadConfig(string key) => ReadText(key) is { } text ? Read(key, text) : null;

    /// <summary>
    /// Despite the name, the file is read and the callback run before this method returns.
    /// </summary>
    public void LoadConfigAsync(string key, Action<ConfigData?> callback) => callback(LoadConfig(key));

    /// <summary>
    /// Goes through the tokens one by one instead of building objects, and fills the config as it
    /// reads: if the text breaks halfway, the members read up to there are kept.
    /// </summary>
    private ConfigData Read(string key, string text)
    {
        var config = new ConfigData();
        try
        {
            // Without this setting the reader would turn strings that look like dates into date
            // tokens, and the test for strings below would pass over them.
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            string? member = null;
            while (reader.Read())
            {
                // Remembers the latest member name for the string that follows. Values that are
                // not strings are ignored, and if a member occurs twice the last one counts.
                if (reader.TokenType == JsonToken.PropertyName)
                    member = (string?)reader.Value;
                else if (reader.TokenType == JsonToken.String)
                    Set(config, member, (string)reader.Value!);
            }
        }
        catch (JsonException e)
        {
            LogService.LogError($"Exception during deserialization process. Key: {key}. Exception: {e.Message}");
        }
        return config;
    }

    private static void Set(ConfigData config, string? member, string value)
    {
        // Names must match exactly, case included; strings under any other name are ignored.
        if (member == "version")
            config.Version = value;
        else if (member == "storageConfigVersion")
            config.StorageConfigVersion = value;
        else if (member == "config")
            config.Config = value;
    }

    public Dictionary<string, ConfigData> LoadAllConfigs()
    {
        var known = new Dictionary<string, ConfigData>();
        // Entries that are broken or lack a config are left out, so every value in the result has
        // its Config set.
        foreach (var key in Keys)
            if (LoadConfig(key) is { Config: not null } config)
                known[key] = config;
        return known;
    }
}
