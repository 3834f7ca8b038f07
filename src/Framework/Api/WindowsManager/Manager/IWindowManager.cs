namespace Core.Api.WindowsManager.Manager;

using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;

/// <summary>Shows and hides the windows of one layer.</summary>
public interface IWindowManager
{
    WindowLayers WindowLayer { get; }

    /// <summary>Where the layer's windows stand.</summary>
    Transform Container { get; }

    /// <param name="onShowEvent">Called when the window has come to rest. One that cannot raises its StartHideEvent instead.</param>
    void ShowWindow(IBaseWindow window, Action onShowEvent, bool isShading);

    /// <param name="window">None: the layer had no window, and nothing is called back.</param>
    /// <param name="nextWindowAnimation">That of the window which follows from the queue.</param>
    void HideWindow(IBaseWindow? window, AnimationOptions nextWindowAnimation, Action onHideEvent);
}
