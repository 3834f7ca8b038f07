namespace Core.SaveService;

/// <summary>Where saves lie.</summary>
public static class SavePath
{
    public const string EncodingSettingsFileName = "EncodingSettings";

    /// <summary>For a game that brings no key of its own.</summary>
    public const string DefaultEncodingSettingsFileName = "DefaultEncodingSettings";

    /// <summary>Below the data folder.</summary>
    internal const string Folder = "Saves";

    public static string SavePathString => Game.Current.Options.DataFolder + "/" + Folder;

    /// <summary>For the copies that testers make.</summary>
    public static string SavePathBackup => SavePathString + "_BK";
}
