namespace Core.TimeService;

using System.Buffers.Binary;

/// <summary>The messages that time servers exchange.</summary>
public static class NetworkTime
{
    public const int Port = 123;

    /// <summary>Milliseconds from 1900, when the servers' time begins, to 1970.</summary>
    private const long TIMSTAMP_CORRECTION_OFFSET = 2208988800000;

    private const int Length = 48,
        SentAt = 40; // where an answer says when it left the server

    /// <summary>Version 3, from a client.</summary>
    public static byte[] Question()
    {
        var message = new byte[Length];
        message[0] = 0x1B;
        return message;
    }

    /// <summary>Milliseconds since 1970. None from a server that is asked too often: it answers without a time.</summary>
    public static long? DecodeNtpTimestamp(ReadOnlySpan<byte> answer)
    {
        if (answer.Length < Length)
            return null;
        long seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[SentAt..]),
            fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[(SentAt + 4)..]),
            since1970 = seconds * 1000 + (fraction * 1000 >> 32) - TIMSTAMP_CORRECTION_OFFSET;
        return since1970 > 0 ? since1970 : null;
    }
}
