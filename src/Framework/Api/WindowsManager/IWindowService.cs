namespace Core.Api.WindowsManager;

using static Core.Api.Injection.NullObject;

/// <summary>Opens and closes windows, one on each layer. Ask it with the window signals.</summary>
public interface IWindowService
{
    /// <summary>Begins to listen.</summary>
    void Initialize();

    /// <summary>Drops whatever waits, and counts every layer as free.</summary>
    void ResetManager(bool closeAllWindows);
}

public sealed class NullWindowService : IWindowService
{
    public void Initialize() => Warn(this);

    public void ResetManager(bool closeAllWindows) => Warn(this);
}
