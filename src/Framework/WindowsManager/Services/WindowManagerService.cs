/*
 * Maps each layer to one manager and announces changes. WindowService answers an added manager by
 * asking the layer's queue, and a removed one by ending the layer's windows; the window cache is
 * filled and cleared along with it. WindowService finds the manager for a window through
 * TryGetWindowManager.
 */
namespace Core.WindowsManager.Services;

using System.Diagnostics.CodeAnalysis;
using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.Manager;
using Core.WindowsManager.API;
using TessalyCore.WindowsManager;

public sealed class WindowManagerService : IWindowManagerService
{
    private readonly Dictionary<WindowLayers, IWindowManager> _managers = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IWindowCacheService WindowCacheService { get; set; }

    public event Action<WindowLayers>? OnWindowManagerAdded;
    public event Action<WindowLayers>? OnWindowManagerRemoved;

    public void RegisterWindowManager(IWindowManager? manager)
    {
        // The first manager of a layer keeps it: TryAdd refuses a second one, which causes neither
        // event nor caching.
        if (manager == null)
            LogService.LogError("Can't register window manager, input manager is null");
        else if (!_managers.TryAdd(manager.WindowLayer, manager))
            LogService.LogWarning($"Window manager is exist with layer: {manager.WindowLayer}");
        else
        {
            OnWindowManagerAdded?.Invoke(manager.WindowLayer);
            WindowCacheService.InitializeCachedWindows(manager);
        }
    }

    public void RemoveWindowManager(IWindowManager? manager)
    {
        // Only the registered manager can vacate its layer, so a refused one cannot remove the
        // manager in place.
        if (manager == null)
            LogService.LogError("Can't remove window manager, input manager is null");
        else if (_managers.GetValueOrDefault(manager.WindowLayer) != manager)
            LogService.LogWarning($"Window manager is empty in current layer: {manager.WindowLayer}");
        else
        {
            // Out of the map before the event, so that WindowService.Hide finds no manager and
            // ends its windows without an animation.
            _managers.Remove(manager.WindowLayer);
            OnWindowManagerRemoved?.Invoke(manager.WindowLayer);
            WindowCacheService.ClearWindowsCache(manager.WindowLayer);
        }
    }

    public bool TryGetWindowManager(WindowLayers layer, [NotNullWhen(true)] out IWindowManager? manager)
    {
        bool isThere = _managers.TryGetValue(layer, out manager);
        if (!isThere && !Game.Current.IsQuitting) // at the end, layers go before their windows
            LogService.LogWarning("Window managers collection is empty");
        return isThere;
    }
}
