namespace Core.Api;

using System.Globalization;

/// <summary>Moments as the backend writes them.</summary>
internal static class Moments
{
    /// <summary>In UTC. A text without a zone is the device's time; what cannot be read is the smallest date.</summary>
    internal static DateTime Read(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal, out var moment)
            ? moment
            : DateTime.MinValue;
}
