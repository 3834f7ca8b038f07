/*
 * Binds the settings model, the preloader and the save service, each as one instance shared across
 * contexts, and names the command that reads saves during boot. That command stays retained until
 * the preloader calls back.
 */
namespace Core.SaveService.Installer;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Boot;
using Core.SaveService.Installer.Api;
using Core.SaveService.Installer.Models;

/// <summary>Saves on this device.</summary>
public sealed class SavePackageInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(PreDownloadSavesCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<ISaveModel>().To<SaveModel>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ISavePreloader>().To<PreloaderSaveService>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ISaveService>().To<LocalStorageSaveService>().ToSingleton().CrossContext();
    }
}

public sealed class PreDownloadSavesCommand : Command
{
    [Inject]
    public ISavePreloader SavePreloader { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    public override void Execute()
    {
        // Retained before the preload begins, so that a callback that comes at once still finds
        // something to release. Its argument is not looked at.
        Retain();
        SavePreloader.PreloadSaves(_ => Release());
    }
}
