/*
 * Tests the remote config service together with its disk cache, against a backend that each test
 * steers. Start builds a game on a temporary folder with the real services and the fake Backend;
 * calling it again plays a restart on the same files. A value can come from the backend, either
 * inline or as a file to download, from the cache, or from the built-in defaults. The tests pin
 * which source wins, that callers are answered once, and what is left on disk. Cache files have to
 * be written before Start, and frames must run for time limits and answers from other threads to
 * take effect.
 */
namespace Core.RemoteConfig.Impl;

using Container;
using Core.Api.Corvane.Enums;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.Base;
using Core.Api.StorageService;
using Core.Api.Utilities.Providers;
using Core.SaveService;
using Core.Utilities.Security;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

public sealed class RemoteConfigTests : IDisposable
{
    private const string Key = "PlayerCurrencyEnv"; // has a built-in value
    /// <summary>
    /// Known and Newer are whole JSON texts, while BuiltIn is only the beginning of the built-in
    /// value and is therefore compared with StartsWith.
    /// </summary>
    private const string Known = """[{"Type":"Soft","Value":1}]""",
        Newer = """[{"Type":"Soft","Value":2}]""",
        BuiltIn = """[{"Type":"Soft","Value":1490}""";

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    private readonly Backend _backend = new();
    private SaveLife? _life;

    /// <summary>
    /// The game goes first, as it still uses the folder.
    /// </summary>
    public void Dispose()
    {
        _life?.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>Does what the test tells it, or nothing at all.</summary>
    private sealed class OneEnvironment : BaseRemoteEnvironmentService
    {
        public override Task FetchLocalEnvironments()
        {
            Environments = ValidatePaths([RemoteConfig.DefaultEnvPath]);
            return Task.CompletedTask;
        }
    }

    /// <summary>
    /// Serves as config backend and file storage at once. Its public members decide the answers and
    /// are read at each call, so a test can change them while a game runs or between two starts.
    /// </summary>
    private sealed class Backend : IRemoteConfigAdapter, ICloudStorageService
    {
        public bool IsSilent;
        public Func<string, string?> Value = _ => null;
        public Func<string, byte[]>? File;
        public readonly List<Action> Held = [];

        /// <summary>
        /// The callback runs inside this call unless the backend is silent; a test can then play a
        /// late or repeated answer through Held[0].
        /// </summary>
        public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType)
        {
            Held.Clear(); // it remembers only the last one
            Held.Add(() => callback(configType));
            if (!IsSilent)
                Held[0]();
        }

        public bool ActivateRemoteConfig(Action before, Action after, ConfigType configType)
        {
            before();
            after();
            return true;
        }

        public void SetDefaults(Dictionary<string, object> defaults) { }

        /// <summary>
        /// The cast goes through object, so text can only be asked for as string; another T would
        /// fail with an exception.
        /// </summary>
        public T? GetValue<T>(string key) => (T?)(object?)Value(key);

        public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) => null;

