/*
 * Gives PreloaderSaveService the settings that list which saves to preload.
 */
namespace Core.SaveService.Installer.Api;

public interface ISaveModel
{
    SaveServiceSettings Settings { get; }
}
