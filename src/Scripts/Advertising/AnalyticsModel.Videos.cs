namespace Quillmoor.Scripts.Analytics;

using global::TessalySDK;
using global::Core.Api.Advertising;
using static AnalyticsHelper;

// Videos for a reward. The SDK hears of each offer as well: it joins them to the video that is then shown at that placement.
public sealed partial class AnalyticsModel
{
    [Inject]
    public IAdvertising Advertising { get; set; }

    /// <summary>One can be offered there.</summary>
    public void ReadyRewardedVideo(eAdsPlaceholderType placeholder, string rewardType)
    {
        string placement = placeholder.ToDescription();
        Advertising.ReadyRewardedVideo(placement);
        Send(EventName.ad_rewarded_ready_game, ("placement_id", placement), ("reward_type", rewardType));
    }

    public void ProposeRewardedVideo(eAdsPlaceholderType placeholder, RVProposal proposal, string rewardType)
    {
        string placement = placeholder.ToDescription();
        Advertising.ProposeRewardedVideo(placement, $"{proposal}");
        Send(EventName.ad_rewarded_propose_game, ("placement_id", placement), ("open_source", $"{proposal}"), ("reward_type", rewardType));
    }

    /// <summary>It was offered, and not taken.</summary>
    public void RefuseRewardedVideo(eAdsPlaceholderType placeholder, string rewardType)
    {
        string placement = placeholder.ToDescription();
        Advertising.RefuseRewardedVideo(placement);
        Send(EventName.ad_rewarded_refuse_game, ("placement_id", placement), ("reward_type", rewardType));
    }

    /// <summary>The player has picked what a video is to bring.</summary>
    public void ResourceButton(eAdsPlaceholderType placeholder, string reward)
    {
        string placement = placeholder.ToDescription();
        Send(
            EventName.resource_choice_button_click,
            ("placement_id", placement),
            ("reward_type", reward),
            ("rv_id", $"{TessalySDKCore.Instance?.GetRVADID(placement)}")
        );
    }
}
