/*
 * Points the save interfaces at the versioned service, a save model and a preloader, each as one
 * instance across contexts. Rebind is used for the interfaces, while the updater gets a first
 * binding.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService;

using global::Core.SaveService;
using global::Core.SaveService.Installer.Api;
using global::Core.SaveService.Installer.Models;

/// <summary>Saves that know their versions, in place of plain ones.</summary>
public sealed class VersionSaveServiceInstaller : Installer
{
    public override Type[]? BootSequenceCommands => null;

    protected override void MapInjections()
    {
        InjectionBinder
            .Rebind<ISaveService>()
            .And<VersionedLocalStorageSaveService>()
            .To<VersionedLocalStorageSaveService>()
            .ToSingleton()
            .CrossContext();
        InjectionBinder.Rebind<ISaveModel>().To<SaveModel>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ISavePreloader>().To<PreloaderSaveService>().ToSingleton().CrossContext();
        // Must be one instance: TryUpdate queues containers in its fields, and InvokeConverters
        // later runs that same queue.
        InjectionBinder.Bind<VersionedDataUpdater>().ToSingleton().CrossContext();
    }
}
