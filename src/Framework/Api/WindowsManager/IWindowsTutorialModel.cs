namespace Core.Api.WindowsManager;

using Core.Api.WindowsManager.Options;
using static Core.Api.Injection.NullObject;

/// <summary>Which windows a running tutorial lets open.</summary>
public interface IWindowsTutorialModel
{
    /// <summary>A window was asked for while it was blocked.</summary>
    GameEvent<OpenWindowRequest> Refused { get; }
    void WindowsBlocked(bool isBlocked);
    bool IsWindowsBlocked { get; }

    /// <summary>The tutorial has not unlocked it.</summary>
    bool IsBlocked(Type window);
    void UnlockWindows(Type[]? windows);
    void BlockWindows(Type[]? windows);
    void BlockAll();
}

public sealed class NullWindowsTutorialModel : IWindowsTutorialModel
{
    public GameEvent<OpenWindowRequest> Refused { get; } = new();

    public void WindowsBlocked(bool isBlocked) => Warn(this);

    public bool IsWindowsBlocked => false;

    public bool IsBlocked(Type window) => Warn(this, false);

    public void UnlockWindows(Type[]? windows) => Warn(this);

    public void BlockWindows(Type[]? windows) => Warn(this);

    public void BlockAll() => Warn(this);
}
