/*
 * Builds the ordered list of rows that the loader works through. Execute goes over it more than
 * once: first each row's table is filled and handed on, then the models of all rows load, and at
 * last they start, both in row order. A table made of several keys is one object that is passed to
 * several rows, and its model starts at the last of them. The constructor adds the rows directly
 * or through the Init methods, whose place among the other calls sets their place in the order.
 * Each key may be added only once, as a second time throws.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using static eRemoteConfigKey;

public sealed partial class RemoteLoader
{
    /// <summary>Freighters have no rooms.</summary>
    private static readonly eAirplaneType[] Airliners =
    [
        .. Enum.GetValues<eAirplaneType>().Where(type => type.GetPlaneClass() == eAirplaneClass.Passengers),
    ];
    /// <summary>
    /// Must stay below Airliners: static fields are set in the order of the text, and above it this
    /// would be given null.
    /// </summary>
    private static readonly ContentPath<eAirplaneType, AirplaneFacilitiesInfo> FacilitiesPath = new(
        "{airplane}/AirplaneFacilitiesInfo",
        Airliners
    );

    /// <summary>A row for each key: its record, its table, who is handed that, and the models that load and start in its
    /// place. The order counts: later rows rely on earlier ones.</summary>
    public RemoteLoader()
    {
        // The assets are loaded while the loader is constructed, and a missing one throws here,
        // before any row is worked on.
        var gates = LoadConfigFromResources<GatesInfo>("GatesInfo");
        var map = LoadConfigFromResources<MapRegionsInfo>("MapRegionsInfo");
        var deposit = LoadConfigFromResources<DepositConfig>("DepositConfig");
        var battlePass = LoadConfigFromResources<BattlePassConfig>("BattlePassConfig");
        var builders = LoadConfigFromResources<BuildersConfig>("BuildersConfig");
        var warehouse = LoadConfigFromResources<WarehouseConfig>("WarehouseConfig");
        var levels = new AirplanesLevelConfig();

        // Stands first because later rows read GameInfoModel while tables are handed on, such as
        // OnBoardingSkipEnv through the holder.
        Row<RemoteRemoteGameInfo>(GameInfoEnv, new GameInfoConfig())
            .For<GameInfoModel>()
            .Starts<GameScheduleModel>()
            .Starts<RevenueBoosterModel>()
            .Starts<ReductionTimersModel>();
        Row<RemoteGlobalExperienceData>(GlobalExperienceEnv, new GlobalExperienceConfig()).For<GlobalExperienceModel>();
        Row<RemoteAccountLevels>(AccountLevelsEnv, new AccountLevelInfo()).For<AccountLevelModel>();
        // Receivers are called in the order in which they are chained: the holder has the table
        // before PlayerMoneyModel gets it.
        Row<RemotePlayerCurrency, CurrencyConfig>(PlayerCurrencyEnv).Held(holder => holder.SetCurrencyConfig).For<PlayerMoneyModel>();
        // Has no receiver, since the table is only half filled here; the next row adds the ranks
        // and hands the whole to GatesModel.
        Row<RemoteGatesData>(GatesEnv, gates);
        Row<RemoteRanksInfo>(GateRanksInfoEnv, gates).For<GatesModel>();
        Row<RemoteAirportsData>(AirportsEnv, map);
        Row<RemoteAirportsUpgradeData>(AirportsUpgradeEnv, map);
        Row<RemoteRanksInfo>(AirportRanksInfoEnv, map).For<MapModel>();
        Row<RemotePushNotificationData, PushNotificationConfig>(PushNotificationConfigEnv).For<PushNotificationManager>();
        Row<RemoteVipPassengerX>(RVsVipPassengerEnv, new VipPassengerConfig()).For<VipPassengerModel>();
        Row<RemoteBalancingExchange>(BalancingExchangeEnv, new BalancingExchangeConfig()).For<BalancingExchangeModel>();
        Row<RemoteRateUsData>(RateUsIterationsEnv, new RateUsConfig()).For<RateUsModel>().Starts<SurveyModel>();
        Row<RemoteDepositeData>(DepositEnv, deposit);
        // DepositModel is listed here and once more at DepositResourcesRequiredEnv, so both its
        // InitSaves and its StartInitialize run twice and have to bear that.
        Row<RemoteRanksInfo>(DepositRanksInfoEnv, deposit).For<DepositModel>();
        Row<RemoteBattlePassMainData>(BattlePassMainEnv, battlePass);
        Row<RemoteBattlePassRoadmapData>(BattlePassRoadmapEnv, battlePass).For<BattlePassModel>();
        // To hands the table over without listing the model, so BuildersModel gets the same object
        // twice, first without the second key's data, but loads and starts only once.
        Row<RemoteBuilders>(BuildersEnv, builders).To<BuildersModel>();
        Row<RemoteBuildersConfig>(BuildersConfigEnv, builders).For<BuildersModel>();
        Row<RemoteOnBoardingSkipData>(OnBoardingSkipEnv, new OnBoardingConfig()).Held(holder => holder.SetOnBoardingConfig);
        Row<RemoteStoreData>(StoreConfigEnv, LoadConfigFromResources<ShopConfig>("StoreConfig"))
            .For<StoreModel>()
            .Starts<AdvertisingModel>()
            .Starts<OwedRewards>();
        Row<RemoteWarehouseData>(WarehouseEnv, warehouse);
        // Both models are given the same table object and start in this order.
        Row<RemoteRanksInfo>(WarehouseRanksInfoEnv, warehouse).For<WarehouseModel>().For<WarehouseResourcesModel>();
        Row<RemoteWarehouseResourcesRequired>(WarehouseResourcesRequiredEnv, new WarehouseResourcesRequiredConfig())
            .To<WarehouseModel>(model => model.SetResourcesRequiredConfig);
        // The safe starts once more: only now are the managers known who shorten its times.
        Row<RemoteDepositResourcesRequired>(DepositResourcesRequiredEnv, new DepositResourcesRequiredConfig())
            .To<DepositModel>(model => model.SetResourcesRequiredConfig)
            .Starts<DepositModel>();
        Row<RemoteAirplaneBaseInfo>(AirplanesBaseInfoEnv, new AirplanesBaseInfoConfig()).Held(holder => holder.SetBaseInfoRemoteConfig);
        Row<RemoteAirplaneCargoInfo>(AirplanesCargoEnv, new AirplanesCargoContainerConfig())
            .Held(holder => holder.SetAirplaneCargoRemoteConfig);
        // Handed over early, as with the builders; the model is listed only in the next row, when
        // the stars are in too.
        Row<RemoteAirplanesLevels>(AirplanesLevelsEnv, levels).To<AirplaneStarsModel>();
        Row<RemoteAirplanesStars>(AirplanesStarsEnv, levels).For<AirplaneStarsModel>();
        Row<RemoteAirplanesRarity, AirplanesRarityConfig>(AirplanesRarityInfoEnv).Held(holder => holder.SetAirplanesRarityRemoteConfig);
        Row<RemoteTloInfo>(TloEnv, new TloData()).For<TloModel>();
        Row<RemoteWildcards>(WildcardsEnv, new WildcardsData()).For<ResourceWildcardsModel>();
        Row<RemoteTutorialConfig>(TutorialConfigEnv, new TutorialConfig()).For<TutorialsManager>();
        InitLootbox();
        InitScheduleKeys();
        InitFacilitiesKeys();
        // No remote key: without a record and a table the row is passed over while texts are
        // fetched and filled, and serves only to give these models their place in the order.
        Row("Other")
            .Starts<FleetModel>()
            .Starts<CargoModel>()
            .Starts<AnalyticsModel>()
            .Starts<AirplaneTrophyService>()
            .Starts<LocalizationModel>();
        Row<RemoteDebuffs>(DebuffsEnv, new DebuffsConfig()).For<DebuffsModel>();
        InitMissions();
    }

    private void InitLootbox()
    {
        // Five rows fill this one object, and LootBoxModel gets it with the last of them. The
        // holder is not given this copy; its GetLootboxConfig reads the shared asset.
        var suitcases = LoadConfigFromResources<LootBoxConfig>("LootBoxConfig");
        Row<RemoteLootBoxChestsData>(LootBoxChestsEnv, suitcases);
        Row<RemoteAbTest, ABTestConfig>(ABTestEnv).Held(holder => holder.SetAbTestConfig);
        Row<RemoteLootBoxSequenceData>(LootBoxSequencesEnv, suitcases);
        Row<RemoteLootBoxVariationsData>(LootBoxVariationsEnv, suitcases);
        Row<RemoteLootBoxDropInfoData>(LootBoxDropInfoEnv, suitcases);
        Row<RemoteLootBoxConfigData>(LootBoxConfigEnv, suitcases).For<LootBoxModel>();
        Row<RemoteCardRewardsData>(CardRewardsConfigEnv, new CardRewardsConfig()).Held(holder => holder.SetCardRewardsConfig);
    }

    private void InitScheduleKeys()
    {
        foreach (var type in Airliners)
            Schedule(type, ScheduleEnv);
        // These two must match the taught airplanes in RemoteConfigsCommand.Keys, which asks for
        // the texts beforehand; change both together.
        Schedule(eAirplaneType.Airplane1, ScheduleTutorialEnv);
        Schedule(eAirplaneType.Airplane2, ScheduleTutorialEnv);

        // The key starts with the airplane's name, from which InitConfigs reads the type back for
        // records that want it. Each call makes a new record and table, so an airplane's ordinary
        // and tutorial schedules do not overwrite each other.
        void Schedule(eAirplaneType type, eRemoteConfigKey key) =>
            Row(
                    RemoteConfigsCommand.KeyOf(type, key),
                    new RemoteScheduleData { forTutorial = key == ScheduleTutorialEnv },
                    new AirplaneScheduleInfo()
                )
                .Held(holder => holder.SetScheduleRemoteConfig);
    }

    private void InitFacilitiesKeys()
    {
        // Each airliner needs its own facilities asset in the content, or the constructor throws.
        // Freighters get no row here.
        foreach (var type in Airliners)
            Row(
                    RemoteConfigsCommand.KeyOf(type, FacilitiesEnv),
                    new RemoteFacilitiesData(),
                    LoadConfigFromResources<AirplaneFacilitiesInfo>(FacilitiesPath.Of(type))
                )
                .Held(holder => holder.SetFacilityRemoteConfig);
    }

    private void InitMissions()
    {
        // One object gathers five keys; a new missions key has to go above the last row, or
        // MissionsModel would be handed the table before that key's data is in.
        var missions = new MissionsConfig();
        Row<RemoteMissionsInfo>(MissionsInfoEnv, missions);
        Row<RemoteRegularMissionSequencesData>(MissionsSequencesEnv, missions);
        Row<RemoteFullMissionsList>(FullMissionsListEnv, missions);
        Row<RemoteFullEventMissionsList>(EventMissionsListEnv, missions);
        Row<RemoteEventMissionSequencesData>(EventMissionsSequencesEnv, missions).For<MissionsModel>().Starts<EventMissionsModel>();
    }
}
