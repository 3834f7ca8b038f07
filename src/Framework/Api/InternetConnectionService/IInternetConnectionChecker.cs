namespace Core.Api.InternetConnectionService;

using static Core.Api.Injection.NullObject;

public enum InternetConnectionStatus
{
    Unknown,
    Connected,
    Disconnected,
}

public interface IInternetCheckerSettings
{
    bool IsStartAutoConnectionCheck { get; }
    int DelayBetweenAutoConnectionCheck { get; }
    string PingAddress { get; }
    float SpamDelayTime { get; }
}

public interface IInternetConnectionChecker
{
    InternetConnectionStatus GetLastStatus();
    event Action OnConnectionLost;
    event Action OnConnectionRestored;
    void StartAutoConnectionChecker();
    IEnumerator<Wait>? CheckConnection(Action<(bool Connected, string Message)>? callback);
    void StopConnectionChecker();
    Task<(bool Connected, string Message)> CheckConnectionTask(int timeOutMS);
    bool IsConnectedViaVPN();
}

public sealed class NullInternetCheckerSettings : IInternetCheckerSettings
{
    public bool IsStartAutoConnectionCheck => Warn(this, false);

    public int DelayBetweenAutoConnectionCheck => Warn(this, 0);

    public string PingAddress => Warn(this, "");

    public float SpamDelayTime => Warn(this, 0f);
}

public sealed class NullInternetConnectionChecker : IInternetConnectionChecker
{
    public InternetConnectionStatus GetLastStatus() => Warn(this, InternetConnectionStatus.Connected);

    public event Action OnConnectionLost
    {
        add { }
        remove { }
    }

    public event Action OnConnectionRestored
    {
        add { }
        remove { }
    }

    public void StartAutoConnectionChecker() => Warn(this);

    public IEnumerator<Wait>? CheckConnection(Action<(bool Connected, string Message)>? callback) => Warn(this, (IEnumerator<Wait>?)null);

    public void StopConnectionChecker() => Warn(this);

    public Task<(bool Connected, string Message)> CheckConnectionTask(int timeOutMS) =>
        Warn(this, Task.FromResult((true, "No internet connection checker")));

    public bool IsConnectedViaVPN() => Warn(this, false);
}
