/*
 * Turns the season's points into steps and keeps the flag of the pass. No step is stored: each
 * query works it out from CurrentSeasonPoints and the thresholds in Roadmap, which count from the
 * season's start. The lookups need steps that ascend one by one from 0, as InitConfig checks
 * through CanBePlayed. Points bought, earned by goals or given by cheats meet in AddPoints, which
 * saves before it tells its listeners.
 */
namespace Quillmoor.Scripts.Models;

// Points, the steps that they reach, and the pass.
public sealed partial class BattlePassModel
{
    public readonly GameEvent OnTlePointsChanged = new();
    public readonly GameEvent OnPremiumPurchased = new();
    public readonly GameEvent OnPremiumViewed = new();

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    /// <summary>By their numbers, from 0.</summary>
    public Dictionary<int, RemoteBattlePassStep> Roadmap => Config.BattlePassRoadmap;
    public BattlePassSkip Skip => Config.BattlePassData?.Skip ?? new();
    public bool IsPremiumPurchased => _save.PremiumUnlocked;
    public bool IsShopPremiumViewed => _save.ShopPremiumViewed;
    public bool CanPurchasePremium => !IsPremiumPurchased && Status == TleStatus.Event;

    public int GetPoints()
    {
        // Steps from 1 that cost nothing are reached at 0 points, so AddPoints sees no change of
        // step for them. They are reported here once a season, as Reset clears the flag.
        if (!_save.StartRewardsChecked)
        {
            foreach (var step in Roadmap.Values.Where(step => step is { Step: >= 1, PointsRequired: <= 0 }))
                AnalyticsModel.TleRewardUnlocked(step.Step, BattlePassType.Free);
            _save.StartRewardsChecked = true;
            SaveData();
        }
        return _save.CurrentSeasonPoints;
    }

    public void AddPoints(int points)
    {
        // Taken before the total changes, since the step is worked out from the total.
        int before = GetCurrentStepIndex();
        // Summed as long: int.MaxValue + 1 would wrap to a negative number, but here stays at
        // int.MaxValue. A negative amount stops at 0.
        _save.CurrentSeasonPoints = (int)Math.Clamp((long)_save.CurrentSeasonPoints + points, 0, int.MaxValue);
        if (_save.CurrentSeasonPoints == Roadmap.Values.Sum(step => (long)step.PointsRequired))
            AnalyticsModel.TrackCompleteWeekly();
        SaveData();
        if (GetCurrentStepIndex() is var reached && reached != before)
            foreach (var track in OpenTracks)
                AnalyticsModel.TleRewardUnlocked(reached, track);
        OnTlePointsChanged.Raise();
    }

    public void AddPointsByCheats(int points) => AddPoints(points);

    /// <summary>Buys points: always the same number, whatever the next step still needs.</summary>
    public bool TrySkipStep()
    {
        // Payment stands last in the chain, so nothing is spent when the season is not running or
        // no step follows.
        if (
            Status != TleStatus.Event
            || IsStepLast(GetCurrentStepIndex())
            || !PlayerMoneyModel.TrySpendCurrency(Skip.Currency, eSpendCurrencyWay.Manually, Skip.CostAmount)
        )
            return false;
        AddPoints(Skip.Points);
        AnalyticsModel.TlePointsBought(Skip);
        return true;
    }

    // ---- steps

    public int GetCurrentStepIndex() => StepAt(_save.CurrentSeasonPoints);

    public (float Fraction, int Span, int Gained) GetCurrentStepProgress() => ProgressAt(_save.CurrentSeasonPoints);

    /// <summary>The highest step that so many points reach.</summary>
    public int StepAt(int points) => Roadmap.Values.LastOrDefault(step => step.PointsRequired <= points)?.Step ?? 0;

    /// <summary>The way to the next step; at the last one, the whole way that led there.</summary>
    public (float Fraction, int Span, int Gained) ProgressAt(int points)
    {
        int step = StepAt(points);
        if (IsStepLast(step))
            return (1, GetProgressToStep(step), GetProgressToStep(step));
        // With thresholds 0, 100 and 250, 130 points stand on step 1 with 30 of 150 gained, a
        // fraction of 0.2. StepAt answers 0 even when step 0 is not reached; Max then keeps the
        // gain from going negative.
        var (span, gained) = (GetProgressToStep(step + 1), Math.Max(0, points - Roadmap[step].PointsRequired));
        return ((float)gained / Math.Max(1, span), span, gained);
    }

    /// <summary>The points between a step and the one before it.</summary>
    public int GetProgressToStep(int index) =>
        Roadmap.TryGetValue(index, out var step) && Roadmap.TryGetValue(index - 1, out var before)
            ? step.PointsRequired - before.PointsRequired
            : 0;

    public bool IsStepLast(int index) => !Roadmap.ContainsKey(index + 1);

    // ---- the pass

    public void SetPremiumPurchased()
    {
        // Set before the event, so that listeners find the premium track in OpenTracks and the
        // premium rewards of reached steps can be taken.
        _save.PremiumUnlocked = true;
        SaveData();
        OnPremiumPurchased.Raise();
        int reached = GetCurrentStepIndex();
        for (int step = 1; step <= reached; step++)
            AnalyticsModel.TleRewardUnlocked(step, BattlePassType.Premium);
        var (_, span, gained) = GetCurrentStepProgress();
        AnalyticsModel.TleCustomPurchase(reached, gained, span, Pass?.Payment?.PurchaseId);
    }

    public void SetPremiumShopViewed()
    {
        _save.ShopPremiumViewed = true;
        OnPremiumViewed.Raise();
    }
}
