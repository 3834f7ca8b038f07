namespace Quillmoor.Scripts;

/// <summary>What waits for the player now. Tiles, badges, the HUD and the luggage room all ask here.</summary>
public sealed partial class LootBoxModel : IUniqIdProvider
{
    public string UniqID => "loot_box_gacha";

    /// <summary>The suitcase of the shop that is paid with keys.</summary>
    public LootBoxShopInfo? KeyChest => InShop(chest => chest is { Source: eLootBoxSources.Currency, CurrencyType: CurrencyType.Keys });
    public bool IsTimerChestReady => InShop(chest => chest.Source == eLootBoxSources.Timer) is { } free && SecondsUntilReady(free) == 0;

    /// <summary>It can be had now, or right after the free one.</summary>
    public bool IsVideoChestWaiting =>
        InShop(chest => chest.Source == eLootBoxSources.RewardVideo) is { IsLimitReached: false }
        && (IsTimerChestReady || !GetIsRvChestWathed());

    /// <summary>Suitcases that cost nothing but a tap or a video.</summary>
    public int FreeChestsCount => (IsTimerChestReady ? 1 : 0) + (IsVideoChestWaiting ? 1 : 0);

    /// <summary>The lesson about cargo gives the suitcase for keys away, and nothing else.</summary>
    public bool IsLessonGift(APurchase product) =>
        IsCargoLessonActive
        && product is SuitcasePurchase { ChestInfo.Chest: { Source: eLootBoxSources.Currency, CurrencyType: CurrencyType.Keys } };

    public int KeyChestsCount(double keys) => KeyChest is { IsLimitReached: false } ? HowManyChestsUserCanBuyWithKeys(keys) : 0;

    public LootBoxShopInfo GetShopChest(int chestId) => ShopInfoOf(StepsOf(chestId)[0]);

    /// <summary>Its timer must have run out and, if it is at its limit, the day, which ends at midnight by UTC.</summary>
    public long SecondsUntilReady(LootBoxShopInfo chest) =>
        Math.Max(
            chest.IsLimitReached ? SecondsPerDay - TimeManager.CurrentTimeStamp % SecondsPerDay : 0,
            chest.CanUnlockTime - TimeManager.CurrentTimeStamp
        );

    private LootBoxShopInfo? InShop(Func<LootBoxChest, bool> isWanted) =>
        FirstSteps.FirstOrDefault(chest => chest.VisibleInShop && isWanted(chest)) is { } first ? ShopInfoOf(first) : null;
}
