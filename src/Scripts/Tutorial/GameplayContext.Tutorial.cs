namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindTutorial()
    {
        Shared<TutorialsManager>();
        Shared<PressAirportUpgradeSkipSignal>();
        Shared<StartUnlockTokensTutorialSignal>();
    }
}
