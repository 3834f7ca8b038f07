/*
 * Hands the security settings to AESExtension, then binds the shared utility services as
 * singletons across contexts. The boot sequence names two of these bindings, the tween updater and
 * the cookie manager, in inject commands, so both have to stay bound here.
 */
namespace Core.Utilities;

using Core.Api.Utilities;
using Core.Api.Utilities.Providers;
using Core.Api.Utilities.Scheduler;
using Core.Boot;
using Core.Utilities.CookieManager;
using Core.Utilities.Impl;
using Core.Utilities.Logging;
using Core.Utilities.Scheduler;
using Core.Utilities.Security;

/// <summary>The first package of all: what every other one relies on.</summary>
public sealed class UtilitiesPackageInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } =
    [typeof(InjectCommand<TweenManualUpdaterProvider>), typeof(InjectCommand<ICookieManager>)];

    protected override void MapInjections()
    {
        // When the resource is missing, Configure is not called and the bindings below are made
        // all the same.
        if (Game.Current.Resources.Get<SecuritySettings>("SecuritySettings") is { } security)
            AESExtension.Configure(security);
        InjectionBinder.Rebind<ICoroutineProvider>().To<CoroutineProvider>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<IEngineEventsProvider>().To<EngineEventsProvider>().ToSingleton().CrossContext();
        // Bound under its own class, as the boot command above asks for that class and not for an
        // interface.
        InjectionBinder.Bind<TweenManualUpdaterProvider>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<IActionScheduler>().To<ActionScheduler>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ILoggingIos>().To<LoggingIos>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ICookieManager>().To<CookiesManager>().ToSingleton().CrossContext();
    }
}
