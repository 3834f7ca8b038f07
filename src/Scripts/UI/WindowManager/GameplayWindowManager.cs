/*
 * Runs the layer of full-screen windows and ties it to the rest of the game. Open and close
 * signals, heard from OnStart on, switch the additional HUD, while the two scene signals drive a
 * flag that lets windows leave at once. Each window stands in the global model's opening list from
 * just before its show animation until showing has ended, so other features can tell that it is
 * coming.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;

/// <summary>The full-screen windows.</summary>
public sealed class GameplayWindowManager : FadingWindowManager
{
    private bool _isSceneLoading;

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public HideAdditionalHUD HideAdditionalHUD { get; set; }

    /// <summary>
    /// The game's own model, not the inherited WindowsModel property with which CheckCloseWindow
    /// counts.
    /// </summary>
    [Inject]
    public WindowsModel GlobalWindowsModel { get; set; }

    [Inject]
    public OnSceneLoadStartSignal OnSceneLoadStartSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override Fade In => new(0.183f, Ease.OutQuint);
    protected override Fade Out => new(0.133f, Ease.InQuint);

    protected override void OnWake() => Transform.Root.Object.KeepAcrossScenes();

    protected override void OnStart()
    {
        base.OnStart();
        Hear(HandleOpenWindowSignal, CheckOpenWindow);
        Hear(HandleCloseWindowSignal, CheckCloseWindow);
        Hear(OnSceneLoadStartSignal, OnSceneLoadStart);
        Hear(OnSceneLoadFinishSignal, OnSceneLoadFinish);
    }

    private void CheckOpenWindow(IBaseWindow window)
    {
        if (window.WindowLayer == WindowLayer)
            HideAdditionalHUD.Dispatch(true);
    }

    /// <summary>Not when another one has taken its place already.</summary>
    private void CheckCloseWindow(IBaseWindow window)
    {
        if (window.WindowLayer == WindowLayer && WindowsModel.GetOpenWindowsCount(WindowLayer) == 0)
            HideAdditionalHUD.Dispatch(false);
    }

    private void OnSceneLoadStart(eSceneType scene) => _isSceneLoading = true;

    private void OnSceneLoadFinish(eSceneType scene) => _isSceneLoading = false;

    protected override void ShowAnimation(IBaseWindow window, Action onShowEvent)
    {
        // A window shown while its type still waits in the queue makes the service drop all
        // waiting windows of this layer, not just that one.
        if (WindowQueueService.IsWindowInQueue(window.GetType()))
            WindowQueueService.RemoveAllWindows(WindowLayer);
        // Comes before the base call so that OnShowEnded finds the entry even if showing ends
        // within that call. The other way round, the window would be added after its removal and
        // remain listed as opening.
        GlobalWindowsModel.AddWindowToOpeningState(window);
        base.ShowAnimation(window, onShowEvent);
    }

    protected override void OnShowEnded(IBaseWindow window) => GlobalWindowsModel.RemoveWindowFromOpeningState(window);

    /// <summary>While scenes or the bar's windows change, nothing lingers.</summary>
    protected override bool LeavesAtOnce(IBaseWindow window, AnimationOptions nextWindowAnimation) =>
        base.LeavesAtOnce(window, nextWindowAnimation) || GlobalWindowsModel.NavbarWindowsActive || _isSceneLoading;
}
