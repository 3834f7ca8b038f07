/*
 * Holds window copies and finds the one to open for a type. A manager's registration fills the
 * list with copies for its layer, made inside its container. TryGetWindow prefers such a copy and
 * otherwise hands out the shared template, which the caller has to copy and add, as
 * WindowService.Show does. Clearing and removal drop list entries and leave the windows themselves
 * alone.
 */
namespace Core.WindowsManager.Services;

using System.Diagnostics.CodeAnalysis;
using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using Core.WindowsManager.API;
using TessalyCore.WindowsManager;

public sealed class WindowCacheService : IWindowCacheService
{
    private readonly List<BaseWindow> _windows = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IWindowCacheModel CacheModel { get; set; }

    public void InitializeCachedWindows(IWindowManager? manager)
    {
        if (manager == null)
        {
            LogService.LogError(" Windows manager is null");
            return;
        }
        foreach (var type in CacheModel.GetWindowCache())
            if (Template(type) is { } template && template.WindowLayer == manager.WindowLayer)
                _windows.Add(template.Copy(manager.Container));
    }

    public bool TryGetWindow(Type type, [NotNullWhen(true)] out BaseWindow? window)
    {
        // Destroyed windows go first, or Find could return one of them.
        _windows.RemoveAll(static w => !w.IsAlive);
        window = _windows.Find(w => w.GetType() == type) ?? Template(type);
        if (window == null)
            LogService.LogWarning("Loaded window is empty");
        return window != null;
    }

    /// <summary>Read when first asked for: all of them would hold up the start.</summary>
    private static BaseWindow? Template(Type type)
    {
        var template = Game.Current.Resources.Get<BaseWindow>($"Windows/{type.Name}");
        // The exact type is required: a missing resource, or a window of a derived type, counts as
        // no template.
        if (template?.GetType() != type)
            return null;
        template.Object.IsActive = false; // copies sleep until they have their options
        return template;
    }

    public void ClearWindowsCache(WindowLayers layer)
    {
        // An empty cache is only logged; RemoveAll then finds nothing.
        if (_windows.Count == 0)
            LogService.LogDebug("Windows cache collection is empty");
        _windows.RemoveAll(w => w.WindowLayer == layer);
    }

    public void AddWindowToCache(BaseWindow window) => _windows.Add(window);

    public void RemoveWindowFromCache(BaseWindow window) => _windows.Remove(window);

    public bool IsCacheEmpty() => _windows.Count == 0;

    public bool IsCacheContains(BaseWindow window) => _windows.Contains(window);
}
