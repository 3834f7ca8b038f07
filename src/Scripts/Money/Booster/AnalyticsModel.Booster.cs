namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    /// <param name="duration">Seconds.</param>
    public static string GetBoosterName(BoosterType type, int duration) =>
        duration > 0 ? FormattableString.Invariant($"{type}_{duration / 3600.0}h") : $"{type}_{duration}s";
}

public sealed partial class AnalyticsModel
{
    /// <param name="duration">Seconds.</param>
    public void BoosterActivated(BoosterSource sourceType, string sourceId, BoosterType boosterType, int duration) =>
        Send(
            EventName.booster_activated,
            ("source_type", $"{sourceType}"),
            ("source_id", sourceId),
            ("booster_type", $"{boosterType}"),
            ("booster_name", GetBoosterName(boosterType, duration)),
            ("duration", duration / 60)
        );
}
