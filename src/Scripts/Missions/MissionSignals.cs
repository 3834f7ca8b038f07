namespace Quillmoor.Scripts;

/// <summary>A mission of the chapter has begun, and there is something to do for it.</summary>
public sealed class StartNewMission : Signal<AMissionStrategy>;

/// <summary>A saved mission runs again.</summary>
public sealed class LoadCurrentMission : Signal<AMissionStrategy>;

/// <summary>All saved missions are back.</summary>
public sealed class LoadedAllActiveMissions : Signal;

/// <summary>With the mission's id.</summary>
public sealed class MissionProgressChanged : Signal<int>;

/// <summary>A mission of the chapter has reached its target, and can be claimed.</summary>
public sealed class CompleteMission : Signal<AMissionStrategy>;

/// <summary>The same for a mission of the event.</summary>
public sealed class CompleteEventMission : Signal<AMissionStrategy>;

/// <summary>The mission of this id was claimed, and is gone.</summary>
public sealed class CompletedMission : Signal<int>;

/// <summary>Asks to bring the saved chapter in line with the tables and the player's level.</summary>
public sealed class RecheckCurrentChapterSavesSignal : Signal;

/// <summary>Shows the missions' button in the HUD, or hides it.</summary>
public sealed class ShowMissionsPanelSignal : Signal<bool>;

/// <summary>A mission was claimed while a tutorial runs.</summary>
public sealed class PressCompleteTutorialMissionSignal : Signal;
