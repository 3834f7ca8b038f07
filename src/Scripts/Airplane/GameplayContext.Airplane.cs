namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindAirplane()
    {
        Shared<AirplaneBuilder>();
        Shared<OnAirplaneSwitched>();
        Shared<StartTakOffAnimation>();
    }
}
