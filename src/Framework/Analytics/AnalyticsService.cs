/*
 * Takes the game's reports and spreads them over up to three receivers: the static Tracked event,
 * the optional adapter and the acquisition service. Plain events pass through TrackEvent, which
 * adds the player's id for the adapter. Milestones pass through Milestone, which calls TrackEvent
 * and then the acquisition service with the bare name. Level, unit and bonus reports go to the
 * adapter alone.
 */
namespace Core.Analytics;

using Container;
using Core.Api.Analytics;
using Core.Api.Analytics.Adapter;
using Core.Api.AuthenticationService;
using Core.Api.TessalySDK.Acquisition;
using Core.Boot;

/// <summary>Adds the player's id to what the game reports. Milestones also go to the attribution.</summary>
public sealed class AnalyticsService : IAnalyticsService
{
    /// <summary>
    /// Without one, Tracked and Acquisition still get their reports.
    /// </summary>
    [Inject(Optional = true)]
    public IAnalyticsAdapter? AnalyticsAdapter { get; set; }

    [Inject]
    public IAcquisition Acquisition { get; set; }

    [Inject(Optional = true)]
    public IPlayerModel? PlayerModel { get; set; }

    /// <summary>Every event that the game hands in, whatever the player has allowed: for the pilot and tests.</summary>
    public static event Action<string, IReadOnlyDictionary<string, object>?>? Tracked;

    public void TrackEvent(string eventName, Dictionary<string, object>? eventParameters = null, string? specificNetwork = null)
    {
        // Listeners get a copy taken before the id is added, so they see what the caller handed in
        // and later changes to the map don't reach them.
        Tracked?.Invoke(eventName, eventParameters?.ToDictionary());
        // A map that the caller passed in is itself extended by the id, not copied.
        AnalyticsAdapter?.TrackEvent(eventName, eventParameters.WithIdOf(PlayerModel), specificNetwork);
    }

    public void TrackLevelAchieved(int levelId) => AnalyticsAdapter?.TrackLevelAchieved(levelId);

    public void TrackUnitUnlocked(int unitId) => AnalyticsAdapter?.TrackUnitUnlocked(unitId);

    public void TrackBonusDisplayed(string bonusId) => AnalyticsAdapter?.TrackBonusDisplayed(bonusId);

    public void TrackBonusClicked(string bonusId) => AnalyticsAdapter?.TrackBonusClicked(bonusId);

    /// <summary>
    /// The adapter has a method of its own for this purchase, so TrackEvent is bypassed and Tracked
    /// stays silent. The acquisition service gets the name without the parameters.
    /// </summary>
    public void TrackIAPNoAds(Dictionary<string, object>? parameter)
    {
        AnalyticsAdapter?.TrackIAPNoAds(parameter.WithIdOf(PlayerModel));
        Acquisition.TrackEvent(AnalyticsEventNames.TrackPurchaseNoAds, null);
    }

    public void TrackIAPStarterPack(Dictionary<string, object>? parameter)
    {
        AnalyticsAdapter?.TrackIAPStarterPack(parameter.WithIdOf(PlayerModel));
        Acquisition.TrackEvent(AnalyticsEventNames.TrackPurchaseStarterPack, null);
    }

    /// <summary>
    /// One purchase makes two milestones: 500 gems send "iap_gem_500" and then "iap_gem_any".
    /// </summary>
    public void TrackGemEvent(int gemNumber)
    {
        Milestone(AnalyticsEventNames.TrackPurchaseGems(gemNumber));
        Milestone(AnalyticsEventNames.TrackPurchaseAnyGems);
    }

    public void TrackPrestigeLevel(int level) => Milestone(AnalyticsEventNames.TrackPrestigeLevel(level));

    public void TrackPurchaseBuilder() => Milestone(AnalyticsEventNames.TrackPurchaseBuilder);

    public void TrackPurchaseBattlePass() => Milestone(AnalyticsEventNames.TrackPurchaseBattlePass);

    public void TrackCompleteWeekly() => Milestone(AnalyticsEventNames.TrackCompleteWeekly);

    public void TrackLevelAchievedStart() => Milestone(AnalyticsEventNames.TrackLevelAchievedStart);

    public void TrackLevelAchievedVeryLow() => Milestone(AnalyticsEventNames.TrackLevelAchievedVeryLow);

    public void TrackLevelAchievedLow() => Milestone(AnalyticsEventNames.TrackLevelAchievedLow);

    public void TrackLevelAchievedMedium() => Milestone(AnalyticsEventNames.TrackLevelAchievedMedium);

    public void TrackLevelAchievedHigh() => Milestone(AnalyticsEventNames.TrackLevelAchievedHigh);

    public void TrackLevelAchievedVeryHigh() => Milestone(AnalyticsEventNames.TrackLevelAchievedVeryHigh);

    public void TrackLevelAchievedMax() => Milestone(AnalyticsEventNames.TrackLevelAchievedMax);

    /// <summary>
    /// Carries no parameters of its own: the adapter gets just the player's id, if there is one,
    /// and the acquisition service null.
    /// </summary>
    private void Milestone(string name)
    {
        TrackEvent(name);
        Acquisition.TrackEvent(name, null);
    }
}

public static class PlayerIdParameter
{
    /// <summary>The same map, or a new one in place of none. Unchanged while nobody is signed in; a caller's own id stays.</summary>
    /// <typeparam name="T">Text or object.</typeparam>
    public static Dictionary<string, T>? WithIdOf<T>(this Dictionary<string, T>? parameters, IPlayerModel? player)
    {
        // Matches only an id that is present, not empty and usable as T. The map is created just
        // then, so null stays null without an id. With no map and the id "p7" the result holds
        // "player_id" = "p7"; TryAdd leaves an existing entry alone.
        if (player?.PlayerComponent.Id is { Length: > 0 } and T id)
            (parameters ??= []).TryAdd(AnalyticsEventNames.PlayerId, id);
        return parameters;
    }
}

public sealed class AnalyticsInstaller : Installer
{
    protected override void MapInjections() =>
        InjectionBinder.Rebind<IAnalyticsService>().To<AnalyticsService>().ToSingleton().CrossContext();
}
