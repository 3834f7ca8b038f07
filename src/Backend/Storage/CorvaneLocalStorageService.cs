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

public sealed class CorvaneLocalStorageService()
    : EncryptedFolder("Corvane", ".setting", "CorvaneSettingsMigrationSave"),
        ICorvaneLocalStorageService
{
    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>Older versions wrote plain text.</summary>
    [PostConstruct]
    public void Initialize() =>
        Migrate(key =>
        {
            if (ReadText(key) is { } text)
                WriteText(key, text);
            return true;
        });

    public void Save<T>(string key, T value) => Write(key, value);

    public async void SaveAsync<T>(string key, T value, Action? callback)
    {
        await WriteAsync(key, value);
        callback?.Invoke();
    }

    public T? LoadConfig<T>(string key) => ReadText(key) is { } json ? CorvaneJson.Read<T>(json) : default;

    public void LoadConfigAsync<T>(string key, Action<T?> callback)
    {
        if (!IsSaveExist(key))
            LogService.LogWarning($"Local Config with key: {key} doesn't exist");
        callback(LoadConfig<T>(key));
    }
}
