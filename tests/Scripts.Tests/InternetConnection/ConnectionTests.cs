namespace Quillmoor.Scripts.InternetConnection;

using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Platform.Network;
using Quillmoor.Scripts.Models;

public sealed class ConnectionTests : IDisposable
{
    private readonly Playing _play = new();
    private readonly List<string> _answers = [];

    public void Dispose() => _play.Dispose();

    private static NetworkUtilsService Service => Playing.Get<NetworkUtilsService>();

    private void Note(RequestStatus status) => _answers.Add($"{status}");

    [Fact]
    public void Whoever_asks_meanwhile_gets_the_same_answer()
    {
        Service.PingDNS(_ => throw new InvalidOperationException("gone"));
        Check(Connection.Open, 0.1, "Success Success");
        Assert.Contains("gone", Assert.Single(_play.Errors));
        Check(Connection.Cut, 0.1, "Error Error");
        Check(Connection.Silent, 31, "Error Error");

        void Check(Connection connection, double seconds, string answers)
        {
            _answers.Clear();
            Playing.Get<DeviceNetwork>().Connection = connection;
            Service.PingDNS(Note);
            Service.PingDNS(Note);
            Service.PingDNS(status => Note(status));
            Assert.Empty(_answers);
            _play.Seconds(seconds);
            Assert.Equal(answers, string.Join(' ', _answers));
        }
    }

    [Fact]
    public void In_offline_mode_the_game_counts_as_connected()
    {
        Playing.Get<DeviceNetwork>().Connection = Connection.Cut;
        var model = Playing.Get<NetworkModel>();
        Check("True");
        model.SetOfflineMode(false);
        Check("False");

        void Check(string expected)
        {
            _answers.Clear();
            model.CheckInternetConnection(isConnected => _answers.Add($"{isConnected}"));
            Assert.Equal([expected], _answers);
            Assert.Equal(expected, $"{model.CheckInternetReachability()}");
        }
    }

    [Fact]
    public async Task A_time_server_is_understood()
    {
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        Service.Addresses = new() { TimeServer = "127.0.0.1", TimePort = ((IPEndPoint)server.Client.LocalEndPoint!).Port };
        Service.RequestTimeNTP(Note); // nobody is connected yet
        Service.ConnectNTP(Note);
        _play.Frames(5);
        Service.RequestTimeNTP(Note);
        _play.Game.Frame(0);
        _play.Game.Frame(0);
        var question = await server.ReceiveAsync(TestContext.Current.CancellationToken);
        Assert.Equal(0x1B, question.Buffer[0]);
        var answer = new byte[48];
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), 3_981_398_400); // 2 March 2026
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(44), 1u << 31);
        await server.SendAsync(answer, question.RemoteEndPoint, TestContext.Current.CancellationToken);
        _play.Frames(5);
        Assert.Equal(["Error", "Success", "Success"], _answers);
        Assert.Equal(new DateTime(2026, 3, 2), Service.LastGMTDateTime);
        Assert.Equal(500, Service.LastTimestampInMiliseconds % 1000);
    }
}
