namespace Quillmoor.Scripts.UI.HUD.HUDHider;

using Container;
using Quillmoor.Scripts.Models;

/// <summary>Makes room for all windows but those that leave the HUD in view.</summary>
public class HUDHiderByWindows : HUDHider
{
    protected static readonly string[] WindowsFromBelow =
    [
        "GateInfoWindow",
        "InternalUpgradeWindow",
        "ScheduleAirplaneWindow",
        "AirportUpgradeWindow",
        "DepositBoxWindow",
        "WarehouseWindow",
    ];

    /// <summary>Classes of windows that leave it in view.</summary>
    [Authored]
    private List<string> _allowedWindowsNames = [.. WindowsFromBelow];

    /// <summary>Classes of popups, which lie over the HUD.</summary>
    [Authored]
    private List<string> _fullSizePopupsName =
    [
        "MissionPopup",
        "GateUnlockPopup",
        "ConstructionPopup",
        "AirportUnlockWindow",
        "BuildersListPopup",
        "SettingsPopup",
        "RevenueBoosterPopUp",
        "VipPassengerPopup",
        "TlePreEventPopup",
        "TlePostEventPopup",
        "WildcardsPopup",
        "AirportHQWindow",
        "ConnectionLostPopup",
        "RateUsPopup",
        "TellUsPopup",
        "PlanePhaseSkipPopup",
        "AirplaneTrophyWindow",
        "RankingUpPopup",
        "PerformancePopup",
        "LanguagePopup",
        "LanguageConfirmationPopup",
        "QuitGamePopop",
        "MobileDialogPopup",
        "ShopConfigPopup",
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
    protected static bool IsIgnored(IBaseWindow window) => window.GetType().Name == "BuildersListPopup";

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
        var coming = GlobalWindowsModel.GetWindowsInOpeningStateByLayer(WindowLayers.Gameplay);
        if (!IsTolerated(GlobalWindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay)) || !IsTolerated(coming?.FirstOrDefault()))
            return false;
        SetSelfCheck(true);
        return CanShowCheck();
    }
}
