/*
 * Clears one layer of the window queue and looks windows up by simple type name, reading a null
 * list from the service as empty.
 */
namespace Quillmoor.Scripts.Core.Extensions;

public static class WindowQueueServiceExtensions
{
    public static void RemoveAllWindows(this IWindowQueueService queue, WindowLayers layer)
    {
        foreach (var request in queue.GetWindowsFromQueue(layer) ?? [])
            queue.RemoveOptionsFromQueue(request, layer);
    }

    /// <summary>
    /// Types of equal name in different namespaces count as one window.
    /// </summary>
    public static bool IsWindowInQueue(this IWindowQueueService queue, Type window) => queue.IsWindowInQueue(window.Name);

    /// <summary>On any layer.</summary>
    public static bool IsWindowInQueue(this IWindowQueueService queue, string window) =>
        Enum.GetValues<WindowLayers>().SelectMany(l => queue.GetWindowsFromQueue(l) ?? []).Any(r => r.Type?.Name == window);

    /// <summary>
    /// Compares the runtime type, so a window derived from the named one does not match.
    /// </summary>
    public static bool IsWindowOpened(this IWindowsModel windows, string window) =>
        windows.GetOpenWindows([WindowLayers.All])?.Values.Any(w => w?.GetType().Name == window) ?? false;
}
