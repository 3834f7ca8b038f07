namespace Core.TimeService;

using Container;
using Core.Api.TimeService;
using Core.Boot;
using Platform.Network;

/// <summary>Who is asked for the time.</summary>
public sealed class TimeServiceSettings : Asset
{
    /// <summary>Empty: nobody, and the device's clock counts.</summary>
    [Authored]
    public string TimeServer = "";

    [Authored]
    public int TimePort = NetworkTime.Port;

    /// <summary>Seconds. Less than the start waits for all servers together: where a network lets no time server through, the
    /// backend must still get its turn.</summary>
    [Authored]
    public float Patience = 3;
}

/// <summary>A clock that does not depend on the device's. The start goes on while the server is asked.</summary>
public sealed class TimeServiceInstaller : Installer
{
    [Authored]
    private TimeServiceSettings _settings;

    public override Type[] BootSequenceCommands { get; } = [typeof(InjectCommand<ITimeService>)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<TimeServiceSettings>().ToValue(_settings).CrossContext();
        InjectionBinder.Rebind<ITimeService>().To<TimeService>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ITimeAdapter>().To<TimeServiceAdapter>().ToSingleton().CrossContext();
    }
}

/// <summary>Asks a time server once, for whole seconds.</summary>
public sealed class TimeServiceAdapter : ITimeAdapter
{
    private static readonly TimeSpan SOCKET_TIMEOUT = TimeSpan.FromSeconds(15);

    [Inject]
    public TimeServiceSettings Settings { get; set; }

    public async Task<(bool Success, DateTime Time)> TryGetServerTimeAsync()
    {
        byte[] answer =
            Settings.TimeServer == ""
                ? []
                : await new DeviceNetwork().SendDatagram(Settings.TimeServer, Settings.TimePort, NetworkTime.Question(), SOCKET_TIMEOUT);
        return NetworkTime.DecodeNtpTimestamp(answer) is { } milliseconds
            ? (true, DateTime.UnixEpoch.AddSeconds(milliseconds / 1000))
            : (false, Time.UtcNow);
    }

    public async void TryGetServerTimeAsync(Action<DateTime>? onSuccess, Action? onFailed)
    {
        if (await TryGetServerTimeAsync() is (true, var time))
            onSuccess?.Invoke(time);
        else
            onFailed?.Invoke();
    }
}
