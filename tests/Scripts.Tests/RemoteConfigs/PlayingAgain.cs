namespace Quillmoor.Scripts;

using global::Core.Api.Corvane.Enums;
using global::Core.RemoteConfig.Impl;
using Files = Dictionary<string, byte[]>;

/// <summary>A game that begins with the files of an earlier one, as another version, or with tables from a backend.</summary>
public sealed class PlayingAgain(
    Files? files = null,
    Version? version = null,
    Dictionary<string, string>? backend = null,
    bool hasStore = false,
    DateTime? startsAt = null
)
    : Playing(
        options => Start(options with { Version = version ?? options.Version, HasStore = hasStore }, files ?? [], backend ?? []),
        startsAt
    )
{
    /// <summary>What a kill would leave now.</summary>
    public Files Disk()
    {
        Frames(2);
        Game.Data.Finish();
        var folder = Game.Options.DataFolder;
        return Directory
            .GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .ToDictionary(file => Path.GetRelativePath(folder, file), File.ReadAllBytes);
    }

    public Files SaveAll()
    {
        Get<SavesManager>().SaveAllData();
        return Disk();
    }

    private static Game Start(GameOptions options, Files files, Dictionary<string, string> backend)
    {
        foreach (var (name, bytes) in files)
        {
            var file = Path.Combine(options.DataFolder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
        }
        var game = Airline.StartWithoutPlaces(options);
        while (Context.First == null)
        {
            game.Background.Wait();
            game.Frame(0);
        }
        ((RemoteConfigService)Get<IRemoteConfigService>()).Adapter = new Backend(backend);
        return game;
    }

    private sealed class Backend(Dictionary<string, string> texts) : IRemoteConfigAdapter
    {
        public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType) => callback(configType);

        public bool ActivateRemoteConfig(Action before, Action after, ConfigType configType)
        {
            before();
            after();
            return true;
        }

        public void SetDefaults(Dictionary<string, object> defaults) { }

        public T? GetValue<T>(string key) => texts.GetValueOrDefault(key) is T text ? text : default;

        public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) => null;
    }
}
