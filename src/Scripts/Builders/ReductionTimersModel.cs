/*
 * Lets players shorten constructions and boardings by watching videos. Signals about started and
 * finished work add and remove one saved timer per target, which holds the videos left and the
 * seconds of pause. TryWatchVideo checks the timer, shows the video or skips it for players who
 * bought the removal of ads, then cuts the time and starts the pause as a coroutine. The events
 * tell listeners about timers and pauses. Saves have to be initialized before StartInitialize,
 * which reads the timers and resumes their pauses.
 */
namespace Quillmoor.Scripts.Models;

using System.Collections.Concurrent;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Videos that shorten what takes long: each target has a few, with a pause between them.</summary>
public sealed class ReductionTimersModel : ASavable<ReductionTimers>, IModel
{
    /// <summary>Seconds that are left in any case; the target ends by itself.</summary>
    private const float ReductionTimeLeft = 0.1f;

    /// <summary>Every boarding asks for one, twice.</summary>
    private static readonly ConcurrentDictionary<(string Kind, int Id), string> TargetIds = [];

    /// <summary>
    /// The running pauses, which are not saved; the seconds left are kept in the timer itself. An
    /// entry outlives its pause and goes only when the timer is removed.
    /// </summary>
    private readonly Dictionary<ReductionTimer, Routine?> _cooldowns = [];

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public FinishedConstructionSignal FinishedConstructionSignal { get; set; }

    [Inject]
    public StartGateServeSignal StartGateServeSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public AirportBoardingSignal AirportBoardingSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    [Inject]
    public SkipByRvSignal SkipByRvSignal { get; set; }

    public GameEvent<ReductionTimer> AddedReductionTimer { get; } = new();
    public GameEvent<ReductionTimer> RemovedReductionTimer { get; } = new();
    public GameEvent<ReductionTimer> CooldownStarted { get; } = new();
    public GameEvent<ReductionTimer> CooldownFinished { get; } = new();

    /// <summary>Every second of a pause.</summary>
    public GameEvent<ReductionTimer> CurrentCooldownUpdated { get; } = new();

    public ReductionTimersInfoItem ReductionTimersInfo => GameInfoModel.ReductionTimersInfo;

