namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Analytics;

/// <summary>Tells analytics what becomes of a video that is offered while something is seen; each thing once.</summary>
internal sealed class RewardedVideoOffer(AnalyticsModel analytics, string rewardType)
{
    private eAdsPlaceholderType? _proposed;
    private bool _isReady,
        _isTaken;

    internal void Propose(eAdsPlaceholderType placement, bool reportsReady)
    {
        if (!_isReady && reportsReady)
            analytics.ReadyRewardedVideo(placement, rewardType);
        if (_proposed == null)
            analytics.ProposeRewardedVideo(placement, AnalyticsHelper.RVProposal.automaticaly, rewardType);
        (_isReady, _proposed) = (true, placement);
    }

    /// <summary>There will be another video.</summary>
    internal void Renew() => _isReady = false;

    internal void Take() => _isTaken = true;

    /// <summary>Whoever was offered one and did not tap has declined.</summary>
    internal void Close()
    {
        if (_proposed is { } placement && !_isTaken)
            analytics.RefuseRewardedVideo(placement, rewardType);
    }
}
