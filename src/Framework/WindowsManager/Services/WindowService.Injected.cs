/*
 * Collaborators of WindowService, set through Inject; those that Initialize uses must be there
 * before it runs. Of the signals, the open and close ones bring orders to the service, while those
 * that begin with Handle are dispatched by it to report progress.
 */
namespace Core.WindowsManager.Services;

using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.Signals;
using Core.WindowsManager.API;

partial class WindowService
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public OpenMultipleWindowsSignal OpenMultipleWindowsSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public CloseMultipleWindowsSignal CloseMultipleWindowsSignal { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowBeforeInitSignal { get; set; }

    /// <summary>
    /// Dispatched while the window still counts as coming, so a listener may close it and Shown
    /// then stops.
    /// </summary>
    [Inject]
    public HandleOpenWindowSignal HandleOpenWindowSignal { get; set; }

    /// <summary>
    /// Carries null when a layer without a tracked window is told to close.
    /// </summary>
    [Inject]
    public HandleCloseWindowBeforeInitSignal HandleCloseWindowBeforeInitSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public IWindowManagerService WindowManagerService { get; set; }

    [Inject]
    public IWindowCacheService WindowCacheService { get; set; }

    [Inject]
    public IWindowDelayService WindowDelayService { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public IWindowsTutorialModel WindowsTutorialModel { get; set; }
}
