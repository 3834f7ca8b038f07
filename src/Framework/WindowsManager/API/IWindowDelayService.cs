namespace Core.WindowsManager.API;

using Core.Api.WindowsManager.Options;

/// <summary>Requests that came while a window was opening.</summary>
public interface IWindowDelayService
{
    /// <summary>Sends the first one again.</summary>
    /// <returns>Whether there was one.</returns>
    bool CheckDelayedWindows();
    void AddDelayedWindows(OpenWindowRequest[]? requests);
    void RemoveDelayedWindows(OpenWindowRequest[]? requests);
    void RemoveAllDelayedWindows();
}
