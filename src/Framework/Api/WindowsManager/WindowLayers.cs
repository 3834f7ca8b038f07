namespace TessalyCore.WindowsManager;

/// <summary>One window is open on each layer; the higher cover the lower.</summary>
public enum WindowLayers
{
    None,

    /// <summary>For asking and closing only.</summary>
    All,
    Gameplay,
    GlobalMap,
    FlightPhase,
    MaintenancePhase,
    Notification,
    Popup,
    HeadquarterAirport,

    /// <summary>Popups above popups.</summary>
    PopupOverlay,
}
