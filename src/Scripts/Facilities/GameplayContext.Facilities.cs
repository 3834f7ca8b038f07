/*
 * Registers what the facility code needs from the context: views, factories and the queue manager
 * go through Component, the income and order services and the signals through Shared. The income
 * bubble, for one, has FacilityIncome injected and collects through it.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Factories;

public sealed partial class GameplayContext
{
    private void BindFacilities()
    {
        Component<BreakdownsView>();
        Component<IncomeGenerationViewFactory>();
        Component<ConstructionTimerFactory>();
        Component<GateUpgradeTimerFactory>();
        Component<VirtualQueueManager>();
        Shared<FacilityIncome>();
        Shared<FacilityOrders>();
        Shared<CheatsBreakdownsSignal>();
        Shared<FacilityBreakageSignal>();
        Shared<OnPlaneFacilityUpgradeSignal>();
        Shared<OpenFacilityUpgradesPanelSignal>();
        Shared<PassengerServedSignal>();
        Shared<PressCrewHireButtonSignal>();
        Shared<PressFacilityBuildButton>();
        Shared<PressFacilityUpgradeButtonSignal>();
    }
}
