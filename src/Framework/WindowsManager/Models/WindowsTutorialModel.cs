/*
 * Keeps a blocking flag and a set of unlocked window types. Neither changes the other: IsBlocked
 * reads the set alone, so callers join the two, as WindowService.MayOpen does before it raises
 * Refused.
 */
namespace Core.WindowsManager.Models;

using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.Options;

public sealed class WindowsTutorialModel : IWindowsTutorialModel
{
    private readonly HashSet<Type> _unlocked = [];

    [Inject]
    public ILogService LogService { get; set; }

    public GameEvent<OpenWindowRequest> Refused { get; } = new();
    public bool IsWindowsBlocked { get; private set; }

    public void WindowsBlocked(bool isBlocked) => IsWindowsBlocked = isBlocked;

    /// <summary>
    /// Types start out blocked, because the set starts empty; BlockAll returns to that state.
    /// </summary>
    public bool IsBlocked(Type window) => !_unlocked.Contains(window);

    public void UnlockWindows(Type[]? windows)
    {
        if (AreGiven(windows))
            _unlocked.UnionWith(windows!);
    }

    public void BlockWindows(Type[]? windows)
    {
        if (AreGiven(windows))
            _unlocked.ExceptWith(windows!);
    }

    private bool AreGiven(Type[]? windows)
    {
        if (windows == null)
            LogService.LogError("Window types is null");
        return windows != null;
    }

    public void BlockAll() => _unlocked.Clear();
}
