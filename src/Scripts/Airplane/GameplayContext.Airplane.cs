namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindAirplane()
    {
        Shared<AirplaneBuilder>();
        Shared<DestroyAirplane>();
        Shared<OnAirplaneSwitched>();
        Shared<StartTakOffAnimation>();
    }
}
