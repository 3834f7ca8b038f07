/*
 * Keeps the config tables that the game looks up by airplane type, and those that exist once for
 * the whole game. Tables reach it in two ways: the loader's rows call the Set methods while the
 * remote texts are unpacked, and the getters read the rest from the content on first use and keep
 * them. Each per-airplane dictionary takes the first table it gets for a type, while the single
 * fields can be replaced. A getter called before the hand-in therefore sees the content's plain
 * asset, an empty object or null, depending on the table. FleetModel, TutorialsManager and
 * GameInfoModel are injected and must be set before the methods that read them.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>The way to tables that belong to no single model. The start hands in those that the balance fills; the
/// others are read when they are first asked for. Without a type, the selected airplane is meant.</summary>
public sealed class ConfigsHolderModel
{
    private static readonly ContentPath<eAirplaneType, AirplaneConfig> ConfigPath = new("{airplane}/AirplaneConfig");
    private static readonly ContentPath<eAirplaneType, AirplaneExternalInfo> ExternalPath = new("{airplane}/AirplaneExternalConfig");

    /// <summary>
    /// Filled by SetBaseInfoRemoteConfig or, for a type asked for earlier, by GetAirplaneConfig. A
    /// null is kept too, so a missing asset is looked up only once.
    /// </summary>
    private readonly Dictionary<eAirplaneType, AirplaneConfig?> _baseConfigs = [];
    private readonly Dictionary<eAirplaneType, AirplaneFacilitiesInfo> _facilitiesConfigs = [];
    private readonly Dictionary<eAirplaneType, AirplaneExternalInfo?> _externalConfigs = [];
    /// <summary>
    /// Kept apart from the tutorial schedules because one type can have both, and TryAdd would drop
    /// the second of them.
    /// </summary>
    private readonly Dictionary<eAirplaneType, AirplaneScheduleInfo> _schedules = [];
    private readonly Dictionary<eAirplaneType, AirplaneScheduleInfo> _tutorialSchedules = [];
    private readonly Dictionary<eAirplaneType, AirplaneCargoConfig> _cargoConfigs = [];
    private readonly Dictionary<eAirplaneType, AirplaneTrophyRoadInfo> _trophyConfigs = [];
    /// <summary>
    /// The start hands this one in, but Kept reads the content's asset if the field is still empty
    /// when asked.
    /// </summary>
    private CurrencyConfig? _currencyConfig;
    private AirplanesRarityConfig? _rarityConfig;
    private ABTestConfig? _abTestConfig;
    /// <summary>
    /// Starts as an empty object, as does the card rewards table, so that their getters return
    /// something before the hand-in; neither setter ever stores null.
    /// </summary>
    private OnBoardingConfig _onBoardingConfig = new();
    private CardRewardsConfig _cardRewardsConfig = new();
    private HeadquartersConfig? _headquartersConfig;
    private LootBoxConfig? _lootboxConfig;
    private WeatherConfig? _weatherConfig;
    private BreakdownsInfo? _breakdownsConfig;
    private WarehouseResourcesButtonConfig? _resourcesButtonConfig;
    private FacilityIdentificationIconsConfig? _identificationIconsConfig;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    // ---- of one type of airplane

    public IReadOnlyDictionary<eAirplaneType, AirplaneTrophyRoadInfo> AirplaneTrophyConfigs => _trophyConfigs;

    /// <summary>
    /// The lookup tests whether the key is there and not whether the value is null, so a null
    /// result is returned from the cache as well. The return type hides that null.
    /// </summary>
    public AirplaneConfig GetAirplaneConfig(eAirplaneType type) =>
        (_baseConfigs.TryGetValue(type, out var config) ? config : _baseConfigs[type] = ConfigPath.Get(type))!;

    public AirplaneConfig GetAirplaneConfig() => GetAirplaneConfig(FleetModel.SelectedAirplaneType);

    /// <summary>
    /// Asks for each type in turn and so fills the cache for all of them. Types without a config
    /// are dropped, so the array can be shorter than the enum and an index in it is not an enum
    /// value.
    /// </summary>
    public AirplaneConfig[] GetAllAirplanesConfigs() =>
        [.. Enum.GetValues<eAirplaneType>().Select(GetAirplaneConfig).OfType<AirplaneConfig>()];

    /// <summary>Only freighters have one.</summary>
    public AirplaneCargoConfig? GetAirplaneCargoConfig(eAirplaneType type) => _cargoConfigs.GetValueOrDefault(type);

    /// <summary>A freighter's is empty.</summary>
    public AirplaneFacilitiesInfo GetAirplaneFacilitiesConfig(eAirplaneType type) => _facilitiesConfigs.GetValueOrDefault(type)!;

    public AirplaneFacilitiesInfo GetAirplaneFacilitiesConfig() => GetAirplaneFacilitiesConfig(FleetModel.SelectedAirplaneType);

    /// <summary>
    /// Adds a table that carries nothing but its type, and does nothing if the type already has
    /// one. Without either, GetAirplaneFacilitiesConfig returns null.
    /// </summary>
    public void SetEmptyFacilityConfig(eAirplaneType type) => _facilitiesConfigs.TryAdd(type, new() { AirplaneType = type });

    /// <summary>A copy of this game's own: its parts are bound to a save.</summary>
    public AirplaneExternalInfo GetAirplaneExternalInfo(eAirplaneType type) =>
        (
            _externalConfigs.TryGetValue(type, out var info)
                ? info
                : _externalConfigs[type] = Game.Current.Resources.GetCopy<AirplaneExternalInfo>(ExternalPath.Of(type))
        )!;

    /// <summary>A shorter one while the airplane is taught in. Freighters have none.</summary>
    public AirplaneScheduleInfo? GetAirplaneScheduleConfig(eAirplaneType type)
    {
        // Both conditions must hold: while Airplane1 is being taught, Airplane1 gets its tutorial
        // schedule and Airplane2 its ordinary one.
        bool isTaught = type == TutorialsManager.TutorialAirplaneType && !TutorialsManager.IsAirplaneTutorialCompleted;
        // There is no fall-back from one dictionary to the other: a taught airplane without a
        // tutorial schedule gets null.
        return (isTaught ? _tutorialSchedules : _schedules).GetValueOrDefault(type);
    }

    /// <summary>The airplane in walk-in size.</summary>
    public SceneObject? GetAirplaneTemplate(eAirplaneType type) => Game.Current.Resources.Get<SceneObject>($"{type}/Airplane");

    public string GetAirplanePartsPath(eAirplaneType type) => $"{type}/Parts/";

    public string GetAirplanePartsPath() => GetAirplanePartsPath(FleetModel.SelectedAirplaneType);

    public string GetAirplanePath() => $"{FleetModel.SelectedAirplaneType}/";

    // ---- of the whole game

    public HeadquartersConfig GetheadquartersConfig() => Kept(ref _headquartersConfig, "HeadquartersConfig");

    /// <summary>Pictures and colours only: what lies in the suitcases is known to their model.</summary>
    public LootBoxConfig GetLootboxConfig() => Kept(ref _lootboxConfig, "LootBoxConfig");

    public WeatherConfig GetWeatherConfig() => Kept(ref _weatherConfig, "WeatherConfig");

    public BreakdownsInfo GetBreakdownsConfig() => Kept(ref _breakdownsConfig, "BreakdownsInfo");

    public WarehouseResourcesButtonConfig GetWarehouseResourcesButtonConfig() =>
        Kept(ref _resourcesButtonConfig, "WarehouseResourcesButtonConfig");

    public FacilityIdentificationIconsConfig GetFacilityIdentificationIconsConfig() =>
        Kept(ref _identificationIconsConfig, "FacilityIdentificationIcons");

    public ABTestConfig GetAbTestConfig() => Kept(ref _abTestConfig, "ABTestConfig");

    public CurrencyConfig GetCurrencyConfig() => Kept(ref _currencyConfig, "CurrencyConfig");

    public AirplanesRarityConfig GetAirplanesRarityConfig() => Kept(ref _rarityConfig, "AirplanesRarityConfig");

    public OnBoardingConfig GetOnBoardingConfig() => _onBoardingConfig;

    public CardRewardsConfig GetCardRewardsConfig() => _cardRewardsConfig;

    /// <summary>
    /// Not kept here: each call asks the resources again, and the result may be null.
    /// </summary>
    public static GameSettings? GetGameSettings() => Game.Current.Resources.Get<GameSettings>("GameSettings");

    /// <summary>
    /// Returns the field's asset while that is alive; otherwise reads the path and stores the
    /// result in the field. An asset that was released in the meantime is thus replaced on the next
    /// call and not handed out dead.
    /// </summary>
    private static T Kept<T>(ref T? kept, string path)
        where T : Asset => kept is { IsAlive: true } ? kept : kept = Game.Current.Resources.Get<T>(path)!;

    // ---- handed in by the start; the first table of an airplane stays

    public void SetCurrencyConfig(IConfig config) => _currencyConfig = config as CurrencyConfig ?? _currencyConfig;

    public void SetCardRewardsConfig(IConfig config) => _cardRewardsConfig = config as CardRewardsConfig ?? _cardRewardsConfig;

    public void SetAirplanesRarityRemoteConfig(IConfig config) => _rarityConfig = config as AirplanesRarityConfig ?? _rarityConfig;

    /// <summary>
    /// Unlike the setters around it, this one clears the field when the table is of another type;
    /// GetAbTestConfig then reads the content's asset.
    /// </summary>
    public void SetAbTestConfig(IConfig config) => _abTestConfig = config as ABTestConfig;

    public void SetOnBoardingConfig(IConfig config)
    {
        if (config is not OnBoardingConfig onBoarding)
            return;
        _onBoardingConfig = onBoarding;
        // The dismiss multipliers are taken from GameInfoModel at this moment, so the row of
        // GameInfoEnv has to come before that of OnBoardingSkipEnv. In the other order the table
        // would get the zeros of the empty default.
        onBoarding.SetDismiss(GameInfoModel.OnBoardingDismissInfo);
    }

    public void SetScheduleRemoteConfig(IConfig config)
    {
        if (config is AirplaneScheduleInfo schedule)
            (schedule.ForTutorial ? _tutorialSchedules : _schedules).TryAdd(schedule.AirplaneGlobalType, schedule);
    }

    public void SetFacilityRemoteConfig(IConfig config)
    {
        if (config is AirplaneFacilitiesInfo facilities)
            _facilitiesConfigs.TryAdd(facilities.AirplaneType, facilities);
    }

    public void SetAirplaneTrophyConfig(IConfig config)
    {
        // A road without a rewards table is not stored, so whoever goes through
        // AirplaneTrophyConfigs finds only those that came with one.
        if (config is AirplaneTrophyRoadInfo { RewardsTable: not null } road)
            _trophyConfigs.TryAdd(road.PlaneType, road);
    }

    public void SetAirplaneCargoRemoteConfig(IConfig config)
    {
        // One table covers several airplanes and is split here by type; types that it does not
        // list get no entry and read as null.
        if (config is AirplanesCargoContainerConfig all)
            foreach (var (type, cargo) in all.Info)
                _cargoConfigs.TryAdd(type, cargo);
    }

    public void SetBaseInfoRemoteConfig(IConfig config)
    {
        if (config is not AirplanesBaseInfoConfig all)
            return;
        foreach (var type in Enum.GetValues<eAirplaneType>())
        {
            // Every value of the enum needs its asset, as a missing one throws and the start
            // breaks off. The values are written into a copy, which leaves the shared asset as it
            // was.
            var airplane = RemoteLoader.LoadConfigFromResources<AirplaneConfig>(ConfigPath.Of(type));
            // An airplane without a row in the balance keeps the values of its asset and is still
            // stored.
            if (all.Info.TryGetValue(type, out var row))
                airplane.SetBaseInfo(
                    row.PurchaseType,
                    row.TicketMultiplier,
                    row.AirplaneRarity,
                    row.AirplaneSize,
                    row.ExperienceRatio,
                    row.ContainsKids
                );
            // Has no effect for a type that GetAirplaneConfig has already cached, so this must run
            // before anyone asks for a config.
            _baseConfigs.TryAdd(type, airplane);
        }
    }
}
