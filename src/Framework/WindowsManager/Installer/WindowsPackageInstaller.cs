/*
 * Sets up the window system in two stages. MapInjections binds the signals, services and models as
 * singletons across contexts. WindowsInitializeCommand, named in the boot sequence, then
 * initializes the cache model and the window service and announces that they are ready.
 */
namespace Core.WindowsManager.Installer;

using Container;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.Signals;
using Core.Boot;
using Core.WindowsManager.API;
using Core.WindowsManager.Models;
using Core.WindowsManager.Services;

public sealed class WindowsPackageInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(WindowsInitializeCommand)];

    protected override void MapInjections()
    {
        Signal<OpenWindowSignal>();
        Signal<OpenMultipleWindowsSignal>();
        Signal<CloseWindowSignal>();
        Signal<CloseMultipleWindowsSignal>();
        Signal<HandleOpenWindowBeforeInitSignal>();
        Signal<HandleOpenWindowSignal>();
        Signal<HandleCloseWindowBeforeInitSignal>();
        Signal<HandleCloseWindowSignal>();
        Signal<WindowServiceInitializedSignal>();
        Service<IWindowService, WindowService>();
        Service<IWindowQueueService, WindowQueueService>();
        Service<IWindowManagerService, WindowManagerService>();
        Service<IWindowCacheService, WindowCacheService>();
        Service<IWindowDelayService, WindowDelayService>();
        Service<IWindowsModel, WindowsModel>();
        Service<IWindowCacheModel, WindowCacheModel>();
        Service<IWindowsTutorialModel, WindowsTutorialModel>();
    }

    /// <summary>
    /// Signals are bound under their own class, as they have no separate contract.
    /// </summary>
    private void Signal<T>()
        where T : class => InjectionBinder.Bind<T>().ToSingleton().CrossContext();

    /// <summary>
    /// The constraint on TService lets the compiler refuse a class that does not implement its
    /// contract.
    /// </summary>
    private void Service<TContract, TService>()
        where TContract : class
        where TService : class, TContract => InjectionBinder.Rebind<TContract>().To<TService>().ToSingleton().CrossContext();
}

/// <summary>Brings the windows up; layer managers that were there before register now.</summary>
public sealed class WindowsInitializeCommand : Command
{
    [Inject]
    public WindowServiceInitializedSignal WindowServiceInitializedSignal { get; set; }

    [Inject]
    public IWindowService WindowService { get; set; }

    [Inject]
    public IWindowCacheModel WindowCacheModel { get; set; }

    public override void Execute()
    {
        // Goes first, so the list of windows to make in advance is loaded before the service
        // starts and layer managers register.
        WindowCacheModel.Initialize();
        WindowService.Initialize();
        // Must stay last: listeners may use the window service at once, and both Initialize calls
        // have returned by now.
        WindowServiceInitializedSignal.Dispatch();
    }
}
