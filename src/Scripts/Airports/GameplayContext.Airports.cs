namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindAirports()
    {
        Shared<MapModel>();
        Shared<AirportBoardingSignal>();
        Order<AirportStartBuildSignal>().To<AirportBuildCommand>();
        Order<FinishAirportServeSignal>().To<FinishAirportServeCommand>();
    }
}
