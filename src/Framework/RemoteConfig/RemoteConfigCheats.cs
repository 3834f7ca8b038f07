/*
 * Offers testers switches for the environment, for versioning and for remote loading. A switch is
 * a group of methods joined by the names in their attributes: the toggle changes the setting and
 * raises an event, the getter reads the setting back, and the listener subscribes to that event.
 * The settings live in the injected services, not here. A name in CheatDependencies has to change
 * together with the CheatMethod it repeats.
 */
namespace Core.RemoteConfig.Utilities;

using Container;
using Core.Api.CheatSystem;
using Core.Api.RemoteConfig;
using Core.RemoteConfig.Impl;
using static Core.Api.CheatSystem.CheatMethodTypes;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>Lets testers choose where the tables come from.</summary>
[CheatClass("Remote Config"), CheatContext(FrameworkContext), CheatSortingOrder(1800)]
public sealed class RemoteConfigCheats
{
    private const string Storage = "current_storage_path",
        StorageTitle = "Select Current Storage Path",
        Versioning = "versioning_settings",
        VersioningTitle = "Versioning Settings";

    private readonly GameEvent _onStoragePathChanged = new(),
        _onVersionIgnoringChanged = new(),
        _onLoadRemoteConfigChanged = new();

    [Inject]
    public IRemoteConfig RemoteConfig { get; set; }

    [Inject]
    public IRemoteEnvironmentService Environments { get; set; }

    [Inject]
    public IConfigsLocalStorageService LocalStorage { get; set; }

    [
        CheatGroup(Storage, StorageTitle),
        CheatMethod("storage_path_enum", "", Enumerator),
        CheatDependencies("storage_path_toggle", "get_environment_info")
    ]
    public IEnumerable<string> GetStoragePathList() => Environments.GetAllLocalEnvironments().Select(environment => environment.Id);

    [CheatGroup(Storage, StorageTitle), CheatMethod("storage_path_toggle", "{0}", Toggle), LinkedCheat, HideCheatView]
    [CheatDependencies("storage_path_get", "storage_path_listen")]
    public void SwitchStoragePath(string id)
    {
        Environments.UpdateCurrentLocalEnvironment(id);
        _onStoragePathChanged.Raise();
        // Copies from the former environment must go, or Initialize would load them again at the
        // next start.
        LocalStorage.DeleteAllConfigs();
        Game.Current.Quit();
    }

    /// <summary>
    /// While no environment is current, no real id matches.
    /// </summary>
    [CheatGroup(Storage, StorageTitle), CheatMethod("storage_path_get", "", DataGetter), HideCheatView]
    public bool GetStoragePathState(string id) => Environments.CurrentLocalEnvironment?.Id == id;

    /// <summary>
    /// The id plays no part: one event serves all environments, since a switch changes the state of
    /// the old one as well as the new.
    /// </summary>
    [CheatGroup(Storage, StorageTitle), CheatMethod("storage_path_listen", "", Listener)]
    public void StoragePathListener(string id, Action action, bool state) => _onStoragePathChanged.Listen(action, state);

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("ignore_versioning_toggle", "Ignore Versioning", Toggle)]
    [CheatDependencies("ignore_versioning_get", "ignore_versioning_listen")]
    public void IgnoreVersioningToggle()
    {
        // Reads the stored number and writes its opposite: 1 means that versions count, so the
        // flip stores 0 and the getter then gives true.
        RemoteConfig.IgnoreVersioning ^= true;
        _onVersionIgnoringChanged.Raise();
        // RemoteConfigService looks at this option in Initialize, when it decides whether to load
        // the device's copies, so the change needs a new start.
        Game.Current.Quit();
    }

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("ignore_versioning_get", "", DataGetter), HideCheatView]
    public bool GetIgnoreVersioning() => RemoteConfig.IgnoreVersioning;

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("ignore_versioning_listen", "", Listener)]
    public void IgnoreVersioningHandler(Action callback, bool subscribe) => _onVersionIgnoringChanged.Listen(callback, subscribe);

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("remote_config_cheat_message", "Parameter Change", Message)]
    public CheatMessageData RemoteConfigCheatMessage() => Info("When you change one of the parameters, the game will be restarted");

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("load_remote_config_toggle", "Set Load Remote Config", Toggle)]
    [CheatDependencies("load_remote_config_get", "load_remote_config_listen")]
    public void SetLoadRemoteConfig()
    {
        // With nothing stored yet, the getter first saves the authored value, and the flip then
        // starts from that.
        RemoteConfig.LoadLocalData ^= true;
        _onLoadRemoteConfigChanged.Raise();
    }

    /// <summary>
    /// Turned round because the setting says the opposite: a stored 1 makes LoadLocalData false and
    /// this true.
    /// </summary>
    [CheatGroup(Versioning, VersioningTitle), CheatMethod("load_remote_config_get", "", DataGetter), HideCheatView]
    public bool IsLoadRemoteConfig() => !RemoteConfig.LoadLocalData;

    [CheatGroup(Versioning, VersioningTitle), CheatMethod("load_remote_config_listen", "", Listener)]
    public void LoadRemoteConfigHandler(Action callback, bool subscribe) => _onLoadRemoteConfigChanged.Listen(callback, subscribe);
}
