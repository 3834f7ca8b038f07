/*
 * Runs the game against a local test server and checks what it makes of the backend's tables,
 * experiments, hosted files, snapshots and saves. A test fills Backend.Lists, Backend.Files or
 * Backend.Stored, or sets a Mood for a path, and then calls _online.Start. A further Start is a
 * restart that finds what the earlier one left on the device, while another name, as in
 * Start("second"), begins without it. Results are read with Get, Cash or Table, and the requests
 * that arrived in Backend.Asked.
 */
namespace Quillmoor.Scripts;

using System.IO.Compression;
using global::Core.Api.Corvane.Enums;
using global::Core.Api.RemoteConfig.IAP;
using global::Core.Api.StorageService;
using global::Core.CorvaneProvider;
using Outside;
using static Playing;

public sealed class BackendTests : IDisposable
{
    private const string Key = "PlayerCurrencyEnv",
        Title = "Settings/UIKEY_SETTINGS_TITLE";

    private readonly Online _online = new();

    public void Dispose() => _online.Dispose();

    private LiveOps Backend => _online.LiveOps;
    private static double Cash => Get<PlayerMoneyModel>().GetCurrencyAmount(CurrencyType.Soft);

    /// <summary>
    /// Takes the game's own default table and swaps its 1490 for another sum. A test can thus tell
    /// the source by the number: 1490 means the default, 7777 a hosted table and 9999 an
    /// experiment. If the default sum changes, this replacement and the assertions on 1490 must
    /// change with it.
    /// </summary>
    private static string Purse(int cash) =>
        File.ReadAllText(Path.Join(ContentFolder.Find(), $"balance/DefaultConfig/{Key}.json")).Replace("1490", $"{cash}");

    private static string Table => Get<IRemoteConfigService>().TryGetConfig(Key, out string? text, out _) ? text! : "";

    /// <summary>
    /// The list gives path and version apart, but the file lies under the joined name: version 7 of
    /// tables/purse.json is served as tables/7-purse.json.
    /// </summary>
    private void Host(int version, int cash)
    {
        Backend.Lists["game-balances"] = $$$"""[{"id":"{{{Key}}}","content":{"path":"tables/purse.json","version":"{{{version}}}"}}]""";
        Backend.Files[$"tables/{version}-purse.json"] = Purse(cash);
    }

    [Fact]
    public void Tables_texts_and_prices_change_without_an_update()
    {
        Host(7, 7777);
        Backend.Lists["translations"] =
            """{"id":"Texts","content":{"Settings":{"UIKEY_SETTINGS_TITLE":{"en":"Options"},"UIKEY_SETTINGS_MUSIC":{"en":"Music {0}"}}}}""";
        // The null product must be skipped, or Single below would fail. Of the two records for
        // "deal" the later one counts, which is why the price is 9 and not 5.
        Backend.Lists["stores"] = """[{"id":"Trial","content":[{"name":"Deals","products":[{"id":"deal"},null]}]}]""";
        Backend.Lists["products"] =
            """[{"id":"deal","virtualPrices":[{"id":"gem","amount":5}]},{"id":"deal","virtualPrices":[{"id":"gem","amount":9}]}]""";
        Backend.Lists["entities"] = """[{"id":"gem"}]""";
        _online.Start();
        Assert.Equal(
            (7777, "Options", "Music"),
            (Cash, _online.Game.Texts.Find(Title), _online.Game.Texts.Find("Settings/UIKEY_SETTINGS_MUSIC"))
        );
        var price = Get<IRemoteIAPService>().GetStore("Trial")![0].Products.Single().Product!.VirtualPrices[0];
        Assert.Equal((9, "gem"), (price.Amount, price.EntityData?.Id));
        Assert.All(Backend.Asked, asked => Assert.Equal(("live", "-60"), (asked.Headers["cv-env"], asked.Headers["cv-timezone"])));

        // With the server gone, 7777 can come from nowhere but the copy that the first start
        // stored.
        _online.Server.SetMood("/", Mood.Gone);
        _online.Start();
        Assert.Contains("7777", Table);
    }

