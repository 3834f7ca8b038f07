/*
 * Registers as shared the door, weather, schedule-hiding and skip-button types of the flight.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindFlight()
    {
        Shared<AirplaneDoor>();
        Shared<ChangeWeatherSignal>();
        Shared<ScheduleAirplaneHided>();
        Shared<ShowSkipButtonSignal>();
    }
}
