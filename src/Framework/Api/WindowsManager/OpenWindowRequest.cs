namespace Core.Api.WindowsManager;

public enum WindowLayers
{
    None,
    All,
    Gameplay,
    GlobalMap,
    FlightPhase,
    MaintenancePhase,
    Notification,
    Popup,
    HeadquarterAirport,
    PopupOverlay,
}

/// <summary>What happens when the layer has an open window.</summary>
public enum QueueOptions
{
    /// <summary>Nothing opens.</summary>
    None,
    Queued,

    /// <summary>The open window and all that wait make room.</summary>
    Force,

    /// <summary>The open window makes room and comes back afterwards.</summary>
    ForceQueued,
}

public enum AnimationOptions
{
    None,
    Instant,
}

/// <summary>What a window is opened with; windows that need more derive a record of their own.</summary>
public class WindowOptions;

/// <summary>Asks for a window. Two requests are never the same, whatever they say.</summary>
public sealed class OpenWindowRequest
{
    /// <summary>The window's class.</summary>
    public Type? Type;

    public WindowOptions WindowOptions = new();
    public AnimationOptions AnimationOptions;

    /// <summary>While this window is shown, no other opens.</summary>
    public bool IsBlacklistEnabled;

    public QueueOptions QueueOptions;

    /// <summary>Darkens what lies behind.</summary>
    public bool IsShadingEnabled = true;
}
