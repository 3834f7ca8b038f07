/*
 * Binds the language service and the text lookup as singletons shared across contexts, and has the
 * boot sequence run an inject command for the language service.
 */
namespace Core.Localization;

using Core.Api.LocalizationService;
using Core.Boot;

public sealed class LocalizationInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(InjectCommand<ILanguageService>)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<ILanguageService>().To<LanguageService>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ILocalization>().To<Localization>().ToSingleton().CrossContext();
    }
}
