namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Internet": in offline mode the game never asks for a connection. The switch outlasts a start.</summary>
[CheatClass("Internet"), CheatSortingOrder(350)]
public sealed class InternetCheatService
{
    private const string Id = "internet",
        Title = "Offline Mode",
        Setting = "OfflineMode";

    private readonly GameEvent _onOfflineModeStateChange = new();

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [PostConstruct]
    public void Begin()
    {
        if (Game.Current.Settings.Has(Setting))
            NetworkModel.SetOfflineMode(Game.Current.Settings.GetInt(Setting) == 0);
    }

    [
        CheatGroup(Id, Title),
        CheatMethod("ui_toggle", "Enable Offline Mode", Toggle),
        CheatDependencies("offline_mode_get", "offline_mode_listen")
    ]
    public void ToggleOfflineMode()
    {
        NetworkModel.SetOfflineMode(!NetworkModel.OfflineMode);
        _onOfflineModeStateChange.Raise();
    }

    [CheatGroup(Id, Title), CheatMethod("offline_mode_get", "", DataGetter), HideCheatView]
    public bool GetOfflineMode() => NetworkModel.OfflineMode;

    [CheatGroup(Id, Title), CheatMethod("offline_mode_listen", "", Listener), HideCheatView]
    public void ListenOfflineMode(Action callback, bool subscribe) => _onOfflineModeStateChange.Listen(callback, subscribe);
}
