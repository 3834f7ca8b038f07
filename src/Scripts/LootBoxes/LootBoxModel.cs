/*
 * Answers which suitcases can be had, at what price and how often a day, by joining the table in
 * _config with the saved records in SaveModel. GetSave makes a missing record, so even a query
 * such as GetShopChests can write a save. The LimitedIndex of a record counts openings and picks
 * the next step, until ResetDailyIndexes sets it back on a new day. InitConfig and InitSaves must
 * both have run before StartInitialize, which subscribes to the clock and compares the records
 * with the table.
 */
namespace Quillmoor.Scripts;

/// <summary>The window from which a suitcase was opened, and to which the player returns.</summary>
public enum LootBoxOpenedOnWindow
{
    None,
    Shop,
    Missions,
}

/// <summary>A suitcase as the shop shows it.</summary>
/// <param name="Chest">The step that is bought next.</param>
public sealed record LootBoxShopInfo(LootBoxChest Chest, bool IsLimited, bool IsLimitReached, bool IsTimeDelayed, long CanUnlockTime);

public static class LootBoxChestLocalizationExtension
{
    /// <summary>
    /// The key is built from the id, so chest 3 needs a text under
    /// "Shop/UIKEY_SHOP_SUITCASE_ITEM_3".
    /// </summary>
    public static string GetLocalizationKey(this LootBoxChest chest) => $"Shop/UIKEY_SHOP_SUITCASE_ITEM_{chest.ChestID}";
}

/// <summary>The suitcases: which can be had and when, and what may lie in them. Their fillings have a file of their own.</summary>
public sealed partial class LootBoxModel : AObservableSavable<LootBoxModel, LootBoxesSaveData>, IModel
{
    /// <summary>
    /// MostCountedChests ends the count for an unlimited suitcase, which a price of zero would
    /// otherwise keep going for ever.
    /// </summary>
    private const int SecondsPerDay = Constants.TimeConstants.SECONDS_PER_DAY,
        MostCountedChests = 100;
    private const float DefaultConversion = 0.1f;

    /// <summary>
    /// Starts empty, so lookups before InitConfig find no suitcases instead of failing on null. A
    /// config of another type leaves the present one in place.
    /// </summary>
    private LootBoxConfig _config = new();

    [Inject]
    public LootBoxStatusUpdateSignal LootBoxStatusUpdateSignal { get; set; }

    [Inject]
    public OpenLootBoxSignal OpenLootBoxSignal { get; set; }

