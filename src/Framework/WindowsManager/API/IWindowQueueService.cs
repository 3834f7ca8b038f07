namespace Core.WindowsManager.API;

using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;

/// <summary>Requests that wait until the window of their layer has closed.</summary>
public interface IWindowQueueService
{
    void AddOptionsToQueue(OpenWindowRequest? request, WindowLayers layer, bool addToEnd);
    void RemoveOptionsFromQueue(OpenWindowRequest? request, WindowLayers layer);

    /// <summary>The next one; it stays in the queue until its window has shown.</summary>
    OpenWindowRequest? GetWindowFromQueue(WindowLayers layer);

    /// <summary>None when nobody waits.</summary>
    OpenWindowRequest[]? GetWindowsFromQueue(WindowLayers layer);

    /// <summary>Opens what stands first, if the layer is free.</summary>
    void CheckWindowQueue(WindowLayers layer);

    /// <summary>Makes room for a request, as far as it may ask for that, or lets it wait.</summary>
    /// <returns>Whether its window opens now.</returns>
    bool CheckQueueType(OpenWindowRequest request, WindowLayers layer);
    bool IsWindowQueueUnique(WindowLayers layer, OpenWindowRequest? request);
}
