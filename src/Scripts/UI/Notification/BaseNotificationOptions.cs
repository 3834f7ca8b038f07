namespace Quillmoor.Scripts.UI.Notification;

using Quillmoor.Scripts.Core.Pool;

/// <summary>What an alert says, and where.</summary>
public class BaseNotificationOptions : IComponentFactoryArgs
{
    public string Description = "";

    /// <summary>Window pixels from below.</summary>
    public float YPosition = (int)Game.Current.Screen.Height / 2;

    /// <summary>Over all windows, not below popups.</summary>
    public bool CanvasOverlaySorting;
}
