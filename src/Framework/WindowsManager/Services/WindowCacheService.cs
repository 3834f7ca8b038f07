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
    private readonly List<BaseWindow> _windows = [],
        _templates = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IWindowCacheModel CacheModel { get; set; }

    public void UpdateWindowCache()
    {
        foreach (var (_, template) in Game.Current.Resources.GetAll<BaseWindow>("Windows"))
        {
            template.Object.IsActive = false; // copies sleep until they have their options
            _templates.Add(template);
        }
    }

    public void InitializeCachedWindows(IWindowManager? manager)
    {
        if (manager == null)
        {
            LogService.LogError(" Windows manager is null");
            return;
        }
        foreach (var type in CacheModel.GetWindowCache())
            if (_templates.Find(t => t.GetType() == type && t.WindowLayer == manager.WindowLayer) is { } template)
                _windows.Add(template.Copy(manager.Container));
    }

    public bool TryGetWindow(Type type, [NotNullWhen(true)] out BaseWindow? window)
    {
        _windows.RemoveAll(static w => !w.IsAlive);
        window = _windows.Find(w => w.GetType() == type) ?? _templates.Find(t => t.GetType() == type);
        if (window == null)
            LogService.LogWarning("Loaded window is empty");
        return window != null;
    }

    public void ClearWindowsCache(WindowLayers layer)
    {
        if (_windows.Count == 0)
            LogService.LogWarning("Windows cache collection is empty");
        _windows.RemoveAll(w => w.WindowLayer == layer);
    }

    public void AddWindowToCache(BaseWindow window) => _windows.Add(window);

    public void RemoveWindowFromCache(BaseWindow window) => _windows.Remove(window);

    public bool IsCacheEmpty() => _windows.Count == 0;

    public bool IsCacheContains(BaseWindow window) => _windows.Contains(window);
}
