/*
 * Shares one greeting model and ties the signal to its command.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindWelcomeBack()
    {
        Shared<WelcomeBackModel>();
        Order<AvailableWelcomeBackSignal>().To<AvailableWelcomeBackCommand>();
    }
}
