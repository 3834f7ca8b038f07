namespace Quillmoor.Scripts.Core.Extensions;

using Quillmoor.Scripts.Constants;

public static class DateTimeExtension
{
    /// <summary>Seconds since 1970 as a local clock counts them: each day begins at a multiple of 86,400.</summary>
    public static long ToUnixTimeSecondsWithLocalOffset(this DateTimeOffset date) =>
        date.ToUnixTimeSeconds() + (long)date.Offset.TotalSeconds;

    /// <summary>Players sleep from 22:00 to 8:00.</summary>
    public static bool IsNotificationForbidden(this DateTime deliveryTime) =>
        deliveryTime.Hour is >= TimeConstants.NOTIFY_HOUR_END_SEND or < TimeConstants.NOTIFY_HOUR_START_SEND;
}
