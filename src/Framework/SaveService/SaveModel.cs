/*
 * Holds the settings of the save package: plain defaults at first, replaced after construction by
 * the "SaveService" resource if there is one.
 */
namespace Core.SaveService.Installer.Models;

using Container;
using Core.SaveService.Installer.Api;

public sealed class SaveModel : ISaveModel
{
    private SaveServiceSettings _settings = new();

    public SaveServiceSettings Settings => _settings;

    [PostConstruct]
    public void Initialization() => _settings = Game.Current.Resources.Get<SaveServiceSettings>("SaveService") ?? _settings;
}
