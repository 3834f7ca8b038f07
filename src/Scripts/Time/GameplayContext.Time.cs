/*
 * Binds the game's schedule and the clock it reads.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindTime()
    {
        Shared<GameScheduleModel>();
        Shared<TimeManager>();
    }
}