    [Fact]
    public void An_experiment_wins_over_the_devices_copy_and_the_player_keeps_his_variant()
    {
        Host(7, 7777);
        _online.Start();
        // The first start has left 7777 on the device, so 9999 shows that the experiment outranks
        // it. C is offered twice because a start asks before it gets its answer: the third request
        // is the first that could show a change from B to C.
        foreach (string variant in (string[])["B", "C", "C"])
        {
            Backend.Lists["experiments"] =
                $$"""[{"id":"rich","variant":"{{variant}}","configs":[{"id":"{{Key}}","component":"gameBalance","content":{{Purse(9999)}} }]}]""";
            _online.Start();
            Assert.Contains("9999", Table);
        }
        Assert.Equal("B", Backend.Asked.Last(asked => asked.Path.EndsWith("experiments")).Query["rich"]);
    }

    /// <summary>What the player's variant does to a published record, and what then counts for him and for everybody else.</summary>
    [Theory]
    [InlineData("time-limited-events", "tle", "both,moved,new", "both,moved,off", RemoteConfigSourceType.Regular_Time_FromABTest)]
    [InlineData("time-limited-offers", "tlo", "both,moved,new", "both,moved,off", RemoteConfigSourceType.Regular_Time_FromABTest)]
    [InlineData("popups", "popup", "both,moved,new", "both,moved,off", RemoteConfigSourceType.Regular)]
    [InlineData("piggy-banks", "piggyBank", "both,moved,new,off", "both,moved,off", RemoteConfigSourceType.Regular)]
    public void An_experiment_adds_moves_and_removes(
        string list,
        string component,
        string his,
        string everybodys,
        RemoteConfigSourceType moved
    )
    {
        static string Record(string id, string more) =>
            $$"""{"id":"{{id}}","time":{"start":"2026-01-01"},"content":{"by":"all"}{{more}} }""";
        string Value(string id, string more) =>
            $$"""{"id":"{{id}}","component":"{{component}}","time":{"start":"2027-01-01"},"content":{"by":"him"}{{more}} }""";
        // Five cases meet here: "both" is published and untouched by the variant, "moved" is in
        // both lists, "off" is published but disabled for him, "new" comes from the variant alone,
        // and "never" is disabled without having been published, so it appears for nobody.
        Backend.Lists[list] = $"[{Record("off", "")},{Record("moved", "")},{Record("both", "")}]";
        Backend.Lists["experiments"] =
            $$"""[{"id":"trial","variant":"B","configs":[{{Value("off", ",\"disabled\":true")}},{{Value("moved", "")}},{{Value("new", "")}},{{Value("never", ",\"disabled\":true")}}]}]""";
        _online.Start();
        var adapter = Get<IRemoteConfigAdapter>();
        // Finds the type by the end of its address; Single throws if no type or more than one
        // fits.
        var type = Enum.GetValues<ConfigType>().Single(type => RemoteConfigUriHandler.GetAllUrl(type).EndsWith(list));
        string Names(bool ignoresExperiments) => string.Join(',', adapter.GetConfigNames(type, ignoresExperiments)!.Order());
        Assert.Equal((his, everybodys), (Names(false), Names(true)));
        Assert.True(Get<IRemoteConfigFetcher>().TryGetCorvaneFullConfig("moved", out var record));
        // For the time-limited kinds the variant also brings its own time, 2027. For the regular
        // kinds the published 2026 stays, although the content below is his in either case.
        Assert.Equal(
            (moved, moved == RemoteConfigSourceType.Regular ? "2026-01-01" : "2027-01-01"),
            (record.RCSourceType, record.EffectiveTime!.StartString)
        );
        Assert.Equal(
            ["him", "all"],
            ((string[])["moved", "both"]).Select(id => adapter.GetValue<string>(id)!.Contains("him") ? "him" : "all")
        );
    }

