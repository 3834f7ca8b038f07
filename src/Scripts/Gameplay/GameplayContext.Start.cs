namespace Quillmoor.Scripts;

using DataRouter.Scripts;
using Framework.DataPlatform.Setup;
using Quillmoor.Scripts.OfflineProgress;

public sealed partial class GameplayContext
{
    /// <summary>From everything being bound to the first scene that players see, one step after the other.</summary>
    private void BindStart() =>
        On<GameContextStartSignal>()
            .InSequence()
            .Once()
            .To<InitializeEmptyConfigsCommand>()
            .To<RemoteLoader>()
            .To<ProgressMetadataCommand>()
            .To<PrepareShopBundlesCommand>()
            .To<TleLoader>()
            .To<InjectUpgradablesCommand>()
            .To<SetupPlanesConfigsCommand>()
            .To<InitializeAirplaneSavesCommand>()
            .To<RecalculatePlanesStarsCommand>()
            .To<CheckRequirementsCommand>()
            .To<SettleRoutesCommand>()
            .To<InitializeDebuffsCommand>()
            .To<ResumeMissionsCommand>()
            .To<RecalculateOfflineTimersCommand>()
            .To<RecalculateOfflineProgressCommand>()
            .To<UpdateBuildersCommand>()
            .To<SettleAbsenceCommand>()
            .To<TotalIncomeUpdateCommand>()
            .To<GameDataInitializeCommand>()
            .To<CheckAddressablesCommand>()
            .To<InitializeInAppPurchaseCommand>()
            .To<SortRewardsBattlePassCommand>()
            .To<AwaitComponentsCommand>()
            .To<PrepareWelcomeBackCommand>()
            .To<InitializeGameCheatsCommand>()
            .To<LoadGameplaySceneCommand>()
            .To<SessionStartCommand>();
}
