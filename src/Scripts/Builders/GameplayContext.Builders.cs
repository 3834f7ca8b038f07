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
        Shared<OpenBuildersListSignal>();
        Shared<FacilityBuildFinishedSignal>();
        Order<FacilityBuildStartedSignal>().To<FacilityBuildStartedCommand>();
        Order<FinishConstructionSignal>().InSequence().To<FinishConstructionCommand>().To<CheckExperienceAfterConstructionCommand>();
    }
}