    [Fact]
    public void The_testers_storage_is_asked_with_a_signed_query()
    {
        // Added before Start, so that the game begins with both hosts pointing at the test server
        // and with known keys and salts.
        _online.AddContent(
            "CorvaneSettings.xml",
            $"""<CorvaneSettings projectProdLink="{_online.Server.Address}" openApiProdHost="{_online.Server.Address}" apiKeyProd="key" apiSecretKeyProd="secret" innerSalt="inner" outerSalt="outer"/>"""
        );
        _online.Start();
        _online.Await(() => CorvaneCloudStorageInternal.GetFilesAndFoldersAsync("Folder"));
        var query = Backend.Asked.Last().Query;
        var moment = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(query["ts"]));
        Assert.InRange(_online.Calendar.GetUtcNow() - moment, TimeSpan.Zero, TimeSpan.FromSeconds(5));
        // Works the token out anew from the timestamp in the query: the hash of ts and the inner
        // salt, set between the secret and the outer salt, is hashed again. Both hashes are
        // lower-case hex, and a change of order or case would break the match.
        Assert.Equal(("key", Hash("secret" + Hash(query["ts"] + "inner") + "outer")), (query["apiKey"], query["token"]));
        Assert.DoesNotContain(_online.Lines, line => line.Text.Contains(query["token"]) || line.Text.Contains("secret"));

