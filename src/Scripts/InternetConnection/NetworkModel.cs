namespace Quillmoor.Scripts.Models;

using Platform.Network;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.InternetConnection;

/// <summary>Whether the player is connected. In offline mode it does not matter: the game counts as connected.</summary>
public sealed class NetworkModel : Observable<NetworkModel>
{
    /// <summary>0: offline mode. Where nothing is set the game starts in it, as there is no server to be online for.</summary>
    private const string OfflineModeSetting = "OfflineMode";

    private bool _hasInternetConnection;

    [Inject]
    public NetworkUtilsService NetworkUtilsService { get; set; }

    [Inject]
    public DeviceNetwork Network { get; set; }

    [Inject]
    public ConnectionRestoredSignal ConnectionRestoredSignal { get; set; }

    /// <summary>The start goes on: the player has a connection again.</summary>
    public event Action? OnHideStartConnectionPopup;

    public bool OfflineMode { get; private set; }

    public void Initialize() => OfflineMode = Game.Current.Settings.GetInt(OfflineModeSetting) == 0;

    /// <summary>Asks the world, which takes a while.</summary>
    public void CheckInternetConnection(Action<bool> callback)
    {
        if (OfflineMode || !CheckInternetReachability())
            callback(OfflineMode);
        else
            NetworkUtilsService.PingDNS(status => callback(status == RequestStatus.Success));
    }

    /// <summary>Asks only the device, which answers at once.</summary>
    public bool CheckInternetReachability()
    {
        if (OfflineMode || Network.IsReachable)
            return true;
        SetConnectionStatus(false);
        return false;
    }

    public void SetConnectionStatus(bool isConnected)
    {
        if (!OfflineMode && _hasInternetConnection == isConnected)
            return;
        _hasInternetConnection = OfflineMode || isConnected;
        SetChanged();
    }

    public void SetOfflineMode(bool isOn)
    {
        OfflineMode = isOn;
        Game.Current.Settings.Set(OfflineModeSetting, isOn ? 0 : 1);
    }

    public void HideStartConnectionPopup()
    {
        OnHideStartConnectionPopup?.Invoke();
        ConnectionRestoredSignal.Dispatch();
    }
}
