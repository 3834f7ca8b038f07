/*
 * Queues downloads and passes them to the storage adapter, with a configured limit on how many run
 * at once. GetFileAsync and GetBytesAsync both go through EnqueueRequest, which wraps the download
 * in an action and queues it. CheckRequestsQueue starts actions while there is room, and each
 * download that ends gives back its place and calls it again. Version queries skip the queue and
 * do not count towards the limit. The queue, counter and flag are shared by these steps without a
 * lock, so calls and adapter callbacks are expected one at a time.
 */
namespace Core.StorageService;

using Container;
using Core.Api.LogService;
using Core.Api.StorageService;
using Core.Api.StorageService.Adapter;
using Core.Api.StorageService.Settings;
using Core.Boot;

public sealed class CloudStorageInstaller : Installer
{
    [Authored]
    private CloudStorageSettings _cloudStorageSettings;

    /// <summary>
    /// The adapter is listed before the service, which has it injected.
    /// </summary>
    public override Type[] BootSequenceCommands { get; } =
    [typeof(InjectCommand<ICloudStorageAdapter>), typeof(InjectCommand<ICloudStorageService>)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<ICloudStorageSettings>().ToValue(_cloudStorageSettings).CrossContext();
        InjectionBinder.Rebind<ICloudStorageService>().To<CloudStorageService>().ToSingleton().CrossContext();
    }
}

public sealed class CloudStorageSettings : Asset, ICloudStorageSettings
{
    [Authored]
    private int _maxRequestsAtOnce = 8;

    /// <summary>
    /// At least 1, since with 0 no request would ever leave the queue. A setting of 0 gives 1, and
    /// 50 gives 30, which also fits the byte.
    /// </summary>
    public byte MaxRequestsAtOnce => (byte)Math.Clamp(_maxRequestsAtOnce, 1, 30);
}

/// <summary>Hands downloads to the adapter, a few at a time, in the order they came.</summary>
public sealed class CloudStorageService : ICloudStorageService
{
    private readonly Queue<Action> _requestsQueue = [];
    private int _currentRequestsInProgress;
    /// <summary>
    /// True while the loop in CheckRequestsQueue runs, to keep that method from entering itself.
    /// </summary>
    private bool _isSending;

    [Inject]
    public ICloudStorageAdapter CloudStorageAdapter { get; set; }

    [Inject]
    public ICloudStorageSettings CloudStorageSettings { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    private bool CanSendRequest => _currentRequestsInProgress < CloudStorageSettings.MaxRequestsAtOnce;

    /// <summary>
    /// The adapter reports a finished file without bytes, so an empty array is passed on to fit the
    /// shared path and is dropped again before the handle. A blank URI also calls the handle, with
    /// nothing downloaded.
    /// </summary>
    public void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null) =>
        EnqueueRequest(
            referenceUri,
            done => CloudStorageAdapter.GetFileAsync(referenceUri, destinationFilePath, () => done([]), progress),
            _ => handle?.Invoke()
        );

    public void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null) =>
        EnqueueRequest(referenceUri, done => CloudStorageAdapter.GetBytesAsync(referenceUri, done, progress), handle);

    /// <summary>
    /// A blank URI is answered with an empty string inside this call.
    /// </summary>
    public void GetLastFileVersion(string referenceUri, Action<string>? handle)
    {
        if (UrlIsValid(referenceUri))
            CloudStorageAdapter.GetLastFileVersion(referenceUri, handle);
        else
            handle?.Invoke("");
    }

    public Task<string> GetLastFileVersionAsync(string referenceUri) =>
        UrlIsValid(referenceUri) ? CloudStorageAdapter.GetLastFileVersionAsync(referenceUri) : Task.FromResult("");

    public bool UriIsFullPath(string referenceUri) => CloudStorageAdapter.UriIsFullPath(referenceUri);

    private bool UrlIsValid(string referenceUri)
    {
        if (string.IsNullOrWhiteSpace(referenceUri))
            LogService.LogWarning("URL isn't valid, check it");
        return !string.IsNullOrWhiteSpace(referenceUri);
    }

    private void EnqueueRequest(string referenceUri, Action<Action<byte[]>> download, Action<byte[]>? handle)
    {
        // Answered at once with an empty array, ahead of requests that are waiting and without
        // taking a place.
        if (!UrlIsValid(referenceUri))
        {
            handle?.Invoke([]);
            return;
        }
        _requestsQueue.Enqueue(() =>
            download(bytes =>
            {
                // A handle that throws still gives back its place and lets the next download
                // start. The handle runs before that, so with a limit of 1 a download it asks for
                // waits in the queue until the finally block.
                try
                {
                    handle?.Invoke(bytes);
                }
                finally
                {
                    _currentRequestsInProgress--;
                    CheckRequestsQueue();
                }
            })
        );
        CheckRequestsQueue();
    }

    /// <summary>A download is counted before it is handed over: it may end inside that call.</summary>
    private void CheckRequestsQueue()
    {
        // A download that ends inside send() comes back here and returns; the loop already running
        // then takes the next one. Otherwise each such download would nest one call deeper.
        if (_isSending)
            return;
        _isSending = true;
        try
        {
            while (CanSendRequest && _requestsQueue.TryDequeue(out var send))
            {
                _currentRequestsInProgress++;
                send();
            }
        }
        finally
        {
            _isSending = false;
        }
    }
}
