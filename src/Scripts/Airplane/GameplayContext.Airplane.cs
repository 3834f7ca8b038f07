/*
 * Binds the airplane's two components and its shared builders, models and signals, among them
 * StartTakOffAnimation and StopTakeInAnimation, which the wheels and lamps receive by injection to
 * follow take-off and landing.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindAirplane()
    {
        Component<AirplaneSwitcher>();
        Component<RenderFeaturesManager>();
        Shared<AirplaneBuilder>();
        Shared<AirplaneEvolutionModel>();
        Shared<AirplanePainting>();
        Shared<InternalFacilitiesBuilder>();
        Shared<AirplaneDoorState>();
        Shared<AirplaneLandingPointSignal>();
        Shared<AirplaneTakeInOffStartedSignal>();
        Shared<StopTakeInAnimation>();
        Shared<OnAirplaneSwitched>();
        Shared<StartTakOffAnimation>();
    }
}
