/*
 * Registers the missions' models, condition checks and signals for injection, and ties
 * RecheckCurrentChapterSavesSignal to its command. Sender and listener of a signal such as
 * CompleteMission must meet on the same object, hence the shared bindings.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindMissions()
    {
        Shared<MissionsModel>();
        Shared<MissionGuide>();
        Shared<MissionTargets>();
        Shared<AvailableMissions>();
        Shared<MissionsStartConditions>();
        Shared<TutorialMissionsStartConditions>();
        Shared<MissionNarrativeModel>();
        Shared<StartNewMission>();
        Shared<LoadCurrentMission>();
        Shared<LoadedAllActiveMissions>();
        Shared<MissionProgressChanged>();
        Shared<CompleteMission>();
        Shared<CompleteEventMission>();
        Shared<CompletedMission>();
        Shared<ShowMissionsPanelSignal>();
        Shared<PressCompleteTutorialMissionSignal>();
        Order<RecheckCurrentChapterSavesSignal>().To<RecheckCurrentChapterSavesCommand>();
    }
}
