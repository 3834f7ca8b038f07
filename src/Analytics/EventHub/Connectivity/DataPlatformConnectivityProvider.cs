namespace Frameworks.Dataplatform.Connectivity;

using Packages.Utility.Promises;
using Platform.Network;

/// <summary>All that the parts of the pipeline need to reach the network.</summary>
public interface IDataPlatformConnectivityProvider
{
    IReactiveValue<bool> ClientIsOnline { get; }
    IObservableWWW ObservableWWW { get; }
    IScheduler MainThreadScheduler { get; }
    IScheduler AsyncScheduler { get; }
}

/// <summary>Both schedulers are the game's frames: only files and requests leave the main thread.</summary>
public sealed class DataPlatformConnectivityProvider(IReactiveValue<bool> clientIsOnline) : IDataPlatformConnectivityProvider
{
    public IReactiveValue<bool> ClientIsOnline => clientIsOnline;
    public IObservableWWW ObservableWWW { get; } = new ObservableWwwWrapper(new(), MainThread.Scheduler);
    public IScheduler MainThreadScheduler => MainThread.Scheduler;
    public IScheduler AsyncScheduler => MainThread.Scheduler;
}

/// <summary>Requests as streams of one text. Each subscription asks once; disposing it gives the request up.</summary>
public interface IObservableWWW
{
    IObservable<string> Get(string url);

    IObservable<string> Post(string url, byte[] body, IReadOnlyDictionary<string, string> headers, TimeSpan timeout);

    IObservable<long> Timer(TimeSpan interval);
}

/// <param name="statusCode">0 when no answer came.</param>
public sealed class WebErrorException(string message, int statusCode) : Exception(message)
{
    public int StatusCode => statusCode;
}

public sealed class ObservableWwwWrapper(DeviceNetwork network, IScheduler scheduler) : IObservableWWW
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    public IObservable<string> Get(string url) => Send(new("GET", url), Patience);

    public IObservable<string> Post(string url, byte[] body, IReadOnlyDictionary<string, string> headers, TimeSpan timeout) =>
        Send(new("POST", url) { Body = body, Headers = headers }, timeout);

    public IObservable<long> Timer(TimeSpan interval) => Observable.Timer(interval, scheduler);

    private IObservable<string> Send(WebRequest request, TimeSpan timeout) =>
        Observable
            .Create<string>(
                async (observer, giveUp) =>
                {
                    var answer = await network.Send(request, giveUp);
                    observer.OnNext(answer.Error == null ? answer.Text : throw new WebErrorException(answer.Error, answer.Status));
                }
            )
            .Timeout(timeout, scheduler)
            .Take(1);
}
