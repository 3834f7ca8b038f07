/*
 * Makes the level models and signals available for injection, and ties each experience signal to
 * the commands that answer it.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindLevels()
    {
        Shared<AccountLevelModel>();
        Shared<GlobalExperienceModel>();
        Shared<LevelUpSignal>();
        Order<GlobalExperienceSignal>().To<GlobalExperienceCommand>();
        Order<AccountLevelUpSignal>().To<AccountLevelUpCommand>().To<OpenRateUsPopupCommand>();
    }
}
