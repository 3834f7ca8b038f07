namespace Platform.Network;

using System.Net;

/// <summary>How far a request has come. Another thread counts, anybody may look.</summary>
public sealed class Transfer
{
    private const int Piece = 16 * 1024;

    /// <summary>Bytes of the largest answer that is taken. The whole game's saves and tables are a few megabytes.</summary>
    public const int Largest = 64 * 1024 * 1024;

    private volatile int _pieces;
    private volatile float _received;

    /// <summary>Grows whenever bytes go either way.</summary>
    public int Pieces => _pieces;

    /// <summary>The share of the answer that is there, if its length is known.</summary>
    public float Received => _received;

    internal HttpContent Sending(byte[] body) => new Counted(body, this);

    internal async Task<byte[]> Read(HttpContent content, CancellationToken giveUp)
    {
        if (content.Headers.ContentLength > Largest)
            throw TooLarge();
        await using var stream = await content.ReadAsStreamAsync(giveUp);
        using var all = new MemoryStream();
        var piece = new byte[Piece];
        for (int length; (length = await stream.ReadAsync(piece, giveUp)) > 0; _pieces++)
        {
            if (all.Length + length > Largest)
                throw TooLarge();
            all.Write(piece, 0, length);
            _received = (float)all.Length / content.Headers.ContentLength ?? 0;
        }
        return all.ToArray();
    }

    private static IOException TooLarge() => new("The answer is too large.");

    private sealed class Counted(byte[] body, Transfer transfer) : HttpContent
    {
        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            for (int at = 0; at < body.Length; at += Piece, transfer._pieces++)
                await stream.WriteAsync(body.AsMemory(at, Math.Min(Piece, body.Length - at)));
        }

        protected override bool TryComputeLength(out long length) => (length = body.Length) >= 0;
    }
}
