/*
 * Switches TimeManager between the device's clock and the time service from a cheat toggle, whose
 * getter reports the mode and whose listener hears of each press.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "InternetTimeCheck": the server's clock or the device's.</summary>
[CheatClass("InternetTimeCheck"), CheatContext(GameplayContextKey)]
public sealed class InternetTimeCheckCheat
{
    private const string Id = "Internet Time",
        Title = "Time Internet Check";

    private readonly GameEvent _onInternetTimeModeStateChange = new();

    [Inject]
    public TimeManager TimeManager { get; set; }

    [
        CheatGroup(Id, Title),
        CheatMethod("ui_toggle", "Activate Local Time", Toggle),
        CheatDependencies("InternetTime_mode_get", "InternetTime_mode_listen")
    ]
    public void ToggleInternetTimeParser()
    {
        // True means the device's clock. Turning it on also stores 0 in the settings, which
        // InitTimeManager reads at the next start, so the choice outlasts the session.
        TimeManager.SetOfflineMode(!TimeManager.OfflineCheck);
        // Raised after the switch, so a listener that asks for the state gets the new one.
        _onInternetTimeModeStateChange.Raise();
    }

    [CheatGroup(Id, Title), CheatMethod("InternetTime_mode_get", "", DataGetter), HideCheatView]
    public bool GetInternetTimeParserState() => TimeManager.OfflineCheck;

    [CheatGroup(Id, Title), CheatMethod("InternetTime_mode_listen", "", Listener), HideCheatView]
    public void ListenInternetTimeParserState(Action callback, bool subscribe) =>
        _onInternetTimeModeStateChange.Listen(callback, subscribe);
}
