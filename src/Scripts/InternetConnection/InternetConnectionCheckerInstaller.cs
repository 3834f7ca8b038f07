namespace Quillmoor.Scripts.InternetConnection;

using Platform.Network;
using Quillmoor.Scripts.Models;

/// <summary>Asks whether there is a connection; the answer comes through the callback.</summary>
public sealed class InternetConnectionCheckerSignal : Signal<Action<bool>>;

/// <summary>The player has a connection again.</summary>
public sealed class ConnectionRestoredSignal : Signal;

/// <summary>What the start must know about the connection, and what players feel: both are needed before the game has
/// a scene of its own.</summary>
public sealed class InternetConnectionCheckerInstaller : Installer
{
    [Authored]
    private NetworkAddresses _addresses = new();

    public override Type[] BootSequenceCommands { get; } = [typeof(InternetConnectionCheckerCommand)];

    protected override void MapInjections()
    {
        Shared<DeviceNetwork>();
        Shared<NetworkModel>();
        Shared<ServerTimeUpdatedSignal>();
        Shared<ConnectionRestoredSignal>();
        Shared<VibrationModel>();
        var service = new SceneObject("NetworkTimeService", Transform).Add<NetworkUtilsService>(); // it asks for some of these
        service.Addresses = _addresses;
        InjectionBinder.Bind<NetworkUtilsService>().ToValue(service).CrossContext();
    }

    private void Shared<T>()
        where T : class => InjectionBinder.Bind<T>().ToSingleton().CrossContext();
}
