/*
 * Shows the server time in the cheat menu and keeps that message current. The menu's callback is
 * tied to two events, the time service's own and the one behind the button, so either of them
 * refreshes the text.
 */
namespace Core.TimeService;

using Container;
using Core.Api.CheatSystem;
using Core.Api.TimeService;

/// <summary>Shows testers the time that the game goes by.</summary>
[CheatClass("Time"), CheatSortingOrder(2000), CheatContext(CheatPages.FrameworkContext)]
public sealed class TimeServiceCheats
{
    private const string Group = "general_time",
        Title = "General Info";

    private event Action? OnTimeUpdate;

    [Inject]
    public ITimeService TimeService { get; set; }

    [CheatGroup(Group, Title), CheatMethod("general_info_message", "", CheatMethodTypes.Message), CheatDependencies("general_info_listen")]
    public CheatMessageData GeneralInfoMessage() =>
        new(CheatMessageTypes.Info, $"Last Updated Server Time: <color=#FAFF00>{TimeService.GetLastServerTime()}</color>");

    /// <summary>
    /// Asks no server; it only has the listeners read the time again.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("server_time_update", "Update Server Time", CheatMethodTypes.Operation)]
    public void UpdateServerTime() => OnTimeUpdate?.Invoke();

    [CheatGroup(Group, Title), CheatMethod("general_info_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void ListenGeneralInfo(Action callback, bool subscribe)
    {
        // Removing first keeps a repeated subscription from calling back twice. Removing a
        // callback that was not there does nothing.
        TimeService.OnTimeUpdated -= callback;
        OnTimeUpdate -= callback;
        if (!subscribe)
            return;
        TimeService.OnTimeUpdated += callback;
        OnTimeUpdate += callback;
    }
}
