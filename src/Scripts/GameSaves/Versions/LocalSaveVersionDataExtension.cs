namespace Quillmoor.Scripts.Services.VersionedSaveService;

public static class LocalSaveVersionDataExtension
{
    /// <summary>Above 0 when the running program is newer than the save, looking at the first 2 to 4 numbers only.</summary>
    public static int CompareVersions(this LocalSaveVersionData versionData, int numbersAmount) =>
        Cut(versionData.PreviousBuildVersionData!.Version!, numbersAmount)
            .CompareTo(Cut(versionData.CurrentBuildVersionData!.Version!, numbersAmount));

    private static Version Cut(Version version, int count) => new(string.Join('.', version.ToString().Split('.').Take(Math.Max(count, 1))));
}
