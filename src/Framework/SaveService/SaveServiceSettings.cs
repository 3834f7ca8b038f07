namespace Core.SaveService.Installer;

using Core.Api.SaveService;

/// <summary>A save to read while the program starts.</summary>
public sealed class PreloadData
{
    public string Key = "";
    public SaveOptionsRequest? Options;
}

/// <summary>Settings of the save package.</summary>
public sealed class SaveServiceSettings : Asset
{
    [Authored]
    private List<PreloadData> _preloadSavesList = [];

    /// <summary>Each key once.</summary>
    public List<PreloadData> GetSavesToPreload() => _preloadSavesList;
}
