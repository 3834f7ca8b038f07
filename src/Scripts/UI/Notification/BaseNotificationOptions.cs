namespace Quillmoor.Scripts.UI.Notification;

using Quillmoor.Scripts.Core.Pool;

/// <summary>What an alert says, and where.</summary>
public class BaseNotificationOptions : IComponentFactoryArgs
{
    /// <summary>None: anywhere.</summary>
    public List<eSceneType>? ShowInScenes;

    public string Description = "";

    /// <summary>Window pixels from below.</summary>
    public float YPosition = (int)Game.Current.Screen.Height / 2;

    /// <summary>Over all windows, not below popups.</summary>
    public bool CanvasOverlaySorting;
}

public sealed class ReachLevelNotificationOptions : BaseNotificationOptions
{
    /// <summary>The level that is needed.</summary>
    public string Target = "";
}

public sealed class SafeDepositNotificationOptions : IComponentFactoryArgs
{
    public string Description = "";
}
