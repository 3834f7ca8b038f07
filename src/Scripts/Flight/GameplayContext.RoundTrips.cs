/*
 * Registers the dispatcher and cargo rules as shared, and ties the two skip signals to their
 * commands.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindRoundTrips()
    {
        Shared<GlobalAirportsStatusUpdater>();
        Shared<CargoRules>();
        Order<SkipBoardingTimeSignal>().To<SkipBoardingTimeCommand>();
        Order<SkipFlightSignal>().To<SkipFlightCommand>();
    }
}
