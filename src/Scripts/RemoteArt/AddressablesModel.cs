/*
 * Keeps one AssetLoadData for each airplane type and takes it from size check to download.
 * CheckPlaneData adds the entry and asks for its size, LoadAssets starts a routine for each group
 * that is not there, and each routine fetches, retries and finally asks whether all are done.
 * Callers wait for IsAddressablesReady before they check sizes. Screens read the state through the
 * query methods and learn of changes through the events.
 */
namespace Quillmoor.Scripts.Models;

using Platform.Assets;
using Quillmoor.Scripts.InternetConnection;
using Quillmoor.Scripts.Services;

/// <summary>Knows whose art is on the device, one group for each type of airplane, and fetches what is missing.</summary>
public sealed class AddressablesModel
{
    private const float ReportSeconds = 0.25f;

    /// <summary>
    /// Left out when IsNeedToLoadAllAssets looks for groups that are already there; their sizes are
    /// checked like the others.
    /// </summary>
    private static readonly eAirplaneType[] LocalPreloadedAssets =
    [
        eAirplaneType.Airplane1,
        eAirplaneType.Airplane2,
        eAirplaneType.Airplane100,
    ];

    private readonly Dictionary<eAirplaneType, AssetLoadData> _assets = [];

    [Inject]
    public RemoteAssets RemoteAssets { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public ConnectionRestoredSignal ConnectionRestoredSignal { get; set; }

    [Inject]
    public PreRestartApplicationSignal PreRestartApplicationSignal { get; set; }

    public GameEvent OnAddressableSystemInited { get; } = new();
    public GameEvent OnAssetsLoadStarted { get; } = new();
    public GameEvent OnAllAssetLoadFinished { get; } = new();

    /// <summary>With the group's key, which is the type's name.</summary>
    public GameEvent<string> OnAssetDonwloaded { get; } = new();
    public GameEvent<string> OnAssetDonwloadFailed { get; } = new();

    public bool IsAddressablesReady { get; private set; }

    /// <summary>Ties the reports of one run of downloads together.</summary>
    public string AddressalbesDonwloadID { get; private set; } = "";

    [PostConstruct]
    private void Constructor()
    {
        // A restored connection gives failed groups a fresh set of retries. OnDispose has to undo
        // both subscriptions before a restart.
        ConnectionRestoredSignal.Add(OnRetryFailedAddressables);
        PreRestartApplicationSignal.Add(OnDispose);
        CoroutineProvider.StartCoroutine(Initialize());
    }

    private void OnDispose()
    {
        ConnectionRestoredSignal.Remove(OnRetryFailedAddressables);
        PreRestartApplicationSignal.Remove(OnDispose);
    }

    private IEnumerator<Wait> Initialize()
    {
        yield return RemoteAssets.Initialize();
        // Set before the event, so listeners that ask at once already see it as true.
        IsAddressablesReady = true;
        OnAddressableSystemInited.Raise();
    }

    // ---- what is there

    public bool IsPlaneReady(eAirplaneType type) => _assets.GetValueOrDefault(type) is { IsReady: true, IsSuccess: true };

    /// <summary>
    /// Also true while no group has been added, so the answer means something only after
    /// CheckPlaneData has run.
    /// </summary>
    public bool IsAllSizeChecked() => _assets.Values.All(group => group.SizeChecked);

    public bool HasAnythingToLoad() => _assets.Values.Any(group => group.ToDownload > 0);

    /// <summary>Nothing that has to be fetched is there yet.</summary>
    public bool IsNeedToLoadAllAssets() =>
        !_assets.Any(group => !LocalPreloadedAssets.Contains(group.Key) && group.Value is { SizeChecked: true, ToDownload: <= 0 });

    /// <summary>Also while a group has failed.</summary>
    public bool AreAddressablesBusy() => _assets.Values.Any(group => !group.IsSuccess);

    public bool IsAnyProblemsWithAssets() => _assets.Values.Any(group => group.HasFailed);

    public (long Total, long Downloaded) GetAddressableLoadBytes()
    {
        // Groups with nothing missing hold -1 and would spoil the sums. A group of 30 MB at 15 and
        // a finished one of 10 MB give 40 in total and 25 loaded.
        var begun = _assets.Values.Where(group => group is { LoadStarted: true, ToDownload: > 0 });
        return (begun.Sum(group => group.ToDownload), begun.Sum(group => group.Downloaded));
    }

    /// <summary>
    /// Gives 0 when no download has begun, which also avoids a division by zero.
    /// </summary>
    public float GetAddressableLoadProgress() =>
        GetAddressableLoadBytes() is (> 0 and var total, var downloaded) ? (float)downloaded / total : 0;

    /// <summary>Once for each type.</summary>
    public void CheckPlaneData(eAirplaneType type)
    {
        Note($"CheckPlaneData({type})");
        if (_assets.TryAdd(type, new()))
            CoroutineProvider.StartCoroutine(CheckSizeRoutine(type, _assets[type]));
    }

    private IEnumerator<Wait> CheckSizeRoutine(eAirplaneType key, AssetLoadData group)
    {
        Note($"CheckSizeRoutine({key})");
        var asking = RemoteAssets.GetDownloadSize($"{key}");
        yield return Wait.Until(() => asking.IsCompleted);
        if (asking.Exception is { } failure)
            Log.Error("Addressables :: Error " + failure.Message);
        long size = asking.IsCompletedSuccessfully ? asking.Result : 0;
        // Reached after an error too, since the exception is only logged. Without it SizeChecked
        // would stay false, and whoever waits for the sizes would wait forever.
        group.SetSize(size);
        if (size == 0)
            group.Success();
        Note($"Asset [{key}] {(size == 0 ? @"is in cache\local" : "needs to be loaded")}");
    }

    // ---- downloads

    public void LoadAssets()
    {
        Note("AssetsLoadStart");
        // A new id for each run, made before the event so that listeners already read the current
        // one.
        AddressalbesDonwloadID = AnalyticsHelper.GenerateId();
        OnAssetsLoadStarted.Raise();
        Note("LoadMissedAssets");
        Download(group => !group.IsSuccess);
        // When every group is there already, no routine starts that could announce the end, so it
        // is asked here.
        CheckAssetsLoad();
    }

    /// <summary>
    /// Leaves RetryCount alone: a group that has used up its five retries gets a single further
    /// try.
    /// </summary>
    public void RestartFailed() => Download(group => group.HasFailed);

    public void OnRetryFailedAddressables()
    {
        foreach (var group in _assets.Values)
            group.RetryCount = 0;
        RestartFailed();
    }

    /// <summary>For testers: nothing counts as there.</summary>
    public void Reset()
    {
        foreach (var group in _assets.Values)
            group.ResetDownloadState();
    }

    /// <summary>What is on its way is not fetched twice.</summary>
    private void Download(Func<AssetLoadData, bool> isWanted)
    {
        // The matches are copied before the first routine starts, so the choice cannot shift while
        // groups change. A group whose routine still runs, even one waiting to retry, is passed
        // over.
        foreach (
            var (key, group) in _assets.Where(entry => isWanted(entry.Value) && entry.Value.Coroutine is not { IsRunning: true }).ToArray()
        )
            group.Coroutine = CoroutineProvider.StartCoroutine(DownloadRoutine(key, group));
    }

    /// <summary>After a failure it waits a second, then two, up to five; then the group stays failed.</summary>
    private IEnumerator<Wait> DownloadRoutine(eAirplaneType key, AssetLoadData group)
    {
        yield return Wait.Until(() => group.SizeChecked);
        yield return Wait.For(Fetch(key, group));
        while (group is { HasFailed: true, CanRetry: true })
        {
            // Raises RetryCount before the wait that uses it. From a count of 0 this makes six
            // tries at most: the first one and five after waits of 1 to 5 seconds.
            group.Retry();
            Note($"TryRestart [{key}] #{group.RetryCount}");
            yield return Wait.RealSeconds(group.RetryCount);
            Note($"DelayedRestart Start [{key}] #{group.RetryCount}");
            yield return Wait.For(Fetch(key, group));
        }
        // Each routine asks when it ends, and the event is raised only if no other group is still
        // loading or failed.
        CheckAssetsLoad();
    }

    private IEnumerator<Wait> Fetch(eAirplaneType key, AssetLoadData group)
    {
        Note($"Asset [{key}] download start");
        var download = RemoteAssets.Download($"{key}");
        // Clears IsReady, so the group no longer counts as failed while this try runs.
        group.Begin();
        while (!download.IsDone)
        {
            yield return Wait.RealSeconds(ReportSeconds);
            group.Downloaded = download.DownloadedBytes;
        }
        Note($"Asset [{key}] download {(download.Succeeded ? "SUCCESS" : "FAILED")}");
        // The group's state is set before the event, so a listener that calls IsPlaneReady gets
        // the new answer. Success also lifts Downloaded to the full size, whatever the last
        // reading was.
        if (download.Succeeded)
            group.Success();
        else
            group.Fail();
        (download.Succeeded ? OnAssetDonwloaded : OnAssetDonwloadFailed).Raise($"{key}");
    }

    public void CheckAssetsLoad()
    {
        if (AreAddressablesBusy())
            return;
        Note("AssetsLoadEnd");
        OnAllAssetLoadFinished.Raise();
    }

    private static void Note(string text) => Log.Debug("Addressables :: " + text);
}
