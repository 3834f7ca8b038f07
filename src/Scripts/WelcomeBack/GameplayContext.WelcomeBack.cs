namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindWelcomeBack()
    {
        Shared<AvailableWelcomeBackSignal>();
    }
}
