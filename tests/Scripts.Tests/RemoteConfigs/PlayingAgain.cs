namespace Quillmoor.Scripts;

using Container;
using global::Core.Api.Corvane.Enums;
using global::Core.RemoteConfig.Impl;
using Files = Dictionary<string, byte[]>;

/// <summary>A game that begins with the files of an earlier one, as another version, or with tables from a backend.</summary>
/// <param name="bind">Puts services of a test in the place of others, before the game's models are made.</param>
public sealed class PlayingAgain(
    Files? files = null,
    Version? version = null,
    Dictionary<string, string>? backend = null,
    bool hasStore = false,
    DateTime? startsAt = null,
    TimeZoneInfo? zone = null,
    bool hasPlaces = false,
    Action<InjectionBinder>? bind = null
)
    : Playing(
        options =>
            Start(
                options with
                {
                    Version = version ?? options.Version,
                    HasStore = hasStore,
                    Disk = new WatchedDisk(),
                },
                files ?? [],
                hasPlaces
            ),
        startsAt,
        zone
    )
{
    private readonly Backend _backend = new(backend ?? []);
    private Context? _served;

    /// <summary>What a kill would leave after that many frames.</summary>
    public Files Disk(int frames = 2)
    {
        Frames(frames);
        Game.Data.Finish();
        return ReadFolder();
    }

    /// <summary>What a kill would leave that comes after so many steps of writing, or else when the deed is done.</summary>
    public Files DiskAmid(Action deed, int steps)
    {
        Files? left = null;
        Game.Data.Finish();
        var disk = (WatchedDisk)Game.Options.Disk;
        disk.BeforeStep = () => left ??= steps-- == 0 ? ReadFolder() : null;
        deed();
        Game.Data.Finish();
        disk.BeforeStep = null;
        return left ?? ReadFolder();
    }

    public Files SaveAll()
    {
        Get<SavesManager>().SaveAllData();
        return Disk();
    }

    /// <summary>After an absence the game has new services, and they need the backend as well.</summary>
    protected override void BeforeFrame()
    {
        if (Context.First == null || Context.First == _served)
            return;
        _served = Context.First;
        bind?.Invoke(_served.InjectionBinder);
        ((RemoteConfigService)Get<IRemoteConfigService>()).Adapter = _backend;
    }

    private Files ReadFolder() =>
        Directory
            .GetFiles(Game.Options.DataFolder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "lock")
            .ToDictionary(file => Path.GetRelativePath(Game.Options.DataFolder, file), File.ReadAllBytes);

    private static Game Start(GameOptions options, Files files, bool hasPlaces)
    {
        foreach (var (name, bytes) in files)
        {
            var file = Path.Combine(options.DataFolder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
        }
        return hasPlaces ? Airline.Start(options) : Airline.StartWithoutPlaces(options);
    }

    private sealed class WatchedDisk : Disk
    {
        public WatchedDisk() => Flushes = false;

        public Action? BeforeStep { get; set; }

        public override void Write(string path, byte[] content)
        {
            BeforeStep?.Invoke();
            base.Write(path, content);
        }

        public override void Move(string from, string to)
        {
            BeforeStep?.Invoke();
            base.Move(from, to);
        }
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
