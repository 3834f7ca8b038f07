namespace Quillmoor.Scripts.Analytics;

using global::Core.Enums;
using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void TutorialStart(eTutorialType type, int steps) =>
        Send(AnalyticsHelper.EventName.tutorial_start, ("feature", $"{type}"), ("tutorial_id", (int)type), ("total_steps", steps));

    public void TutorialStepComplete(eTutorialType type, int step) =>
        Send(AnalyticsHelper.EventName.tutorial_step_complete, ("feature", $"{type}"), ("step_completed", step));

    public void TutorialComplete(eTutorialType type) => Send(AnalyticsHelper.EventName.tutorial_complete, ("feature", $"{type}"));
}
