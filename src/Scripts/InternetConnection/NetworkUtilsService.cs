/*
 * Answers three questions for callers: whether the network can be reached, whether a time server
 * socket is set up, and what time the server tells. Each has its own Question, which runs one
 * routine at a time and gives its result to all callbacks waiting on it. The routines wait on the
 * game's side while Try does the socket work in the background. ConnectNTP has to succeed before
 * RequestTimeNTP, as both use _ntpConnection. A told time is stored and then dispatched through
 * ServerTimeUpdatedSignal.
 */
namespace Quillmoor.Scripts.InternetConnection;

using System.Net;
using System.Net.Sockets;
using global::Core.TimeService;
using Platform.Network;

/// <summary>What a time server said.</summary>
public sealed record NetworkTimeStruct(long ServerTimeStampSeconds, long ServerTimeStampMiliseconds, DateTime ServerDateTime);

public sealed class ServerTimeUpdatedSignal : Signal<NetworkTimeStruct>;

/// <summary>Finds out whether the world answers, and what time it is there.</summary>
public sealed class NetworkUtilsService : Component
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Separate questions, so a ping, a connect and a time request can run side by side, while
    /// callers of the same kind share one run.
    /// </summary>
    private readonly Question _ping = new(),
        _connect = new(),
        _request = new();
    private Socket? _ntpConnection;

    /// <summary>Where to knock.</summary>
    public NetworkAddresses Addresses { get; set; } = new();

    [Inject]
    public DeviceNetwork Network { get; set; }

    [Inject]
    public ServerTimeUpdatedSignal ServerTimeUpdatedSignal { get; set; }

    public bool IsSocketConnected => _ntpConnection is { Connected: true };

    /// <summary>Since 1970, as a server last said.</summary>
    public long LastTimestampInMiliseconds { get; private set; }

    /// <summary>
    /// Whole seconds, the rest is cut off: 1999 ms gives 1. LastGMTDateTime builds on this and so
    /// has no milliseconds; before the first answer it is the start of 1970.
    /// </summary>
    public long LastTimestampInSeconds => LastTimestampInMiliseconds / 1000;

    public DateTime LastGMTDateTime => DateTime.UnixEpoch.AddSeconds(LastTimestampInSeconds);

    protected override void OnDestroy() => ReleaseData();

    /// <summary>Whoever still waits gets an error.</summary>
    public void ReleaseData()
    {
        // The questions are stopped before the socket goes. Background work still using the socket
        // then fails, and Try turns the ObjectDisposedException into false.
        _connect.Stop();
        _request.Stop();
        _ping.Stop();
        _ntpConnection?.Dispose();
        _ntpConnection = null;
    }

    public void UnsubscribeCallback(Action<RequestStatus> callback)
    {
        // The caller does not say which question it asked, so all three are searched. The routine
        // itself goes on for the others.
        _connect.Forget(callback);
        _request.Forget(callback);
        _ping.Forget(callback);
    }

    // ---- whether the world answers

    public void PingDNS(Action<RequestStatus> callback) => _ping.Ask(this, callback, FindAnybody);

    private IEnumerator<Wait> FindAnybody()
    {
        // Question forbids an answer within Ask: Answer clears the routine, and Ask would then
        // store the finished one over it. The other routines begin with a frame's wait for the
        // same reason.
        yield return Wait.Frame;
        var ping = Network.Ping(Addresses.Resolver, Patience);
        yield return Wait.For(Await(ping));
        // The page is tried only after the ping has failed or run out of time, so with 15 seconds
        // for each an Error can take about 30.
        if (!IsTrue(ping))
        {
            yield return Wait.Frame;
            var visit = Network.Visit(Addresses.Page, Patience);
            yield return Wait.For(Await(visit));
            ping = visit;
        }
        _ping.Answer(IsTrue(ping) ? RequestStatus.Success : RequestStatus.Error);
    }

    private static IEnumerator<Wait> Await(Task task)
    {
        // A second deadline beside the one handed to the call, so that a task which never
        // completes cannot hold the routine.
        double latest = Time.UnscaledNow + Patience.TotalSeconds;
        yield return Wait.Until(() => task.IsCompleted || Time.UnscaledNow > latest);
    }

    /// <summary>
    /// Completion is tested before Result is read, so this neither blocks nor throws; a task that
    /// is unfinished, faulted or cancelled counts as false.
    /// </summary>
    private static bool IsTrue(Task<bool> task) => task is { IsCompletedSuccessfully: true, Result: true };

    // ---- what time it is there

    public void ConnectNTP(Action<RequestStatus> callback) => _connect.Ask(this, callback, Connect);

    /// <summary>With a new socket.</summary>
    public void ReconnectNTP(Action<RequestStatus> callback) =>
        _connect.Ask(
            this,
            callback,
            () =>
            {
                // Runs only when no connect is under way. Otherwise the caller joins the running
                // one and the present socket is kept.
                _ntpConnection?.Dispose();
                _ntpConnection = null;
                return Connect();
            }
        );

    private IEnumerator<Wait> Connect()
    {
        yield return Wait.Frame;
        // An existing socket is used again. The local keeps this run on the same socket even if
        // the field is cleared meanwhile.
        var socket = _ntpConnection ??= new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        var connected = Try(async token =>
        {
            var found = await Dns.GetHostAddressesAsync(Addresses.TimeServer, AddressFamily.InterNetwork, token);
            // Connecting a UDP socket only sets its peer and sends nothing, so Success means that
            // the name was resolved, not that the server answers.
            await socket.ConnectAsync(found[0], Addresses.TimePort, token);
        });
        yield return connected;
        _connect.Answer(IsTrue(connected) ? RequestStatus.Success : RequestStatus.Error);
    }

    public void RequestTimeNTP(Action<RequestStatus> callback)
    {
        // Without a connected socket the Error comes within the call, and no routine is started.
        if (IsSocketConnected)
            _request.Ask(this, callback, RequestTime);
        else
            callback(RequestStatus.Error);
    }

    private IEnumerator<Wait> RequestTime()
    {
        yield return Wait.Frame;
        var (socket, message) = (_ntpConnection!, NetworkTime.Question());
        var exchanged = Try(async token =>
        {
            await socket.SendAsync(message, token);
            // The answer overwrites the question in the same buffer. Anything shorter than the
            // full 48 bytes is thrown as a SocketException, which Try turns into false.
            if (await socket.ReceiveAsync(message, token) < message.Length)
                throw new SocketException((int)SocketError.MessageSize);
        });
        yield return exchanged;
        // The buffer is decoded only once the exchange has succeeded; after a failure the last
        // known time stays.
        long? told = IsTrue(exchanged) ? NetworkTime.DecodeNtpTimestamp(message) : null;
        if (told != null)
        {
            // Stored before the signal and the answer go out, so listeners that read the
            // properties find the new time.
            LastTimestampInMiliseconds = told.Value;
            ServerTimeUpdatedSignal.Dispatch(new(LastTimestampInSeconds, LastTimestampInMiliseconds, LastGMTDateTime));
        }
        _request.Answer(told != null ? RequestStatus.Success : RequestStatus.Error);
    }

    /// <summary>Whether it worked; what takes too long has not.</summary>
    private static Task<bool> Try(Func<CancellationToken, Task> work) =>
        Game.Current.Background.Follow(
            Task.Run(async () =>
            {
                using var limit = new CancellationTokenSource(Patience);
                try
                {
                    await work(limit.Token);
                    return true;
                }
                catch (Exception e) when (e is SocketException or OperationCanceledException or ObjectDisposedException)
                {
                    // Other exceptions leave the task faulted, which IsTrue takes as a failure
                    // too.
                    return false;
                }
            })
        );
}

/// <summary>Places in the world that are hardly ever away.</summary>
public sealed class NetworkAddresses
{
    /// <summary>Answers when it is knocked at.</summary>
    public string Resolver = "9.9.9.9";

    /// <summary>Asked when the resolver stays silent.</summary>
    public string Page = "https://example.com/";

    public string TimeServer = "pool.ntp.org";
    public int TimePort = NetworkTime.Port;
}
