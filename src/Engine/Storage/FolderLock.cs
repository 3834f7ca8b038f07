namespace Engine;

/// <summary>Another program is playing from this data folder.</summary>
public sealed class DataFolderTakenException(string folder) : IOException($"The game is running already, with its saves in {folder}.");

/// <summary>Keeps a second program out of a data folder. The system lets go of it when the first one dies.</summary>
internal static class FolderLock
{
    internal const string Name = "lock";

    /// <returns>None in a folder that cannot be written: nobody can spoil that.</returns>
    /// <exception cref="DataFolderTakenException"/>
    internal static IDisposable? Take(string folder)
    {
        var path = Path.Join(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new DataFolderTakenException(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
