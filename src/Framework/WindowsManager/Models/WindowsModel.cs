/*
 * Records which window is open on each layer, one at most, and answers questions about that.
 * RegisterWindowOpen and RegisterWindowClosed are the two writers; they keep the record and do not
 * open or close the window itself. For a layer in use, IsWindowUnique also consults the queue
 * service about waiting requests.
 */
namespace Core.WindowsManager.Models;

using System.Diagnostics.CodeAnalysis;
using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Options;
using Core.WindowsManager.API;
using TessalyCore.WindowsManager;

public sealed class WindowsModel : IWindowsModel
{
    /// <summary>
    /// A null value means that nothing is open on the layer. Keys are not removed, so they stay in
    /// the order in which the layers were first registered.
    /// </summary>
    private readonly OrderedDictionary<WindowLayers, IBaseWindow?> _layers = [];

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    public bool IsInitialized { get; private set; }

    public void Initialize() => IsInitialized = true;

    public WindowLayers[] GetWindowRegisterKeys() => [.. _layers.Keys];

    /// <summary>
    /// All and None are logged as errors but still looked up, which gives null unless something was
    /// registered under them.
    /// </summary>
    public IBaseWindow? GetOpenWindows(WindowLayers layer)
    {
        if (layer == WindowLayers.All)
            LogService.LogError("Window layer can't be ALL");
        else if (layer == WindowLayers.None)
            LogService.LogError("Window layer can't be NONE");
        return _layers.GetValueOrDefault(layer);
    }

    public bool TryGetOpenWindows(WindowLayers layer, [NotNullWhen(true)] out IBaseWindow? window) =>
        (window = GetOpenWindows(layer)) != null;

    /// <summary>
    /// With All among the layers, the answer holds just those with an open window, or is null when
    /// there are none. Otherwise each requested layer gets an entry, null where nothing is open,
    /// and a layer given twice makes ToDictionary throw.
    /// </summary>
    public Dictionary<WindowLayers, IBaseWindow?>? GetOpenWindows(WindowLayers[] layers)
    {
        if (!layers.Contains(WindowLayers.All))
            return layers.ToDictionary(l => l, GetOpenWindows);
        var open = _layers.Where(l => l.Value != null).ToDictionary();
        return open.Count > 0 ? open : null;
    }

    /// <summary>
    /// With windows on two layers and a third one closed, All gives 2 and the closed layer 0.
    /// </summary>
    public int GetOpenWindowsCount(WindowLayers layer) =>
        layer == WindowLayers.All ? _layers.Values.Count(w => w != null)
        : _layers.GetValueOrDefault(layer) != null ? 1
        : 0;

    public Dictionary<WindowLayers, int> GetOpenWindowsCount(WindowLayers[] layers) => layers.ToDictionary(l => l, GetOpenWindowsCount);

    /// <summary>
    /// Compares exact types, so asking for a base class of an open window gives false.
    /// </summary>
    public bool IsWindowOpened(Type window) => _layers.Values.Any(w => w?.GetType() == window);

    public Dictionary<Type, bool> IsWindowOpened(Type[] windows) => windows.ToDictionary(w => w, IsWindowOpened);

    /// <summary>
    /// A free layer takes any request without asking the queue. On a used one, the request must
    /// differ from the one that opened the window, and the queue must find it unique too.
    /// </summary>
    public bool IsWindowUnique(WindowLayers layer, OpenWindowRequest request) =>
        _layers.GetValueOrDefault(layer) is not { } open
        || open.OpenOptions != request && WindowQueueService.IsWindowQueueUnique(layer, request);

    public void RegisterWindowOpen(IBaseWindow? window, WindowLayers layer)
    {
        if (window == null)
            LogService.LogError($"Window is null. Layer: {layer}");
        else if (_layers.GetValueOrDefault(layer) == window)
            LogService.LogWarning($"Window {window.GetType().Name} in layer: {layer} is already registered as open!");
        else
        {
            // Another window on this layer is replaced in the record, without being closed here.
            _layers[layer] = window;
            LogService.LogDebug(
                $"Registering window {window.GetType().Name} (layer: {layer}) as open. Total windows open: {GetOpenWindowsCount(WindowLayers.All)}"
            );
        }
    }

    /// <summary>
    /// If A was replaced by B on a layer, a late close of A is only logged and B stays recorded.
    /// Closing on a layer that is already free is accepted.
    /// </summary>
    public void RegisterWindowClosed(IBaseWindow? window, WindowLayers layer)
    {
        if (window == null)
            LogService.LogWarning($"Window is null. Layer: {layer}");
        else if (_layers.GetValueOrDefault(layer) is { } open && open != window)
            LogService.LogWarning($"Window {window.GetType().Name} in layer: {layer} is already registered as closed!");
        else
        {
            // Set to null instead of removed, so GetWindowRegisterKeys still lists the layer.
            _layers[layer] = null;
            LogService.LogDebug($"Layer: {layer} is closed. Total windows open: {GetOpenWindowsCount(WindowLayers.All)}");
        }
    }
}
