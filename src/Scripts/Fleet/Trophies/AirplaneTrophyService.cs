/*
 * Turns cabin upgrades into trophy points and hands out the rewards that those points open.
 * StartInitialize hooks the service to the fleet; from then on an upgrade runs through
 * OnFacilityUpgraded into AddPoints, and a claim comes in through ApplyReward. Points and claimed
 * steps live in the airplane's own AirplaneTrophySave, so the methods here read them afresh at
 * each call. Both paths end by raising TrophyPointsChange, on which listeners can read progress
 * and waiting rewards again.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>The trophy road of an airplane that has one: upgrades in its cabin earn points, points open rewards.</summary>
public sealed class AirplaneTrophyService : IModel
{
    private const AnalyticsHelper.EventName Source = AnalyticsHelper.EventName.plane_road;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public OpenLootBoxSignal OpenLootBoxSignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    public GameEvent<eAirplaneType> TrophyPointsChange { get; } = new();

    /// <summary>
    /// Listens to the airplanes and facilities that exist at this moment, so the fleet has to be
    /// filled before the call.
    /// </summary>
    public void StartInitialize()
    {
        foreach (var airplane in FleetModel.Airplanes)
        {
            airplane.OnPurchasedStatusChanged.Add(OnAirplanePurchased);
            foreach (var facility in airplane.FacilitiesInfo.Facilities)
                facility.FacilityUpgraded.Add(OnFacilityUpgraded);
        }
    }

    public AirplaneTrophyRoadInfo? GetTrophyRoadInfo(eAirplaneType type) =>
        ConfigsHolderModel.AirplaneTrophyConfigs.GetValueOrDefault(type);

    /// <summary>For the shown airplane.</summary>
    public bool IsTrophyRoadAvailable() => GetTrophyRoadInfo(FleetModel.SelectedAirplaneType) != null;

    /// <summary>
    /// An airplane without a road counts as complete, which lets OnFacilityUpgraded leave before it
    /// needs a road.
    /// </summary>
    public bool IsTrophyRoadComplete(eAirplaneType type) => GetTrophyRoadInfo(type) is not { } road || Points(type) >= road.MaxPoints;

    /// <summary>The rewards on both sides of where it stands; at the end, the last two.</summary>
    public void GetReward(eAirplaneType type, out AirplaneTrophyItem? rewardPrev, out AirplaneTrophyItem? rewardNext)
    {
        var road = GetTrophyRoadInfo(type);
        // Relies on rewards sorted by rising points. With rewards at 10, 30 and 60 and a standing
        // of 30, the first one above is 60; at 60 there is none above, so the last one is taken
        // again.
        rewardNext = road?.Rewards.FirstOrDefault(reward => reward.PointsRequired > Points(type)) ?? road?.Rewards.LastOrDefault();
        // Found by step number and not by position, so steps have to be numbered without gaps.
        // Before the first step there is nothing, and this stays null.
        rewardPrev = rewardNext == null ? null : road!.RewardsTable!.GetValueOrDefault(rewardNext.Step - 1);
    }

    /// <summary>From one reward to the next, 0 to 1.</summary>
    public float GetNormalizedProgress(eAirplaneType type)
    {
        GetReward(type, out var previous, out var next);
        int from = previous?.PointsRequired ?? 0;
        // Between rewards at 10 and 30, a standing of 15 gives 5 / 20 = 0.25. Equal bounds would
        // divide by zero and give 0 instead.
        return next == null || next.PointsRequired == from
            ? 0
            : Math.Clamp((float)(Points(type) - from) / (next.PointsRequired - from), 0, 1);
    }

    public int GetAvailableStepsWithReward(eAirplaneType type) =>
        GetTrophyRoadInfo(type)?.Rewards.Count(reward => Waits(FleetModel[type], reward)) ?? 0;

    /// <summary>Nothing for a step that is not reached, or was claimed.</summary>
    public void ApplyReward(AirplaneData airplane, int step, Transform fromTransform)
    {
        var type = airplane.AirplaneType;
        // An airplane without a road, an unknown step, one not reached and one already claimed all
        // end here, so a repeated tap pays nothing.
        if (GetTrophyRoadInfo(type)?.RewardsTable?.GetValueOrDefault(step) is not { } reward || !Waits(airplane, reward))
            return;
        // The claim is recorded and saved before anything is paid, so a call that comes in during
        // the payment already finds the step claimed.
        airplane.AirplaneTrophySave.receivedRewardSteps.Add(step);
        airplane.SaveData();
        // A chest goes first: an item that names both a chest and a currency gives the chest
        // alone.
        if (reward.LootboxChestId is { } chest)
            OpenLootBoxSignal.Dispatch(new(chest) { Source = $"{Source}", SourceId = AnalyticsHelper.GetRewardName((type, step)) });
        else if (reward.CurrencyType != CurrencyType.Null)
            Pay(reward.CurrencyType, reward.RewardQuantity, AnalyticsHelper.GetRewardName((type, step)), fromTransform);
        // The points are the same as before, but one reward fewer is waiting.
        TrophyPointsChange.Raise(type);
    }

    /// <summary>
    /// Credits the balance at once and without notice; the figure in the HUD follows through the
    /// callback that is handed to the flying effect. Currencies without an effect of their own fly
    /// as dollars.
    /// </summary>
    private void Pay(CurrencyType currency, double amount, string name, Transform from)
    {
        AddCurrencySignal.Dispatch(new(currency, amount, isFromAnimation: false, withoutNotify: true));
        var effect = EnumsHelper.TryGetUiEffectFromCurrency(currency, out var linked) ? linked : eUIEffectType.FlyingDollar;
        FlyToPlayerHUDEffectSignal.Dispatch(
            new(effect, from, 0.1f, new(Sounds.GemsRewardShort), () => PlayerMoneyModel.UpdateHUDValue(currency, true))
        );
        AnalyticsModel.GetCurrency(Source, currency, amount, name);
    }

    public void OnAirplanePurchased(AirplaneData airplane) => airplane.AirplaneTrophySave.Reset();

    public void OnFacilityUpgraded(FacilityData facility, int index)
    {
        var type = facility.AirplaneOwner;
        if (IsTrophyRoadComplete(type))
            return;
        var part = facility.Upgrades[index];
        // Reads the price one rank below the current one: at rank 5 it is the price listed for
        // rank 4.
        double price = part.GetPriceByRank(CurrencyType.Soft, part.CurrentRank - 1);
        GetReward(type, out _, out var wasNext);
        // A price of 2000 at a ratio of 0.01 gives 20 points. A price of 20 would round to 0, and
        // the minimum of 1 keeps each upgrade worth something.
        AddPoints(type, Math.Max(1, (price * GetTrophyRoadInfo(type)!.PointsRatio).Round()));
        GetReward(type, out _, out var isNext);
        // Passing a threshold changes the next reward, except at the end, where GetReward keeps
        // naming the last one. With rewards at 10 and 30, going from 25 to 30 leaves the second as
        // next, so completion is asked for separately.
        if (wasNext != isNext || IsTrophyRoadComplete(type))
            AnalyticsModel.RewardUnlocked(Source, AnalyticsHelper.GetRewardName((type, wasNext!.Step)));
    }

    public void PointsManipulationFromCheats(int airplaneId, int amount) => AddPoints((eAirplaneType)airplaneId, amount);

    private void AddPoints(eAirplaneType type, int amount)
    {
        // Adds as long, so that a huge amount cannot wrap around before it is clamped. Negative
        // amounts stop at 0, and without a road the maximum is 0.
        FleetModel[type].AirplaneTrophySave.currentProgress = (int)
            Math.Clamp((long)Points(type) + amount, 0, GetTrophyRoadInfo(type)?.MaxPoints ?? 0);
        TrophyPointsChange.Raise(type);
    }

    private int Points(eAirplaneType type) => FleetModel[type].AirplaneTrophySave.currentProgress;

    private static bool Waits(AirplaneData airplane, AirplaneTrophyItem reward) =>
        airplane.AirplaneTrophySave.currentProgress >= reward.PointsRequired
        && !airplane.AirplaneTrophySave.receivedRewardSteps.Contains(reward.Step);
}
