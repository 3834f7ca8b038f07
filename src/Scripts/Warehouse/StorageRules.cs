namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;
using static AnalyticsHelper;

/// <summary>What the safe and the stores of the warehouse have in common.</summary>
public static class StorageRules
{
    public static bool IsRankNext(UpgradableData store) => !store.IsMaxRank && store.UpgradeStatus == eUpgradeStatus.Rank;

    /// <summary>Seconds that a rank of this price takes: whole minutes, at least one.</summary>
    public static float RankTime(Formula secondsPerDollar, int rank, double price) =>
        (float)Math.Max((price * secondsPerDollar.GetValueFloat(rank, price) / 60).RoundD() * 60, 60);

    /// <summary>For its next step.</summary>
    public static Receipt Receipt<T>(T store, (ItemName, int?) item, ScreenType screen, ItemCategory category)
        where T : UpgradableData, IBuilderUser =>
        store.IsMaxLevelProgress
            ? new(ItemType.upgrade, item, screen, category, store.UniqID, store.CurrentRank + 1, store.UpgradeTime)
            : new(ItemType.upgrade, item, screen, category, store.UniqID, store.CurrentLevelProgress + 1, 0);
}
