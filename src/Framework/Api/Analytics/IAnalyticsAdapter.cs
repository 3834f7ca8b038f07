/*
 * Declares the calls that carry game events onward, one general and the others for fixed events,
 * with a null implementation that drops them. Each null method only calls Warn and reads none of
 * its arguments, so null dictionaries are fine there.
 */
namespace Core.Api.Analytics.Adapter;

using static Core.Api.Injection.NullObject;

public interface IAnalyticsAdapter
{
    /// <summary>
    /// Nothing is optional here, unlike in IAnalyticsService.TrackEvent: the caller states
    /// parameters and network itself, with null for none.
    /// </summary>
    void TrackEvent(string eventName, Dictionary<string, object>? eventParameters, string? specificNetwork);
    void TrackLevelAchieved(int levelId);
    void TrackUnitUnlocked(int unitId);
    void TrackBonusDisplayed(string bonusId);
    void TrackBonusClicked(string bonusId);
    void TrackIAPNoAds(Dictionary<string, object>? parameter);
    void TrackIAPStarterPack(Dictionary<string, object>? parameter);
}

public sealed class NullAnalyticsAdapter : IAnalyticsAdapter
{
    public void TrackEvent(string eventName, Dictionary<string, object>? eventParameters, string? specificNetwork) => Warn(this);

    public void TrackLevelAchieved(int levelId) => Warn(this);

    public void TrackUnitUnlocked(int unitId) => Warn(this);

    public void TrackBonusDisplayed(string bonusId) => Warn(this);

    public void TrackBonusClicked(string bonusId) => Warn(this);

    public void TrackIAPNoAds(Dictionary<string, object>? parameter) => Warn(this);

    public void TrackIAPStarterPack(Dictionary<string, object>? parameter) => Warn(this);
}
