/*
 * Binds the fleet's models, services, signals and commands for the game's context. BindFleet is
 * the way in and calls the other three methods, which cover income, the shown airplane and the
 * screens. Shared is used for types bound by themselves, while Order ties a signal to the command
 * that answers it.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress.Commands;
using Quillmoor.Scripts.OfflineProgress.Signals;

public sealed partial class GameplayContext
{
    private void BindFleet()
    {
        // Has to be one instance for all, because it holds the airplanes and the selection that
        // the other classes read.
        Shared<FleetModel>();
        Shared<AirplaneStarsModel>();
        Shared<AirplaneTrophyService>();
        // Has no command here: FleetModel dispatches it, and listeners need the same instance to
        // hear it.
        Shared<PlaneFacilityStateChangedSignal>();
        Shared<OnEvolutionSignal>();
        Order<PurchaseAirplaneSignal>().To<PurchaseAirplaneCommand>();
        Order<AirplaneUpgradeSignal>().To<AirplaneUpgradeCommand>();
        // FleetModel dispatches this after a facility upgrade and then asks for the total income,
        // so the command must be done when the dispatch returns.
        Order<RecalculateAirplaneStarsSignal>().To<RecalculateAirplaneStarsCommand>();
        Order<CalculateAirplaneFlightDataSignal>().To<CalculateAirplaneFlightDataCommand>();
        Order<NewDaySignal>().To<NewDayCommand>();
        BindFleetIncome();
        BindShownAirplane();
        BindFleetScreens();
    }

    private void BindFleetScreens()
    {
        Shared<NewAirplaneQueue>();
        Shared<AirplaneVisits>();
        Shared<TripCancellation>();
        Shared<PlaneUpgradeStartedSignal>();
        Shared<PlaneUpgradeFinishedSignal>();
    }

    private void BindFleetIncome()
    {
        Shared<IncomeModel>();
        Shared<InstantCashModel>();
        Shared<OnManualIncomeFromFacilitySignal>();
        Order<AirplaneIncomePerMinuteSignal>().To<AirplaneIncomePerMinuteCommand>();
        Order<GateIncomePerMinuteSignal>().To<GateIncomePerMinuteCommand>();
        Order<RecalculateAirplaneManualIncomeSignal>().InSequence().To<RecalculateAirplaneManualIncomeCommand>();
        Order<RecalculateAirplaneCrewSignal>().InSequence().To<RecalculateAirplaneCrewCommand>();
        Order<RecalculateAirplanesBuildingDataSignal>().InSequence().To<RecalculateAirplanesBuildingDataCommand>();
    }

    private void BindShownAirplane()
    {
        Shared<AirplaneFlightScheduleModel>();
        Shared<AirplaneFlightModel>();
        Shared<AirplaneFlightFacilitiesModel>();
        Shared<OnAirplaneBuilded>();
        Order<SwitchAirplane>().To<SwitchAirplaneCommand>();
        Order<InitializeAirplane>().To<InitializeAirplaneCommand>();
        Order<DestroyAirplane>().To<DestroyAirplaneCommand>();
        Order<CheckAirplaneDownloadedSignal>().To<CheckAirplaneDownloadedCommand>();
        Order<FlightIncome>().To<FlightIncomeCommand>();
    }
}
