namespace Core.RemoteConfig.Commands;

using Container;
using Core.Api.Corvane.Enums;
using Core.Api.InternetConnectionService;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.IAP;
using Core.Api.Utilities.Providers;

/// <summary>How long the start has waited for the backend: all its steps share one allowance, and only their waiting counts.</summary>
public sealed class BackendDeadline
{
    private CancellationTokenSource _lists = new();

    /// <summary>Seconds.</summary>
    public double Waited { get; set; }

    /// <summary>The start has gone on without an answer. The tables of one run belong together: what comes now counts from the next.</summary>
    public bool IsMissed { get; private set; }

    /// <summary>Ends the requests under way when the start goes on without them.</summary>
    public CancellationToken GivenUp => _lists.Token;

    public void Miss()
    {
        (var late, _lists, IsMissed) = (_lists, new(), true);
        late.Cancel();
    }
}

/// <summary>A step of the start that waits for the backend, but not for ever: the game can begin without it.</summary>
public abstract class PatientCommand : Command
{
    [Inject]
    public IRemoteConfig Settings { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public BackendDeadline Deadline { get; set; }

    /// <summary>Holds the start until it is done or the time is up.</summary>
    protected void RetainUntil(Func<bool> isDone) => RetainFor(CoroutineProvider.StartCoroutine(AwaitBackend(isDone)));

    protected IEnumerator<Wait> AwaitBackend(Func<bool> isDone)
    {
        double began = Time.RealNow,
            left = Settings.DelayTime - Deadline.Waited;
        yield return Wait.Until(() => isDone() || Time.RealNow - began >= left);
        Deadline.Waited += Time.RealNow - began;
        if (isDone())
            yield break;
        Log.Warning($"The backend is late: the start goes on without {this}.");
        Deadline.Miss();
    }
}

public sealed class FetchEnvironmentsCommand : PatientCommand
{
    [Inject]
    public IRemoteEnvironmentService RemoteEnvironmentService { get; set; }

    public override void Execute()
    {
        var fetching = RemoteEnvironmentService.FetchLocalEnvironments();
        RetainUntil(() => fetching.IsCompleted);
    }
}

public sealed class InitRemoteConfigCommand : PatientCommand
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    [Inject]
    public IInternetConnectionChecker Connection { get; set; }

    private bool IsOffline => Settings.SkipNetworkReachability && Connection.GetLastStatus() == InternetConnectionStatus.Disconnected;

    public override void Execute()
    {
        if (Settings.LoadLocalData || IsOffline)
            return;
        bool isFetched = false;
        RemoteConfigService.Fetch(
            state =>
            {
                LogService.LogDebug($"[RC] Prerelease, fetched state is {state}");
                isFetched = true;
            },
            ConfigType.None
        );
        RetainUntil(() => isFetched);
    }
}

/// <summary>The store's catalogue.</summary>
public sealed class FetchIAPConfigsCommand : PatientCommand
{
    [Inject]
    public IRemoteIAPFetcher RemoteIAPFetcher { get; set; }

    public override void Execute()
    {
        if (!Settings.InitializeRemoteIAPOnStart)
            return;
        var fetching = RemoteIAPFetcher.TryToFetch();
        RetainUntil(() => fetching.IsCompleted);
    }
}

/// <summary>Files that later steps want at once.</summary>
public sealed class LoadCloudStorageConfigs : PatientCommand
{
    [Inject]
    public IRemoteConfigService Service { get; set; }

    public override void Execute()
    {
        if (Settings.PreloadStorageConfigsList.Count == 0)
            return;
        bool isLoaded = false;
        Service.PreloadConfigs(_ => isLoaded = true, [.. Settings.PreloadStorageConfigsList]);
        RetainUntil(() => isLoaded);
    }
}
