namespace Core.WindowsManager.API;

using System.Diagnostics.CodeAnalysis;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using TessalyCore.WindowsManager;

/// <summary>The windows' templates, and the windows made from them so far.</summary>
public interface IWindowCacheService
{
    /// <summary>Makes those of a layer that should be there before somebody asks.</summary>
    void InitializeCachedWindows(IWindowManager? manager);

    /// <summary>Loads all templates.</summary>
    void UpdateWindowCache();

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