    public override string SaveKey => ReductionTimers.SaveKeyConst;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        Follow(BuildersModel.OnBuilderUsed, OnBuilderUsed);
        Follow(FinishedConstructionSignal, OnConstructionFinished);
        Follow(StartGateServeSignal, OnGateStarted);
        Follow(FinishGateServeSignal, OnGateFinished);
        Follow(AirportBoardingSignal, OnAirportStarted);
        Follow(FinishAirportServeSignal, OnAirportFinished);
        // Pauses resume from the count that was last saved. FindAll makes a list of its own, so
        // listeners that add or remove timers do not disturb the loop.
        SaveModel.Timers.FindAll(timer => timer.CurrentCooldown > 0).ForEach(StartCooldown);
    }

    /// <summary>Once, however often it is started.</summary>
    private static void Follow<TCall>(Listeners<TCall> source, TCall listener)
        where TCall : Delegate
    {
        // Each call brings a new delegate, but two delegates for the same method of the same
        // object are equal, which is how Remove can find the earlier one.
        source.Remove(listener);
        source.Add(listener);
    }

    private void OnBuilderUsed(Builder builder) => AddBuilding(builder.TargetID);

    private void OnConstructionFinished(IBuilderUser work) => RemoveBuilding(work.UniqID);

    private void OnGateStarted(GateServeArguments service) => AddBoarding(GetGateId(service.gateIndex));

    private void OnGateFinished(int gateId, bool isSkipped) => RemoveBoarding(GetGateId(gateId));

    private void OnAirportStarted(AirportUpgradable airport, AirplaneData airplane) => AddBoarding(GetAirportId(airport.ID));

    private void OnAirportFinished(int airportId, bool isSkipped) => RemoveBoarding(GetAirportId(airportId));

    // ---- targets

    public void AddBuilding(string targetId) => Add(ReductionTypeTimer.Building, targetId);

    public void AddBoarding(string targetId) => Add(ReductionTypeTimer.Boarding, targetId);

    private void Add(ReductionTypeTimer type, string targetId)
    {
        // A target that is already known keeps its timer, with the videos used and the pause it
        // has; neither a save nor an event follows.
        if (Find(type, targetId) != null)
            return;
        var timer = new ReductionTimer
        {
            ReductionType = type,
            TargetId = targetId,
            AvailableRVs = ReductionTimersInfo.MaxRV,
        };
        // Stored and saved before the event, so that listeners can already find the timer.
        SaveModel.Timers.Add(timer);
        SaveData();
        AddedReductionTimer.Raise(timer);
    }

    public void RemoveBuilding(string targetId) => Remove(ReductionTypeTimer.Building, targetId);

    public void RemoveBoarding(string targetId) => Remove(ReductionTypeTimer.Boarding, targetId);

    private void Remove(ReductionTypeTimer type, string targetId)
    {
        // Unknown targets are ignored, so a finish may be reported twice or for work that never
        // had a timer.
        if (Find(type, targetId) is not { } timer)
            return;
        SaveModel.Timers.Remove(timer);
        SaveData();
        // Stops the countdown, which would otherwise go on raising events for a timer that is
        // gone. CooldownFinished is not raised for a pause that is cut short like this.
        if (_cooldowns.Remove(timer, out var cooldown))
            cooldown?.Stop();
        RemovedReductionTimer.Raise(timer);
    }

    /// <summary>
    /// Both type and id have to match; null means that the target has no timer. The list holds at
    /// most one match as long as timers are added through Add.
    /// </summary>
    private ReductionTimer? Find(ReductionTypeTimer type, string targetId)
    {
        foreach (var timer in SaveModel.Timers)
            if (timer.ReductionType == type && timer.TargetId == targetId)
                return timer;
        return null;
    }

    public ReductionTimer? GetReductionTimerItem(IBuilderUser user) => Find(ReductionTypeTimer.Building, user.UniqID);

    public ReductionTimer? GetReductionTimerItem(IOnBoardingTimeProvider provider) =>
        Find(ReductionTypeTimer.Boarding, GetTargetId(provider));

    public static string GetTargetId(IOnBoardingTimeProvider provider) =>
        provider.IsGate ? GetGateId(provider.ID) : GetAirportId(provider.ID);

    public static string GetGateId(int id) => TargetId(ReductionTimers.GateIdPart, id);

    public static string GetAirportId(int id) => TargetId(ReductionTimers.AirportIdPart, id);

    /// <summary>
    /// Gate 3 becomes "gate_3" and airport 3 "airport_3", so equal numbers do not collide. These
    /// ids are stored in the saves: with another format, saved timers would no longer be found.
    /// </summary>
    private static string TargetId(string kind, int id) => TargetIds.GetOrAdd((kind, id), static key => $"{key.Kind}_{key.Id}");

    /// <summary>
    /// Null for a boarding, and also for a building that no builder is working on at the moment.
    /// </summary>
    public IBuilderUser? GetReductionTimerBuilder(ReductionTimer timer) =>
        timer.ReductionType == ReductionTypeTimer.Building
            ? BuildersModel.AllBuilders.FirstOrDefault(builder => builder.TargetID == timer.TargetId)?.Target
            : null;

    public static eAdsPlaceholderType GetADSType(IBuilderUser user) =>
        user.PurchaseType == ePurchaseType.Purchased
            ? eAdsPlaceholderType.TimerReductionRankUp
            : eAdsPlaceholderType.TimerReductionBuilding;

    // ---- how much a video takes off

    public int GetReductionTime(IBuilderUser user) =>
        GetReductionTime((user.PurchaseType == ePurchaseType.Purchased ? user.UpgradeTime : user.TimeBuilding).Round());

    public int GetReductionTime(IOnBoardingTimeProvider provider) => GetReductionTime(provider.TotalServiceTime.Round());

    /// <summary>Whole minutes; with the pauses between them, all videos together cover the whole time.</summary>
    /// <param name="seconds">In all.</param>
    public int GetReductionTime(int seconds)
    {
        // For example, 3600 seconds with 3 videos and pauses of 300: two pauses take 600, and the
        // remaining 3000 make 1000 per video. Rounded up to whole minutes, that is 1020. If the
        // pauses alone exceed the whole time, the share is negative and MinRVReduction takes its
        // place.
        var info = ReductionTimersInfo;
        float share = (seconds - info.CooldownTimer * (info.MaxRV - 1)) / (float)info.MaxRV;
        int whole = MathF.Max(share, info.MinRVReduction).Round();
        // Integer division after adding 59 rounds up: 60 stays 60, while 61 becomes 120.
        return (whole + 59) / 60 * 60;
    }

    // ---- a video

    /// <param name="offline">There is no connection to show it through.</param>
    /// <param name="button">Hidden meanwhile, it gets no video.</param>
    public void TryWatchVideo(IBuilderUser? user, ReductionTimer? timer, Action offline, SceneObject button)
    {
        // A finished job or none at all does nothing, not even call offline.
        if (user != null && user.UpgradeState != eUpgradeState.Finished)
            Watch(
                timer,
                GetADSType(user),
                offline,
                button,
                () =>
                {
                    // Worked out when the reward comes, not at the press, so the time that ran on
                    // during the video is taken into account.
                    user.CurrentTimeBuilding -= Cut(user.CurrentTimeBuilding, GetReductionTime(user));
                    BuildersModel.UpdateModel(); // another may be the next who is free
                }
            );
    }

    public void TryWatchVideo(IOnBoardingTimeProvider? provider, ReductionTimer? timer, Action offline, SceneObject button)
    {
        // A missing provider fails this comparison too, so there is no separate check for null.
        if (provider?.LeftServiceTime > 0)
            Watch(
                timer,
                eAdsPlaceholderType.TimerReductionBoarding,
                offline,
                button,
                () => provider.OnBoardingTimeTick(Cut(provider.LeftServiceTime, GetReductionTime(provider)))
            );
    }

    /// <returns>Seconds to take off. When that is all there is, it counts as a skip.</returns>
    private float Cut(float left, int reduction)
    {
        // With 100 seconds left and a reduction of 60, it takes 60 and 40 remain. With 50 left, it
        // takes 49.9 and reports a skip, and the last 0.1 runs out in the usual way.
        if (left - ReductionTimeLeft <= reduction)
            SkipByRvSignal.Dispatch();
        // The lower bound matters when less than 0.1 is left: the difference is then negative and
        // would add time.
        return MathF.Max(0, MathF.Min(left - ReductionTimeLeft, reduction));
    }

    private void Watch(ReductionTimer? timer, eAdsPlaceholderType place, Action offline, SceneObject button, Action reduce)
    {
        // Refuses when there is no timer, no video left or a pause still running. The caller is
        // not told.
        if (timer is not { AvailableRVs: > 0, CurrentCooldown: < 1 })
            return;
        // Such players get the reward at once, without a connection, but it still uses up one of
        // the videos and starts the pause.
        if (AdvertisingModel.NoAdsPurchased)
        {
            Reward("");
            return;
        }
        NetworkModel.CheckInternetConnection(isConnected =>
        {
            // The answer arrives through a callback, by which time the button may be gone or
            // hidden; hence it is checked here and not before asking.
            if (!isConnected)
                offline();
            else if (button is { IsAlive: true, IsActiveInScene: true })
                AdvertisingModel.ShowRewardedVideo(new(place, Reward));
        });

        // Shared by both ways to a reward. The save comes last, so that it includes the shortened
        // time, the lower count and the new pause together.
        void Reward(string videoId)
        {
            reduce();
            timer.AvailableRVs = Math.Max(0, timer.AvailableRVs - 1);
            timer.CurrentCooldown = ReductionTimersInfo.CooldownTimer;
            StartCooldown(timer);
            SavesManager.SaveAllData(); // the video and what it has shortened, whoever keeps that
        }
    }

    /// <summary>Counts it down from where it stands.</summary>
    public void StartCooldown(ReductionTimer timer)
    {
        // Ends an earlier countdown of the same timer; two at once would take off two seconds in
        // each.
        _cooldowns.GetValueOrDefault(timer)?.Stop();
        _cooldowns[timer] = CoroutineModel.StartCoroutine(CoolDown(timer));
    }

    private IEnumerator<Wait> CoolDown(ReductionTimer timer)
    {
        CooldownStarted.Raise(timer);
        // The count drops before the event, so a pause of 3 reports 2, 1 and 0, and then its end.
        // A pause of 0 reports start and end without waiting.
        while (timer.CurrentCooldown > 0)
        {
            yield return Wait.Seconds(1);
            timer.CurrentCooldown--;
            CurrentCooldownUpdated.Raise(timer);
        }
        CooldownFinished.Raise(timer);
    }
}
