namespace Core.Api.WindowsManager;

using System.Diagnostics.CodeAnalysis;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;
using static Core.Api.Injection.NullObject;

/// <summary>Which window is open on which layer.</summary>
public interface IWindowsModel
{
    bool IsInitialized { get; }
    void Initialize();

    /// <summary>Every layer that has ever had a window, the first one first.</summary>
    WindowLayers[] GetWindowRegisterKeys();

    /// <param name="window">Exactly that class.</param>
    bool IsWindowOpened(Type window);
    Dictionary<Type, bool> IsWindowOpened(Type[] windows);
    bool TryGetOpenWindows(WindowLayers layer, [NotNullWhen(true)] out IBaseWindow? window);
    IBaseWindow? GetOpenWindows(WindowLayers layer);

    /// <summary>With All among them, only the layers that have an open window; none when there is no such layer.</summary>
    Dictionary<WindowLayers, IBaseWindow?>? GetOpenWindows(WindowLayers[] layers);
    int GetOpenWindowsCount(WindowLayers layer);
    Dictionary<WindowLayers, int> GetOpenWindowsCount(WindowLayers[] layers);

    /// <summary>False when this very request has opened the layer's window, or waits for its end.</summary>
    bool IsWindowUnique(WindowLayers layer, OpenWindowRequest request);
    void RegisterWindowOpen(IBaseWindow? window, WindowLayers layer);
    void RegisterWindowClosed(IBaseWindow? window, WindowLayers layer);
}

public sealed class NullWindowsModel : IWindowsModel
{
    public bool IsInitialized => false;

    public void Initialize() => Warn(this);

    public WindowLayers[] GetWindowRegisterKeys() => Warn<WindowLayers[]>(this, []);

    public bool IsWindowOpened(Type window) => Warn(this, false);

    public Dictionary<Type, bool> IsWindowOpened(Type[] windows) => Warn<Dictionary<Type, bool>>(this, []);

    public bool TryGetOpenWindows(WindowLayers layer, [NotNullWhen(true)] out IBaseWindow? window)
    {
        window = null;
        return Warn(this, false);
    }

    public IBaseWindow? GetOpenWindows(WindowLayers layer) => Warn<IBaseWindow?>(this, null);

    public Dictionary<WindowLayers, IBaseWindow?> GetOpenWindows(WindowLayers[] layers) =>
        Warn<Dictionary<WindowLayers, IBaseWindow?>>(this, []);

    public int GetOpenWindowsCount(WindowLayers layer) => Warn(this, 0);

    public Dictionary<WindowLayers, int> GetOpenWindowsCount(WindowLayers[] layers) => Warn<Dictionary<WindowLayers, int>>(this, []);

    public bool IsWindowUnique(WindowLayers layer, OpenWindowRequest request) => Warn(this, false);

    public void RegisterWindowOpen(IBaseWindow? window, WindowLayers layer) => Warn(this);

    public void RegisterWindowClosed(IBaseWindow? window, WindowLayers layer) => Warn(this);
}
