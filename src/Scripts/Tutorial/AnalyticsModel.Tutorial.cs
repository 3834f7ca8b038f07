/*
 * Sends the events for the start, each step and the end of a lesson under the name of its feature,
 * and opens the level record of the flight with which the game begins. The event methods keep no
 * state, while TutorialFlight asks the saved steps whether its level was opened before.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void TutorialStart(string feature, int id, int steps) =>
        Send(EventName.tutorial_start, ("feature", feature), ("tutorial_id", id), ("total_steps", steps));

    public void TutorialStepComplete(string feature, int step) =>
        Send(EventName.tutorial_step_complete, ("feature", feature), ("step_completed", step));

    public void TutorialComplete(string feature) => Send(EventName.tutorial_complete, ("feature", feature));

    /// <summary>The game begins aboard. The flight starts only once, however often the player comes back to it.</summary>
    public void TutorialFlight(eAirplaneType type)
    {
        int id = (int)type;
        // The scene is swapped at each call, before the check below, so coming back to the flight
        // is still reported while its level is not started twice.
        SwapScene((AnalyticsSceneType.airplane, id), (AnalyticsSceneType.airplane, id), null);
        if (AnalyticsSave.IsAnySteps(id))
            return;
        StartLevel(LevelType.tutorial, id, FleetModel[type].AirplaneAirport.GateIndexInProcess);
        StartStep(id, StepType.flight_phase, StepName.takeoff, addNewStep: true);
    }
}
