namespace Core.SaveService.Installer.Api;

/// <summary>Keeps the text of some saves in memory.</summary>
public interface ISavePreloader
{
    void PreloadSaves(Action<bool> onLoaded);
    bool IsPreloaded(string key);

    /// <summary>None when the key was not preloaded.</summary>
    string? GetPreloadedSave(string key);

    /// <summary>Only for keys that were preloaded.</summary>
    void UpdatePreloadedSave(string key, string data);
}
