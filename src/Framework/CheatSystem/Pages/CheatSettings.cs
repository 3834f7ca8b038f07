/*
 * Offers two switches for the menu's own start options, both kept in the cheat service. Each
 * switch is made of three methods tied together by their ids: a toggle that flips the value, a
 * getter that reads it and a listener that passes a view's callback to the service's change event.
 * The toggle does not touch the view, which redraws when that event calls it back.
 */
namespace Core.CheatSystem.Injection;

using Container;
using Core.Api.CheatSystem;
using static Core.Api.CheatSystem.CheatMethodTypes;

/// <summary>The menu's own page.</summary>
[CheatClass("Cheat Settings"), CheatSortingOrder(9999)]
public sealed class CheatSettings
{
    private const string Id = "@cheat_settings_general",
        Title = "General";

    [Inject]
    public ICheatService CheatService { get; set; }

    /// <summary>
    /// The two ids must match those on the getter and the listener below, or the switch loses its
    /// value or its updates.
    /// </summary>
    [
        CheatGroup(Id, Title),
        CheatMethod("@showonstart_toggle", "Show On Start", Toggle),
        CheatDependencies("@showonstart_get", "@showonstart_listen")
    ]
    public void ToggleShowOnStart() => CheatService.ShowOnStart ^= true;

    [CheatGroup(Id, Title), CheatMethod("@showonstart_get", "", DataGetter), HideCheatView]
    public bool GetShowOnStart() => CheatService.ShowOnStart;

    /// <summary>
    /// CheatEntryView calls this with its Refresh and true when it is set up, and with false when
    /// it is destroyed, so the parameters must keep this order.
    /// </summary>
    [CheatGroup(Id, Title), CheatMethod("@showonstart_listen", "", Listener)]
    public void ShowOnStartHandler(Action callback, bool subscribe)
    {
        if (subscribe)
            CheatService.OnShowOnStartChanged += callback;
        else
            CheatService.OnShowOnStartChanged -= callback;
    }

    [CheatGroup(Id, Title), CheatMethod("@collapsegroupsonstart_toggle", "Collapse Groups On Start", Toggle)]
    [CheatDependencies("@collapsegroupsonstart_get", "@collapsegroupsonstart_listen")]
    public void ToggleCollapseGroupsOnStart() => CheatService.CollapseGroupsOnStart ^= true;

    [CheatGroup(Id, Title), CheatMethod("@collapsegroupsonstart_get", "", DataGetter), HideCheatView]
    public bool GetCollapseGroupsOnStart() => CheatService.CollapseGroupsOnStart;

    [CheatGroup(Id, Title), CheatMethod("@collapsegroupsonstart_listen", "", Listener)]
    public void CollapseGroupsOnStartHandler(Action callback, bool subscribe)
    {
        if (subscribe)
            CheatService.OnCollapsedGroupsOnStartChanged += callback;
        else
            CheatService.OnCollapsedGroupsOnStartChanged -= callback;
    }
}
