namespace Core.CorvaneProvider;

using Core.Utilities.Security;

/// <summary>Small documents of the backend's client, one encrypted file for each key.</summary>
public interface ICorvaneLocalStorageService
{
    bool IsSaveExist(string key);

    void Save<T>(string key, T value);

    void SaveAsync<T>(string key, T value, Action? callback);

    T? LoadConfig<T>(string key);

    void LoadConfigAsync<T>(string key, Action<T?> callback);

    void DeleteConfig(string key);

    bool TryDeleteConfig(string key);

    void DeleteAllConfigs();
}

public sealed class CorvaneLocalStorageService : ICorvaneLocalStorageService
{
    private const string Folder = "Corvane",
        FILE_EXTENSION = ".setting",
        MIGRATION_PREFS_NAME = "CorvaneSettingsMigrationSave";

    [Inject]
    public ILogService LogService { get; set; }

    private static DataFolder Data => Game.Current.Data;

    private static string FileOf(string key) => DataFolder.Below(Folder, key + FILE_EXTENSION);

    /// <summary>Older versions wrote plain text: each such file is written anew, once, and what is no document goes.</summary>
    [PostConstruct]
    public void Initialize()
    {
        if (Game.Current.Settings.GetInt(MIGRATION_PREFS_NAME) == 1)
            return;
        foreach (var file in Data.Files(Folder, below: true))
            if (file != FileOf(Path.GetFileNameWithoutExtension(file)))
                Data.Delete(file);
            else if (Read(file) is { } text)
                Data.Write(file, AESExtension.Encrypt(text));
        Game.Current.Settings.Set(MIGRATION_PREFS_NAME, 1);
    }

    private static string? Read(string file) =>
        Data.ReadText(file) is not { } text ? null
        : AESExtension.TryToDecrypt(text, out var plain) ? plain
        : text;

    private static string Encode<T>(T value) => AESExtension.Encrypt(JsonConvert.SerializeObject(value));

    public bool IsSaveExist(string key) => Data.Exists(FileOf(key));

    public void Save<T>(string key, T value) => Data.Write(FileOf(key), Encode(value));

    public async void SaveAsync<T>(string key, T value, Action? callback)
    {
        await Data.WriteAsync(FileOf(key), Encode(value));
        callback?.Invoke();
    }

    public T? LoadConfig<T>(string key) => Read(FileOf(key)) is { } json ? CorvaneJson.Read<T>(json) : default;

    public void LoadConfigAsync<T>(string key, Action<T?> callback)
    {
        if (!IsSaveExist(key))
            LogService.LogWarning($"Local Config with key: {key} doesn't exist");
        callback(LoadConfig<T>(key));
    }

    public void DeleteConfig(string key) => TryDeleteConfig(key);

    public bool TryDeleteConfig(string key) => IsSaveExist(key) && Data.Delete(FileOf(key));

    public void DeleteAllConfigs() => Data.Delete(Folder);
}
