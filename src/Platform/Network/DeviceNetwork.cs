namespace Platform.Network;

using System.Collections.Concurrent;
using System.Net.NetworkInformation;
using System.Net.Sockets;

public enum Connection
{
    /// <summary>As the device really has it.</summary>
    Real,
    Open,

    /// <summary>The device knows that it has none.</summary>
    Cut,

    /// <summary>The device believes to have one, but nobody answers.</summary>
    Silent,
}

/// <summary>The device's way to the world outside. Whoever asks it is never left with an exception.</summary>
public sealed class DeviceNetwork
{
    private const string Pretended = "DeviceNetwork";
    private const int MostTurns = 10;

    /// <summary>For so long a request to that address counts as background work. The pilot's frames follow no clock and wait for
    /// that: a sound server nearby is in time, and a silent one does not hold them up. Tests know which one it is.</summary>
    public static Func<string, TimeSpan> Moment { get; set; } = static _ => TimeSpan.FromSeconds(0.5);

    /// <summary>One for all who go the direct way, and one for each proxy.</summary>
    private static readonly ConcurrentDictionary<string, HttpClient> Clients = [];

    private static HttpClient Web(string proxy = "") =>
        Clients.GetOrAdd(
            proxy,
            static proxy =>
                new(
                    new SocketsHttpHandler
                    {
                        UseCookies = false,
                        AllowAutoRedirect = false, // it would take the cookie along to anybody
                        Proxy = proxy == "" ? null : new System.Net.WebProxy(proxy),
                    }
                )
                {
                    Timeout = Timeout.InfiniteTimeSpan,
                }
        );

    /// <summary>Another connection than the real one, to try out what players meet. It stays, so that the next start meets it, too.</summary>
    public Connection Connection
    {
        get => (Connection)Game.Current.Settings.GetInt(Pretended);
        set => Game.Current.Settings.Set(Pretended, (int)value);
    }

    /// <summary>There is some network, which need not lead anywhere.</summary>
    public bool IsReachable => Connection == Connection.Real ? NetworkInterface.GetIsNetworkAvailable() : Connection != Connection.Cut;

    /// <summary>Whether somebody answers at that address.</summary>
    public Task<bool> Ping(string address, TimeSpan patience) =>
        Ask(async () =>
        {
            using var ping = new Ping();
            return (await ping.SendPingAsync(address, patience)).Status == IPStatus.Success;
        });

    /// <summary>Whether that page comes.</summary>
    public Task<bool> Visit(string page, TimeSpan patience) =>
        Ask(async () =>
        {
            using var limit = new CancellationTokenSource(patience);
            using var answer = await Follow(new("GET", page), limit.Token);
            return answer.IsSuccessStatusCode;
        });

    /// <summary>Answers in a later frame, on the main thread. It has no time limit of its own: the caller gives up by the game's
    /// clock, and then hears no more of it.</summary>
    public Task<WebAnswer> Send(WebRequest request, CancellationToken giveUp = default) =>
        Carry(request.Address, () => Exchange(request, giveUp), WebAnswer.None("There is no network."), giveUp);

    /// <summary>One datagram there and one back, which is empty when nobody answers.</summary>
    public Task<byte[]> SendDatagram(string host, int port, byte[] message, TimeSpan patience) =>
        Carry(host, () => Exchange(host, port, message, patience), [], default);

    private Task<T> Carry<T>(string address, Func<Task<T>> exchange, T withoutNetwork, CancellationToken giveUp)
    {
        var told = new TaskCompletionSource<T>();
        var background = Game.Current.Background;
        void Tell(T answer)
        {
            if (!giveUp.IsCancellationRequested)
                told.SetResult(answer);
        }

        if (Connection == Connection.Cut)
            background.Post(() => Tell(withoutNetwork));
        else if (Connection != Connection.Silent)
        {
            var tell = background.Here<T>(Tell);
            background.Follow(Task.WhenAny(Task.Run(async () => tell(await exchange())), Task.Delay(Moment(address), giveUp)));
        }
        return told.Task;
    }

    private static async Task<byte[]> Exchange(string host, int port, byte[] message, TimeSpan patience)
    {
        try
        {
            using var limit = new CancellationTokenSource(patience);
            using var socket = new UdpClient(AddressFamily.InterNetwork);
            await socket.Client.ConnectAsync(host, port, limit.Token);
            await socket.Client.SendAsync(message, limit.Token);
            return (await socket.ReceiveAsync(limit.Token)).Buffer;
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ArgumentException)
        {
            return [];
        }
    }

    private static async Task<WebAnswer> Exchange(WebRequest request, CancellationToken giveUp)
    {
        try
        {
            using var answer = await Follow(request, giveUp);
            var headers = answer
                .Headers.Concat(answer.Content.Headers)
                .ToDictionary(h => h.Key, h => string.Join(", ", h.Value), StringComparer.OrdinalIgnoreCase);
            return new(
                (int)answer.StatusCode,
                await request.Transfer.Read(answer.Content, giveUp),
                headers,
                answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}"
            );
        }
        catch (Exception e)
            when (e
                    is HttpRequestException
                        or IOException
                        or OperationCanceledException
                        or FormatException
                        or InvalidOperationException
                        or NotSupportedException
            )
        {
            return WebAnswer.None(e.Message);
        }
    }

    /// <summary>The first answer that leads nowhere else; its body is still to come.</summary>
    private static async Task<HttpResponseMessage> Follow(WebRequest request, CancellationToken giveUp)
    {
        for (int turns = 0; ; turns++)
        {
            using var message = request.ToMessage();
            var answer = await Web(request.Proxy).SendAsync(message, HttpCompletionOption.ResponseHeadersRead, giveUp);
            if (turns == MostTurns || request.RedirectedBy(answer) is not { } next)
                return answer;
            answer.Dispose();
            request = next;
        }
    }

    private Task<bool> Ask(Func<Task<bool>> question) =>
        Connection switch
        {
            Connection.Real => Game.Current.Background.Follow(Try(question)),
            Connection.Silent => new TaskCompletionSource<bool>().Task,
            _ => Task.FromResult(Connection == Connection.Open),
        };

    private static Task<bool> Try(Func<Task<bool>> question) =>
        Task.Run(async () =>
        {
            try
            {
                return await question();
            }
            catch (Exception e) when (e is PingException or HttpRequestException or OperationCanceledException)
            {
                return false;
            }
        });
}
