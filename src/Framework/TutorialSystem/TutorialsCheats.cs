/*
 * Offers cheats to skip the running tutorial and to choose whether a skip marks it as completed.
 * CheatDependencies refers to other cheats by the id given in their CheatMethod, so an id has to
 * be changed in both places. Two events tell the page to refresh: one passes on the service's
 * begin and complete events, the other follows the toggle.
 */
namespace Core.TutorialSystem.Cheats;

using Container;
using Core.Api.CheatSystem;
using Core.Api.TutorialSystem;
using static Core.Api.CheatSystem.CheatMethodTypes;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>The page "Tutorial System": skips the tutorial that runs, for good or for now.</summary>
[CheatClass("Tutorial System"), CheatContext(FrameworkContext), CheatSortingOrder(2100)]
public sealed class TutorialsCheats
{
    private const string Group = "tutorial_settings",
        Title = "Tutorial Settings";

    private readonly GameEvent _onTutorialChange = new(),
        _onTutorialMarkChange = new();
    /// <summary>
    /// Starts as true, so a skip counts as completion until the toggle is used.
    /// </summary>
    private bool _markTutorialAsCompleted = true;

    [Inject]
    public ITutorialService TutorialService { get; set; }

    [PostConstruct]
    public void Begin()
    {
        // The event's argument is dropped, because CurrentTutorialMessage reads the current id
        // anew from the service.
        TutorialService.OnTutorialBeginEvent.Add(_ => _onTutorialChange.Raise());
        TutorialService.OnTutorialCompleteEvent.Add(_ => _onTutorialChange.Raise());
    }

    [CheatGroup(Group, Title), CheatMethod("toggle_tutorial_as_completed", "Mark Tutorial As Completed", Toggle)]
    [CheatDependencies("tutorial_mark_as_completed_get", "tutorial_mark_as_completed_listen")]
    public void ToggleTutorialAsCompleted()
    {
        // The flag changes before the event is raised, so a listener that calls the getter sees
        // the new value.
        _markTutorialAsCompleted = !_markTutorialAsCompleted;
        _onTutorialMarkChange.Raise();
    }

    [CheatGroup(Group, Title), CheatMethod("tutorial_mark_as_completed_get", "", DataGetter), HideCheatView]
    public bool GetTutorialMarkState() => _markTutorialAsCompleted;

    [CheatGroup(Group, Title), CheatMethod("tutorial_mark_as_completed_listen", "", Listener), HideCheatView]
    public void TutorialMarkListen(Action callback, bool subscribe) => _onTutorialMarkChange.Listen(callback, subscribe);

    [CheatGroup(Group, Title), CheatMethod("tutorial_skip_operation", "Skip Current Tutorial", Operation)]
    public void SkipTutorialButton()
    {
        // Without a running tutorial there is no current id to complete, and the button does
        // nothing.
        if (TutorialService.IsRunning)
            TutorialService.TryCompleteTutorial(TutorialService.CurrentTutorialId, _markTutorialAsCompleted, forceComplete: false);
    }

    /// <summary>
    /// The pattern needs at least one character, so a null id and an empty one both give the second
    /// text.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("current_tutorial_message", "", Message), CheatDependencies("tutorial_listen")]
    public CheatMessageData CurrentTutorialMessage() =>
        Info(TutorialService.CurrentTutorialId is [_, ..] id ? $"Current tutorial id: {id}" : "There is no tutorial at the moment");

    [CheatGroup(Group, Title), CheatMethod("tutorial_listen", "", Listener), HideCheatView]
    public void TutorialListen(Action callback, bool subscribe) => _onTutorialChange.Listen(callback, subscribe);
}
