/*
 * Lets window code find the manager of a layer without knowing the object. Managers announce
 * themselves on start and withdraw on destruction; others look them up by layer or follow the two
 * events. The null object warns on each method call, keeps no manager and drops event handlers.
 */
namespace Core.Api.WindowsManager;

using System.Diagnostics.CodeAnalysis;
using Core.Api.WindowsManager.Manager;
using TessalyCore.WindowsManager;
using static Core.Api.Injection.NullObject;

/// <summary>Knows who serves which layer.</summary>
public interface IWindowManagerService
{
    event Action<WindowLayers> OnWindowManagerAdded;
    event Action<WindowLayers> OnWindowManagerRemoved;
    void RegisterWindowManager(IWindowManager? manager);
    void RemoveWindowManager(IWindowManager? manager);
    /// <summary>
    /// The manager is certain to be non-null only when the result is true, so test that before
    /// using it.
    /// </summary>
    bool TryGetWindowManager(WindowLayers layer, [NotNullWhen(true)] out IWindowManager? manager);
}

public sealed class NullWindowManagerService : IWindowManagerService
{
    public event Action<WindowLayers> OnWindowManagerAdded
    {
        add { }
        remove { }
    }
    public event Action<WindowLayers> OnWindowManagerRemoved
    {
        add { }
        remove { }
    }

    public void RegisterWindowManager(IWindowManager? manager) => Warn(this);

    public void RemoveWindowManager(IWindowManager? manager) => Warn(this);

    public bool TryGetWindowManager(WindowLayers layer, [NotNullWhen(true)] out IWindowManager? manager)
    {
        manager = null;
        return Warn(this, false);
    }
}
