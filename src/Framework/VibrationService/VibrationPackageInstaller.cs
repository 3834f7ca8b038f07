/*
 * Binds IVibrationService to one VibrationService across contexts, so its users share a single
 * motor.
 */
namespace Core.VibrationService;

using Core.Api.VibrationService;
using Core.Boot;

public sealed class VibrationPackageInstaller : Installer
{
    protected override void MapInjections() =>
        InjectionBinder.Rebind<IVibrationService>().To<VibrationService>().ToSingleton().CrossContext();
}
