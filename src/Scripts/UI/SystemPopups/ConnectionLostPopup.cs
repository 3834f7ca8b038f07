namespace Quillmoor.Scripts.UI.SystemPopups;

public sealed class ConnectionLostPopupOptions : WindowOptions
{
    /// <summary>The player may try again at once.</summary>
    public bool RetryWindowEnabledOnStart;
}

/// <summary>Holds the game until there is a connection again.</summary>
public sealed class ConnectionLostPopup : BaseOptionsWindow<ConnectionLostPopupOptions>
{
    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;
}
