namespace Platform.Network;

using System.Net.NetworkInformation;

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
            using var web = new HttpClient { Timeout = patience };
            using var answer = await web.GetAsync(page, HttpCompletionOption.ResponseHeadersRead);
            return answer.IsSuccessStatusCode;
        });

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
