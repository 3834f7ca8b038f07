namespace Core.Api.WindowsManager.Options;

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

/// <summary>Asks for a window. Two requests are never the same, whatever they say. Not to be changed once it is sent:
/// it may wait, and be sent again.</summary>
public sealed class OpenWindowRequest : IComparable<OpenWindowRequest>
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

    /// <summary>Another request for the same, which meets a taken layer in another way.</summary>
    public OpenWindowRequest Copy(QueueOptions queueOptions)
    {
        var copy = (OpenWindowRequest)MemberwiseClone();
        copy.QueueOptions = queueOptions;
        return copy;
    }

    public int CompareTo(OpenWindowRequest? other) => ReferenceEquals(this, other) ? 0 : 1;
}