        static string Hash(string text) =>
            Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.UTF8.GetBytes(text)));
    }

    [Theory]
    [InlineData("/", Mood.Silent)]
    [InlineData("/", Mood.WebPage)]
    [InlineData("/", Mood.Torn)]
    [InlineData("/config/v2/game-balances", Mood.Failing)]
    [InlineData("/hosting", Mood.Silent)]
    [InlineData("/hosting", Mood.WebPage)]
    public void Whatever_the_server_does_the_game_begins_in_time_and_the_next_start_has_everything(string path, Mood mood)
    {
        Host(7, 7777);
        _online.Server.SetMood(path, mood);
        // Whichever part of the server misbehaves, Start must come back within its limit and the
        // game must play with the default 1490. The second start, with the server sound again,
        // shows that the failed one left nothing behind that blocks the table.
        Assert.InRange(_online.Start(), 0, 8);
        Assert.Equal(1490, Cash);
        Assert.DoesNotContain(_online.Lines, line => line.Level == LogLevel.Exception);

        _online.Server.SetMood(path, Mood.Sound);
        _online.Start();
        Assert.Contains("7777", Table);
    }

    [Fact]
    public void A_file_that_comes_late_counts_from_the_next_start()
    {
        Host(7, 7777);
        _online.Server.SetMood("/hosting", Mood.Late);
        _online.Start();
        // Waits in real time, as the server does, and then until the file has been stored. The
        // running game still has to hold 1490, so that a table does not change under the player.
        Thread.Sleep(_online.Server.Delay);
        _online.Until(() => _online.Game.Data.Files("RemoteConfigs").Count == 1);
        Assert.Contains("1490", Table);

        _online.Server.SetMood("/", Mood.Gone);
        _online.Start();
        Assert.Contains("7777", Table);
    }

    [Fact]
    public void Every_file_is_answered_once_and_none_leaves_its_folder()
    {
        _online.Start();
        Backend.Files["a/1-good.json"] = "good";
        // Four of these six references lead to the good file, one is missing and one climbs out of
        // its folder. The 204 calls make 34 rounds, hence 136 answers of 4 bytes and 68 empty
        // ones.
        string[] references = ["a/1-good.json", "a/1-missing.json", "a/1-good.json", "a/1-good.json", "../../1-good.json", "a/1-good.json"];
        var (files, sizes) = (Get<ICloudStorageService>(), new List<int>());
        _online.Game.Do(() =>
        {
            for (int i = 0; i < 204; i++)
                files.GetBytesAsync(references[i % 6], bytes => sizes.Add(bytes.Length));
            files.GetFileAsync("../Saves/x.data", "Files", null);
            // The part after the question mark must not end up in the stored file's name. The -1
            // marks this callback and brings the expected count to 205.
            files.GetFileAsync("a/1-good.json?alt=media", "Files", () => sizes.Add(-1));
        });
        _online.Game.Background.Wait();
        // Counted before the answers are worked off: of all the orders just placed, at most eight
        // may be under way at once.
        Assert.InRange(Backend.Asked.Count(asked => asked.Path.StartsWith("/hosting")), 1, 8);
        _online.Until(() => sizes.Count == 205);
        Assert.Equal((136, 68), (sizes.Count(size => size == 4), sizes.Count(size => size == 0)));
        Assert.Equal(["Files/a/1-good.json"], _online.Game.Data.Files("Files", below: true));
        Assert.DoesNotContain(Backend.Asked, asked => asked.Path.Contains("Saves"));
    }

    [Fact]
    public void A_snapshot_plays_on_elsewhere_and_a_broken_one_changes_nothing()
    {
        Host(7, 7777);
        _online.Start();
        // Writes the 7777 into the save, so that the snapshot contains it.
        _online.Game.Do(() => Get<PlayerMoneyModel>().SaveData());
        Finish(snapshots => snapshots.CreateNewSnapshot("rich"));
        Assert.True(Get<IRemoteSnapshotService>().HasSnapshotWithTheSameName("RICH"));
        Assert.DoesNotContain(_online.Lines, line => line.Text.Contains("hush"));

        // Without the hosted table the second device starts with 1490, so a later 7777 must stem
        // from the snapshot.
        Backend.Lists.Clear();
        Backend.Stored["Linux_1.20_broken.zip"] = [1, 2, 3];
        // The 22 bytes are the end record of a zip without entries: a valid archive, unlike the
        // three bytes above, but with nothing to restore.
        Backend.Stored["Linux_1.20_empty.zip"] = [.. "PK\u0005\u0006"u8, .. new byte[18]];
        _online.Start("second");
        Finish(snapshots => snapshots.Refresh(SourceType.Remote));
        foreach (string useless in (string[])["broken.zip", "empty.zip"])
        {
            Finish(snapshots => snapshots.UseSnapshot(snapshots.SnapshotsList.Single(s => s.Name == useless).Id));
            // After a refusal the game goes on as before: same money, saving allowed again, and no
            // quitting.
            Assert.Equal((1490, true, false), (Cash, Get<ISaveService>().IsSaveAllowed, _online.Game.IsQuitting));
        }
        Finish(snapshots => snapshots.UseSnapshot(snapshots.SnapshotsList.Single(s => s.Name == "rich.zip").Id));
        // A snapshot that was taken over ends the game; its money shows after the next start.
        Assert.True(_online.Game.IsQuitting);
        _online.Start("second");
        Assert.Equal(7777, Cash);
    }

    /// <summary>
    /// Each name clashes with the "a.data" beside it or with some disk: Nul is a reserved device
    /// name on Windows, "a.data/b.data" needs a folder where a file lies, and "A.data" is the same
    /// file where case does not count. The last case is about size alone.
    /// </summary>
    [Theory]
    [InlineData("Nul.data", 10)]
    [InlineData("a.data/b.data", 10)]
    [InlineData("A.data", 10)]
    [InlineData("large.data", 100_000_000)]
    public void A_snapshot_that_not_every_disk_takes_is_refused_whole(string name, int size)
    {
        using var bytes = new MemoryStream();
        // The archive must be disposed before its bytes are read, since its directory is written
        // at the end. The zeros of the large entry pack well, so the size shows only on unpacking.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (file, length) in (ReadOnlySpan<(string, int)>)[("a.data", 10), (name, size)])
                using (var entry = archive.CreateEntry("/" + file).Open())
                    entry.Write(new byte[length]);
        Backend.Stored["Linux_1.20_odd.zip"] = bytes.ToArray();
        _online.Start();
        Finish(snapshots => snapshots.Refresh(SourceType.Remote));
        Finish(snapshots => snapshots.UseSnapshot(snapshots.SnapshotsList.Single().Id));
        Assert.Equal((false, true, false), (_online.Game.IsQuitting, Get<ISaveService>().IsSaveAllowed, _online.Game.Data.IsFailing));
        // The sound entry comes first in the archive, so its absence proves that nothing was
        // written before the refusal.
        Assert.False(_online.Game.Data.Exists("Saves/a.data"));
    }

    /// <summary>
    /// Gives the service an order and waits until it reports the end of loading. The handler is
    /// attached before the order, or an end reported during the call would be missed. It stays
    /// attached afterwards, so TrySetResult is used, which tolerates later reports.
    /// </summary>
    private void Finish(Action<IRemoteSnapshotService> order) =>
        _online.Await(() =>
        {
            var (snapshots, stopped) = (Get<IRemoteSnapshotService>(), new TaskCompletionSource<bool>());
            snapshots.OnStopLoading += () => stopped.TrySetResult(true);
            order(snapshots);
            return stopped.Task;
        });

    [Fact]
    public void A_table_whose_name_no_disk_takes_serves_for_this_run_and_leaves_the_disk_sound()
    {
        // The first name is too long for a file, the third needs a folder where "a" has its file
        // a.config, and the last climbs out of the folder. All four must be readable in this run,
        // yet only "a" may reach the disk.
        string[] names = [new('x', 260), "a", "a.config/b", "../../out"];
        Backend.Lists["game-balances"] =
            $"[{string.Join(',', names.Select(name => $$"""{"id":"{{name}}","content":{"path":"rich.json","version":"1"} }"""))}]";
        Backend.Files["1-rich.json"] = """{"rich":1}""";
        _online.Start();
        var configs = Get<IRemoteConfigService>();
        Assert.All(names, name => Assert.Contains("rich", _online.Await(() => configs.TryGetConfig<string>(name, default, 5)).Result));
        _online.Play(2);
        Assert.Equal("RemoteConfigs/a.config", Assert.Single(_online.Game.Data.Files("RemoteConfigs", below: true)));
        Assert.False(_online.Game.Data.IsFailing);
        Assert.DoesNotContain(_online.Lines, line => line.Level == LogLevel.Exception);
    }

    /// <summary>Another server, to which the backend sends those who ask.</summary>
    [Theory]
    [InlineData(302, WebMethodType.GET, true)]
    [InlineData(307, WebMethodType.GET, true)]
    [InlineData(302, WebMethodType.POST, true)]
    [InlineData(307, WebMethodType.POST, false)]
    public void Cookie_and_body_reach_nobody_but_the_backend(int status, WebMethodType method, bool arrives)
    {
        // A redirect with 302 turns a POST into a GET without a body, so it may be followed to the
        // other server. A 307 keeps method and body, so a POST must stop there and is expected to
        // fail.
        using var elsewhere = new Server();
        Question? seen = null;
        elsewhere.Add("/", asked => Note(asked));
        _online.Server.Add("/here", asked => Note(asked));
        _online.Server.Add("/from", asked => new("", status) { Headers = { ["Location"] = asked.Query["to"] } });
        _online.Start();

        var away = Ask($"{elsewhere.Address}/there");
        Assert.Equal((arrives, arrives), (away.IsSuccess, seen != null));
        Assert.True(seen == null || (!seen.Headers.ContainsKey("Cookie") && seen.Body.Length == 0));
        // Within the backend the same redirect carries the cookie, and with 307 and POST the body
        // too. This request overwrites "seen", so the checks on the other server have to come
        // first.
        Assert.True(Ask("/here").IsSuccess);
        Assert.Contains("session=", seen!.Headers["Cookie"]);
        Assert.Equal(status == 307 && method == WebMethodType.POST ? "secret" : "", seen.Text);

        Answer Note(Question asked)
        {
            seen = asked;
            return new("there");
        }

        WebResponse Ask(string to) =>
            _online.Await(() =>
            {
                // The target is escaped because it travels as a query value, from which the server
                // fills the Location header.
                var request = new CorvaneWebRequestBuilder().SetUrl("/from?to=" + Uri.EscapeDataString(to)).SetMethod(method);
                return (method == WebMethodType.POST ? request.SetContent("secret", "text/plain") : request).SendAsync();
            });
    }

    [Fact]
    public void A_failing_listener_or_an_endless_answer_frees_its_place_among_the_downloads()
    {
        _online.Start();
        Backend.Files["a/1-good.json"] = "good";
        // One byte more than a transfer may hold, so it has to be answered with no bytes.
        _online.Server.Add("/hosting/a/1-endless.json", _ => new(new byte[Platform.Network.Transfer.Largest + 1]));
        var (files, sizes) = (Get<ICloudStorageService>(), new List<int>());
        _online.Game.Do(() =>
        {
            // Eight throwing listeners would take up all the places if a failure did not free
            // them; the ninth answer and the tenth, ordered later, would then not come.
            for (int i = 0; i < 8; i++)
                files.GetBytesAsync(
                    "a/1-good.json",
                    bytes => sizes.Add(bytes.Length),
                    _ => throw new InvalidOperationException("listener")
                );
            files.GetBytesAsync("a/1-endless.json", bytes => sizes.Add(bytes.Length));
        });
        _online.Until(() => sizes.Count == 9);
        _online.Game.Do(() => files.GetBytesAsync("a/1-good.json", bytes => sizes.Add(bytes.Length)));
        _online.Until(() => sizes.Count == 10);
        Assert.InRange(sizes.Max(), 0, 4);
    }

    [Fact]
    public void A_remote_save_waits_its_turn_and_an_older_one_never_follows_a_newer()
    {
        _online.Add(CorvaneModules.RemoteSaves);
        _online.Start();
        var saves = Get<ISaveService>();
        void Save(int number, bool force = false) =>
            _online.Await(async () =>
            {
                await saves.SaveAsynchronously(new[] { number }, "Trial", new() { SaveType = SaveType.Remote, IsForceRemoteSave = force });
                return true;
            });
        _online.Server.SetMood("/profile", Mood.WebPage);
        Save(0); // has not arrived, so the next one neither waits nor counts as the second
        _online.Server.SetMood("/profile", Mood.Sound);
        Save(1);
        // Has to wait, since 1 has just arrived; the forced 3 goes out at once and makes 2
        // obsolete.
        Save(2);
        Save(3, force: true);
        // Losing focus must not send the waiting 2 after the newer 3. The single PUT and the
        // loaded 3 show that it was dropped.
        _online.Game.Focus(false);
        var (_, loaded) = _online.Await(() => saves.TryToLoadSaveAsynchronously<int[]>("Trial", new() { SaveType = SaveType.Remote }));
        Assert.Equal([3], loaded!);
        Assert.Equal(
            ["POST", "PUT", "GET"],
            Backend.Asked.Where(asked => asked.Query.GetValueOrDefault("saveName") == "Trial").Select(asked => asked.Method)
        );
    }

    /// <summary>
    /// Version 0 is written as 1. A name that begins with "7-" keeps it even though 9 is asked for,
    /// whereas "0-file-name" still gets its version in front. Folders stay as they are.
    /// </summary>
    [Theory]
    [InlineData("configs/balance.json", "7", "configs/7-balance.json")]
    [InlineData("balance.json", "0", "1-balance.json")]
    [InlineData("a/7-balance.json", "9", "a/7-balance.json")]
    [InlineData("a/0-file-name", "draft3", "a/draft3-0-file-name")]
    public void A_version_stands_before_the_files_name(string path, string version, string hosted) =>
        Assert.Equal(hosted, PathConfigData.PathWithVersion(path, version));
}
