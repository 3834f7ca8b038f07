namespace Quillmoor.Scripts.InternetConnection;

using System.Buffers.Binary;
using Container;

/// <summary>What a time server said.</summary>
public sealed record NetworkTimeStruct(long ServerTimeStampSeconds, long ServerTimeStampMiliseconds, DateTime ServerDateTime);

public sealed class ServerTimeUpdatedSignal : Signal<NetworkTimeStruct>;

/// <summary>The messages that time servers exchange.</summary>
internal static class NetworkTime
{
    internal const int Port = 123;

    /// <summary>Milliseconds from 1900, when the servers' time begins, to 1970.</summary>
    private const long TIMSTAMP_CORRECTION_OFFSET = 2208988800000;

    private const int Length = 48,
        SentAt = 40; // where an answer says when it left the server

    /// <summary>Version 3, from a client.</summary>
    internal static byte[] Question()
    {
        var message = new byte[Length];
        message[0] = 0x1B;
        return message;
    }

    /// <summary>Milliseconds since 1970.</summary>
    internal static long DecodeNtpTimestamp(ReadOnlySpan<byte> answer)
    {
        long seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[SentAt..]),
            fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[(SentAt + 4)..]);
        return seconds * 1000 + (fraction * 1000 >> 32) - TIMSTAMP_CORRECTION_OFFSET;
    }
}
