namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.OfflineProgress.Commands;
using Quillmoor.Scripts.OfflineProgress.Signals;

public sealed partial class GameplayContext
{
    private void BindOffline()
    {
        Shared<OfflineProgressModel>();
        Shared<OfflinePayout>();
        Order<RecalculateOfflineTimersSignal>().InSequence().To<RecalculateOfflineTimersCommand>().To<SettleAbsenceCommand>();
        Order<RecalculateOfflineProgressSignal>()
            .InSequence()
            .To<RecalculateOfflineTimersCommand>()
            .To<RecalculateOfflineProgressCommand>()
            .To<SettleAbsenceCommand>();
        Order<RecalculateBuildersSignal>().To<RecalculateBuildersCommand>();
        Order<RecalculateGatesDataSignal>().To<RecalculateGatesDataCommand>();
        Order<RecalculateAirportsDataSignal>().To<RecalculateAirportsDataCommand>();
        Order<RecalculateRVReductionTimersSignal>().To<RecalculateRVReductionTimersCommand>();
        Order<RecalculateRevenueBoosterSignal>().To<RecalculateRevenueBoosterCommand>();
        Order<RecalculateGatesStatusesSignal>().To<RecalculateGatesStatusesCommand>();
        Order<RecalculateAirportsStatusesSignal>().To<RecalculateAirportsStatusesCommand>();
        Order<RecalculateReassignedAirplanesSignal>().To<RecalculateReassignedAirplanesCommand>();
        Order<RecalculateAirplaneSignal>().To<RecalculateAirplaneCommand>();
        Order<RecalculateAirplaneScheduleSignal>().To<RecalculateAirplaneScheduleCommand>();
        Order<RecalculateFacilitiesBreakdownsSignal>().To<RecalculateFacilitiesBreakdownsCommand>();
        Order<RecalculateOfflineFormulasSignal>().To<RecalculateOfflineFormulasCommand>();
        Order<OfflineRewardSignal>().To<OfflineRewardCommand>();
        Order<RecalculateMissionsSignal>().To<RecalculateMissionsCommand>();
        Order<UpdateMissionsCollectFromFacilitySignal>().To<UpdateMissionsCollectFromFacilityCommand>();
    }
}
