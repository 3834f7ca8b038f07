namespace Core.Api.DebugConsole;

using static Core.Api.Injection.NullObject;

public interface IDebugConsoleAdapter
{
    /// <summary>Sends a log file to the makers.</summary>
    void SendLogs(string fileName, byte[] data, bool onlyFilteredLogs, Action<string>? callback);
}

public sealed class NullDebugConsoleAdapter : IDebugConsoleAdapter
{
    public void SendLogs(string fileName, byte[] data, bool onlyFilteredLogs, Action<string>? callback)
    {
        Warn(this);
        callback?.Invoke("Failed");
    }
}
