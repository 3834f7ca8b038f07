/*
 * Registers the models and signals around builders and ties three of the signals to the commands
 * that answer them.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindBuilders()
    {
        Shared<BuildersModel>();
        Shared<BuildTargets>();
        Shared<ReductionTimersModel>();
        Shared<FinishedConstructionSignal>();
        Shared<SkipByHardCurrencySignal>();
        Shared<SkipByRvSignal>();
        Shared<BuilderDataResolver>();
        Shared<BuildersPopupOpenedSignal>();
        Shared<PressBuildDoneButtonSignal>();
        Order<OpenBuildersListSignal>().To<OpenBuildersListCommand>();
        Shared<FacilityBuildFinishedSignal>();
        Order<FacilityBuildStartedSignal>().To<FacilityBuildStartedCommand>().To<FacilityReminderCommand>();
        // The order matters: with the two swapped, running work that is being paid off would still
        // be InProgress at the check and bring no experience.
        Order<FinishConstructionSignal>().InSequence().To<FinishConstructionCommand>().To<CheckExperienceAfterConstructionCommand>();
    }
}
