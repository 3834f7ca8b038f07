/*
 * Adds cheats that turn the tutorials off and on again. DisableTutorial flips the flag kept by
 * TutorialsManager, IsDisableTutorial reads it back, and DisableTutorialListen lets a caller hear
 * of the change through the event raised at the end of the switch.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

public sealed partial class SceneCheatService
{
    private const string Lessons = "Tutorial";

    private readonly GameEvent _onDisableTutorial = new();

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    /// <summary>Switching them off closes the game.</summary>
    [
        CheatGroup(Lessons, Lessons),
        CheatMethod("disable_tutorial", "Disable Tutorial", Toggle),
        CheatDependencies("is_disable_tutorial", "disable_tutorial_listen")
    ]
    public void DisableTutorial()
    {
        TutorialsManager.SetDisableTutorial(!TutorialsManager.DisableTutorial, needRestartGame: true);
        MissionsModel.SaveData();
        _onDisableTutorial.Raise();
    }

    /// <summary>
    /// The names given here and to the listener below must match those in CheatDependencies above,
    /// since only these strings tie the three methods together.
    /// </summary>
    [CheatGroup(Lessons, Lessons), CheatMethod("is_disable_tutorial", "is disable tutorial", DataGetter), HideCheatView]
    public bool IsDisableTutorial() => TutorialsManager.DisableTutorial;

    [CheatGroup(Lessons, Lessons), CheatMethod("disable_tutorial_listen", "", Listener)]
    public void DisableTutorialListen(Action callback, bool subscribe) => _onDisableTutorial.Listen(callback, subscribe);
}
