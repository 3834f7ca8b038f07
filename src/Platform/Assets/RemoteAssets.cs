namespace Platform.Assets;

/// <summary>The system that fetches art in groups. All of ours ships with the game, so nothing is missing, unless a tester
/// pretends so; that stays for the next start, until the group has been downloaded.</summary>
public sealed class RemoteAssets
{
    private const string Cached = "RemoteAssetsCached",
        Missing = "RemoteAssets.Missing.",
        Speed = "RemoteAssets.BytesPerSecond",
        Failures = "RemoteAssets.Failures";

    private readonly List<Func<string, string>> _transforms = [];

    private static Settings Settings => Game.Current.Settings;

    public int BytesPerSecond
    {
        get => Settings.GetInt(Speed, 2_000_000);
        set => Settings.Set(Speed, value);
    }

    /// <summary>So many of the next downloads break off halfway.</summary>
    public int FailingDownloads
    {
        get => Settings.GetInt(Failures);
        set => Settings.Set(Failures, value);
    }

    public void PretendMissing(string group, int bytes) => Settings.Set(Missing + group, bytes);

    public Task Initialize() => Task.CompletedTask;

    /// <summary>Rewrites every address before anything is loaded from it, after those added earlier.</summary>
    public void AddLocationTransform(Func<string, string> transform) => _transforms.Add(transform);

    public string Locate(string address) => _transforms.Aggregate(address, (so, transform) => transform(so));

    public Task<long> GetDownloadSize(string group) => Task.FromResult<long>(Settings.GetInt(Missing + group));

    public AssetDownload Download(string group)
    {
        var download = new AssetDownload();
        Game.Current.Routines.Start(Fetch(group, download));
        return download;
    }

    /// <summary>What was downloaded is missing again.</summary>
    public void ClearCache()
    {
        foreach (var line in Settings.GetText(Cached).Split('\n'))
            if (line.Split(' ', 2) is [var size, var group] && int.TryParse(size, out int bytes))
                PretendMissing(group, bytes);
        Settings.Delete(Cached);
    }

    private void Keep(string group)
    {
        if (Settings.Has(Missing + group))
            Settings.Set(Cached, $"{Settings.GetText(Cached)}{Settings.GetInt(Missing + group)} {group}\n");
        Settings.Delete(Missing + group);
    }

    private IEnumerator<Wait> Fetch(string group, AssetDownload download)
    {
        bool fails = FailingDownloads > 0;
        if (fails)
            FailingDownloads--;
        long end = Settings.GetInt(Missing + group) / (fails ? 2 : 1);
        do
        {
            yield return Wait.Frame;
            download.DownloadedBytes = Math.Min(end, download.DownloadedBytes + (long)Math.Ceiling(BytesPerSecond * Time.UnscaledFrame));
        } while (download.DownloadedBytes < end);
        if (!fails)
            Keep(group);
        (download.IsDone, download.Succeeded) = (true, !fails);
    }
}

public sealed class AssetDownload
{
    public long DownloadedBytes { get; internal set; }
    public bool IsDone { get; internal set; }
    public bool Succeeded { get; internal set; }
}