        /// <summary>
        /// Without File the handler is never called, which plays a download that does not end. That
        /// differs from a File that returns no bytes.
        /// </summary>
        public void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null)
        {
            if (File != null)
                handle!(File(referenceUri));
        }

        public bool UriIsFullPath(string referenceUri) => false;

        public void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null) { }

        public void GetLastFileVersion(string referenceUri, Action<string>? handle) { }

        public Task<string> GetLastFileVersionAsync(string referenceUri) => Task.FromResult("");
    }

    private RemoteConfigService Start()
    {
        // The previous game is closed before a new one opens the same folder.
        _life?.Dispose();
        _life = new SaveLife(
            _folder,
            bind: services =>
            {
                // Cache files are encrypted, so the AES settings are in place before the config
                // service is resolved.
                AESExtension.Configure(Game.Current.Resources.Get<SecuritySettings>("SecuritySettings")!);
                services.Bind<IRemoteConfig>().To<RemoteConfig>().ToSingleton();
                // The same object is bound for both contracts and outlives the game, so what a
                // test sets on it holds after a restart.
                services.Bind<IRemoteConfigAdapter>().ToValue(_backend);
                services.Bind<ICloudStorageService>().ToValue(_backend);
                services.Bind<Core.RemoteConfig.Commands.BackendDeadline>().ToSingleton();
                services.Bind<IConfigConverter>().To<RemoteConfigConverter>().ToSingleton();
                services.Bind<IRemoteEnvironmentService>().To<OneEnvironment>().ToSingleton();
                services.Bind<IConfigsLocalStorageService>().To<ConfigsLocalStorageService>().ToSingleton();
                services.Bind<IRemoteConfigService>().To<RemoteConfigService>().ToSingleton();
            }
        );
        return (RemoteConfigService)_life.Services.GetInstance<IRemoteConfigService>();
    }

    /// <summary>
    /// Builds the envelope that both backend and cache use. Config holds either the value itself or
    /// the name of a file to download. The default versions "1.0" and "s1" match between the two,
    /// which makes a cached record current.
    /// </summary>
    private static string Record(string? config, string version = "1.0", string stored = "s1") =>
        JsonConvert.SerializeObject(
            new ConfigData
            {
                Config = config,
                Version = version,
                StorageConfigVersion = stored,
            }
        );

    /// <summary>
    /// Writes plain, unencrypted text to the place where the service keeps this key.
    /// </summary>
    private void WriteCache(string text)
    {
        Directory.CreateDirectory(Path.Join(_folder, "RemoteConfigs"));
        File.WriteAllText(Path.Join(_folder, $"RemoteConfigs/{Key}.config"), text);
    }

    /// <summary>
    /// Pairs 5 cache states with 9 backend behaviours, which gives 45 cases.
    /// </summary>
    public static TheoryData<string, string> Cases
    {
        get
        {
            var cases = new TheoryData<string, string>();
            foreach (var cache in new[] { "none", "empty", "broken", "current", "outdated" })
            foreach (
                var backend in new[]
                {
                    "silent",
                    "failing",
                    "nonsense",
                    "nothing",
                    "value",
                    "file",
                    "lost file",
                    "half a file",
                    "silent file",
                }
            )
                cases.Add(cache, backend);
            return cases;
        }
    }

    /// <summary>
    /// A complete new value wins unless the cache already has the backend's versions; then Known
    /// stays, although the backend's content differs. Outdated with "file" gives Newer, outdated
    /// with "half a file" gives Known, and broken with "lost file" falls through to BuiltIn.
    /// </summary>
    private static string Expected(string cache, string backend) =>
        backend is "value" or "file" && cache != "current" ? Newer
        : cache is "current" or "outdated" ? Known
        : BuiltIn;

    [Theory]
    [MemberData(nameof(Cases))]
    public void Every_key_is_answered_once_whatever_cache_and_backend_do(string cache, string backend)
    {
        // "broken" is a record cut after 30 characters, and "outdated" is whole but carries older
        // versions than the backend sends.
        if (cache != "none")
            WriteCache(
                cache switch
                {
                    "empty" => "",
                    "broken" => Record(Known)[..30],
                    "current" => Record(Known),
                    _ => Record(Known, "0.9", "s0"),
                }
            );
        _backend.IsSilent = backend == "silent";
        // The failing backend throws from within GetValue, in the middle of the service's work,
        // and after the fetch itself was reported.
        _backend.Value = key =>
            backend switch
            {
                "failing" => throw new InvalidOperationException("no network"),
                "nonsense" => "<html>502</html>",
                "value" => Record(Newer),
                "file" or "lost file" or "half a file" or "silent file" => Record("economy.json"),
                _ => null,
            };
        // The file starts with a byte order mark, which must not spoil the JSON. "half a file"
        // lacks just the closing bracket. The last arm makes File itself null, so "silent file"
        // never gets an answer.
        _backend.File = backend switch
        {
            "file" => _ => System.Text.Encoding.UTF8.GetBytes("\uFEFF" + Newer),
            "lost file" => _ => [],
            "half a file" => _ => System.Text.Encoding.UTF8.GetBytes(Newer[..^1]),
            _ => null,
        };

        var service = Start();
        var answers = new List<ConfigResult<string>>();
        bool isFetched = false,
            isPreloaded = false;
        service.Fetch(_ => isFetched = true, ConfigType.None);
        // The empty and the unknown key must not keep the preload from finishing.
        service.PreloadConfigs(_ => isPreloaded = true, Key, "", "NobodyKnowsThis");
        // The answer comes either at once through the return value or later through the callback.
        // Both go into one list, so Assert.Single below catches a missing answer as well as a
        // double one.
        if (service.TryGetConfig<string>(Key, out var text, out var status, answers.Add))
            answers.Add(new(Key, text, status));
        // 110 frames of 0.1 seconds make 11 seconds, just past that limit.
        _life!.Frames(110, 0.1); // the service waits for ten seconds at most

        Assert.True(isPreloaded);
        // Only silence leaves the fetch unreported; a backend whose values fail or make no sense
        // still counts as fetched.
        Assert.Equal(backend != "silent", isFetched);
        Assert.StartsWith(Expected(cache, backend), Compact(Assert.Single(answers).Result));
        // By now the key has to be answered at once, with the same value.
        Assert.True(service.TryGetConfig<string>(Key, out text, out _));
        Assert.StartsWith(Expected(cache, backend), Compact(text));
        // A failing backend may leave errors, but only ones with this beginning.
        Assert.DoesNotContain(_life.Errors, e => !e.StartsWith("Exception during"));
    }

    [Fact]
    public void A_download_that_is_cut_anywhere_is_neither_served_nor_kept()
    {
        _backend.Value = _ => Record("economy.json");
        // The closing bracket is the last character, so each shorter piece is broken JSON. The
        // rounds share one folder, so a piece kept by mistake would also show up in the next
        // round.
        for (int length = 1; length < Newer.Length; length++)
        {
            _backend.File = _ => System.Text.Encoding.UTF8.GetBytes(Newer[..length]);
            var service = Start();
            service.Fetch(_ => { }, ConfigType.None);
            service.PreloadConfigs(_ => { }, Key);
            _life!.Frames(3, 0.1);
            Assert.True(service.TryGetConfig<string>(Key, out var text, out _));
            Assert.StartsWith(BuiltIn, Compact(text));
            Assert.False(_life.Services.GetInstance<IConfigsLocalStorageService>().IsSaveExist(Key));
            _life.Game.Close();
        }
    }

    [Fact]
    public void Dates_arrive_as_they_were_written()
    {
        // Json.NET by default turns date-like strings into DateTime when it parses to tokens,
        // which would lose the written offset.
        const string Date = "2026-03-02T09:00:00+05:00";
        Assert.True(new RemoteConfigConverter().TryCastToConfigData(Record(Date), out var record));
        Assert.Equal(Date, record!.Config);
    }

    /// <summary>
    /// Removes whitespace, so that texts compare by content. It throws on broken JSON and thereby
    /// also checks that the answer is whole.
    /// </summary>
    private static string Compact(string? json) => JToken.Parse(json!).ToString(Formatting.None);

    [Fact]
    public void A_downloaded_file_is_there_at_the_next_start_without_a_network()
    {
        _backend.Value = _ => Record("economy.json");
        // Only the path with its environment folder gets content; a wrong path would get an empty
        // file, and the cache would stay without the new value.
        _backend.File = uri => System.Text.Encoding.UTF8.GetBytes(uri == "live/economy.json" ? Newer : "");
        var service = Start();
        // The environments have to be known before the fetch, because the download path is made
        // from them.
        _life!.Services.GetInstance<IRemoteEnvironmentService>().FetchLocalEnvironments();
        service.Fetch(_ => { }, ConfigType.None);
        service.PreloadConfigs(_ => { }, Key);
        _life.Game.Close();

        // The second start never fetches and its backend knows nothing, so the value can come only
        // from disk, as the status confirms.
        _backend.Value = _ => null;
        Assert.True(Start().TryGetConfig<string>(Key, out var text, out var status));
        Assert.Equal((Newer, RemoteConfigGetStatus.Cached), (text, status));
        // The file must not show its content in plain text.
        Assert.DoesNotContain("Soft", File.ReadAllText(Path.Join(_folder, $"RemoteConfigs/{Key}.config")));
    }

    [Fact]
    public void An_answer_from_another_thread_is_taken_on_the_main_one()
    {
        _backend.IsSilent = true;
        int? thread = null;
        Start().Fetch(_ => thread = Environment.CurrentManagedThreadId, ConfigType.None);
        // The answer is handed over completely on the other thread before Join returns. The
        // callback must still wait for the next frame, which runs on the test's own thread.
        var stranger = new Thread(() => _backend.Held[0]());
        stranger.Start();
        stranger.Join();
        _life!.Frames();
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void A_key_with_folders_is_found_again()
    {
        Start();
        var storage = _life!.Services.GetInstance<IConfigsLocalStorageService>();
        // The slash must come back unchanged when the keys are rebuilt from what lies on disk.
        storage.SaveConfig("events/spring", JsonConvert.DeserializeObject<ConfigData>(Record(Known))!);
        Assert.Equal(["events/spring"], storage.LoadAllConfigs().Keys);
    }

    [Fact]
    public async Task Every_caller_of_a_fetch_is_told_once()
    {
        // The backend remembers one callback only, so the service itself has to keep track of its
        // three callers.
        _backend.IsSilent = true;
        var service = Start();
        var told = new List<string>();
        service.Fetch(ok => told.Add($"first {ok}"), ConfigType.None);
        service.Fetch(ok => told.Add($"second {ok}"), ConfigType.Store);
        // Its limit of 500 runs out within the ten frames of 0.1 seconds, so it ends with false
        // while the backend is still silent.
        var late = service.Fetch(ConfigType.Popup, CancellationToken.None, 500);
        _life!.Frames(10, 0.1);
        Assert.False(await late);
        // The second answer must reach nobody. Both are given on the main thread and take effect
        // without a frame.
        _backend.Held[0]();
        _backend.Held[0]();
        // Sorted first, so the order in which the callers are told is left open.
        Assert.Equal(["first True", "second True"], told.Order());
        Assert.True(service.Fetched);
    }

    [Fact]
    public void Files_from_before_encryption_are_written_anew_and_drafts_go()
    {
        WriteCache(Record(Known));
        // A record whose storage version begins with "draft" must be gone after the next run,
        // which leaves one file in the folder.
        File.WriteAllText(Path.Join(_folder, "RemoteConfigs/Draft.config"), Record(Known, stored: "draft-3"));
        Assert.True(Start().TryGetConfig<string>(Key, out var text, out _));
        Assert.Equal(Known, text);
        _life!.Game.Close();
        var file = Assert.Single(Directory.GetFiles(Path.Join(_folder, "RemoteConfigs")));
        // Only Base64 characters are left, so the plain JSON was replaced; the start after it must
        // read the new form.
        Assert.Matches("^[A-Za-z0-9+/]+=*$", File.ReadAllText(file));
        Assert.True(Start().TryGetConfig<string>(Key, out text, out _));
        Assert.Equal(Known, text);
    }
}
