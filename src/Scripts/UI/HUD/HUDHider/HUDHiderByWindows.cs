/*
 * Hides its group when a window opens that is on neither of its two name lists, and shows it again
 * once a closing window leaves nothing in the way. Two window signals drive OnWindowOpen and
 * OnWindowClose; the closing side asks CheckWindowClosed, which looks at the gameplay layer in
 * WindowsModel and then at the other hiders on the same object. Derived classes override these
 * steps and reuse IsTolerated and IsIgnored.
 */
namespace Quillmoor.Scripts.UI.HUD.HUDHider;

using Quillmoor.Scripts.UI.Builders;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.Settings;
using Quillmoor.Scripts.UI.SkipPhase;
using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Makes room for all windows but those that leave the HUD in view.</summary>
public class HUDHiderByWindows : HUDHider
{
    protected static readonly string[] WindowsFromBelow =
    [
        nameof(GateInfoWindow),
        nameof(InternalUpgradeWindow),
        nameof(ScheduleAirplaneWindow),
        nameof(AirportUpgradeWindow),
        nameof(DepositBoxWindow),
        nameof(WarehouseWindow),
    ];

    /// <summary>Classes of windows that leave it in view.</summary>
    [Authored]
    private List<string> _allowedWindowsNames = [.. WindowsFromBelow];

    /// <summary>Classes of popups, which lie over the HUD.</summary>
    [Authored]
    private List<string> _fullSizePopupsName =
    [
        nameof(MissionPopup),
        nameof(GateUnlockPopup),
        nameof(ConstructionPopup),
        nameof(AirportUnlockWindow),
        nameof(BuildersListPopup),
        nameof(SettingsPopup),
        nameof(RevenueBoosterPopUp),
        nameof(VipPassengerPopup),
        nameof(TlePreEventPopup),
        nameof(TlePostEventPopup),
        nameof(WildcardsPopup),
        nameof(AirportHQWindow),
        nameof(ConnectionLostPopup),
        nameof(RateUsPopup),
        nameof(TellUsPopup),
        nameof(PlanePhaseSkipPopup),
        nameof(AirplaneTrophyWindow),
        nameof(RankingUpPopup),
        nameof(PerformancePopup),
        nameof(LanguagePopup),
        nameof(LanguageConfirmationPopup),
        nameof(QuitGamePopop),
        nameof(MobileDialogPopup),
        nameof(ShopConfigPopup),
    ];

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public WindowsModel GlobalWindowsModel { get; set; }

    protected override void OnStart()
    {
        Hear(HandleOpenWindowSignal, OnWindowOpen);
        Hear(HandleCloseWindowSignal, OnWindowClose);
    }

    /// <summary>The builders lie over whatever made it go.</summary>
    protected static bool IsIgnored(IBaseWindow window) => window is BuildersListPopup;

    /// <summary>
    /// No window at all counts as tolerated, so an empty layer does not keep the HUD away. Names
    /// are compared with the exact runtime class, so a subclass of a listed window needs its own
    /// entry.
    /// </summary>
    protected bool IsTolerated(IBaseWindow? window) =>
        window?.GetType().Name is not { } name || _allowedWindowsNames.Contains(name) || _fullSizePopupsName.Contains(name);

    protected virtual void OnWindowOpen(IBaseWindow window)
    {
        if (!IsTolerated(window))
            Hide();
    }

    protected virtual void OnWindowClose(IBaseWindow window)
    {
        if (!IsIgnored(window) && CheckWindowClosed())
            Show();
    }

    /// <summary>Whether the full-screen windows that are there, or on their way, and all other rules let it be seen.</summary>
    protected virtual bool CheckWindowClosed()
    {
        // A window still opening counts like an open one; otherwise the HUD would flash up between
        // two windows that follow each other.
        var coming = GlobalWindowsModel.GetWindowsInOpeningStateByLayer(WindowLayers.Gameplay);
        if (!IsTolerated(GlobalWindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay)) || !IsTolerated(coming?.FirstOrDefault()))
            return false;
        // CanShowCheck skips this hider, so this does not change the answer below. It is for the
        // others: if one of them still says no now, its later yes can show the group only when
        // this rule no longer objects.
        SetSelfCheck(true);
        return CanShowCheck();
    }
}
