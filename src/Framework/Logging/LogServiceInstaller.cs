/*
 * Binds the log service and its console handler as singletons shared across contexts, with an
 * inject command for the service at boot.
 */
namespace Core.Logging;

using Core.Api.LogService;
using Core.Boot;

public sealed class LogServiceInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(InjectCommand<ILogService>)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<ILogService>().To<LogService>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ILogHandler>().To<ConsoleLogHandler>().ToSingleton().CrossContext();
    }
}
