/*
 * Ties the gate orders to the commands that carry them out, and registers the models, signals and
 * view helpers around gates. A signal named in an Order line has a command behind it; a signal
 * under Shared has none here and reaches whoever hears it, as AirportGateTutorial hears
 * ShowGateTutorialMaskSignal. BindGates ends by calling BindGateViews, so one call sets up both
 * halves.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindGates()
    {
        Shared<GatesModel>();
        Shared<GateAssignments>();
        Shared<DebuffsModel>();
        Shared<GateBuildedSignal>();
        Shared<CheckSurveyRulesSignal>();
        Shared<StartGateServeSignal>();
        Shared<ClearBoardingPassengersSignal>();
        // A signal's values reach the command as injected properties of the same type, so payload
        // and properties have to be changed together. FinishGateServeSignal, for one, carries an
        // int and a bool, and FinishGateServeCommand takes the int alone.
        Order<GateStartBuildSignal>().To<GateBuildCommand>();
        Order<GateAssignPlaneSignal>().To<GateAssignPlaneCommand>();
        Order<GateReassignPlaneRequestSignal>().To<GateReassignPlaneRequestCommand>();
        Order<GateReassignPlaneSignal>().To<GateReassignPlaneCommand>();
        Order<GateDismissPlaneRequestSignal>().To<GateDismissPlaneRequestCommand>();
        Order<GateDismissPlaneSignal>().To<GateDismissPlaneCommand>();
        Order<GateCancelPlaneSignal>().To<GateCancelPlaneCommand>();
        Order<GateAssignAirportSignal>().To<GateAssignAirportCommand>();
        Order<GateDismissAirportSignal>().To<GateDismissAirportCommand>();
        Order<FinishGateServeSignal>().To<FinishGateServeCommand>();
        BindGateViews();
    }

    private void BindGateViews()
    {
        Component<GateLoadingViewFactory>();
        Component<GateOnBoardingTimerFactory>();
        Component<ConveyorLuggageFactory>();
        Shared<TripClock>();
        Shared<FacilityRedirect>();
        Order<RedirectToPlaneFacilitySignal>().To<RedirectToPlaneFacilityCommand>();
        Shared<PlanePhaseSkip>();
        Order<OpenGateInfoSignal>().InSequence().To<OpenGateInfoCommand>();
        Shared<OpenGateInfoFromOtherScene>();
        Shared<PressGateInfoPlaneButtonSignal>();
        Shared<PressGatePlanesPanelItemButtonSignal>();
        Shared<PressGateBuildDoneSignal>();
        Shared<OnTutorialPassengerServedSignal>();
        Shared<OnSkipBoardingSignal>();
        Shared<AddTutorialComponentToAssignedPlaneSignal>();
        Shared<CanSkipPassengersBoardingInTutorial>();
        Shared<StartCargoPlaneTutorialSignal>();
        Shared<ShowGateTutorialMaskSignal>();
    }
}