    [Inject]
    public OnOpenLootBoxSignal OnOpenLootBoxSignal { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    public override string SaveKey => LootBoxesSaveData.SaveKeyConst;
    public int TotalOpenedLootBoxes => SaveModel.TotalOpenedLootBoxes;
    public LootBoxOpenedOnWindow LootBoxOpenedFromWindow { get; private set; }
    public bool IsCargoLessonActive => TutorialsManager.IsTutorialActive(eTutorialType.CargoFeatureIntro);

    // ---- the start, and the record

    public void InitConfig(IConfig config) => _config = config as LootBoxConfig ?? _config;

    public void InitSaves() => InitializeSaves();

    /// <summary>
    /// To be called once, as a second call would subscribe the handlers again.
    /// </summary>
    public void StartInitialize()
    {
        TimeManager.OnNextDay += ResetDailyIndexes;
        TimeManager.OnSecondTick += LimitWaits;
        // Only records that were loaded are announced as LootBoxInit; those made further down
        // announce themselves as LootBoxUpdate.
        foreach (var saved in GetSaves())
            LootBoxStatusUpdateSignal.Dispatch(saved, LootBoxStatusUpdateType.LootBoxInit);
        CargoModel.OnCargoUnlocked.Add(() => SetCargoSequence(GetChestIdByType(eLootBoxTypes.Basic)));
        // Called for its side effect: each visible suitcase without a record gets one.
        GetShopChests();
        // Removes the records of ids that the table lacks, so with an empty table all progress
        // would be lost. The config must be there first.
        CheckVariationsUpdates();
    }

    /// <summary>
    /// The list is a copy, so records may be added or removed while it is walked, but its entries
    /// are the live records.
    /// </summary>
    public List<ChestInfo> GetSaves() => [.. SaveModel.Chests.Values];

    // ---- what can be had

    /// <summary>The steps in which a suitcase is bought through the day; none for an id that the table lacks.</summary>
    public List<LootBoxChest> StepsOf(int chestId) => _config.LootBoxChests.GetValueOrDefault(chestId) ?? [];

    /// <summary>The step that comes next.</summary>
    public LootBoxChest GetChestData(int chestId) => StepsOf(chestId)[StepIndex(chestId)];

    /// <summary>
    /// Past the last step the index stays there: with 3 steps and 5 openings it is 2. The id must
    /// be in the table, because the clamp throws when there are no steps.
    /// </summary>
    private int StepIndex(int chestId) => Math.Clamp(GetSave(chestId).LimitedIndex, 0, StepsOf(chestId).Count - 1);

    private IEnumerable<LootBoxChest> FirstSteps => _config.LootBoxChests.Values.Select(steps => steps[0]);
    /// <summary>
    /// An id appears once for each of its video steps, so it can repeat.
    /// </summary>
    private IEnumerable<int> VideoChestIds =>
        _config
            .LootBoxChests.Values.SelectMany(steps => steps)
            .Where(step => step.Source == eLootBoxSources.RewardVideo)
            .Select(step => step.ChestID);

    public int GetChestIdByType(eLootBoxTypes type) => FirstSteps.FirstOrDefault(chest => chest.Type == type)?.ChestID ?? 0;

    /// <summary>Openings a day.</summary>
    public int GetChestLimit(int chestId) =>
        StepsOf(chestId) switch
        {
            [] => 0,
            [{ Limit: eLootBoxLimits.OnePerDay }, ..] steps => steps.Count,
            [{ Limit: eLootBoxLimits.DailyCalcByTimer } first, ..] => first.Price >= 1 ? SecondsPerDay / (int)first.Price : 0,
            _ => int.MaxValue,
        };

    public List<LootBoxShopInfo> GetShopChests() => [.. FirstSteps.Where(chest => chest.VisibleInShop).Select(ShopInfoOf)];

    private LootBoxShopInfo ShopInfoOf(LootBoxChest first)
    {
        var saved = GetSave(first.ChestID);
        // An unlimited suitcase stays at its first step however often it is opened; others move on
        // to the next one.
        var shown = first.Limit == eLootBoxLimits.Unlimited ? first : GetChestData(first.ChestID);
        // With DailyCalcByTimer and a price of 21600 seconds the limit is 4 a day, so it is
        // reached at LimitedIndex 4.
        return new(
            shown,
            shown.Limit != eLootBoxLimits.Unlimited,
            saved.LimitedIndex >= GetChestLimit(first.ChestID),
            saved.DelayedByTimer,
            saved.CanUnlockTime
        );
    }

    /// <summary>What the shop shows during its tutorial: the basic suitcase, for nothing.</summary>
    public LootBoxChest GetTutorialShopChests() =>
        GetChestData((int)eLootBoxTypes.Basic) with
        {
            Source = eLootBoxSources.Currency,
            CurrencyType = CurrencyType.Keys,
            Price = 0,
            Limit = eLootBoxLimits.Free,
            VisibleInShop = true,
        };

    public int HowManyChestsUserCanBuyWithKeys(double keys)
    {
        const int Basic = (int)eLootBoxTypes.Basic;
        var (steps, next) = (StepsOf(Basic), StepIndex(Basic));
        // A limited suitcase has only the steps left today. At its limit the index still points at
        // the last step, leaving 1, so KeyChestsCount checks the limit before it asks.
        int most = steps[0].Limit == eLootBoxLimits.Unlimited ? MostCountedChests : steps.Count - next;
        int count = 0;
        // Pays step by step from a local balance. With prices 50, 100, 150, one opening done and
        // 250 keys, it pays 100 and 150, ends at exactly 0 and counts 2. The remainder wraps round
        // only for unlimited suitcases.
        while (count < most && (keys -= steps[(next + count) % steps.Count].Price) >= 0)
            count++;
        return count;
    }

    /// <summary>
    /// Reads the record directly and not through GetSave, so asking creates none; a missing record
    /// counts as not watched.
    /// </summary>
    public bool GetIsRvChestWathed() => VideoChestIds.Take(1).Any(id => SaveModel.Chests.GetValueOrDefault(id)?.IsRewardedWatched == true);

    public void ResetDailyIndexes()
    {
        foreach (var saved in SaveModel.Chests.Values)
            saved.LimitedIndex = 0;
        SetChanged();
        SaveData();
    }

    // ---- what may lie inside

    public LootBoxDropInfo? GetChestDropInfo(eLootBoxTypes type) => _config.LootBoxDropInfos.GetValueOrDefault(type);

    /// <summary>Tokens for one spare card.</summary>
    public float GetRarityCardConversionMultiplier(eRarityType rarity) =>
        _config.RarityCardToKeysMultiplers.GetValueOrDefault(rarity, DefaultConversion);

    public List<eAirplaneType> GetPlaneWhiteList(int chestId) =>
        IsDropCargoPlanes(chestId)
            ? [.. _config.AirplaneDropWhiteList]
            : _config.AirplaneDropWhiteList.FindAll(type => type.GetPlaneClass() != eAirplaneClass.Cargo);

    /// <summary>
    /// Once cargo is unlocked, a Missions suitcase may hold cargo airplanes even before the player
    /// owns one.
    /// </summary>
    public bool IsDropCargoPlanes(int chestId) =>
        IsDropCargoPlanes() || CargoModel.IsCargoUnlocked() && GetChestData(chestId).Type == eLootBoxTypes.Missions;

    public bool IsDropCargoPlanes() =>
        CargoModel.IsCargoUnlocked() && (IsCargoLessonActive || FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo));

    // ---- where it is opened

    /// <summary>The shop also counts below the preview in which the suitcase was bought.</summary>
    public void DetectOpenedFromWindow() =>
        LootBoxOpenedFromWindow =
            WindowsModel.IsWindowOpened(typeof(MissionPopup)) ? LootBoxOpenedOnWindow.Missions
            : WindowsModel.IsWindowOpened(typeof(ShopWindow)) ? LootBoxOpenedOnWindow.Shop
            : LootBoxOpenedOnWindow.None;

    public void SetCurrentOpenSource(LootBoxOpenedOnWindow source) => LootBoxOpenedFromWindow = source;

    /// <summary>Goes to the headquarters first.</summary>
    public void OpenLootBoxOnLoadedScene(OpenLootBoxCommand.Options options)
    {
        // The action is set before the load begins, so that it is in place when the scene is
        // ready.
        ScenesModel.SetSceneLoadedAction(() => OpenLootBoxSignal.Dispatch(options));
        LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }
}
