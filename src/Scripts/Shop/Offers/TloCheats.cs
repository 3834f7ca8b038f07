/*
 * Gives testers commands for the timed offers, each passed straight on to TloModel, so no state is
 * kept here. Activating begins the offers that have no save yet, whatever their conditions say.
 * Deactivating empties the saved list, after which ended offers can begin again too.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "TLO": starts and ends the offers that last for a time.</summary>
[CheatClass(Group), CheatContext(GameplayContextKey)]
public sealed class TloCheats
{
    private const string Group = "TLO";

    [Inject]
    public TloModel TloModel { get; set; }

    [CheatGroup(Group, Group), CheatMethod("ActivateTlo", "Activate Tlo", Operation)]
    public void ActivateTlo() => TloModel.ForceActivateTlo();

    [CheatGroup(Group, Group), CheatMethod("DeactivateTlo", "Deactivate Tlo", Operation)]
    public void DeactivateTlo() => TloModel.ForceDeactivateTlo();

    [CheatGroup(Group, Group), CheatMethod("DropDailyTloCounter", "Drop Daily Tlo Counter", Operation)]
    public void DropDailyTloCounter() => TloModel.DropDailyTloCounter();

    [CheatGroup(Group, Group), CheatMethod("RefreshTimers", "Resfresh Timers", Operation)]
    public void RefreshTimers() => TloModel.RefreshTimers();

    /// <summary>
    /// Leaves five seconds on each saved offer; the usual tick then ends those still running.
    /// </summary>
    [CheatGroup(Group, Group), CheatMethod("EndTimers", "EndTimers", Operation)]
    public void EndTimers() => TloModel.EndTimers();
}
