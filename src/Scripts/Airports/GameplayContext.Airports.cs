/*
 * Binds the map model and airport signals as shared, and ties two further signals to the commands
 * that carry them out.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindAirports()
    {
        Shared<MapModel>();
        Shared<AirportBoardingSignal>();
        Shared<OnRegionsInitialized>();
        Shared<PressAirportViewDoneButtonSignal>();
        Shared<ShowAirportResourcePunchAnimationSignal>();
        Order<AirportStartBuildSignal>().To<AirportBuildCommand>();
        Order<FinishAirportServeSignal>().To<FinishAirportServeCommand>();
    }
}
