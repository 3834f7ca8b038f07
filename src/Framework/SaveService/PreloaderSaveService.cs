/*
 * Fills a dictionary with the texts of the listed saves, so that LocalStorageSaveService can load
 * them without reading files. PreloadSaves reads each listed save through ISaveService and then
 * calls back. Later the save service empties a text when its key is saved again and refills it
 * once the new content is made.
 */
namespace Core.SaveService;

using Container;
using Core.Api.SaveService;
using Core.SaveService.Installer;
using Core.SaveService.Installer.Api;

/// <summary>Reads the saves of its settings' list while the program starts.</summary>
public sealed class PreloaderSaveService : ISavePreloader
{
    private readonly Dictionary<string, string> _preloadedSaves = [];

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public ISaveModel SaveModel { get; set; }

    public async void PreloadSaves(Action<bool> onLoaded)
    {
        // ToArray starts all reads before the first is awaited. If a key is listed twice, the
        // later text that is found wins.
        var reads = SaveModel.Settings.GetSavesToPreload().Where(s => s.Key != "").Select(s => (s.Key, Text: Read(s))).ToArray();
        foreach (var (key, text) in reads)
            if (await text is { } save)
                _preloadedSaves[key] = save;
        // The callback gets true even if some reads failed; those keys are simply not preloaded.
        onLoaded(true);
    }

    /// <summary>A local save stays in its envelope: whoever loads it asks which build wrote it.</summary>
    private async Task<string?> Read(PreloadData save)
    {
        try
        {
            // Missing options count as local too.
            if (save.Options is not { SaveType: SaveType.Remote })
                return SaveService.TryReadJson(save.Key, out var json, save.Options) ? json : null;
            var (found, text) = await SaveService.TryToLoadSaveAsynchronously<string>(save.Key, save.Options);
            return found ? text : null;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Preloading {save.Key}");
            return null;
        }
    }

    public bool IsPreloaded(string key) => _preloadedSaves.ContainsKey(key);

    public string? GetPreloadedSave(string key) => _preloadedSaves.GetValueOrDefault(key);

    public void UpdatePreloadedSave(string key, string data)
    {
        // Other keys are ignored, so the save service can report every save without asking first.
        if (IsPreloaded(key))
            _preloadedSaves[key] = data;
    }
}
