namespace Quillmoor.Scripts.Analytics;

using Container;
using global::Core.Api.Analytics;

/// <summary>Tells the analytics what happens in the game.</summary>
public sealed class AnalyticsModel
{
    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    /// <summary>The player leaves; with the flight that is shown, once there are flights.</summary>
    public void AppBackground() =>
        AnalyticsService.TrackEvent(nameof(AnalyticsHelper.EventName.send_to_background), new() { ["run_id"] = "", ["step_id"] = "" });
}
