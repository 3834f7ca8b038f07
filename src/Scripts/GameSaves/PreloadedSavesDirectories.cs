namespace Quillmoor.Scripts.PreloadedSaves;

/// <summary>Folders of ready-made saves that testers can begin from; each holds one text for each key.</summary>
public static class PreloadedSavesDirectories
{
    public const string MainDirectoryName = "PreLoadedSaves";

    public static readonly IReadOnlyList<string> Directories = ["Saves_BK_preloaded_HQ FTUE Completed"];
}
