/*
 * Keeps a list of waiting requests for each layer, the front one being next. CheckQueueType
 * decides whether a request may open now, waits or is dropped; CheckWindowQueue dispatches the
 * front request once the layer has no open window. That request stays in its list until
 * WindowService removes it, when its window is shown or closed on the way.
 */
namespace Core.WindowsManager.Services;

using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;
using Core.WindowsManager.API;
using TessalyCore.WindowsManager;

public sealed class WindowQueueService : IWindowQueueService
{
    private readonly Dictionary<WindowLayers, List<OpenWindowRequest>> _queues = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    public bool CheckQueueType(OpenWindowRequest request, WindowLayers layer)
    {
        // A free layer lets the request through whatever its QueueOptions say.
        if (IsFree(layer))
            return true;
        switch (request.QueueOptions)
        {
            case QueueOptions.Queued:
                AddOptionsToQueue(request, layer, addToEnd: true);
                return false;
            case QueueOptions.Force:
                // Emptied before the close, since WindowService.Hide takes its animation options
                // from the front request.
                Queue(layer).Clear();
                CloseWindowSignal.Dispatch(layer);
                return true;
            case QueueOptions.ForceQueued:
                // The open window is put back first and the new request before it: with A open and
                // C waiting, B makes the queue B, A, C. Both must precede the close, which marks A
                // as not initialized and so no longer to be restored.
                RestoreWindowOptions(layer);
                AddOptionsToQueue(request, layer, addToEnd: false);
                CloseWindowSignal.Dispatch(layer);
                return false;
            // With any other option a request for an occupied layer is neither queued nor opened.
            default:
                return false;
        }
    }

    public void CheckWindowQueue(WindowLayers layer)
    {
        if (IsFree(layer) && GetWindowFromQueue(layer) is { } next)
            OpenWindowSignal.Dispatch(next);
    }

    private bool IsFree(WindowLayers layer) => WindowsModel.GetOpenWindowsCount(layer) == 0;

    /// <summary>The open window comes back when those before it have closed; one that is leaving does not.</summary>
    public void RestoreWindowOptions(WindowLayers layer)
    {
        if (!WindowsModel.TryGetOpenWindows(layer, out var window))
            LogService.LogWarning($"Window is empty, layer: {layer}");
        else if (window.IsWindowInitialized())
            AddOptionsToQueue(window.OpenOptions, layer, addToEnd: false);
    }

    public void AddOptionsToQueue(OpenWindowRequest? request, WindowLayers layer, bool addToEnd)
    {
        if (request == null)
        {
            LogService.LogError($"Can't add to queue, window request is null, layer: {layer}");
            return;
        }
        var queue = Queue(layer);
        // A repeated request keeps the place it has; addToEnd does not move it.
        if (queue.Contains(request))
        {
            LogService.LogWarning($"Window {request.Type?.Name} in layer: {layer} is already registered in queue!");
            return;
        }
        queue.Insert(addToEnd ? queue.Count : 0, request);
        LogService.LogDebug($"Registering window {request.Type?.Name} in layer: {layer} in queue");
    }

    public void RemoveOptionsFromQueue(OpenWindowRequest? request, WindowLayers layer)
    {
        if (request == null)
            LogService.LogError($"Can't remove from queue, window type is null, layer: {layer}");
        else
            Queue(layer).Remove(request);
    }

    private List<OpenWindowRequest> Queue(WindowLayers layer) => _queues.TryGetValue(layer, out var queue) ? queue : _queues[layer] = [];

    public OpenWindowRequest? GetWindowFromQueue(WindowLayers layer) => Queue(layer).FirstOrDefault();

    /// <summary>
    /// A copy, so that callers may remove requests while going through it; null stands for an empty
    /// queue.
    /// </summary>
    public OpenWindowRequest[]? GetWindowsFromQueue(WindowLayers layer) => Queue(layer) is { Count: > 0 } queue ? [.. queue] : null;

    public bool IsWindowQueueUnique(WindowLayers layer, OpenWindowRequest? request)
    {
        if (request == null)
            LogService.LogError("Open window request is null");
        return request != null && !Queue(layer).Contains(request);
    }
}
