/*
 * Declares the events the game can report, and a null implementation that reports none of them.
 * TrackEvent takes a free name with parameters; the other methods fix the event by their own name
 * and take at most one value. The null methods only call Warn, so they keep no dictionary and a
 * caller gets no sign of the loss through a return value. No method depends on an earlier call to
 * another.
 */
namespace Core.Api.Analytics;

using static Core.Api.Injection.NullObject;

/// <summary>Tells the analytics networks what happens in the game.</summary>
public interface IAnalyticsService
{
    /// <param name="eventParameters">The caller may use it again: whoever keeps it makes a copy.</param>
    /// <param name="specificNetwork">None: all of them.</param>
    void TrackEvent(string eventName, Dictionary<string, object>? eventParameters = null, string? specificNetwork = null);
    void TrackLevelAchieved(int levelId);
    void TrackUnitUnlocked(int unitId);
    void TrackBonusDisplayed(string bonusId);
    void TrackBonusClicked(string bonusId);
    void TrackIAPNoAds(Dictionary<string, object>? parameter);
    void TrackIAPStarterPack(Dictionary<string, object>? parameter);
    void TrackGemEvent(int gemNumber);
    void TrackPurchaseBuilder();
    void TrackPurchaseBattlePass();
    void TrackCompleteWeekly();
    void TrackPrestigeLevel(int level);
    /// <summary>
    /// From here to TrackLevelAchievedMax each step is a method without arguments: the caller
    /// decides which one a level belongs to, as no level number is passed that an implementation
    /// could check.
    /// </summary>
    void TrackLevelAchievedStart();
    void TrackLevelAchievedVeryLow();
    void TrackLevelAchievedLow();
    void TrackLevelAchievedMedium();
    void TrackLevelAchievedHigh();
    void TrackLevelAchievedVeryHigh();
    void TrackLevelAchievedMax();
}

public sealed class NullAnalyticsService : IAnalyticsService
{
    /// <summary>
    /// C# takes default arguments from the type of the variable, not of the object, so these must
    /// stay equal to the interface's; otherwise the same call would mean different things through
    /// the class and through the interface.
    /// </summary>
    public void TrackEvent(string eventName, Dictionary<string, object>? eventParameters = null, string? specificNetwork = null) =>
        Warn(this);

    public void TrackLevelAchieved(int levelId) => Warn(this);

    public void TrackUnitUnlocked(int unitId) => Warn(this);

    public void TrackBonusDisplayed(string bonusId) => Warn(this);

    public void TrackBonusClicked(string bonusId) => Warn(this);

    public void TrackIAPNoAds(Dictionary<string, object>? parameter) => Warn(this);

    public void TrackIAPStarterPack(Dictionary<string, object>? parameter) => Warn(this);

    public void TrackGemEvent(int gemNumber) => Warn(this);

    public void TrackPurchaseBuilder() => Warn(this);

    public void TrackPurchaseBattlePass() => Warn(this);

    public void TrackCompleteWeekly() => Warn(this);

    public void TrackPrestigeLevel(int level) => Warn(this);

    public void TrackLevelAchievedStart() => Warn(this);

    public void TrackLevelAchievedVeryLow() => Warn(this);

    public void TrackLevelAchievedLow() => Warn(this);

    public void TrackLevelAchievedMedium() => Warn(this);

    public void TrackLevelAchievedHigh() => Warn(this);

    public void TrackLevelAchievedVeryHigh() => Warn(this);

    public void TrackLevelAchievedMax() => Warn(this);
}
