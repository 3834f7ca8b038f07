namespace Core.Api.WindowsManager.BaseWindow;

using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;

/// <summary>Asks for the end of a window.</summary>
public sealed class HideWindowEvent : GameEvent<WindowLayers>;

public interface IBaseWindow
{
    WindowLayers WindowLayer { get; }

    /// <summary>The request that opened it.</summary>
    OpenWindowRequest? OpenOptions { get; set; }

    /// <summary>It has come to rest.</summary>
    GameEvent CompleteShowEvent { get; set; }

    HideWindowEvent StartHideEvent { get; set; }

    /// <summary>It is gone from the screen.</summary>
    GameEvent CompleteHideEvent { get; set; }

    RectTransform RectTransform { get; set; }

    void SetWindowInitialized(bool initialized);

    /// <summary>At rest on the screen: neither coming nor leaving.</summary>
    bool IsWindowInitialized();

    /// <summary>Whether a tap beside it, or the back button, may close it. One that asks for an answer stays.</summary>
    bool IsClosable { get; set; }

    void EnableWindow();

    void DisableWindow();

    /// <summary>Closes the window, if it is at rest.</summary>
    void Hide();

    /// <summary>What the back button does while this is the topmost window.</summary>
    void GoBack();

    /// <summary>Its own way to appear; none leaves that to its layer.</summary>
    Tween? ShowAnimation();

    Tween? HideAnimation();
}

public interface IOptionWindow
{
    WindowOptions? Options { get; set; }
}
