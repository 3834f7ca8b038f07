namespace Quillmoor.Scripts.UI.WindowManager;

using Quillmoor.Scripts.Models;

/// <summary>Opens a window when the screen has become free.</summary>
public sealed class OpenWindowAfterAllClosedSignal : Signal<OpenWindowRequest>;

public sealed class OpenWindowAfterAllClosedCommand : Command
{
    [Inject]
    public OpenWindowRequest Request { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>The routine gets all it needs, as this command may serve somebody else by then.</summary>
    public override void Execute() => CoroutineProvider.StartCoroutine(OpenLater(WindowsModel, OpenWindowSignal, Request));

    private static IEnumerator<Wait> OpenLater(WindowsModel windows, OpenWindowSignal open, OpenWindowRequest request)
    {
        do
        {
            yield return Wait.Until(() => !windows.IsAnyWindowOpened());
            yield return Wait.Frames(2); // the next one may be on its way already
        } while (windows.IsAnyWindowOpened());
        open.Dispatch(request);
    }
}
