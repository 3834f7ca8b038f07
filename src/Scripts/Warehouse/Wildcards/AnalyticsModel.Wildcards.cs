namespace Quillmoor.Scripts.Analytics;

using global::TessalySDK;
using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    /// <summary>The player has picked what a video is to bring.</summary>
    public void ResourceButton(eAdsPlaceholderType placement, string reward) =>
        Send(
            EventName.resource_choice_button_click,
            ("placement_id", $"{placement}"),
            ("reward_type", reward),
            ("rv_id", TessalySDKCore.Instance?.GetRVADID($"{placement}") ?? "")
        );
}
