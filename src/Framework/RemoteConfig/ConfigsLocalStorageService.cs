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

/// <summary>One encrypted file for each key.</summary>
public sealed class ConfigsLocalStorageService : IConfigsLocalStorageService
{
    private const string Folder = "RemoteConfigs",
        FILE_EXTENSION = ".config",
        MIGRATION_PREFS_NAME = "ConfigsMigrationSave";

    [Inject]
    public ILogService LogService { get; set; }

    private static DataFolder Data => Game.Current.Data;

    private static string FileOf(string key) => DataFolder.Below(Folder, key + FILE_EXTENSION);

    /// <summary>Files from before encryption are written anew, once.</summary>
    [PostConstruct]
    public void Initialize()
    {
        if (Game.Current.Settings.GetInt(MIGRATION_PREFS_NAME) == 1)
            return;
        var known = LoadAllConfigs();
        foreach (var (key, config) in known)
            if (!config.CanBeCached || !Data.Write(FileOf(key), Encode(config)))
                known.Remove(key);
        foreach (var file in Data.Files(Folder, below: true))
            if (!known.ContainsKey(KeyOf(file)))
                Data.Delete(file);
        Game.Current.Settings.Set(MIGRATION_PREFS_NAME, 1);
    }

    private static string KeyOf(string file) => Path.ChangeExtension(file[(Folder.Length + 1)..], null);

    private static string Encode(ConfigData config) => AESExtension.Encrypt(JsonConvert.SerializeObject(config));

    public bool IsSaveExist(string key) => Data.Exists(FileOf(key));

    public void SaveConfig(string key, ConfigData config)
    {
        if (config.CanBeCached)
            Data.Write(FileOf(key), Encode(config));
        else
            LogService.LogError("Can't be cached, " + key);
    }

    public async void SaveConfigAsync(string key, ConfigData config, Action? callback = null)
    {
        if (config.CanBeCached)
            await Data.WriteAsync(FileOf(key), Encode(config));
        else
            LogService.LogDebug("Can't be cached, " + key);
        callback?.Invoke();
    }

    public ConfigData? LoadConfig(string key) => Data.ReadText(FileOf(key)) is { } text ? Read(key, text) : null;

    public void LoadConfigAsync(string key, Action<ConfigData?> callback) => callback(LoadConfig(key));

    private ConfigData Read(string key, string text)
    {
        if (text != "" && AESExtension.TryToDecrypt(text, out var plain))
            text = plain!;
        var config = new ConfigData();
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            string? member = null;
            while (reader.Read())
            {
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
        foreach (var key in Data.Files(Folder, "*" + FILE_EXTENSION, below: true).Select(KeyOf))
            if (LoadConfig(key) is { Config: not null } config)
                known[key] = config;
        return known;
    }

    public void DeleteConfig(string key) => Data.Delete(FileOf(key));

    public bool TryDeleteConfig(string key)
    {
        bool exists = IsSaveExist(key);
        if (exists)
            DeleteConfig(key);
        return exists;
    }

    public void DeleteAllConfigs() => Data.Delete(Folder);
}
