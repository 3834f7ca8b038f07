namespace Outside;

using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

/// <summary>Tells the time to whoever sends it a datagram.</summary>
public sealed class TimeServer : IDisposable
{
    private static readonly DateTimeOffset Epoch = new(1900, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly UdpClient _socket = new(new IPEndPoint(IPAddress.Loopback, 0));

    public TimeServer(TimeProvider calendar) => Task.Run(() => Serve(calendar));

    public int Port => ((IPEndPoint)_socket.Client.LocalEndPoint!).Port;

    /// <summary>Sound, late by a second, silent, torn, or refusing: without a time, as a server that is asked too often.</summary>
    public Mood Mood { get; set; }

    private async Task Serve(TimeProvider calendar)
    {
        while (true)
        {
            var asked = await _socket.ReceiveAsync();
            if (Mood == Mood.Silent)
                continue;
            if (Mood == Mood.Late)
                await Task.Delay(TimeSpan.FromSeconds(1));
            var answer = new byte[48];
            answer[0] = 0x1C; // version 3, from a server
            if (Mood != Mood.Refusing)
                BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), (uint)(calendar.GetUtcNow() - Epoch).TotalSeconds);
            await _socket.SendAsync(answer.AsMemory(0, Mood == Mood.Torn ? 24 : 48), asked.RemoteEndPoint);
        }
    }

    public void Dispose() => _socket.Dispose();
}
