namespace Core.WindowsManager.API;

using System.Diagnostics.CodeAnalysis;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using TessalyCore.WindowsManager;

/// <summary>The windows made so far, and the templates in the content folder Windows, each called like its window's class.</summary>
public interface IWindowCacheService
{
    /// <summary>Makes those of a layer that should be there before somebody asks.</summary>
    void InitializeCachedWindows(IWindowManager? manager);

    /// <summary>Forgets a layer's windows; they go with its manager.</summary>
    void ClearWindowsCache(WindowLayers layer);
    void AddWindowToCache(BaseWindow window);
    void RemoveWindowFromCache(BaseWindow window);

    /// <summary>The window, or else its template.</summary>
    bool TryGetWindow(Type type, [NotNullWhen(true)] out BaseWindow? window);
    bool IsCacheEmpty();

    /// <summary>False for a template.</summary>
    bool IsCacheContains(BaseWindow window);
}

/// <summary>Which windows are made in advance.</summary>
public interface IWindowCacheModel
{
    Action? ModelInitializedEvent { get; set; }
    bool IsInitialized { get; }
    void Initialize();
    List<Type> GetWindowCache();
}
