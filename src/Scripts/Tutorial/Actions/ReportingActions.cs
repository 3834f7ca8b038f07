namespace Quillmoor.Scripts.Tutorial.Actions;

/// <summary>Reports on a feature that is taught inside a tutorial. The tutorial itself is reported without being told to.</summary>
public abstract class ReportingAction : TutorialAction
{
    [Authored]
    protected string FeatureName = "";

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }
}

public sealed class SendStartTutorialAnalytics : ReportingAction
{
    [Authored]
    private int _tutorialId,
        _totalSteps;

    protected override void OnEnter() => AnalyticsModel.TutorialStart(FeatureName, _tutorialId, _totalSteps);
}

public sealed class SendStepCompleteTutorialAnalytics : ReportingAction
{
    [Authored]
    private MachineInt _stepCompleted;

    protected override void OnEnter() => AnalyticsModel.TutorialStepComplete(FeatureName, Run[_stepCompleted]);
}

public sealed class SendCompleteTutorialAnalytics : ReportingAction
{
    protected override void OnEnter() => AnalyticsModel.TutorialComplete(FeatureName);
}
